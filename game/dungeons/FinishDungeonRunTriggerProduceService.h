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

// Fills a FinishDungeonRunTrigger with the levels and experience of the team's characters and of the dungeon.
// Call ConstructPreFinishRunData before the run is collected, and ConstructPostFinishData after it.
class FinishDungeonRunTriggerProduceService {
 public:
  void ConstructPreFinishRunData(const RKDungeonRun& run, FinishDungeonRunTrigger& trigger) const;
  void ConstructPostFinishData(const RKDungeonRun& run, FinishDungeonRunTrigger& trigger) const;

 private:
  LazyInjection<heroes::ICharacterManager> _characters;
  LazyInjection<IDungeonManager> _dungeons;
};

}  // namespace dungeons
