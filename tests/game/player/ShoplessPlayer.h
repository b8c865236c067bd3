#pragma once

#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/player/PlayerPayloads.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/commands/session/GameSettingsCommands.h"
#include "game/craft/blueprints/BlueprintManager.h"
#include "game/inventory/goods/InventoryManager.h"
#include "game/inventory/misc/MiscItemsManager.h"
#include "game/inventory/reagents/ReagentManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/resources/IResourceLimitService.h"
#include "tests/game/player/PlayerGame.h"

namespace payloads {
void RegisterCraftPayloads(CommandList& list);
void RegisterDungeonPayloads(CommandList& list);
void RegisterHeroActionPayloads(CommandList& list);
}  // namespace payloads

namespace player {

// A player with resources, goods and goals, but without a shop. At first he has only what Sync() gives him.
struct ShoplessPlayer : PlayerGame {
  using Messages = std::initializer_list<std::pair<const char*, std::string>>;

  ShoplessPlayer() {
    for (auto list : {RegisterEconomyPayloads, RegisterPlayerPayloads, RegisterUserInfoPayloads,
                      RegisterCraftPayloads, RegisterDungeonPayloads, RegisterHeroActionPayloads})
      list(commandList);
    AddService<craft::IBlueprintManager, craft::BlueprintManager>();
    AddService<inventory::IInventoryManager, inventory::InventoryManager>();
    AddService<inventory::IReagentManager, inventory::ReagentManager>();
    AddService<inventory::IMiscItemsManager, inventory::MiscItemsManager>();
  }

  // Connects, and receives the first sync. The messages' names lack "xclient.sync.".
  void Sync(Messages messages = {}) {
    Connect();
    server->Say("xclient.sync.resources", R"({"resources": {"soft": {}}})");
    for (const auto& [name, args] : messages) server->Say(std::string("xclient.sync.") + name, args);
    server->Say("xclient.sync.end");
    TakeSent();
  }
  // Returns the requests since the last call, one "name args" per line, without pings and time requests.
  std::string TakeSent() {
    Frame();
    std::string lines;
    for (const auto& message : std::exchange(server->sent, {})) {
      if (message->cmd_id.ends_with("ping") || message->cmd_id.ends_with("time")) continue;
      lines += message->cmd_id + " " + message->args.text + "\n";
      lastTransaction = message->transaction_id;
    }
    return lines;
  }

  // Returns a list that gets each T that is dispatched from now on.
  template <class T>
  std::vector<T>& Listen() {
    struct Listener : Tracked {
      void Hear(const T& command) { heard.push_back(command); }
      std::vector<T> heard;
    };
    auto listener = std::make_shared<Listener>();
    dispatcher().AddHandler(listener.get(), &Listener::Hear);
    _listeners.push_back(listener);
    return listener->heard;
  }

  IResourceLimitService& limits() { return Get<IResourceLimitService>(); }
  IPlayerManager& manager() { return Get<IPlayerManager>(); }
  PlayerModel& model() { return manager().GetPlayer(); }
  inventory::IInventoryManager& goods() { return Get<inventory::IInventoryManager>(); }
  std::shared_ptr<inventory::InventoryStack> Give(std::string_view ident, int32_t count,
                                                  Rarity rarity = Rarity::common) {
    return goods().AddItemToInventory(ident, count, inventory::ItemSource::Sync, rarity);
  }

  uint16_t lastTransaction = 0;

 private:
  std::vector<std::shared_ptr<void>> _listeners;
};

inline bool Says(const std::string& text, std::string_view part) {
  return text.find(part) != std::string::npos;
}

}  // namespace player
