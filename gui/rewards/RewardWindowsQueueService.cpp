/*
 * Turns reward and offer commands into windows, one after another. The bound commands are put into
 * `_queue` instead of being handled during dispatch, and TickTack takes one per tick and runs the
 * matching Handle overload. These overloads mostly create a presenter and enqueue its window with
 * a priority, so the order of arrival decides when a command is handled, and the priority is
 * passed on for the order of display. Common rewards take a longer path, because some of them need
 * no window and are then reported as handled right away.
 */
#include "gui/rewards/RewardWindowsQueueService.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneController.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/heroes/Champion.h"
#include "game/heroes/ICharacterManager.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/UnlockedOutpostRewardService.h"
#include "gui/common/rewards/RewardShowSettings.h"
#include "gui/heroes/champions/ChampionPresenters.h"
#include "gui/offers/popup/SpecialOfferPresenter.h"
#include "gui/rewards/windows/BlueprintRewardPresenter.h"
#include "gui/rewards/windows/CommonRewardWindow.h"
#include "gui/rewards/windows/PlayerLevelUpPresenter.h"
#include "gui/rewards/windows/RarityCraftRewardPresenter.h"

namespace rewards_gui {

RewardWindowsQueueService::RewardWindowsQueueService(IRKCommandDispatcher& dispatcher,
                                                     ITickTackManager& ticks, ISceneController& scenes,
                                                     ISettingsDict& settings)
    : _dispatcher(dispatcher), _scenes(scenes), _settings(settings) {
  // The sync event leads to OnReset, and the registration with the tick manager drives TickTack.
  // Without the latter, queued commands would never be handled.
  dispatcher.onPreSync.Add(this, &RewardWindowsQueueService::OnReset);
  ticks.Register(this);
}

// A further command needs both a line here and a Handle overload for its type.
void RewardWindowsQueueService::BindHandlers(Handlers& on) {
  on(&RewardWindowsQueueService::AddEventToQueue<economy::ShowCommonRewardCommand>);
  on(&RewardWindowsQueueService::AddEventToQueue<economy::ShowLevelUpPlayerRewardCommand>);
  on(&RewardWindowsQueueService::AddEventToQueue<craft::ShowPurchaseBlueprintRewardCommand>);
  on(&RewardWindowsQueueService::AddEventToQueue<craft::ShowBlueprintUpgradeRewardCommand>);
  on(&RewardWindowsQueueService::AddEventToQueue<craft::ShowLevelUpBlueprintRewardCommand>);
  on(&RewardWindowsQueueService::AddEventToQueue<craft::ShowCraftedInventoryItemCommand>);
  on(&RewardWindowsQueueService::AddEventToQueue<offers::ShowFullscreenOfferCommand>);
}

void RewardWindowsQueueService::TickTack() {
  // During the tower defence scene the commands stay in the queue, in order, and are handled once
  // another scene is active.
  if (_queue.empty() || _scenes.ActiveScene() == SceneType::towerDefenceScene) return;
  // The entry is moved out and removed before the call. A handler that throws is therefore not run
  // again at the next tick, and one that changes the queue can't destroy the function that is
  // running.
  std::function<void()> handle = std::move(_queue.front());
  _queue.pop_front();
  handle();
}

void RewardWindowsQueueService::Handle(const economy::ShowCommonRewardCommand& command) {
  bool isShown = false;
  // `isShown` stays false if ShowReward throws, so a failed window also counts as not shown and
  // the reward is still reported as handled. Whoever waits for that report isn't left hanging.
  CatchAndLog("a reward's window", [&] { isShown = ShowReward(command); });
  if (!isShown)
    _dispatcher.DispatchCommand(
        economy::CommonRewardHandledCommand{.handledReward = command.reward, .context = command.context});
}

// Returns true if a window was enqueued for the reward. False makes the caller send
// CommonRewardHandledCommand itself.
bool RewardWindowsQueueService::ShowReward(const economy::ShowCommonRewardCommand& command) {
  using Flag = economy::RewardHandleContext;
  // Compares with the whole flag, so a flag made of several bits counts only if all of them are
  // set: context 2 doesn't have flag 6, as 2 & 6 is 2.
  auto has = [&](Flag flag) { return (command.context.handleContext & flag) == flag; };
  const Reward& reward = *command.reward;
  // ForceShow skips the settings, which could otherwise suppress the window for this reward.
  if (!has(Flag::ForceShow) && !RewardShowSettings(_settings).NeedToShow(reward)) return false;

  MessagePriority priority =
      has(Flag::BattlePassRewardsFromBank) ? MessagePriority::battle_pass_rewards : MessagePriority::normal;
  switch (reward.type) {
    case RewardType::outpost_open:
      // The outpost service takes over from here, so no reward window is enqueued and the reward
      // is reported as handled at once.
      LazyInjection<outposts::IOutpostsManager>()->unlockOutpostRewardService().OpenOutpost(reward.item);
      return false;
    case RewardType::champion_rank: {
      auto champion = LazyInjection<heroes::ICharacterManager>()->GetChampion(reward.item);
      // A champion that is missing or still locked gets the window for a new champion, and one
      // that the player has already gets the rank-up window.
      if (champion && champion->status().state != heroes::CharacterState::Lock)
        NewPresenter<heroes_gui::ChampionRankUpWindowPresenter>()->EnqueToShowAsReward(
            command.reward, command.context, priority);
      else
        NewPresenter<heroes_gui::ChampionUnlockedWindowPresenter>()->EnqueueToShowAsReward(
            command.reward, command.context, priority);
      return true;
    }
    case RewardType::unlock_blueprint: {
      auto blueprint = LazyInjection<craft::IBlueprintManager>()->CreateBlueprintPreview(
          reward.item, 1, BluePrintStatus::Unlocked);
      // A blueprint that can't be previewed, or whose purchase is free, isn't announced.
      if (!blueprint || blueprint->IsPurchaseFree()) return false;
      NewPresenter<BlueprintRewardPresenter>()->EnqueToShowUnlocked(blueprint, command,
                                                                    MessagePriority::normal);
      return true;
    }
    default:
      NewPresenter<CommonRewardPresenter>()->EnqueueToShow(command.reward, command.context, priority);
      return true;
  }
}

// Uses normal priority, unlike the blueprint and crafting windows below, which use high.
void RewardWindowsQueueService::Handle(const economy::ShowLevelUpPlayerRewardCommand& command) {
  NewPresenter<PlayerLevelUpPresenter>()->EnqueueToShow(command.toLevel, MessagePriority::normal);
}

void RewardWindowsQueueService::Handle(const craft::ShowPurchaseBlueprintRewardCommand& command) {
  NewPresenter<BlueprintRewardPresenter>()->EnqueToShowPurchased(command.blueprintItem,
                                                                 MessagePriority::high);
}

void RewardWindowsQueueService::Handle(const craft::ShowBlueprintUpgradeRewardCommand& command) {
  NewPresenter<BlueprintRewardPresenter>()->EnqueToShowUpgraded(command.blueprintItem, MessagePriority::high);
}

// `levelUpRewardInfo` is dereferenced without a check, so the sender must set it.
void RewardWindowsQueueService::Handle(const craft::ShowLevelUpBlueprintRewardCommand& command) {
  NewPresenter<BlueprintRewardPresenter>()->EnqueToShowLevelUp(
      command.blueprintItem, *command.levelUpRewardInfo, MessagePriority::high);
}

// Opens a window in which the player claims the crafted product from its craft slot. If no window is needed
// for this product, claims it at once.
void RewardWindowsQueueService::Handle(const craft::ShowCraftedInventoryItemCommand& command) {
  if (!RewardShowSettings(_settings).NeedToShow(*command.inventoryItem))
    return LazyInjection<craft::ICraftManager>()->CraftClaim(command.slotId);
  // The presenter's flag has the opposite sense of `showUpgrade`, hence the negation. The slot
  // goes along because the product is still in it until it is claimed.
  NewPresenter<RarityCraftRewardPresenter>()->EnqueueToShowRarityItem(
      *command.inventoryItem, command.slotId, !command.showUpgrade, command.count, MessagePriority::high);
}

// Passes the whole set of offers along with the ident of the selected one, under the priority
// reserved for offers.
void RewardWindowsQueueService::Handle(const offers::ShowFullscreenOfferCommand& command) {
  NewPresenter<offers_gui::SpecialOfferPresenter>()->EnqueueToShow(
      command.selectedOfferIdent, command.allOffers, MessagePriority::offers);
}

}  // namespace rewards_gui
