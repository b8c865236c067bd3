/*
 * Plays those sounds of a check point that are set for the current event, both when a check starts
 * and when it ends. Handles of sounds that must not outlast the check are kept under the point's
 * id, until OnEndCheck or Clear stops them.
 */
#include "game/dungeons/walking/DungeonSoundManager.h"

namespace dungeons {

using enum SoundContainer::Events;

void DungeonSoundManager::OnStartCheck(const PathPoint& point, const StatCheckPoint& checkData,
                                       bool success) {
  Play(point, checkData, start_check);
  Play(point, checkData, success ? will_success : will_fail);
}

void DungeonSoundManager::OnEndCheck(const PathPoint& point, const StatCheckPoint& checkData, bool success) {
  Play(point, checkData, end_check);
  while (auto sound = _stoppable.extract(point.id)) sound.mapped().Stop();
  // Played after the loop, which would otherwise cut off a result sound that is marked for
  // stopping.
  Play(point, checkData, success ? success_check : fail_check);
}

void DungeonSoundManager::Play(const PathPoint& point, const StatCheckPoint& checkData,
                               SoundContainer::Events event) {
  if (!checkData.sounds) return;
  for (const SoundContainer::CheckSound& sound : checkData.sounds->sounds) {
    if (sound.event != event) continue;
    const SoundHandle handle = AudioHelper::PlaySound(sound.group, sound.name, sound.delay);
    // An empty handle has nothing to stop later, so it isn't kept.
    if (handle && sound.autoStopOnEndCheck) _stoppable.emplace(point.id, handle);
  }
}

void DungeonSoundManager::Clear() {
  for (auto& [point, sound] : std::exchange(_stoppable, {})) sound.Stop();
}

}  // namespace dungeons
