/*
 * Starts the services for the player's goods, crafts and shop on fake servers. Sync() has to come
 * first: it connects and plays the servers' answer to the start of the game. After that a test
 * acts, calls Sent() to run a frame and collect the requests, and may then answer one with
 * Commit() or Refuse().
 */
#pragma once

#include <doctest/doctest.h>

#include "core/commands/payloads/AllCommands.h"
#include "core/input/InputServices.h"
#include "core/scenes/MockSceneController.h"
#include "game/buffs/BuffServices.h"
#include "game/craft/CraftServices.h"
#include "game/economy/prices/IInventoryItemsPriceServiceExtension.h"
#include "game/inventory/InventoryServices.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/shop/ShopServices.h"
#include "gui/core/GUITriggers.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "tests/game/player/PlayerGame.h"

namespace inventory {

// A new player's goods, crafts and furniture, without the shop's 3D scene.
struct GoodsGame : player::PlayerGame {
  using Messages = OrderedMap<std::string, std::string>;

  // Pays without asking the player. If the test sets `question`, the payment waits for it.
  struct Payments final : economy::IInventoryItemsPriceServiceExtension {
    explicit Payments(economy::IPriceService& prices) : prices(prices) {}
    IBrambleTask<Refund> TryPayWithAskingPermissionsAwaitable(
        std::vector<PriceContainer> price, economy::IPriceService::OnError onError) override {
      // The money is taken only after this wait, so a test can change the situation between the
      // request and the payment.
      if (question) co_await question.Task();
      co_return prices.TryPay(price, onError);
    }
    void ShowNotEnoughResources(economy::IPriceService::Prices) override { ++shortages; }

    economy::IPriceService& prices;
    UnsafeCompletionSource<> question;
    int shortages = 0;
  };

  GoodsGame() {
    commandList = AllCommands();
    ioc.Register<ISceneController, MockSceneController>();
    InputSystemLastActionsCacheServiceInitializer().RegisterServices(ioc);
    shop::ShopServices().RegisterServices(ioc);
    buffs::BuffServices().RegisterServices(ioc);
    craft::CraftServices().RegisterServices(ioc);
    InventoryServices().RegisterServices(ioc);
    // Tests cast this service to Payments to read `shortages`, which is valid only with this
    // registration.
    ioc.Register<economy::IInventoryItemsPriceServiceExtension, Payments>();
    shop::RegisterShopSubscribers(subscriberList);
    buffs::RegisterBuffSubscribers(subscriberList);
    craft::RegisterCraftSubscribers(subscriberList);
    RegisterInventorySubscribers(subscriberList);
  }

  // Connects or reconnects, and receives the fake servers' first sync, changed by the messages in `instead`.
  void Sync(const Messages& instead = {}) {
    // Only the first call creates the servers and adds the handler. A second handler would note
    // each warning twice after a reconnect.
    if (!backEnds) {
      backEnds.emplace(demo::FakeServerSettings());
      dispatcher().AddHandler(this, &GoodsGame::OnWarning);
    }
    Connect();
    // Drops what the connection itself has sent, so that the start command is the first message,
    // which is the one answered below.
    server->sent.clear();
    commands().SendCommandToServer(RKGameStartCommand());
    Frame();
    for (const demo::Answer& answer : backEnds->AnswersTo(*server->sent.at(0)))
      for (const auto& message : answer.messages.messages) {
        // Only a message that the fake servers send can be replaced. An entry in `instead` with
        // another name has no effect.
        if (const std::string* args = instead.Find(message->cmd_id)) message->args.text = *args;
        server->onRecieve.Raise(message);
      }
    // Clears the requests that the sync caused, so that a test's first Sent() shows only its own.
    Sent();
  }

  // Returns the requests since the last call, without "xserver.", pings and reports of used random numbers.
  std::string Sent() {
    Frame();
    std::string names;
    for (const auto& message : std::exchange(server->sent, {})) {
      if (message->cmd_id == "xserver.rnd_pool_use" || message->cmd_id == "xserver.game_ping") continue;
      // The prefix `xserver.` has 8 characters.
      names += message->cmd_id.substr(8) + " ";
      // A repeated request replaces the earlier one of its name, so Commit() and Refuse() answer
      // only the latest.
      last.Set(message->cmd_id.substr(8), message);
    }
    return names;
  }
  Json ArgsOf(std::string_view name) { return Json::Parse(last.At(name)->args.text); }
  void Commit(std::string_view name) {
    server->Say("xclient.transaction_commit", "{}", last.At(name)->transaction_id);
  }
  void Refuse(std::string_view name) {
    server->Say("xclient.transaction_rollback", R"({"error_msg": "no", "fatal": 0})",
                last.At(name)->transaction_id);
  }

  IInventoryManager& goods() { return Get<IInventoryManager>(); }
  IMiscItemsManager& misc() { return Get<IMiscItemsManager>(); }
  void OnWarning(const gui::ShowWarningTrigger& warning) { warnings += warning.code + " "; }

  OrderedMap<std::string, std::shared_ptr<network::RKMessage>> last;  // the last message of each name
  std::string warnings;
};

}  // namespace inventory
