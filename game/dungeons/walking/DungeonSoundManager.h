#pragma once

#include <map>

#include "core/audio/AudioHelper.h"
#include "game/dungeons/walking/PathPoint.h"

namespace dungeons {

// Plays the sounds that the points of a map list for their checks.
class DungeonSoundManager {
 public:
  // `success`: how the check will end, which is known from the start.
  void OnStartCheck(const PathPoint& point, const StatCheckPoint& checkData, bool success);
  void OnEndCheck(const PathPoint& point, const StatCheckPoint& checkData, bool success);
  // Stops all sounds that would have stopped with their checks.
  void Clear();

 private:
  void Play(const PathPoint& point, const StatCheckPoint& checkData, SoundContainer::Events event);

  std::multimap<int32_t, SoundHandle> _stoppable;  // by the id of their point
};

}  // namespace dungeons
