/*
 * Queues a window for a blueprint and, if the blueprint was won, reports the reward as handled
 * once. The EnqueToShow methods choose the window and the model, and Fill does the part that they
 * share. Only EnqueToShowUnlocked sets _handleReward, and Acknowledge empties it, so in the other
 * cases there is nothing to report.
 */
#include "gui/rewards/windows/BlueprintRewardPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/data/craft/BlueprintVisualTemplate.h"
#include "gui/craft/common/MileStoneHelper.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

void BlueprintRewardPresenter::EnqueToShowUnlocked(Blueprint preview,
                                                   const economy::ShowCommonRewardCommand& reward,
                                                   MessagePriority priority) {
  _handleReward = {.handledReward = reward.reward, .context = reward.context};
  Ref<BlueprintUnlockRewardWindow> window = EnqueueMessageWindow<BlueprintUnlockRewardWindow>(priority);
  // Without a window, no event would report the reward later, so it is done at once.
  if (!window) return Acknowledge();
  window->onClosed.Add(this, &BlueprintRewardPresenter::Acknowledge);
  // Only the ident is kept, because Unlock has to look up the blueprint that the player has by
  // then, not the preview.
  window->onUnlock.Add(this, [this, ident = preview->ident()] { Unlock(ident); });
  Fill(window, {preview}, State::BlueprintUnlocked);
}

void BlueprintRewardPresenter::EnqueToShowPurchased(Blueprint blueprint, MessagePriority priority) {
  Fill(EnqueueMessageWindow<BlueprintRewardWindow>(priority), {blueprint}, State::BlueprintPurchased);
}

void BlueprintRewardPresenter::EnqueToShowUpgraded(Blueprint blueprint, MessagePriority priority) {
  Fill(EnqueueMessageWindow<BlueprintUpgradeRewardWindow>(priority), {blueprint}, State::BlueprintUpgraded);
}

void BlueprintRewardPresenter::EnqueToShowLevelUp(Blueprint blueprint,
                                                  const BlueprintVisualTemplate& rewardInfo,
                                                  MessagePriority priority) {
  using craft_gui::MileStoneHelper;
  UnlockBlueprintRewardViewModel model{.blueprintItem = blueprint,
                                       .levelUpRewardDescription = rewardInfo.l10n,
                                       .countOverride = rewardInfo.count_override};
  // A level without milestone data leaves the icon path unset, and the window then loads no icon.
  if (const MilestoneData* milestone = blueprint->levels().TryGetLevelData(blueprint->level())) {
    // The count from `rewardInfo` comes first, and the value of the milestone only fills a gap.
    if (model.countOverride.empty())
      model.countOverride = MileStoneHelper::GetMilestoneStringValue(*milestone);
    auto icon = MileStoneHelper::GetMilestoneIcon(*milestone, blueprint->product().item, false);
    model.levelUpRewardIconFullPath = icon.path;
    model.isUnlockBp = icon.isUnlockBp;
  }
  Fill(EnqueueMessageWindow<BlueprintRewardWindow>(priority, "BlueprintLevelUpRewardWindow"),
       std::move(model), State::BlueprintLevelUp);
}

void BlueprintRewardPresenter::Fill(const Ref<BlueprintRewardWindow>& window,
                                    UnlockBlueprintRewardViewModel viewModel, State state) {
  // Unlock closes the window through this field, which holds just the one filled last.
  _window = window;
  window->onCommit.Add(window.get(), &GUIDialog::Close);
  window->Init(std::move(viewModel), state);
}

void BlueprintRewardPresenter::Unlock(const std::string& ident) {
  Acknowledge();  // the player must have the blueprint before he can unlock it
  // If the blueprint isn't found, the error is logged and the window closes all the same. The
  // reward has been acknowledged by then.
  if (Blueprint blueprint = _blueprintManager.GetUnlockedBlueprint(ident))
    _blueprintManager.BlueprintPurchase(blueprint->template_(), true);
  else
    CustomLog::LogError("bp:: " + ident + " can not be found");
  _window->Close();
}

void BlueprintRewardPresenter::Acknowledge() {
  // The field is emptied before the command goes out. When Unlock has sent the command and then
  // closes the window, the call from onClosed finds nothing left to send.
  if (auto handled = std::exchange(_handleReward, std::nullopt)) _dispatcher.DispatchCommand(*handled);
}

}  // namespace rewards_gui
