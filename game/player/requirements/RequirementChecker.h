#pragma once

#include "core/container/LazyInjection.h"
#include "game/player/requirements/IRequirementChecker.h"

namespace craft {
class BlueprintItem;
class IBlueprintManager;
}  // namespace craft
namespace dungeons {
class IDungeonManager;
}
namespace economy {
class ICounterService;
}
namespace goals {
class IQuestService;
}
namespace guild {
class IGuildManager;
}
namespace town {
class ITownBuildingsService;
}

namespace player {

class IPlayerManager;
class IPlayerMarkerService;
class IWorkerService;

// The members are LazyInjections, because some of these services need requirement checks when they are
// created. The values of a missing service count as 0 or missing.
class RequirementChecker final : public IRequirementChecker {
 public:
  bool Check(const Requirement& requirement) const override;

 private:
  bool CheckBuildingLevel(const Requirement& requirement) const;
  bool CheckWorkerLevel(const Requirement& requirement) const;
  bool CheckDungeonLevel(const Requirement& requirement) const;
  bool CheckBlueprint(const Requirement& requirement) const;
  bool CheckBlueprintOpenedWith(const Requirement& requirement) const;
  bool CheckQuestStatusActive(const Requirement& requirement) const;

  LazyInjection<IPlayerManager> _player;
  LazyInjection<IWorkerService> _workers;
  LazyInjection<IPlayerMarkerService> _markers;
  LazyInjection<economy::ICounterService> _counters;
  LazyInjection<craft::IBlueprintManager> _blueprints;
  LazyInjection<town::ITownBuildingsService> _buildings;
  LazyInjection<dungeons::IDungeonManager> _dungeons;
  LazyInjection<goals::IQuestService> _quests;
  LazyInjection<guild::IGuildManager> _guild;
};

}  // namespace player
