/*
 * Mixes the light at a point from the volumes that contain it and the global light.
 * GetLightingForPoint selects volumes with InShape, takes light and weight from EffectAt and sums
 * them with AddTo. No state is kept between calls.
 */
#include "game/scene/render/lights/LightBlend.h"

#include <algorithm>

namespace scene {
namespace {

constexpr size_t MAX_SUB_VOLUMES_PER_OBJECT = 4;

void AddTo(VolumeEffect& sum, const VolumeEffect& light, float weight) {
  sum.color = sum.color + light.color * weight;
  sum.direction += light.direction * weight;
  sum.intensity += light.intensity * weight;
  sum.ambientColor = sum.ambientColor + light.ambientColor * weight;
}

}  // namespace

bool LightVolumeData::InShape(const Vector3& point) const {
  Vector3 way = point - center;
  if (volumeShape == VolumeShape::Cylinder) return way.x * way.x + way.z * way.z < halfSize * halfSize;
  return std::abs(way.x) < halfSize && std::abs(way.z) < halfSize;
}

VolumeEffect LightVolumeData::EffectAt(const Vector3& point) const {
  Vector3 way = point - center;
  float out =
      volumeShape == VolumeShape::Cylinder ? way.length() : std::max(std::abs(way.x), std::abs(way.z));
  bool isLamp = lightDirectionType == LightDirectionType::Point;
  // The weight is 1 up to the border and falls to 0 at the edge: with halfSize 0.5 and borderSize
  // 0.25, a distance of 0.4 gives 1 - 0.15 / 0.25 = 0.4. A lamp's direction runs from the lamp to
  // the point.
  return {.color = color,
          .lerpValue = 1 - Clamp01((out - (halfSize - borderSize)) / borderSize),
          .direction = isLamp ? (way - lightParameter).normalized() : lightParameter,
          .intensity = intensity,
          .ambientColor = ambient};
}

VolumeEffect GetLightingForPoint(std::span<const LightVolumeData> volumes, const VolumeEffect& global,
                                 const Vector3& point) {
  VolumeEffect found[MAX_SUB_VOLUMES_PER_OBJECT];
  size_t count = 0;
  float sum = 0;
  for (const LightVolumeData& volume : volumes) {
    if (!volume.InShape(point)) continue;
    found[count] = volume.EffectAt(point);
    sum += found[count].lerpValue;
    if (++count == MAX_SUB_VOLUMES_PER_OBJECT) break;
  }
  // Weights that add up to more than 1 are scaled down: 1 and 0.6 become 0.625 and 0.375, which
  // leaves nothing for the global light. Weights of 0.5 and 0.25 stay as they are, and the global
  // light gets 0.25.
  float covered = std::isnan(sum) ? 1 : Clamp01(sum), scale = sum > 0 ? covered / sum : 0;
  VolumeEffect result;
  for (const VolumeEffect& light : std::span(found, count)) AddTo(result, light, scale * light.lerpValue);
  AddTo(result, global, 1 - covered);
  return result;
}

}  // namespace scene
