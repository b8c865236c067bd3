/*
 * Connects the window with the town, guild, defence and resource services. Select chooses the view
 * model that the other methods read through building(), Bind attaches the handlers, and
 * ShowBuilding fills the window, again after each switch by the arrows. The view model can lag
 * behind the buildings service: ShowNewLevel compares their levels, and SyncTownViewModelsCommand
 * brings the model up to date. Payments therefore compare first and sync afterwards, or a level
 * gained in the meantime would go unnoticed. Changes to the investments or the guild's cooldown
 * end in RefreshWindow, which redraws from the model and the chosen count.
 */
#include "gui/town/building/BuildingWindowPresenter.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "game/guild/GuildHelper.h"
#include "game/guild/GuildTargetBuildingDiscountData.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IFeatureManager.h"
#include "game/player/resources/IResourceService.h"
#include "game/town/viewmodels/ITownBuildingViewModelsService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/town/BuildingDiscountConfirmationPresenter.h"
#include "gui/town/BuildingTools.h"
#include "gui/town/building/BuildingLevelUpWindow.h"
#include "gui/town/building/BuildingWindow.h"
#include "gui/town/building/LevelUpPanel.h"
#include "gui/widgets/lists/Paging.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

using guild::GuildHelper;

const ITownBuilding& BuildingWindowPresenter::building() const { return *_model->townBuilding(); }

// ---- selecting the building

void BuildingWindowPresenter::ShowWindow(const std::string& buildingIdent) {
  _dispatcher.DispatchCommand(SyncTownViewModelsCommand());
  ListBuildings(buildingIdent);
  // Selected before the window is loaded, so a building without a view model opens nothing.
  if (!Select(buildingIdent)) return;
  _window = LoadWindow<BuildingWindow>();
  Bind();
  ShowBuilding();
  _window->Show();
}

void BuildingWindowPresenter::ListBuildings(const std::string& shown) {
  std::vector<Ref<ITownBuilding>> all = _buildings.GetBuildings();
  // The sort is stable, so buildings of equal weight keep the service's order when the player
  // steps through them.
  std::ranges::stable_sort(all, {},
                           [](const Ref<ITownBuilding>& it) { return it->template_().client.sort_weight; });
  for (const Ref<ITownBuilding>& it : all) {
    if (it->state() != TownBuildingState::Working) continue;
    if (it->ident() == GuildHelper::ClanHouse && !_features.IsFeatureUnlocked(FeatureType::show_clan_house))
      continue;
    // The size before push_back is the position this building is about to take: after two entries
    // it gets index 2.
    if (it->ident() == shown) _selectedIndex = int(_buildingsList.size());
    _buildingsList.push_back(it->ident());
  }
}

bool BuildingWindowPresenter::Select(const std::string& ident) {
  std::shared_ptr<TownBuildingViewModel> model = _viewModels.GetBuildingViewModel(ident);
  if (!model) {
    CustomLog::LogError("Can't found buildingViewModel");
    return false;
  }
  // The old model may live on elsewhere, so the handler is removed; otherwise its price changes
  // would still refresh this window.
  if (_model) _model->onInvestPriceUpdated.Remove(this, &BuildingWindowPresenter::RefreshWindow);
  _model = std::move(model);
  _model->onInvestPriceUpdated.Add(this, &BuildingWindowPresenter::RefreshWindow);
  _countToInvest = MinInvestCount;
  return true;
}

void BuildingWindowPresenter::Bind() {
  _levels.Bind(_window->carouselView);
  _window->onShow.Add(this, [this] {
    PlayBuildingSound(building().ident());
    _preview.Show(building(), _window->isTabletWindow());
  });
  for (Event<>* gone : {&_window->onHide, &_window->onClosing}) gone->Add(this, [this] { _preview.Hide(); });
  _window->onClosed.Add(this, &BuildingWindowPresenter::ShootInvestNotif);
  _window->arrowList.Add(this, &BuildingWindowPresenter::Scroll);
  _window->onProgress.Add(this, &BuildingWindowPresenter::ChangeCount);
  _window->onProgressHoldStart.Add(this, [this](int sign) {
    // A hold that is still running is stopped first, so that two routines don't change the count
    // at once.
    _holdProcess.Stop();
    _holdProcess = StartRoutine(_window, PeriodicInvestProcess(sign));
  });
  _window->onProgressHoldEnd.Add(this, [this] { _holdProcess.Stop(); });
  _window->onInvest.Add(this, &BuildingWindowPresenter::Invest);
  _window->onOpenBonusListClicked.Add(this, [this] { _window->SelectTab(BuildingWindow::LevelsTab); });
  _window->onAssignDiscount.Add(this, &BuildingWindowPresenter::OnAssignDiscount);
  _window->onSelectTab.Add(this, [this](int index) {
    _selectedTabIndex = index;
    RefreshCounters();
  });
  _window->buildingUpgradeWidget->onBuyUpgradeClicked.Add(this, &BuildingWindowPresenter::OnUpgradeClicked);

  // From here on the events belong to services and not to the window, so their handlers check
  // _window before using it.
  _buildings.matesInvested.Add(this, &BuildingWindowPresenter::OnMatesInvested);
  _resources.OnChangeResource.Add(this, &BuildingWindowPresenter::OnResourceChanged);
  _guild.onGoalBuildingCoolDownEnded.Add(this, &BuildingWindowPresenter::RefreshWindow);
  _defence.onStatusChanged.AddListener(this, [this](DefenceStatus) { OnDefenceChanged(); });
  _defence.onResultNodeChanged.AddListener(this, [this](const std::string& ident) {
    if (ident == building().ident()) OnDefenceChanged();
  });
}

void BuildingWindowPresenter::Scroll(bool forward) {
  if (_buildingsList.empty()) return;
  _selectedIndex = TurnPage(_selectedIndex, _buildingsList.size(), forward);
  if (!Select(_buildingsList[size_t(_selectedIndex)])) return;
  _preview.Show(building(), _window->isTabletWindow());
  ShowBuilding();
}

void BuildingWindowPresenter::ShowBuilding() {
  // Init hands the model to the window, and Refresh reads it from there, so this order matters.
  _window->Init(_model, _guild.GetBuildingDiscount().percent);
  RefreshWindow();
  UpdateBuffEffect();
  _levels.Show(*_model);
}

// ---- updating the window

void BuildingWindowPresenter::RefreshWindow() {
  if (!_window) return;
  _window->Refresh(_countToInvest);
  _window->buildingUpgradeWidget->Init(building().level(), LevelUpPrice::Of(building()));
  RefreshCounters();

  // The first match wins: a plain member sees Active if the building has the discount, and
  // otherwise LowRank, even during a cooldown.
  DiscountState state = _model->hasInvestmentDiscount()            ? DiscountState::Active
                        : GuildHelper::GetMyRank() == Rank::member ? DiscountState::LowRank
                        : !_guild.goalBuildingOnCoolDown()         ? DiscountState::Available
                                                                   : DiscountState::Cooldown;
  _window->SetDiscountState(state,
                            state == DiscountState::Cooldown ? _guild.goalBuildingCooldownTimer() : nullptr);
}

void BuildingWindowPresenter::RefreshCounters() {
  // Stays empty on the other tabs, and an empty list hides the counters. Parts whose item isn't a
  // ResourceType are left out.
  std::vector<PriceContainer> owned;
  if (_selectedTabIndex == BuildingWindow::InvestTab)
    for (const PriceContainer& price : LevelUpPrice::Of(building()).resources)
      if (std::optional<ResourceType> type = ParseEnum<ResourceType>(price.item))
        owned.push_back(PriceContainer::FromResource(_resources.GetResourceValue(*type), *type));
  _window->resourcesCounterWidget->Refresh(owned);
}

// The panel for upgrades shows whether the player can pay, which changes when he buys coins or gems.
void BuildingWindowPresenter::OnResourceChanged(ResourceType type, int64_t) {
  if (!_window || (type != ResourceType::hard && type != ResourceType::soft &&
                   !std::ranges::count(BuildingTools::ResourcesToUpgrade, type)))
    return;
  // Uses the requirement found by the last Init; just the ability to pay is checked again.
  _window->buildingUpgradeWidget->RefreshPrices();
  RefreshCounters();
}

void BuildingWindowPresenter::UpdateBuffEffect() {
  auto effect = _defence.HasBuildingDefenceEffect(building().ident());
  _window->UpdateBuffEffect(effect.has_value(), effect && effect->isBuff, effect ? effect->timeLeft : 0);
}

void BuildingWindowPresenter::OnDefenceChanged() {
  if (!_window) return;
  RefreshWindow();
  UpdateBuffEffect();
}

// ---- investing

void BuildingWindowPresenter::ChangeCount(int32_t by) {
  // The lower limit is applied last, so it wins when nothing is open: with OpenInvestments at 0
  // the count is still 1. With 7 open, 5 + 10 becomes 7. std::clamp wouldn't do, because its low
  // bound must not exceed the high one.
  _countToInvest = std::max(MinInvestCount, std::min(_countToInvest + by, _window->OpenInvestments()));
  RefreshWindow();
}

// Changes the count faster and faster while the button is held.
Routine BuildingWindowPresenter::PeriodicInvestProcess(int sign) {
  const std::vector<InvestSpeedSettings>& speeds = GUIConstants::settings().investHoldSpeeds;
  for (size_t i = 0; i < speeds.size(); ++i) {
    // At 5 ticks a second the count changes every 0.2 seconds, the first time at once. A setting
    // below 1 counts as 1, which avoids dividing by zero.
    const double tick = 1.0 / std::max(1, speeds[i].ticksInSecond);
    // held adds up the planned ticks, not measured time. The last speed has no end, so the routine
    // goes on until it is stopped; without any speeds it ends at once.
    for (double held = 0; i + 1 == speeds.size() || held < speeds[i].secondsForNextSpeed; held += tick) {
      ChangeCount(sign * speeds[i].investCountPerTick);
      co_yield RealSeconds(tick);
    }
  }
}

// Shows the building's new level, and returns true if there is one. Called before each payment, because other
// members of the guild may have raised the level, and with it the price.
bool BuildingWindowPresenter::ShowNewLevel() {
  const std::string ident = building().ident();
  // This is the level in the view model, while the service below has the present one; a difference
  // can be seen until the view models are synced.
  const int32_t from = building().level();
  Ref<ITownBuilding> real = _buildings.GetBuilding(ident);
  if (!real || real->level() == from) return false;
  NewPresenter<BuildingLevelUpWindowPresenter>()->Show(ident, from, real->level());
  return true;
}

// Shows new investments by other members of the guild. If they have raised the level, ShowNewLevel shows that
// when the player wants to pay.
void BuildingWindowPresenter::OnMatesInvested(const std::string& ident) {
  // Returning before the sync keeps the two levels different, which ShowNewLevel needs to notice
  // the change.
  if (!_window || ident != building().ident() || _buildings.GetBuilding(ident)->level() != building().level())
    return;
  _dispatcher.DispatchCommand(SyncTownViewModelsCommand());
  _window->buildingUpgradeWidget->IgnoreTapsForInvestments();
  // Adds nothing but applies the limit again: if 5 were chosen and 2 remain open, the count drops
  // to 2.
  ChangeCount(0);
}

void BuildingWindowPresenter::Invest(DealType dealType) {
  if (ShowNewLevel()) return;
  // Otherwise the player might pay for investments that other members of the guild have just made.
  _dispatcher.DispatchCommand(SyncTownViewModelsCommand());
  // The chosen count goes back to 1 whatever happens next. The limit is read after the sync, so 5
  // chosen with 2 left buys 2, and with none left the purchase is skipped.
  const int32_t count = std::min(std::exchange(_countToInvest, MinInvestCount), _window->OpenInvestments());
  if (count > 0 && _viewModels.Invest(building().ident(), count, dealType) == InvestResult::Completed)
    _defence.AddInvestSupplies(count);
  // Called before the refresh, which may put the upgrade button where the player is still tapping.
  _window->buildingUpgradeWidget->IgnoreTapsForInvestments();
  RefreshWindow();
  ShootInvestNotif();
}

void BuildingWindowPresenter::OnUpgradeClicked() {
  if (ShowNewLevel()) return;
  _buildings.UpgradeBuilding(building().ident());
  ShootInvestNotif();
  // There is no sync between the upgrade and this check, because the model must still hold the old
  // level for the new one to be noticed.
  if (ShowNewLevel()) return;
  // The upgrade has failed, for example because a member has left the guild with his investments.
  _dispatcher.DispatchCommand(SyncTownViewModelsCommand());
  RefreshWindow();
}

void BuildingWindowPresenter::OnAssignDiscount() {
  auto question = NewPresenter<BuildingDiscountConfirmationPresenter>();
  if (question->CanShow(building().ident(), _buildings.buildingDiscountData().buildingIdent,
                        GuildHelper::GetMyRank()))
    question->Show(building().ident());
  else
    RefreshWindow();  // another officer has just chosen a building
}

void BuildingWindowPresenter::ShootInvestNotif() {
  // Disposes of the same pattern that the window gives its badges, so it runs once the player has
  // invested, upgraded or closed the window. Without workers there is no pattern to build.
  if (!building().workers().empty())
    _dispatcher.DispatchCommand(DisposeNotificationCommand{
        .pattern = NotificationHelper::GetWorkerBuildingLevelCap(building().workers().front())});
}

}  // namespace town_gui
