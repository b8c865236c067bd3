#pragma once

#include <map>

#include "core/audio/AudioHelper.h"
#include "game/dungeons/walking/PathPoint.h"

namespace dungeons {

// Plays the sounds of the heroes' checks on a room's map.
class DungeonSoundManager {
 public:
  // `success` is the result of the check, which is known from the start.
  void OnStartCheck(const PathPoint& point, const StatCheckPoint& checkData, bool success);
  void OnEndCheck(const PathPoint& point, const StatCheckPoint& checkData, bool success);
  // Stops the sounds that last until a check ends (see CheckSound::autoStopOnEndCheck).
  void Clear();

 private:
  void Play(const PathPoint& point, const StatCheckPoint& checkData, SoundContainer::Events event);

  std::multimap<int32_t, SoundHandle> _stoppable;  // the keys are the ids of path points
};

}  // namespace dungeons
