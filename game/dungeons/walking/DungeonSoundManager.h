#pragma once

#include <map>

#include "core/audio/AudioHelper.h"
#include "game/dungeons/walking/PathPoint.h"

namespace dungeons {

// Plays the sounds of the checks on a map.
class DungeonSoundManager {
 public:
  // `success` is the result of the check, which is known from the start.
  void OnStartCheck(const PathPoint& point, const StatCheckPoint& checkData, bool success);
  void OnEndCheck(const PathPoint& point, const StatCheckPoint& checkData, bool success);
  // Stops all sounds that would otherwise stop at the end of their checks.
  void Clear();

 private:
  void Play(const PathPoint& point, const StatCheckPoint& checkData, SoundContainer::Events event);

  std::multimap<int32_t, SoundHandle> _stoppable;  // by the id of their point
};

}  // namespace dungeons
