#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/scene/render/lights/LightBlend.h"

namespace scene {

class VolumeLightableObject;

// An area whose light falls on the figures in it, for example the glow of a forge. A global light falls on
// all figures that the others light only partly or not at all.
class LightVolume final : public Component {
 public:
  SETTING(LightSector, sector, LightSector::Shop);
  SETTING(bool, isGlobal, false);
  SETTING(VolumeShape, volumeShape, VolumeShape::Box);
  SETTING(LightDirectionType, lightDirectionType, LightDirectionType::Constant);
  SETTING(float, size, 1);
  SETTING(float, borderSize, 0.25f);  // the width of the border, which lies within `size`
  SETTING(Color, color, 0.5f, 0.5f, 0.5f, 1);
  SETTING(Color, ambient, 0, 0, 0, 1);
  SETTING(float, intensity, 1);
  SETTING(Vector3, lightParameter);

  // Must be called after the volume has moved or changed.
  void UpdateVolume();

 protected:
  void Started() override { UpdateVolume(); }
  void Destroyed() override;

 private:
  Ref<class LightVolumeSector> _addedTo;
  int32_t _volumeId = 0;
};

// The light volumes of one LightSector, and the objects that they light. The objects keep their light while
// this component is inactive.
class LightVolumeSector final : public Component {
 public:
  SETTING(LightSector, sector, LightSector::Shop);

  // Returns the number for RemoveVolume.
  int32_t AddVolume(const LightVolume& volume);
  void RemoveVolume(int32_t volumeId);
  void AddLightObject(VolumeLightableObject& lit);
  void RemoveLightObject(VolumeLightableObject& lit);

 protected:
  void Created() override;

 private:
  void ScheduleLighting();

  VolumeEffect _globalVolumeEffect;
  std::vector<LightVolumeData> _volumes;
  int32_t _nextVolumeId = 0;
  std::vector<Ref<VolumeLightableObject>> _lightableObjects;  // removed objects are null until the next tick
};

struct LightVolumeSystem {
  // The LightVolumeSector whose member `sector` has this value. Empty if there is none.
  static Ref<LightVolumeSector> SectorOf(LightSector sector);
};

}  // namespace scene
