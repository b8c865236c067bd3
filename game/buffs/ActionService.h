/*
 * Declares the service that turns actions from the game data into buffs, and applies lists of
 * updates to an agent.
 */
#pragma once

#include "game/buffs/IActionService.h"

namespace buffs {

class IBuffService;

class ActionService final : public IActionService {
 public:
  explicit ActionService(IBuffService& buffService) : _buffService(buffService) {}

  void HandleAction(std::string_view sourceIdent, ActionType actionType, const Json& args) override;
  void HandleActions(std::string_view sourceIdent, const Actions& actions) override;
  void HandleSelfUpdates(IModifyAgent& agent, const SelfUpdates& updates) override;

 private:
  void SpawnBuff(std::string_view sourceIdent, const Json& args);

  // Held by reference, so the buff service must outlive this object.
  IBuffService& _buffService;
};

}  // namespace buffs
