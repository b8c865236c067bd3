/*
 * Connects light volumes with the objects they light, one LightVolumeSector for each LightSector
 * value. A sector enters the shared table in Created, and must be there before a volume calls
 * UpdateVolume or an object looks it up. Volumes hand over a copy of their settings. On each
 * session tick, ScheduleLighting mixes these copies for each object that needs light and passes on
 * the result.
 */
#include "game/scene/render/lights/LightVolumes.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/loop/IHomeThreadHelper.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/render/lights/VolumeLightableObject.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

struct Sectors {
  std::array<Ref<LightVolumeSector>, size_t(LightSector::Count)> all;
  // Throws for LightSector::Count, which has no place in the table.
  Ref<LightVolumeSector>& at(LightSector sector) { return all.at(size_t(sector)); }
};

}  // namespace

Ref<LightVolumeSector> LightVolumeSystem::SectorOf(LightSector sector) {
  return ResettableSingleton<Sectors>().at(sector);
}

// ---- LightVolume

void LightVolume::UpdateVolume() {
  // The old entry must go first, because AddVolume appends a new one under a new number. This also
  // takes the volume out of its former sector if `sector` has changed.
  if (_addedTo) _addedTo->RemoveVolume(_volumeId);
  _addedTo = LightVolumeSystem::SectorOf(sector);
  // The volume now belongs to no sector and gives no light until UpdateVolume is called again.
  if (!_addedTo) return CustomLog::LogError(Format("sector {0} is not created yet", sector));
  _volumeId = _addedTo->AddVolume(*this);
}

void LightVolume::Destroyed() {
  if (_addedTo) _addedTo->RemoveVolume(_volumeId);
}

// ---- LightVolumeSector

void LightVolumeSector::Created() {
  // The newest sector takes the place in the table, and an older one with the same value is
  // removed.
  if (Ref<LightVolumeSector> older = std::exchange(ResettableSingleton<Sectors>().at(sector), this))
    older->Remove();
  LazyInjection<IHomeThreadHelper>()->OnSessionTick.Add(this, &LightVolumeSector::ScheduleLighting);
}

int32_t LightVolumeSector::AddVolume(const LightVolume& volume) {
  int32_t volumeId = ++_nextVolumeId;
  if (volume.isGlobal) {
    // There is one global light for each sector: a later global volume overwrites it. It isn't put
    // into `_volumes`, so it has no shape or border.
    _globalVolumeEffect = {volume.color, 1, volume.lightParameter, volume.intensity, volume.ambient};
    return volumeId;
  }
  bool isLamp = volume.lightDirectionType == LightDirectionType::Point;
  // EffectAt divides by borderSize, so a border of 0 becomes a very thin one. A lamp's
  // lightParameter is a position and keeps its length, while a direction is brought to length 1.
  _volumes.push_back({.id = volumeId,
                      .volumeShape = volume.volumeShape,
                      .lightDirectionType = volume.lightDirectionType,
                      .center = volume.transform().position(),
                      .halfSize = volume.size / 2,
                      .borderSize = volume.borderSize == 0 ? 0.001f : volume.borderSize,
                      .lightParameter = isLamp ? volume.lightParameter : volume.lightParameter.normalized(),
                      .color = volume.color,
                      .ambient = volume.ambient,
                      .intensity = volume.intensity});
  return volumeId;
}

void LightVolumeSector::RemoveVolume(int32_t volumeId) {
  std::erase_if(_volumes, [&](const LightVolumeData& volume) { return volume.id == volumeId; });
}

void LightVolumeSector::AddLightObject(VolumeLightableObject& lit) { _lightableObjects.push_back(&lit); }

void LightVolumeSector::RemoveLightObject(VolumeLightableObject& lit) {
  // The entry is emptied, not erased, because UpdateLight can lead here while ScheduleLighting is
  // still looping over the list. Erasing would break that loop.
  for (Ref<VolumeLightableObject>& known : _lightableObjects)
    if (known.get() == &lit) known = nullptr;
}

void LightVolumeSector::ScheduleLighting() {
  if (!object().isActiveInHierarchy()) return;
  // The loop below uses the entries without a test for null, so the emptied ones must go first.
  std::erase(_lightableObjects, nullptr);
  for (const Ref<VolumeLightableObject>& known : _lightableObjects) {
    VolumeLightableObject& lit = *known;
    if (!lit.needLight()) continue;
    lit.UpdateLight(lit.filter() == VolumeLightFilter::GlobalOnly
                        ? _globalVolumeEffect
                        : GetLightingForPoint(_volumes, _globalVolumeEffect, lit.position()));
  }
}

}  // namespace scene
