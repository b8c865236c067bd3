/*
 * Connects the city's main window with the game services while its scene is active.
 * CityScreenManager creates the presenter on arrival and calls ShowMenu, which subscribes to the
 * services, loads the window, hooks up its buttons and shows it; leaving the scene leads to
 * Dispose. The Update methods take nothing from the events that trigger them but read the current
 * values from the services, so repeated calls do no harm.
 */
#include "gui/town/city/CityHubPresenter.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/boosters/IBoosterService.h"
#include "game/offers/OpenBank.h"
#include "gui/chat/ChatPresenter.h"
#include "gui/dungeons/DungeonEntrancePresenter.h"
#include "gui/heroes/roster/CharacterWindowPresenter.h"
#include "gui/rewards/lootboxes/BoostersWindowPresenter.h"
#include "gui/town/city/CityGuiWindow.h"

namespace town_gui {

namespace {

// Returns how many boxes the player can open with his keys.
int GetReadyToOpenBoosterCount(const inventory::IBoosterService& service) {
  int count = 0;
  // A box needs a key, so the smaller number counts: a stack of 5 boxes with 3 possible keys adds
  // 3, and one of 2 boxes with 3 keys adds 2. Empty stacks are skipped.
  for (const auto& stack : service.boosters())
    if (stack->count > 0) count += std::min(stack->count, service.GetPossibleKeyCount(stack->item->ident));
  return count;
}

}  // namespace

void CityHubPresenter::ShowMenu() {
  // The three events have the same type and lead to the same update. The run itself is ignored,
  // because the button depends on the number of free slots.
  for (auto* event :
       {&_dungeonManager.onRunRequested, &_dungeonManager.onRunFinished, &_dungeonManager.onRunStarted})
    event->AddListener(this, [this](const dungeons::RunPtr&) { UpdateDungeonButton(); });
  _boosterService.onBoosterUpdated.AddListener(this, &CityHubPresenter::UpdateLoot);
  _commandDispatcher.onSyncReady.Add(this, &CityHubPresenter::UpdateNotifications);

  _window = LoadWindow<CityGuiWindow>();
  _window->onDungeonButtonClicked.Add(this, &CityHubPresenter::OpenDungeons);
  _window->onChatButtonClicked.Add(this, [] { NewPresenter<chat_gui::ChatPresenter>()->ShowWindow(); });
  _window->onLootClicked.Add(this,
                             [] { NewPresenter<rewards_gui::BoostersWindowPresenter>()->ShowWindow(); });
  _window->onBankButtonClicked.Add(this, [] { offers::OpenBank(); });
  _window->onCharactersButtonClicked.Add(
      this, [] { NewPresenter<heroes_gui::CharacterWindowPresenter>()->ShowWindow(); });
  // The window's handlers are added before Show, so that the events of the first opening reach
  // them.
  _window->onShow.Add(this, &CityHubPresenter::UpdateNotifications);
  _window->onShown.Add(this, &CityHubPresenter::UpdateLoot);
  _window->InitCounters(_dungeonManager);
  // The callback captures the service and not the presenter, so it stays valid for as long as the
  // service exists.
  _window->InitBoosterCounter([&service = _boosterService] { return GetReadyToOpenBoosterCount(service); },
                              _boosterService);
  _commandDispatcher.DispatchCommand(BindAchievementsIndicatorCommand{.window = _window});
  _window->Show();
  UpdateLoot();
  // Without a free slot, the button's look depends on this feature, so a change of the feature
  // must update the button too.
  _unlockableFeatureRun.Bind(FeatureType::buy_run_slots, {this, [this](bool) { UpdateDungeonButton(); }});
}

void CityHubPresenter::Dispose() {
  _unlockableFeatureRun.Clear();
  if (_window) _window->CloseWith({.withAnimation = false});
}

void CityHubPresenter::OpenDungeons() {
  auto entrance = NewPresenter<dungeons_gui::DungeonEntrancePresenter>();
  entrance->onSlotsChanged.Add(this, &CityHubPresenter::UpdateDungeonButton);
  entrance->OpenDungeons();
}

void CityHubPresenter::UpdateDungeonButton() {
  // The listeners are added before the window is loaded, so an update can come while there is no
  // window.
  if (!_window) return;
  if (_dungeonManager.GetFreeRunSlotCount() < 1)
    _window->SetNoRunSlotsState(_unlockableFeatureRun.isAvalable());
  else
    _window->SetHasSlotsState();
}

void CityHubPresenter::UpdateLoot() {
  if (_window) _window->UpdateBoosterCounter(_boosterService);
}

void CityHubPresenter::UpdateNotifications() {
  // Called on sync and when the window shows. If the window comes first, this returns, and
  // onSyncReady does the work later.
  if (!_commandDispatcher.syncComplete()) return;
  _commandDispatcher.DispatchCommand(
      UpdateNotificationCommand{.pattern = NotificationHelper::CHARACTERS_READY_FOR_DUNGEON_RUN,
                                .checkFunc = GameNotificationCheckFunc::CanAnyCharacterMakeRunNow});
  if (_window) _window->SetCharactersCount(_characterManager.CountCharactersReadyForDungeon());
}

void CityScreenManager::OnSceneActive(SceneType) {
  _cityHubPresenter = NewPresenter<CityHubPresenter>();
  _cityHubPresenter->ShowMenu();
}

void CityScreenManager::OnSceneDisable() {
  // The member is emptied before Dispose runs, so a second call finds null and does nothing.
  if (Ref<CityHubPresenter> presenter = std::exchange(_cityHubPresenter, nullptr)) presenter->Dispose();
}

}  // namespace town_gui
