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

// Receives everything that the player gains, and opens a window for each reward that deserves one. It opens
// at most one window per frame, and none during a siege. Each common reward is acknowledged exactly once: by
// its window or, if it has no window, by this service.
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
  void OnReset() { _queue.clear(); }  // after the reconnect, the player already has these rewards

  void Handle(const economy::ShowCommonRewardCommand& command);
  void Handle(const economy::ShowLevelUpPlayerRewardCommand& command);
  void Handle(const craft::ShowPurchaseBlueprintRewardCommand& command);
  void Handle(const craft::ShowBlueprintUpgradeRewardCommand& command);
  void Handle(const craft::ShowLevelUpBlueprintRewardCommand& command);
  void Handle(const craft::ShowCraftedInventoryItemCommand& command);
  void Handle(const offers::ShowFullscreenOfferCommand& command);
  // Returns false if the reward gets no window.
  bool ShowReward(const economy::ShowCommonRewardCommand& command);

  IRKCommandDispatcher& _dispatcher;
  ISceneController& _scenes;
  ISettingsDict& _settings;
  std::deque<std::function<void()>> _queue;
};

}  // namespace rewards_gui
