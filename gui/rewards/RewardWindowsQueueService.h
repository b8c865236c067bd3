#pragma once

#include <deque>
#include <functional>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/loop/ITickTackManager.h"
#include "game/craft/CraftCommands.h"
#include "game/economy/rewards/RewardCommands.h"
#include "game/offers/ShowFullscreenOfferCommand.h"

namespace core {
class ISceneController;
}
namespace data {
class ISettingsDict;
}

namespace rewards_gui {

// Opens the windows that show the player's rewards, new blueprints, crafted items and special offers. The
// commands for these windows wait in a queue: one is handled per frame, and none during a siege.
class RewardWindowsQueueService final : public BaseRKCommandSubscriber, public ITicktackable {
 public:
  RewardWindowsQueueService(IRKCommandDispatcher& dispatcher, ITickTackManager& ticks,
                            ISceneController& scenes, ISettingsDict& settings);
  static void BindHandlers(Handlers& on);

 private:
  template <class Event>
  void AddEventToQueue(const Event& event) {
    _queue.push_back([this, event] { Handle(event); });
  }
  void TickTack() override;
  void OnReset() { _queue.clear(); }  // a reconnect discards the windows that still wait

  void Handle(const economy::ShowCommonRewardCommand& command);
  void Handle(const economy::ShowLevelUpPlayerRewardCommand& command);
  void Handle(const craft::ShowPurchaseBlueprintRewardCommand& command);
  void Handle(const craft::ShowBlueprintUpgradeRewardCommand& command);
  void Handle(const craft::ShowLevelUpBlueprintRewardCommand& command);
  void Handle(const craft::ShowCraftedInventoryItemCommand& command);
  void Handle(const offers::ShowFullscreenOfferCommand& command);
  // Returns false if no window is opened for the reward.
  bool ShowReward(const economy::ShowCommonRewardCommand& command);

  IRKCommandDispatcher& _dispatcher;
  ISceneController& _scenes;
  ISettingsDict& _settings;
  std::deque<std::function<void()>> _queue;
};

}  // namespace rewards_gui
