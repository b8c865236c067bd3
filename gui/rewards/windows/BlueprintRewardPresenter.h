#pragma once

#include "game/economy/rewards/RewardCommands.h"
#include "gui/core/Presenter.h"
#include "gui/rewards/windows/BlueprintRewardWindow.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace craft {
class IBlueprintManager;
}
namespace data {
struct BlueprintVisualTemplate;
}

namespace rewards_gui {

// Shows a blueprint that was won, bought or upgraded, or that has reached a new level.
class BlueprintRewardPresenter final : public Presenter {
 public:
  using Blueprint = std::shared_ptr<craft::BlueprintItem>;

  BlueprintRewardPresenter(craft::IBlueprintManager& blueprintManager, IRKCommandDispatcher& dispatcher)
      : _blueprintManager(blueprintManager), _dispatcher(dispatcher) {}

  // Sends the CommonRewardHandledCommand for `reward` when the blueprint is unlocked or the window closes.
  void EnqueToShowUnlocked(Blueprint preview, const economy::ShowCommonRewardCommand& reward,
                           MessagePriority priority);
  void EnqueToShowPurchased(Blueprint blueprint, MessagePriority priority);
  void EnqueToShowUpgraded(Blueprint blueprint, MessagePriority priority);
  void EnqueToShowLevelUp(Blueprint blueprint, const BlueprintVisualTemplate& rewardInfo,
                          MessagePriority priority);

 private:
  using State = BlueprintRewardWindow::State;

  void Fill(const Ref<BlueprintRewardWindow>& window, UnlockBlueprintRewardViewModel viewModel, State state);
  void Unlock(const std::string& ident);
  void Acknowledge();

  craft::IBlueprintManager& _blueprintManager;
  IRKCommandDispatcher& _dispatcher;
  Ref<BlueprintRewardWindow> _window;
  std::optional<economy::CommonRewardHandledCommand> _handleReward;  // none after the command has been sent
};

}  // namespace rewards_gui
