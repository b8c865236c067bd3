/*
 * Runs the main city screen: it forwards its buttons as events, shows the counters for dungeon
 * teams and loot, and plays the drop of new items onto the loot button. InitBoosterCounter gives
 * the loot counter its source, and UpdateBoosterCounter then either refreshes the button at once
 * or starts a routine that waits until nothing covers the screen. The routine records its progress
 * in _dropped, so a later call can continue after an interruption.
 */
#include "gui/town/city/CityGuiWindow.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "engine/motion/Effects.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/inventory/boosters/IBoosterService.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/panels/InfoWidgets.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/IGUIManager.h"
#include "gui/dungeons/slots/RunQueuePresenter.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/bubbles/BubbleTag.h"

namespace town_gui {

TopBarMode CityGuiWindow::uiTopBarMode() const {
  using enum TopBarMode;
  return hard | soft | energy | allowNavigation | menu | playerLevelIntreactive | playerLevel | offers |
         defence | defenceBuff | wagonGameEvent | quests;
}

BubbleTag CityGuiWindow::visibleBubbles() const { return BubbleTag::CityBuilding; }

void CityGuiWindow::OnCreated() {
  _dungeonButton->AddClickListener(this, onDungeonButtonClicked);
  // Raises the same event as the dungeon button, so listeners cannot tell the two apart.
  _buySlotsButton->AddClickListener(this, onDungeonButtonClicked);
  _characterButton->AddClickListener(this, onCharactersButtonClicked);
  _chatButton->AddClickListener(this, onChatButtonClicked);
  _lootButton->AddClickListener(this, onLootClicked);
  _bankButton->AddClickListener(this, onBankButtonClicked);
  NewPresenter<dungeons_gui::RunQueuePresenter>()->Init(_dungeonQueueLocaltion);
}

// ---- dungeons

// Two counters are in the same place: how many more teams can go into dungeons, and how many heroes are
// available. The one for heroes has priority.
void CityGuiWindow::InitCounters(dungeons::IDungeonManager& dungeonManager) {
  // The lambda keeps a reference to the manager, which must therefore live as long as the counter
  // can call it.
  _slotCounterView->Init([&dungeonManager] { return dungeonManager.GetFreeRunSlotCount(); });
  _slotCounterView->SetVisibilityRule([this] { return !_notification->isVisible(); });
  // The visibility rule reads the notification, so the counter has to be checked again when the
  // notification's state changes.
  _notification->onStateChanged.Add(_slotCounterView.get(), &SlotCounterView::UpdateCounter);
}

void CityGuiWindow::SetCharactersCount(int32_t counter) {
  if (counter > 0) _charactersReadyCount->SetText(std::to_string(counter));
}

// The callers use three cases: (true, false) lifts both locks, (false, true) sets only no_slots
// and offers the purchase, and (false, false) sets both locks.
void CityGuiWindow::SetSlotsState(bool hasSlots, bool canBuy) {
  _buySlotsButton->object().SetActive(canBuy);
  // If the button has two locks, a tap explains only the first one: no further dungeon run can start.
  _dungeonButton->SetLock(ButtonLockReasons::no_slots, !hasSlots);
  _dungeonButton->SetLock(ButtonLockReasons::feature_lock, !hasSlots && !canBuy);
  _slotCounterView->UpdateCounter();
  _notificationContainer->SetActive(hasSlots);
}

// ---- loot

void CityGuiWindow::InitBoosterCounter(std::function<int()> getReadyToOpenBoosterCount,
                                       inventory::IBoosterService& boosterService) {
  _lootCounterView->Init(std::move(getReadyToOpenBoosterCount));
  UpdateBoosterCounter(boosterService);
}

void CityGuiWindow::UpdateBoosterCounter(inventory::IBoosterService& boosterService) {
  // A hidden screen shows no drops: only the look is refreshed, and the new items stay in the
  // service for a later call.
  if (!object().isActiveInHierarchy()) return UpdateLootLook();
  // A running routine reads the list again on each pass, so it also finds items added after its
  // start and no second one is needed.
  if (!_lootCounterUpdate.isRunning())
    _lootCounterUpdate = StartRoutine(this, UpdateCounterRoutine(&boosterService));
}

void CityGuiWindow::UpdateLootLook() {
  _lootCounterView->UpdateCounter();
  // The icon and the effect follow the counter's visibility, so the counter must be updated first.
  bool isReady = _lootCounterView->isVisible();
  IconLoader{GUIConstants::MAIN_MENU_PATH}(
      _boosterImage, isReady ? BOOSTER_READY_TO_OPEN_IMAGE : BOOSTER_NOT_READY_TO_OPEN_IMAGE);
  _boosterReadyEffect->SetAlpha(isReady ? 1 : 0);
}

Routine CityGuiWindow::UpdateCounterRoutine(inventory::IBoosterService* boosterService) {
  const Ref<SceneObject> parent = _lootButton->object().parent();
  // Each pass of the loop shows how one new item drops. If another window opens meanwhile and ends the
  // routine, the next call shows the remaining items.
  while (true) {
    do co_yield EndOfFrame;  // more rewards can be queued until the frame ends
    while (_rewardTaskService->hasPendingRewards() || _guiManager->topDialog().get() != this);
    UpdateLootLook();
    // Fetched again on each pass, because the list can change while the routine waits.
    const auto& all = boosterService->newBoostersAndKeys();
    // The insert succeeds only for an ident that has not dropped yet, and the search stops there,
    // so a pass marks at most one item. With A and B in the list, the first pass drops A, the
    // second drops B and the third ends the loop.
    auto next = std::ranges::find_if(
        all, [this](const auto& stack) { return _dropped.insert(stack.item->ident).second; });
    if (next == all.end()) break;
    const Reward reward{.type = RewardType::inv_misc, .item = next->item->ident, .count = 1};
    AnimationHelper::AnimateNewBoosterItemDrop(parent, _boosterImage->transform().position(), reward,
                                               {this, [this] {
                                                  _dropParticles->object().SetActive(true);
                                                  _dropParticles->Play();
                                                }});
    co_yield GameSeconds(2);
  }
  // Reached only when every item in the list has been shown. Both records are cleared together, so
  // that the same ident can drop again when it is next added.
  boosterService->ClearAllNewBoostersAndKeys();
  _dropped.clear();
}

}  // namespace town_gui
