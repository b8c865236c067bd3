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

using Self = RewardWindowsQueueService;

Self::RewardWindowsQueueService(IRKCommandDispatcher& dispatcher, ITickTackManager& ticks,
                                ISceneController& scenes, ISettingsDict& settings)
    : _dispatcher(dispatcher), _scenes(scenes), _settings(settings) {
  dispatcher.onPreSync.Add(this, &Self::OnReset);
  ticks.Register(this);
}

void Self::BindHandlers(Handlers& on) {
  on(&Self::AddEventToQueue<economy::ShowCommonRewardCommand>);
  on(&Self::AddEventToQueue<economy::ShowLevelUpPlayerRewardCommand>);
  on(&Self::AddEventToQueue<craft::ShowPurchaseBlueprintRewardCommand>);
  on(&Self::AddEventToQueue<craft::ShowBlueprintUpgradeRewardCommand>);
  on(&Self::AddEventToQueue<craft::ShowLevelUpBlueprintRewardCommand>);
  on(&Self::AddEventToQueue<craft::ShowCraftedInventoryItemCommand>);
  on(&Self::AddEventToQueue<offers::ShowFullscreenOfferCommand>);
}

void Self::TickTack() {
  if (_queue.empty() || _scenes.ActiveScene() == SceneType::towerDefenceScene) return;
  std::function<void()> handle = std::move(_queue.front());
  _queue.pop_front();
  handle();
}

void Self::Handle(const economy::ShowCommonRewardCommand& command) {
  bool isShown = false;
  Guarded("a reward's window", [&] { isShown = ShowReward(command); });
  if (!isShown)
    _dispatcher.DispatchCommand(
        economy::CommonRewardHandledCommand{.handledReward = command.reward, .context = command.context});
}

bool Self::ShowReward(const economy::ShowCommonRewardCommand& command) {
  using Flag = economy::RewardHandleContext;
  auto has = [&](Flag flag) { return (command.context.handleContext & flag) == flag; };
  const Reward& reward = *command.reward;
  if (!has(Flag::ForceShow) && !RewardShowSettings(_settings).NeedToShow(reward)) return false;

  MessagePriority priority =
      has(Flag::BattlePassRewardsFromBank) ? MessagePriority::battle_pass_rewards : MessagePriority::normal;
  switch (reward.type) {
    case RewardType::outpost_open:
      LazyInjection<outposts::IOutpostsManager>()->unlockOutpostRewardService().OpenOutpost(reward.item);
      return false;
    case RewardType::champion_rank: {
      auto champion = LazyInjection<heroes::ICharacterManager>()->GetChampion(reward.item);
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

void Self::Handle(const economy::ShowLevelUpPlayerRewardCommand& command) {
  NewPresenter<PlayerLevelUpPresenter>()->EnqueueToShow(command.toLevel, MessagePriority::normal);
}

void Self::Handle(const craft::ShowPurchaseBlueprintRewardCommand& command) {
  NewPresenter<BlueprintRewardPresenter>()->EnqueToShowPurchased(command.blueprintItem,
                                                                 MessagePriority::high);
}

void Self::Handle(const craft::ShowBlueprintUpgradeRewardCommand& command) {
  NewPresenter<BlueprintRewardPresenter>()->EnqueToShowUpgraded(command.blueprintItem, MessagePriority::high);
}

void Self::Handle(const craft::ShowLevelUpBlueprintRewardCommand& command) {
  NewPresenter<BlueprintRewardPresenter>()->EnqueToShowLevelUp(
      command.blueprintItem, *command.levelUpRewardInfo, MessagePriority::high);
}

// The product waits in its slot for the window's claim: without a window it would stay there for ever.
void Self::Handle(const craft::ShowCraftedInventoryItemCommand& command) {
  if (!RewardShowSettings(_settings).NeedToShow(*command.inventoryItem))
    return LazyInjection<craft::ICraftManager>()->CraftClaim(command.slotId);
  NewPresenter<RarityCraftRewardPresenter>()->EnqueueToShowRarityItem(
      *command.inventoryItem, command.slotId, !command.showUpgrade, command.count, MessagePriority::high);
}

void Self::Handle(const offers::ShowFullscreenOfferCommand& command) {
  NewPresenter<offers_gui::SpecialOfferPresenter>()->EnqueueToShow(
      command.selectedOfferIdent, command.allOffers, MessagePriority::offers);
}

}  // namespace rewards_gui
