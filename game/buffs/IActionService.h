#pragma once

#include <string_view>

#include "game/data/MilestoneData.h"

namespace buffs {

class IModifyAgent;

// Carries out the actions that the data lists for a level, a talent or a victory.
class IActionService {
 public:
  using SelfUpdates = OrderedMap<ModFunction, std::vector<UpdateSelfTemplate>>;
  virtual ~IActionService() = default;

  // `sourceIdent` becomes the source of the buffs that the action adds: clearing that source removes them.
  virtual void HandleAction(std::string_view sourceIdent, ActionType actionType, const Json& args) = 0;
  virtual void HandleActions(std::string_view sourceIdent, const Actions& actions) = 0;
  virtual void HandleSelfUpdates(IModifyAgent& agent, const SelfUpdates& updates) = 0;
};

}  // namespace buffs
