#pragma once

#include "core/container/LazyInjection.h"

namespace heroes {
class ICharacterManager;
}
namespace payloads {
struct FinishDungeonRunTrigger;
struct RKDungeonRun;
}  // namespace payloads

namespace dungeons {

class IDungeonManager;

// Stores the levels of the team's members and of the dungeon in the trigger, before and after a run is
// collected. Unknown characters and dungeons are left out.
class FinishDungeonRunTriggerProduceService {
 public:
  void ConstructPreFinishRunData(const RKDungeonRun& run, FinishDungeonRunTrigger& trigger) const;
  void ConstructPostFinishData(const RKDungeonRun& run, FinishDungeonRunTrigger& trigger) const;

 private:
  LazyInjection<heroes::ICharacterManager> _characters;
  LazyInjection<IDungeonManager> _dungeons;
};

}  // namespace dungeons
