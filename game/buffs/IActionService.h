#pragma once

#include <string_view>

#include "game/data/MilestoneData.h"

namespace buffs {

class IModifyAgent;

// Carries out actions from the data, for example for a new level or the result of a siege.
class IActionService {
 public:
  using SelfUpdates = OrderedMap<ModFunction, std::vector<UpdateSelfTemplate>>;
  virtual ~IActionService() = default;

  // `sourceIdent` becomes the source of the buffs that the action adds. IBuffService::ClearBuffsForSource
  // removes them.
  virtual void HandleAction(std::string_view sourceIdent, ActionType actionType, const Json& args) = 0;
  virtual void HandleActions(std::string_view sourceIdent, const Actions& actions) = 0;
  virtual void HandleSelfUpdates(IModifyAgent& agent, const SelfUpdates& updates) = 0;
};

}  // namespace buffs
