/*
 * Fills the roster window from the game's services and opens the right window for a tapped cell.
 * Showing the window selects the saved tab, which leads to ShowTab; that updates the counts,
 * builds the tab's cells, and hands them to the list. Changes to heroes, champions or limits run
 * ShowTab again for the current tab, so cells are rebuilt and not edited in place. Click then
 * chooses by the cell's state, and a pending level cap warning can stop a card from opening.
 */
#include "gui/heroes/roster/CharacterWindowPresenter.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/gear/BetterEquipmentCharactersNotificationsService.h"
#include "game/heroes/roster/CharacterBadges.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/player/IFeatureManager.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/common/notifications/INotificationManager.h"
#include "gui/controls/ButtonLockReasons.h"
#include "gui/core/GUITriggers.h"
#include "gui/heroes/card/CharacterInfoWindowPresenter.h"
#include "gui/heroes/champions/ChampionPresenters.h"
#include "gui/heroes/heal/HealPresenters.h"
#include "gui/heroes/recruit/BuyCharacterSlotPresenter.h"
#include "gui/heroes/recruit/BuyCharacterWindowPresenter.h"
#include "gui/heroes/roster/CharactersSortingHelper.h"
#include "gui/heroes/workers/WorkerInfoWindowPresenter.h"
#include "gui/hud/warnings/WarningHelper.h"
#include "libs/base/Text.h"

namespace heroes_gui {
namespace {

using Tab = CharacterWindow::Tab;
using enum CharacterViewState;

// The result is signed, like that of std::ssize, so CalculateLimits can subtract one from the
// other.
template <class Characters>
auto CountIn(CharacterState state, Characters characters) {
  return std::ranges::count_if(characters, [&](const auto& one) { return one->status().state == state; });
}

CharacterViewState StateOf(const Hero& hero) {
  switch (hero.status().state) {
    case CharacterState::Resting:
      return CharacterSleep;
    case CharacterState::InDungeon:
      // The character stays InDungeon after his run is over, so only the stage of the run tells
      // the two cells apart.
      return RunStageOf(hero) == RunStage::over ? CharacterCompletedState : CharacterWalk;
    case CharacterState::InRunnerGame:
      return CharacterInRun;
    default:
      return CharacterNormal;
  }
}

CharacterViewState StateOf(const Champion& champion) {
  switch (champion.status().state) {
    case CharacterState::Resting:
      return ChampionSleep;
    case CharacterState::InDungeon:
      return RunStageOf(champion) == RunStage::over ? ChampionCompletedState : ChampionWalk;
    case CharacterState::Lock:
      return ChampionLock;
    default:
      return ChampionNormal;
  }
}

ChampionAdditionalState CheckChampionAdditionalState(const Champion& champion) {
  using enum ChampionAdditionalState;
  // Rank 0 is a champion who isn't hired yet, so the same check means hiring for him and a higher
  // rank for the others. At rank 2, CanRankUp gives ChampionCanUpgrade.
  return !champion.CanRankUp() ? None : champion.rank() == 0 ? ChampionCanUnlock : ChampionCanUpgrade;
}

std::string LevelCapBadgeOf(const CharacterCarouselWrapper& cell) {
  // Cells without a character are taken for workers, so this must not be called for the button
  // cells.
  return cell.character ? LevelCapBadgeOf(*cell.character)
                        : NotificationHelper::GetWorkerBuildingLevelCap(cell.WorkerIdent);
}

}  // namespace

CharacterWindowPresenter::CharacterWindowPresenter(
    ICharacterManager& characterManager, player::IWorkerService& workerService,
    player::IFeatureManager& featureManager, town::ITownBuildingsService& buildingsService,
    INotificationManager& notificationManager, inventory::IConsumableService& consumables,
    IRKCommandDispatcher& dispatcher, BetterEquipmentCharactersNotificationsService& betterEquipment)
    : _characterManager(characterManager),
      _workerService(workerService),
      _featureManager(featureManager),
      _buildingsService(buildingsService),
      _notificationManager(notificationManager),
      _consumables(consumables),
      _dispatcher(dispatcher),
      _betterEquipment(betterEquipment) {}

void CharacterWindowPresenter::ShowWindow(bool testMode) {
  _window = LoadWindow<CharacterWindow>();
  _cells.Init(_window->carouselView, {this, &CharacterWindowPresenter::InitItemCell});
  _cells.templateOf = [](const Cell& cell) { return CharacterUniversalCarouselView::TemplateOf(cell.State); };
  // In test mode a tap picks a hero for onHeroPick and opens none of the other windows.
  _cells.On(&CharacterUniversalCarouselView::OnClick,
            {this, testMode ? &CharacterWindowPresenter::Pick : &CharacterWindowPresenter::Click});
  _cells.On(&CharacterUniversalCarouselView::RefreshWindow,
            {this, [this](const Cell&) { ShowTab(_currentSelectedTab); }});
  // These listeners must be in place before Show, since the first filling of the list comes
  // through onShow and onSelectTab.
  _window->onSelectTab.Add(this, &CharacterWindowPresenter::ShowTab);
  _window->onShow.Add(this, &CharacterWindowPresenter::OnShow);
  _characterManager.onHeroesUnlocked.AddListener(this, &CharacterWindowPresenter::OnHeroesUnlocked);
  _characterManager.onCharacterChanged.AddListener(this, &CharacterWindowPresenter::OnCharacterChanged);
  _characterManager.onHeroLimitsChanged.AddListener(this, [this] { ShowTab(_currentSelectedTab); });
  _featureManager.onFeatureStatusChanged.AddListener(this, &CharacterWindowPresenter::OnFeatureStatusChanged);
  _window->Show();
}

// Also called when a window above has closed.
void CharacterWindowPresenter::OnShow() {
  // Raises onSelectTab even if the tab is the same, so the cells are also up to date after a
  // window above has changed something.
  _window->Init();
  _betterEquipment.RequestUpdateCharactersNotifications();
}

void CharacterWindowPresenter::OnHeroesUnlocked(const std::vector<HeroPtr>& heroes) {
  // The ids must be in the set before ShowTab, as HeroCells passes it to the sorting.
  for (const HeroPtr& hero : heroes) _newHeroes.insert(hero->uid());
  ShowTab(_currentSelectedTab);
}

void CharacterWindowPresenter::OnCharacterChanged(const CharacterPtr&) { ShowTab(_currentSelectedTab); }

void CharacterWindowPresenter::OnFeatureStatusChanged(const player::Feature& feature) {
  // This feature changes how the hero cells are drawn, not which cells there are, so the list
  // isn't built again.
  if (feature.type == FeatureType::hero_card) _cells.Refill();
}

void CharacterWindowPresenter::CalculateLimits() {
  const auto& champions = _characterManager.champions();
  // Heroes are counted against their limit, but champions against those who are hired. With 10
  // champions, 3 of them locked and 5 ready, the text is "5/7". Workers get a plain number.
  _window->UpdateLimits({Format("{0}/{1}", CountIn(CharacterState::Ready, _characterManager.heroes()),
                                _characterManager.heroLimit()),
                         Format("{0}/{1}", CountIn(CharacterState::Ready, champions),
                                std::ssize(champions) - CountIn(CharacterState::Lock, champions)),
                         std::to_string(WorkerCells().size())});
}

// ---- tabs

void CharacterWindowPresenter::ShowTab(Tab tab) {
  // Kept for the listeners that refresh the list without knowing the tab.
  _currentSelectedTab = tab;
  CalculateLimits();
  _cells.Show(tab == Tab::Character  ? HeroCells()
              : tab == Tab::Champion ? ChampionCells()
                                     : WorkerCells(),
              tab);
}

CharacterWindowPresenter::Cells CharacterWindowPresenter::HeroCells() const {
  Cells cells;
  for (const HeroPtr& hero : std::vector(_characterManager.heroes()))
    cells.push_back({.State = StateOf(*hero), .character = hero});
  // The sorting comes before the button cells are added, so it handles heroes only and the buttons
  // stay in front.
  if (_featureManager.IsFeatureUnlockedForceImmediateCheck(FeatureType::hero_list_simple_sorting))
    CharactersSortingHelper::SortHeroesForTutorial(cells);
  else
    CharactersSortingHelper::SortHeroes(cells, _newHeroes);

  // With 5 heroes and a limit of 6 there is a cell to buy a hero. With 6 of 6 it offers another
  // slot instead, or nothing while that feature is locked.
  if (_characterManager.heroCount() < _characterManager.heroLimit())
    cells.insert(cells.begin(), Cell{.State = BuyCharacter});
  else if (!_featureManager.IsFeatureLocked(FeatureType::buy_hero_slots))
    cells.insert(cells.begin(), Cell{.State = AddSlotCharacter});
  AddHealAllButton(cells);
  return cells;
}

CharacterWindowPresenter::Cells CharacterWindowPresenter::ChampionCells() const {
  Cells cells;
  for (const ChampionPtr& champion : std::vector(_characterManager.champions()))
    cells.push_back({.State = StateOf(*champion),
                     .character = champion,
                     .additionalState = CheckChampionAdditionalState(*champion)});
  CharactersSortingHelper::SortChampions(cells);
  // Added after the sorting, so that it stays first.
  AddHealAllButton(cells);
  return cells;
}

CharacterWindowPresenter::Cells CharacterWindowPresenter::WorkerCells() const {
  Cells cells;
  for (const player::Worker* worker : _workerService.GetWorkers()) {
    // A worker is left out only if his building is locked and its requirements are the reason. One
    // without a building, or whose building is locked for another reason, stays. CalculateLimits
    // counts these cells, so the number on the tab follows the same rule.
    auto building = _buildingsService.TryGetBuilding(worker->buildingIdent());
    if (building && building->state() == town::TownBuildingState::Locked &&
        _buildingsService.IsBuildingLockedByReqs(building->ident()))
      continue;
    cells.push_back({.State = WorkerNormal, .WorkerIdent = worker->ident()});
  }
  return cells;
}

void CharacterWindowPresenter::AddHealAllButton(Cells& cells) const {
  const std::vector<CharacterPtr> resting = _characterManager.GetAllRestingCharacters();
  // A single resting character gets no cell for healing all.
  if (resting.size() < 2) return;
  auto healAll = _consumables.GetConsumptionActionContext(inventory::ConsumptionActionType::HealAll);
  // Goes in front of everything, also of the cell for buying a hero or slot, because HeroCells
  // calls this last. The cell carries both prices, and the widget gets both.
  cells.insert(cells.begin(), Cell{.State = RepairAll,
                                   .HardPrice = economy::PriceFactories::FromSkipRest(resting).count,
                                   .PossibleItemIdent = FirstItemOf(*healAll)});
}

void CharacterWindowPresenter::InitItemCell(CharacterUniversalCarouselView& view, const Cell& cell) {
  view.Init(cell);
  // Must follow the filling of the cell on each pass, since a reused view may still have the look
  // of its last hero.
  view.UpdateHeroLockCardState(!_featureManager.IsFeatureUnlocked(FeatureType::hero_card));
}

// ---- taps on cells

void CharacterWindowPresenter::Click(const Cell& cell) {
  // The cells without a character are dealt with first, as the code below needs one.
  if (cell.State == RepairAll) return NewPresenter<HealAllCharactersWindowPresenter>()->Show();
  if (cell.State == AddSlotCharacter) return NewPresenter<BuyCharacterSlotPresenter>()->ShowWindow();
  if (cell.State == BuyCharacter) return NewPresenter<BuyCharacterWindowPresenter>()->ShowWindow();
  if (cell.State == WorkerNormal) return OpenWorker(cell);

  // The cast is null for heroes, so the lock on hero cards holds back heroes only. A champion's
  // card opens without that feature.
  if (ChampionPtr champion = std::dynamic_pointer_cast<Champion>(cell.character)) {
    if (cell.State == ChampionLock || cell.additionalState == ChampionAdditionalState::ChampionCanUnlock)
      return NewPresenter<ChampionHireWindowPresenter>()->ShowWindow(champion);
  } else if (!_featureManager.IsFeatureUnlocked(FeatureType::hero_card)) {
    return _dispatcher.DispatchCommand(
        ShowWarningTrigger{.code = std::string(NameOf(ButtonLockReasons::feature_lock))});
  }
  OpenCard(cell);
}

void CharacterWindowPresenter::Pick(const Cell& cell) {
  // The cast gives null for champions and for cells without a character, so a tap on them does
  // nothing.
  HeroPtr hero = std::dynamic_pointer_cast<Hero>(cell.character);
  if (!hero) return;
  onHeroPick.Raise(hero);
  _window->Close();
}

void CharacterWindowPresenter::OpenCard(const Cell& cell) {
  if (WarnOfLevelCap(cell)) return;
  std::vector<CharacterPtr> listed;
  // The card can page through the characters in the order of the list, without buttons and locked
  // champions. For the cells RepairAll, BuyCharacter, A and B, a tap on B gives the list A, B and
  // the index 1. Click has already sent locked champions to the hire window, so the tapped one is
  // found.
  for (const Cell& other : _cells.items())
    if (other.character && other.State != ChampionLock) listed.push_back(other.character);
  const auto index = size_t(std::ranges::find(listed, cell.character) - listed.begin());
  NewPresenter<CharacterInfoWindowPresenter>()->ShowCharacters(std::move(listed), index);
}

void CharacterWindowPresenter::OpenWorker(const Cell& cell) {
  if (WarnOfLevelCap(cell)) return;
  std::vector<std::string> workers;
  // No cell is skipped here, so a cell's place in the list is also its worker's place in this
  // vector. That holds because WorkerCells adds no button cells.
  for (const Cell& other : _cells.items()) workers.push_back(other.WorkerIdent);
  NewPresenter<WorkerInfoWindowPresenter>()->Show(
      std::move(workers), _cells.Find([&](const Cell& other) { return other == cell; }));
}

// Returns true if it has shown the warning, and the caller must then open nothing. The badge is
// disposed of as well, so that a later tap can get through to the card.
bool CharacterWindowPresenter::WarnOfLevelCap(const Cell& cell) {
  const std::string badge = LevelCapBadgeOf(cell);
  if (!_notificationManager.HasNotification(badge)) return false;
  _dispatcher.DispatchCommand(ShowWarningTrigger::Of(cell.character
                                                         ? WarningHelper::GetBootcampNeedLevelupWarning()
                                                         : WarningHelper::GetWorkerLevelCapWarning()));
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = badge});
  // The cell is found by comparing all its fields. It may have no view at the moment, and then
  // only the animation is left out.
  if (auto view = _cells.CellOf(_cells.Find([&](const Cell& other) { return other == cell; })))
    view->PlayLevelCapAnimation();
  return true;
}

}  // namespace heroes_gui
