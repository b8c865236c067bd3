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

// Notes the levels of a team and of its dungeon before a run is collected, and after. Unknown ones are left
// out.
class FinishDungeonRunTriggerProduceService {
 public:
  void ConstructPreFinishRunData(const RKDungeonRun& run, FinishDungeonRunTrigger& trigger) const;
  void ConstructPostFinishData(const RKDungeonRun& run, FinishDungeonRunTrigger& trigger) const;

 private:
  LazyInjection<heroes::ICharacterManager> _characters;
  LazyInjection<IDungeonManager> _dungeons;
};

}  // namespace dungeons
