#pragma once

#include <span>

#include "engine/Math.h"
#include "game/scene/render/lights/LightSector.h"

namespace scene {

// The light at one point.
struct VolumeEffect {
  Color color = Color::Clear();
  float lerpValue = 0;  // the weight of this light, from 0 to 1
  Vector3 direction;
  float intensity = 0;
  Color ambientColor = Color::Clear();
};

// A lit area of the floor. The light fades out in a border along the edge.
struct LightVolumeData {
  int32_t id = 0;
  VolumeShape volumeShape = VolumeShape::Box;
  LightDirectionType lightDirectionType = LightDirectionType::Constant;
  Vector3 center;
  float halfSize = 0.5f, borderSize = 0.25f;
  Vector3 lightParameter;  // the light's direction, or the lamp's position relative to the center
  Color color, ambient;
  float intensity = 1;

  bool InShape(const Vector3& point) const;
  VolumeEffect EffectAt(const Vector3& point) const;
};

// The light of the first four volumes that contain the point. If their weights add up to less than 1, the
// global light makes up the rest.
VolumeEffect GetLightingForPoint(std::span<const LightVolumeData> volumes, const VolumeEffect& global,
                                 const Vector3& point);

}  // namespace scene
