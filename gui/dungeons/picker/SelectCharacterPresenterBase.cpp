/*
 * Builds and runs the grid of candidates that both pickers share. InitGrid ties the grid to a
 * window, ShowGrid fills it with buttons and characters, and a click goes by the character's
 * current state to a subclass, a healing window or a warning. Subclasses supply the candidates,
 * the cards and the reaction to a choice. A refill can also be put off to the next tick through
 * _hasPendingDataInListToRefresh.
 */
#include "gui/dungeons/picker/SelectCharacterPresenterBase.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/heroes/DungeonEnums.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/heroes/Character.h"
#include "game/heroes/CharacterState.h"
#include "game/heroes/CharacterStatus.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/gear/BetterEquipmentCharactersNotificationsService.h"
#include "game/inventory/consumables/ConsumableEnums.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "gui/core/GUITriggers.h"
#include "gui/dungeons/picker/SelectCharacterWindowBase.h"
#include "gui/heroes/card/CharacterInfoWindowPresenter.h"
#include "gui/heroes/cells/Countdown.h"
#include "gui/heroes/heal/HealPresenters.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

using Cell = DungeonCharacterCarouselView;
using State = DungeonCarouselState;

// Call it before the window is shown, or the onShow listener that starts the ticks comes too late.
void SelectCharacterPresenterBase::InitGrid(const Ref<SelectCharacterWindowBase>& window) {
  _gridWindow = window;
  _grid.Init(window->carouselView, {this, &SelectCharacterPresenterBase::InitItemCell});
  _grid.On(&Cell::onClick, {this, &SelectCharacterPresenterBase::HandleClick});
  _grid.On(&Cell::onCharacterChanged, {this, &SelectCharacterPresenterBase::OnCharacterChanged});
  _grid.On(&Cell::onCharacterInfoClicked, {this, &SelectCharacterPresenterBase::OnCharacterInfoClicked});
  window->onShow.Add(this, [this] {
    _ticks->Register(this);
    LazyInjection<heroes::BetterEquipmentCharactersNotificationsService>()
        ->RequestUpdateCharactersNotifications();
  });
  // Hiding and closing both stop the ticks, whichever comes first, so Unregister can be called
  // twice.
  for (Event<>* gone : {&window->onHide, &window->onClosed})
    gone->Add(this, [this] { _ticks->Unregister(this); });
}

bool SelectCharacterPresenterBase::isOpen() const { return _gridWindow && !_gridWindow->isClosing(); }

void SelectCharacterPresenterBase::Warn(WarningCode code) {
  _dispatcher.DispatchCommand(ShowWarningTrigger::Of(code));
}

// ---- which cells the grid has

void SelectCharacterPresenterBase::ShowGrid() {
  // The check makes this usable as a callback of other windows, which may close after the picker
  // has. Each call builds all the entries anew.
  if (isOpen()) _grid.Show(UpdateData(), _selectedSlotIndex);
}

void SelectCharacterPresenterBase::PreviewCard(const heroes::Character& character) {
  // Compares addresses, not uids, so the caller must pass the very object that the grid holds.
  // Entries for buttons have no character and don't match. Without a cell for the entry, nothing
  // happens.
  if (Ref<Cell> cell = _grid.CellOf(
          _grid.Find([&](const Wrapper& entry) { return entry->character.get() == &character; })))
    cell->card()->UpdateCharacter(true);
}

void SelectCharacterPresenterBase::TickTack() {
  // The flag is cleared before the refill, and several requests between two ticks lead to one
  // refill.
  if (std::exchange(_hasPendingDataInListToRefresh, false)) ShowGrid();
}

std::vector<SelectCharacterPresenterBase::Wrapper> SelectCharacterPresenterBase::UpdateData() {
  std::vector<Wrapper> entries;
  auto add = [&](CharacterCarouselWrapperBase entry) {
    entries.push_back(std::make_shared<CharacterCarouselWrapperBase>(std::move(entry)));
  };
  // This entry has to stay the first one, since UpdateHealAllButtonState looks for it at index 0.
  if (const int64_t price = CalculateRestPrice(); price > 0)
    add({.state = State::HealAllButton,
         .hardPrice = price,
         .possibleConsumables = LazyInjection<inventory::IConsumableService>()
                                    ->GetConsumptionActionContext(inventory::ConsumptionActionType::HealAll)
                                    ->possibleItems()});
  if (CharacterInSlot()) add({.state = State::RemoveHero});
  // Locked characters are left out here, so subclasses needn't filter them. An occupied slot, two
  // resting heroes and five unlocked candidates give 1 + 1 + 5 = 7 entries.
  for (const CharacterPtr& character : Candidates())
    if (character->status().state != heroes::CharacterState::Lock) add({.character = character});
  _gridWindow->SetContentEmpty(entries.empty());
  return entries;
}

State SelectCharacterPresenterBase::StateOf(const CharacterCarouselWrapperBase& entry) const {
  using enum heroes::CharacterState;
  // A button keeps the state with which it was made. For a character the state is worked out at
  // each call, so a click acts on his present status and not on the one he had when the grid was
  // filled.
  if (!entry.character) return entry.state;
  const heroes::CharacterStatus& status = entry.character->status();
  if (status.state == Resting) return State::CharacterRest;
  if (status.state == InRunnerGame) return State::InRunnerGame;
  if (status.state != InDungeon) return State::Character;
  // Decided before the run is looked up, so a character who is sent out counts as in progress even
  // if no started run is found.
  if (heroes_gui::RunStageOf(*entry.character) == heroes_gui::RunStage::sentOut)
    return State::DungeonInProgress;
  const RunPtr run = _dungeons.GetStartedRun(status.runId);
  // From here on the run is needed. If it is missing or the status awaits a sync, it can't be told
  // whether the run has finished.
  if (!run || status.awaitSync) return State::AwaitSync;
  return run->status == DungeonRunStatus::finished ? State::DungeonFinished : State::DungeonInProgress;
}

// The price of healing all who rest. 0 hides the offer if only one rests: a tap on his card can heal him.
int64_t SelectCharacterPresenterBase::CalculateRestPrice() const {
  const std::vector<CharacterPtr> resting = _characters.GetAllRestingCharacters();
  return resting.size() < 2 ? 0 : economy::PriceFactories::FromSkipRest(resting).count;
}

void SelectCharacterPresenterBase::UpdateHealAllButtonState() {
  // Copies only the pointer, so the new price below is written to the entry that the grid holds.
  // The list mustn't be empty; a call from a cell's event ensures that.
  const Wrapper first = _grid.items().front();
  if (first->state != State::HealAllButton) return;
  first->hardPrice = CalculateRestPrice();
  // With one character left at rest the price is 0 and the button has to go, which takes a refill.
  // It waits for the next tick, so the grid isn't rebuilt while a cell's event is being handled.
  // Otherwise only the button's own cell is drawn again.
  if (first->hardPrice == 0)
    _hasPendingDataInListToRefresh = true;
  else if (Ref<Cell> cell = _grid.CellOf(0))
    cell->Init(*first);
}

// ---- one cell of the grid

void SelectCharacterPresenterBase::InitItemCell(Cell& cell, const Wrapper& wrapper) {
  cell.Init(*wrapper);
  // Entries for buttons have no character, so InitCard can rely on getting one.
  if (wrapper->character) InitCard(*cell.card(), wrapper->character);
}

void SelectCharacterPresenterBase::OnCharacterChanged(const Wrapper&) {
  if (!isOpen()) return;
  UpdateHealAllButtonState();
  onCharacterChanged.Raise(_selectedSlotIndex);
}

void SelectCharacterPresenterBase::HandleClick(const Wrapper& wrapper) {
  auto refresh = [this] { ShowGrid(); };
  switch (StateOf(*wrapper)) {
    case State::Character:
    // The subclass decides about these heroes: the dungeon picker warns, while the run game's
    // picker refuses only members of its party.
    case State::InRunnerGame:
      return OnCharacterClick(wrapper->character);
    case State::RemoveHero:
      return OnRemoveClick();
    case State::HealAllButton:
      return NewPresenter<heroes_gui::HealAllCharactersWindowPresenter>()->Show({this, refresh});
    case State::CharacterRest: {
      auto heal = NewPresenter<heroes_gui::HealSingleCharacterPresenter>();
      // Healing changes states and the price for all, so the whole grid is refilled once the
      // presenter closes.
      heal->onClosing.Add(this, refresh);
      return heal->Show(wrapper->character);
    }
    case State::DungeonFinished:
    case State::DungeonInProgress:
      return Warn(WarningCode::not_ready_for_dungeon);
    case State::AwaitSync:
      // The player gets no message here, only the log does.
      return CustomLog::LogWarning("Character await sync");
  }
}

void SelectCharacterPresenterBase::OnCharacterInfoClicked(const Wrapper& wrapper) {
  // Takes the characters in the grid's order but without the buttons, so the index differs from
  // the grid's. With two buttons before A and B, B has index 3 in the grid and 1 here.
  std::vector<CharacterPtr> characters;
  for (const Wrapper& entry : _grid.items())
    if (entry->character) characters.push_back(entry->character);
  const auto index = size_t(std::ranges::find(characters, wrapper->character) - characters.begin());
  auto card = NewPresenter<heroes_gui::CharacterInfoWindowPresenter>();
  card->onClosing.Add(this, [this](bool hazardAbilityChanged) {
    // The grid is refilled before the subclass updates the rest of its window. If the picker has
    // closed meanwhile, neither happens.
    ShowGrid();
    if (isOpen()) OnCharacterInfoClosed(hazardAbilityChanged);
  });
  card->ShowCharacters(std::move(characters), index);
}

}  // namespace dungeons_gui
