/*
 * Keeps the town's buildings in step with the server and carries out what the player does to them.
 * SyncTown creates the buildings and copies the server's numbers into them. The player's actions
 * check, pay, send a command and change the building locally without waiting for the answer. Guild
 * updates recompute the total and may raise or lower the level. InitState decides whether a
 * building works and watches unmet requirements, which lead back to UpdateState when they change.
 * Actions find a building only after it was synced, and OnReConnect empties the town until the
 * next sync.
 */
#include "game/town/TownBuildingsService.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/social/GuildPayloads.h"
#include "game/buffs/IBuffService.h"
#include "game/data/player/IWorkerLibrary.h"
#include "game/data/town/ITownBuildingsLibrary.h"
#include "game/economy/ICounterService.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/requirements/RequirementCheckResult.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace town {

namespace {

PriceContainer Price(int64_t count, bool isHard) {
  return PriceContainer::FromResource(count, isHard ? ResourceType::hard : ResourceType::soft);
}

// True only if all bits of `flag` are set.
bool Has(BuildingFlag flags, BuildingFlag flag) { return (flags & flag) == flag; }

void LogCantUpgrade(const TownBuilding& building) {
  CustomLog::LogError(Format("building:: {0} cant upgrade to level {1}", building.ident(), building.level()));
}

}  // namespace

TownBuildingsService::TownBuildingsService(IRKCommandDispatcher& dispatcher, ITownBuildingsLibrary& library,
                                           IRKCommandServer& server, economy::IPriceService& prices,
                                           economy::ICounterService& counters,
                                           player::IRequirementService& requirements,
                                           economy::IRewardTaskService& rewards, IWorkerLibrary& workers,
                                           player::IIndustriesService& industries,
                                           buffs::IBuffService& buffService)
    : _dispatcher(dispatcher),
      _library(library),
      _server(server),
      _prices(prices),
      _counters(counters),
      _requirements(requirements),
      _rewards(rewards),
      _workers(workers),
      _industries(industries),
      _buffService(buffService) {}

void TownBuildingsService::BindHandlers(Handlers& on) {
  on(&TownBuildingsService::SyncTown);
  on(&TownBuildingsService::OnOuterInvestmentsUpdated);
  on(&TownBuildingsService::OnGuildTargetBuildingUpdated);
}

// The open investments start again at 0 because the buildings they changed are gone too. The next
// SyncTown creates new ones from the server's data.
void TownBuildingsService::OnReConnect() {
  _buildingsReqStatuses.clear();
  _townBuildings.Clear();
  _openInvestments = 0;
}

// ---- queries

TownBuildingsService::Building TownBuildingsService::Find(std::string_view ident) const {
  // Hands out a shared pointer, so the caller's building survives even if a listener clears the
  // map or LevelDown replaces the entry meanwhile.
  const Building* building = _townBuildings.Find(ident);
  return building ? *building : nullptr;
}

// Logs but still returns null for an unknown ident, so callers must check the result.
TownBuildingsService::Building TownBuildingsService::Require(const std::string& ident) const {
  Building building = Find(ident);
  if (!building) CustomLog::LogError("can not find building with ident:: " + ident);
  return building;
}

const TownBuildingTemplate* TownBuildingsService::RequireTemplate(const std::string& ident) const {
  const TownBuildingTemplate* template_ = _library.TryGetValue(ident);
  if (!template_) CustomLog::LogError("can not find building with ident in library: " + ident);
  return template_;
}

Ref<ITownBuilding> TownBuildingsService::GetBuilding(const std::string& ident) const {
  return (ident.empty() ? Require(ident) : Find(ident)).get();
}

std::vector<Ref<ITownBuilding>> TownBuildingsService::GetBuildings() const {
  std::vector<Ref<ITownBuilding>> buildings;
  for (const auto& [ident, building] : _townBuildings) buildings.emplace_back(building.get());
  return buildings;
}

// Checks the requirements afresh instead of reading the stored state, and ignores whether the
// building was bought.
bool TownBuildingsService::IsBuildingLockedByReqs(const std::string& ident) {
  Building building = Find(ident);
  return !building || !_requirements.InstantCheckRequirements(building->template_().reqs);
}

bool TownBuildingsService::CanInvestTo(const std::string& buildingIdent) const {
  Building building = Find(buildingIdent);
  return building && building->purchased() && building->state() == TownBuildingState::Working;
}

int32_t TownBuildingsService::CalculateBuildingLevelByInvestmentsCount(
    const std::string& ident, int32_t newTotalInvestmentsCount) const {
  const TownBuildingTemplate* template_ = RequireTemplate(ident);
  if (!template_) return 0;
  int32_t reached = 0;
  // Starts from the highest level and goes below each level whose goal isn't reached, so the order
  // of the levels doesn't matter. With goals of 0, 10 and 30 for levels 1 to 3, a total of 20
  // misses only the 30 and gives level 2, while exactly 30 gives level 3.
  for (const auto& [level, data] : template_->levels) reached = std::max(reached, level);
  for (const auto& [level, data] : template_->levels)
    if (data.goal > newTotalInvestmentsCount) reached = std::min(reached, level - 1);
  return reached;
}

// ---- the sync, and whether a building works

void TownBuildingsService::SyncTown(const RKGameSyncTownCommand& command) {
  for (const auto& [ident, data] : command.data) {
    const TownBuildingTemplate* template_ = RequireTemplate(ident);
    // An ident unknown to the library is skipped, so that the rest of the town still syncs.
    if (!template_) continue;
    Building building = Find(ident);
    if (!building) {
      building = CreateBuilding(*template_);
      // The price is stored with its level, so levelUpPrice goes back to the template once the
      // building leaves this level.
      if (!data.level_up_price.empty() && data.level != 0)
        building->SetSyncedPrice({data.level, data.level_up_price});
    }
    // Sets the level directly instead of through LevelUp, which would raise buildingLevelUp and
    // send a trigger for each level.
    _levelProgressStrategy.ForceLevelUpToWithoutExpConsume(*building, data.level);
    // The server sends the player's and the mates' investments separately, and the experience is
    // their sum. Adding them as double keeps the sum from overflowing int32_t.
    building->SetExp(ToInt32(double(data.investments) + data.outer_investments));
    building->ChangeMyInvestingCount(data.investments);
    building->ChangeTotalInvestmentsValue(data.investments_value.number);
    std::vector<ITownBuilding::DiscountInterval> intervals;
    for (const auto& [key, interval] : data.discount_interval) intervals.push_back(interval);
    building->ChangeDiscounts(std::move(intervals));
    // Here the server's flags decide, not a local check of the requirements as in UpdateState.
    InitState(*building, Has(data.flags, BuildingFlag::reqCompleted),
              Has(data.flags, BuildingFlag::unlocked));
  }
}

// Also replaces an existing building of the same name, which LevelDown relies on. The new one is
// locked, unbought and at level 0 until the caller fills it in.
TownBuildingsService::Building TownBuildingsService::CreateBuilding(const TownBuildingTemplate& template_) {
  std::vector<std::string> workers;
  for (const WorkerTemplate* worker : _workers.entries())
    if (std::ranges::count(worker->buildings, template_.name)) workers.push_back(worker->name);
  return _townBuildings[template_.name] = std::make_shared<TownBuilding>(
             template_, std::move(workers), _industries.GetBuildingFactories(template_.name));
}

// A building works only if both conditions hold. For unmet requirements this stores a watch that
// calls UpdateState on a change, which comes back here and sets up a new watch if they are still
// unmet. If only the purchase is missing, no watch is needed, as BuildingPurchase calls
// UpdateState itself.
void TownBuildingsService::InitState(TownBuilding& building, bool requirementsMet, bool purchased) {
  building.ChangeState(requirementsMet && purchased ? TownBuildingState::Working : TownBuildingState::Locked);
  building.ChangePurchaseState(purchased);
  if (requirementsMet) return;
  const std::string& ident = building.template_().name;
  RequirementWatch watch{_requirements.CheckRequirements(building.template_().reqs, true)};
  // Captures the name and not the building, because LevelDown or a reconnect may remove the object
  // before the requirements change.
  watch.listening = watch.result->onUpdatedResult.Add(
      [this, ident](player::RequirementCheckResult&) { UpdateState(ident); });
  _buildingsReqStatuses[ident] = std::move(watch);
}

// Takes `ident` by value because InitState may replace the watch whose listener made this call and
// holds the string.
void TownBuildingsService::UpdateState(std::string ident) {
  Building building = Find(ident);
  if (!building) return;
  const TownBuildingState before = building->state();
  InitState(*building, !IsBuildingLockedByReqs(ident), building->purchased());
  // LevelUp does nothing while a building is locked, though its experience may still grow through
  // guild investments. The levels earned meanwhile are made up for here: a level 1 building whose
  // total is enough for level 3 goes to 3 as soon as it works.
  if (before != TownBuildingState::Working && building->state() == TownBuildingState::Working) {
    const int32_t earned = CalculateBuildingLevelByInvestmentsCount(ident, building->totalInvestsCount());
    if (earned > building->level())
      _levelProgressStrategy.ForceLevelUpToWithoutExpConsumeWithAddingActions(*building, earned,
                                                                              building->level());
  }
  // Raised even if the state is the same as before, for example when only one of several
  // requirements has been met.
  buildingChangeState.Raise(ident);
}

// ---- the player's actions

void TownBuildingsService::BuildingPurchase(const std::string& buildingIdent, DealType dealType) {
  Building building = Require(buildingIdent);
  if (!building) return;
  const std::string& ident = building->template_().name;  // a listener may destroy `buildingIdent`
  if (building->purchased()) return CustomLog::LogError("building " + ident + " already purchased");
  if (building->FreePurchasePrice()) {
    CustomLog::LogError("can not purchase free building, changing status");
    return building->ChangePurchaseState(true);
  }
  // Must come before the payment, because PurchasePriceCount returns 0 for other deal types.
  if (dealType != DealType::deal_soft && dealType != DealType::deal_hard)
    return CustomLog::LogError("unsupported deal type " + NameOf(dealType));
  // The last check, since it takes the payment. Nothing after it returns early.
  if (!_prices.TryPay(Price(building->PurchasePriceCount(dealType), dealType == DealType::deal_hard)))
    return CustomLog::LogError("not enough resources");

  _rewards.HandleReward(building->template_().unlock_rewards);
  _server.SendCommandToServer(RKUnlockBuildingCommand{.building = ident, .deal_type = dealType});
  // Must be set before UpdateState, which passes the flag to InitState and would otherwise leave
  // the building locked.
  building->ChangePurchaseState(true);
  _dispatcher.DispatchCommand(BuildingUnlockTrigger{.buildingId = ident});
  UpdateState(ident);
}

InvestResult TownBuildingsService::Invest(const std::string& ident, int32_t countToInvest,
                                          DealType dealType) {
  const RKInvestTownCommand command{.building = ident, .count = countToInvest, .deal_type = dealType};
  Building building = Find(ident);
  // CanInvestTo is false for an unknown ident, so `building` isn't null below.
  if (!CanInvestTo(ident) || countToInvest < 1) {
    CustomLog::LogError("building:: " + ident + " not ready for infesting");
    return InvestResult::Failed;
  }
  const bool isHard = dealType == DealType::deal_hard;
  // InvestmentsPrice leaves discounts out, so they are applied here: the percentage for this
  // count, and `_discount`, which OnGuildTargetBuildingUpdated keeps current.
  const int64_t count = _discount.ApplyDiscount(ident, building->GetPerTickDiscountPercent(countToInvest),
                                                building->InvestmentsPrice(countToInvest, !isHard), isHard);
  if (!_prices.TryPay(Price(count, isHard))) {
    CustomLog::LogError("building:: " + ident + " not enough resources to invest");
    return InvestResult::Failed;
  }
  // The total and the player's own count are kept apart, so an investment needs both this call and
  // building->Invest.
  _levelProgressStrategy.AddExperience(*building, countToInvest);
  building->Invest(countToInvest);
  // Counted before sending, so that the commit finds it whenever it arrives.
  ++_openInvestments;
  // Runs once the server has accepted the investment. The counter and the quests wait for this,
  // while the building itself has already changed.
  auto onCommit = [this](const RKInvestTownCommand& sent) {
    --_openInvestments;
    _counters.AddCounter(economy::CounterConstants::InvestCount, sent.count);
    _dispatcher.DispatchCommand(QuestInvestCountTrigger{.value = sent.count});
  };
  // A refusal leads to a new connection. OnReConnect then discards the buildings together with the
  // local change, so nothing is undone here.
  _server.SendTransactionToServer(command,
                                  {.onCommit = {this, onCommit}, .ifRefused = IfRefused::connectAnew});
  OnBuildingInvestmentProgressUpdate.Raise(command.building);
  return InvestResult::Completed;
}

void TownBuildingsService::UpgradeBuilding(const std::string& buildingIdent) {
  Building building = Require(buildingIdent);
  if (!building) return;
  const std::string& ident = building->template_().name;
  const int32_t level = building->level();
  // A copy, because the returned reference may point into the building's own synced price.
  const std::vector<PriceContainer> price = building->levelUpPrice();
  if (price.empty())
    return CustomLog::LogError(
        Format("Can't get level_up_price data for building: {0} on level: {1}", ident, level));

  // Null at the last level. The requirements checked below are those of the next level, not those
  // that unlock the building.
  const MilestoneData* next = building->levels().TryGetLevelAfter(level);
  if (!CanInvestTo(ident) || !next || !_requirements.InstantCheckRequirements(next->reqs))
    return LogCantUpgrade(*building);
  // When a guild mate leaves the guild, his investments no longer count. So the progress may have fallen.
  if (building->currentInvestmentsProgress() < building->maxInvestments()) return;
  if (!_prices.TryPay(price))
    return CustomLog::LogError("building:: " + ident + " not enough resources to upgrade");
  _server.SendTransactionToServer(RKLevelUpBuildingCommand{.building = ident},
                                  {.ifRefused = IfRefused::connectAnew});
  // `level` was read before the payment, so the target is fixed: a building at level 2 goes to 3
  // in a single pass of LevelUp.
  LevelUp(ident, level + 1);
}

// ---- levels

void TownBuildingsService::AddExperience(std::string_view id, int32_t exp) {
  if (Building building = Find(id)) _levelProgressStrategy.AddExperience(*building, exp);
}

// Goes up one level at a time so that each level gets its own event and trigger: from 2 to 4 it
// reports 3, then 4. A target at or below the current level changes nothing. Nor does a call for a
// building that isn't Working, whose levels UpdateState makes up for later.
void TownBuildingsService::LevelUp(std::string_view id, int32_t level) {
  Building building = Find(id);
  if (!building || building->state() != TownBuildingState::Working) return;
  const std::string& ident = building->template_().name;
  for (int32_t step = building->level(); step < level; ++step) {
    if (!_levelProgressStrategy.TryLevelUp(*building)) {
      LogCantUpgrade(*building);
      continue;
    }
    const int32_t newLevel = building->level();
    buildingLevelUp.Raise(ident, newLevel);
    _dispatcher.DispatchCommand(BuildingChangedLevelTrigger{.buildingId = ident, .newLevel = newLevel});
  }
}

// Replaces the building by a new one of the lower level `newLevel`. The buffs of the lost levels end.
void TownBuildingsService::LevelDown(const TownBuilding& old, int32_t newLevel, int32_t newTotal) {
  const std::string& ident = old.template_().name;
  const bool requirementsMet = !IsBuildingLockedByReqs(ident);
  // Must come before the new building gains its levels. Both objects have the same sourceIdent, so
  // clearing later would also end buffs added for the levels that remain.
  _buffService.ClearBuffsForSource(old.sourceIdent());
  // `old` leaves the map here, so the caller must hold a shared pointer to it for the copying
  // below.
  Building building = CreateBuilding(old.template_());
  building->SetSyncedPrice(old.syncedPrice());
  _levelProgressStrategy.ForceLevelUpToWithoutExpConsumeWithAddingActions(*building, newLevel, 0);
  building->SetExp(newTotal);
  building->ChangeMyInvestingCount(old.myInvestmentsCount());
  building->ChangeTotalInvestmentsValue(old.totalInvestsSoftValue());
  building->ChangeDiscounts(old.discountIntervals());
  InitState(*building, requirementsMet, old.purchased());
  // Raised last, so that listeners who look up the building find the finished one.
  buildingLevelDown.Raise(ident, newLevel);
}

// ---- the guild's investments and discount

void TownBuildingsService::OnOuterInvestmentsUpdated(const RKTownOuterInvestmentsUpdatedCommand& command) {
  const auto& [ident, outerTotal] = command.data;
  if (ident.empty()) return CustomLog::LogError("unexpected RKTownOuterInvestmentsUpdatedCommand");
  Building building = Require(ident);
  if (!building) return;
  // The server sends the mates' whole total, not an increment. With 30 from them and 20 of the
  // player's own, the new total is 50. If the building stood at 45, AddExperience below gets the
  // difference of 5.
  const int32_t newTotal = ToInt32(double(outerTotal) + building->myInvestmentsCount());
  const int32_t newLevel = CalculateBuildingLevelByInvestmentsCount(ident, newTotal);
  CustomLog::LogWarning(Format("{0} my ::{1} guild:: {2} lvl::{3}", ident, building->myInvestmentsCount(),
                               outerTotal, newLevel));
  // LevelDown sets the new total itself, so the steps below are left out, and matesInvested isn't
  // raised.
  if (newLevel < building->level()) return LevelDown(*building, newLevel, newTotal);
  // The difference is negative if the mates' total has fallen without costing the building a
  // level.
  AddExperience(ident, ToInt32(double(newTotal) - building->totalInvestsCount()));
  LevelUp(ident, newLevel);
  matesInvested.Raise(ident);
}

void TownBuildingsService::OnGuildTargetBuildingUpdated(const GuildTargetBuildingUpdatedCommand& command) {
  // Only stored here. The buildings don't change, and Invest uses it for the next payment.
  _discount.Update(command.data.buildingIdent, command.data.percent);
  CustomLog::LogDebug(
      Format("Guild Building Data set {0} to {1}", _discount.percent, _discount.buildingIdent));
}

}  // namespace town
