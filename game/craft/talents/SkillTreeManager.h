/*
 * Declares the manager that holds the talent trees by name in one map. The server's sync fills the
 * map, GetTree can add to it, and a reconnect empties it, so a result depends on what is held at
 * that moment.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/craft/talents/ISkillTreeManager.h"

namespace buffs {
class IActionService;
}
namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace data {
class ISkillTreeLibrary;
}
namespace economy {
class IPriceService;
}
namespace payloads {
struct RKSkillTreesSyncCommand;
}

namespace craft {

class SkillTreeManager final : public ISkillTreeManager, public BaseRKCommandSubscriber {
 public:
  SkillTreeManager(ISkillTreeLibrary& library, IRKCommandServer& server, IRKCommandDispatcher& dispatcher,
                   economy::IPriceService& prices, buffs::IActionService& actions)
      : _library(library), _server(server), _dispatcher(dispatcher), _prices(prices), _actions(actions) {}

  static void BindHandlers(Handlers& on);
  // After this, UpgradeNode finds no tree until a sync or GetTree adds it again.
  void OnReConnect() override { _trees.Clear(); }

  Tree GetTree(std::string_view name) override;
  Tree GetTreeByBlueprintSubType(std::string_view subType) override;
  std::optional<SkillTreeNodeItem> GetNode(std::string_view treeName,
                                           std::string_view nodeName) const override;
  uint32_t UpgradeNode(std::string_view treeName, std::string_view nodeName, DealType dealType) override;

  uint32_t GetSummaryTreeLevels(std::string_view treeName) const override;
  int32_t GetTotalTreeNodesCount(std::string_view treeName) override;
  uint32_t GetMaxLevelOfTalent(std::string_view treeName) override;
  int32_t GetUnlockedTalentsCountForTree(std::string_view treeName) override;

 private:
  void SynTrees(const RKSkillTreesSyncCommand& command);
  // For calls that must not create a tree: logs an error and returns null if it isn't held.
  Tree RequireHeld(std::string_view treeName) const;

  // The services are kept as references, so they must outlive the manager.
  ISkillTreeLibrary& _library;
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  economy::IPriceService& _prices;
  buffs::IActionService& _actions;
  // The trees are shared with the callers of GetTree, who may hold one longer than this map does.
  OrderedMap<std::string, Tree> _trees;
};

}  // namespace craft
