/*
 * Runs the client's side of a siege on one optional record, which SyncTowerDefence replaces
 * whenever the server sends new data. Most methods check the phase first, and only then read the
 * record. A battle is started by hand or automatically, and `_pendingFinishUid` then remembers the
 * siege whose result is awaited. When a sync brings that siege back in the phase `finish`, the
 * result's actions are carried out and the result is shown. After that, an effect on a building
 * ends when the server removes it or the player pays to cancel it.
 */
#include "game/towndefence/TownDefenceMetaManager.h"

#include <algorithm>
#include <cmath>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/scenes/ISceneController.h"
#include "core/settings/ILocalUserSettings.h"
#include "core/utils/SourceIdents.h"
#include "game/buffs/IActionService.h"
#include "game/buffs/IBuffService.h"
#include "game/data/town/ITownDefenceLibrary.h"
#include "game/data/town/ITownDefencePresetsLibrary.h"
#include "game/economy/ICounterService.h"
#include "game/economy/prices/Paying.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/economy/values/LogicCalculator.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/towndefence/FinishBattleState.h"
#include "game/towndefence/ShowSiegeResultCommand.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace towndefence {

namespace {

// The two ids must differ, because timers are killed by id and both timers can be needed in one
// siege.
constexpr const char *PhaseTimerId = "PhaseTimerId", *ResultTimerId = "ResultTimerId";
constexpr const char* Battle = "siege";  // the key of the request to start the battle
constexpr ResourceType Supply = ResourceType::defence_supply;

// Like ParseEnum, but distinguishes capital and small letters.
template <class Enum>
std::optional<Enum> Named(std::string_view name) {
  for (Enum value : EnumValues<Enum>())
    if (NameOf(value) == name) return value;
  return std::nullopt;
}

TownDefenceMetaDataWrapper Wrap(const TownDefenceMetaData& record) {
  // An unknown phase throws, since the rules below depend on the phase. An unknown difficulty
  // marker only falls back to `easy`.
  const std::optional<DefenceStatus> status = Named<DefenceStatus>(record.status);
  if (!status) throw FormatError("A siege has no phase " + record.status);
  return {.uid = record.uid,
          .status = *status,
          .started_at = record.started_at,
          .duration = record.duration,
          .supply = record.supply,
          .min_supply_to_start = record.min_supply_to_start,
          .cap_supply = record.cap_supply,
          .preset = record.preset,
          .difficulty_marker =
              Named<Difficulty>(record.client_extra.difficulty_marker).value_or(Difficulty::easy),
          .difficulty = double(record.difficulty.value),
          .defenceResult = record.result};
}

// Takes a double, so callers can multiply without overflowing: 50000 × 50000 doesn't fit into an
// int32_t, but a double holds it exactly.
Reward Supplies(double count) {
  return {.type = RewardType::resource, .item = NameOf(Supply), .count = ToInt32(count)};
}

// Takes the list by value, so the library's own rewards stay as they are. A reward of 3 with `mul`
// 4 becomes 12.
std::vector<Reward> CopyRewards(int32_t mul, std::vector<Reward> rewards) {
  for (Reward& reward : rewards) reward.count = ToInt32(double(reward.count) * mul);
  return rewards;
}

}  // namespace

TownDefenceMetaManager::TownDefenceMetaManager(
    IRKCommandDispatcher& dispatcher, ISchedulerService& scheduler, IServerTimeModel& time,
    IRKCommandServer& server, ITownDefenceLibrary& library, economy::IPriceService& prices,
    player::IResourceService& resources, economy::IRewardService& rewards,
    ITownDefencePresetsLibrary& presets, ISceneController& scenes, buffs::IActionService& actions,
    buffs::IBuffService& buffService, player::IResourceLimitService& limits,
    economy::ICounterService& counters, ILocalUserSettings& settings)
    : _dispatcher(dispatcher),
      _scheduler(scheduler),
      _time(time),
      _server(server),
      _library(library),
      _prices(prices),
      _resources(resources),
      _rewards(rewards),
      _presets(presets),
      _scenes(scenes),
      _actions(actions),
      _buffService(buffService),
      _limits(limits),
      _counters(counters),
      _settings(settings) {
  dispatcher.onSyncReady.Add(this, &TownDefenceMetaManager::CheckBattleStateAndAutoResolve);
  // The customer types with a trade bonus come from the library and not from the siege, so reading
  // them once is enough. Only the modifier's first argument is used, and without one the list
  // stays empty.
  const auto* modifiers = library.template_().result.all_win.actions.Find(ActionType::add_amount_modifier);
  if (modifiers && !modifiers->empty())
    _buffedCustomerTypes = FromJson<AmountModifierArgs>(modifiers->front()).types;
}

void TownDefenceMetaManager::BindHandlers(Handlers& on) {
  on(&TownDefenceMetaManager::SyncTowerDefence);
  on(&TownDefenceMetaManager::RemoveResultNodeFromServer);
}

// ---- the siege

void TownDefenceMetaManager::SyncTowerDefence(const RKSyncTownDefenceCommand& command) {
  // A command without an instance means that there is no siege. If Wrap throws, the assignment
  // doesn't happen and the previous siege stays.
  _siege = command.instance ? std::optional(Wrap(*command.instance)) : std::nullopt;
  // The old timer must go before the new one is registered under the same id.
  StopPhaseTimer();
  _limits.SetLimits(Supply, _siege ? _siege->cap_supply : 0);
  if (_siege) {
    // A phase that began at 1000 and lasts 300 seconds ends at 1300, and a sync at exactly 1300
    // already counts as over.
    const double end = _siege->started_at + _siege->duration;
    const bool isOver = end <= _time.GetTime();  // if so, `tell` is called below and not by the timer
    Timer::Action tell(this, &TownDefenceMetaManager::PhaseTimerExpired);
    // A phase that is already over still gets a timer, but with an empty action, so its end isn't
    // reported twice.
    _phaseTimer = _scheduler.Register(PhaseTimerId, end, _siege->started_at, isOver ? Timer::Action() : tell);
    if (isOver) tell(PhaseTimerId);
  }
  // Handles only the result that this client waits for. The uid is compared so that another
  // siege's result isn't applied, and 0 means that none is awaited. This comes before the events
  // below, so their listeners find the effects already in place.
  if (defenceStatus() == DefenceStatus::finish && _pendingFinishUid != 0 && _siege->uid == _pendingFinishUid)
    OnOwnBattleFinished();
  onManagerStarted.Shoot();
  onStatusChanged.Shoot(defenceStatus());
}

void TownDefenceMetaManager::StopPhaseTimer() {
  // Clears the pointer in the same step as the check, so a second call does nothing.
  if (std::exchange(_phaseTimer, nullptr)) _scheduler.ForceKillTimer(PhaseTimerId);
}

void TownDefenceMetaManager::RequestSync() { _server.SendCommandToServer(RKRequestSyncTownDefenceCommand()); }

// The siege's preset, or the first one if the siege names none that exists.
const TownDefencePresetData* TownDefenceMetaManager::GetCurrentPreset() const {
  if (_siege && !_siege->preset.empty() && _siege->preset != "default")
    if (const TownDefencePresetTemplate* named = _presets[_siege->preset]) return &named->data;
  // Callers must expect null if the library has no presets at all.
  return _presets.entries().empty() ? nullptr : &_presets.entries().front()->data;
}

bool TownDefenceMetaManager::readyToShowBattleUpdate() const {
  // Also true after FinishTownBattle, which drops the siege but leaves the awaited uid set.
  return _pendingFinishUid != 0 || defenceStatus() == DefenceStatus::battle || HasUnShownBattlePrepare();
}

// The setting holds the uid of the last siege shown, so a siege with another uid counts as not
// shown yet.
bool TownDefenceMetaManager::HasUnShownBattlePrepare() const {
  return defenceStatus() == DefenceStatus::prepare &&
         _settings.lastShownDefence.value() != std::to_string(_siege->uid);
}

void TownDefenceMetaManager::SaveBattleAsShown() {
  if (!_siege) return;
  _settings.lastShownDefence.SetValue(std::to_string(_siege->uid));
  _settings.lastShownDefence.Save();
}

// ---- supplies

int64_t TownDefenceMetaManager::supplies() const { return _resources.GetResourceValue(Supply); }

std::optional<Reward> TownDefenceMetaManager::AddBlueprintSupplies(int32_t supply_value, int32_t amount) {
  if (defenceStatus() != DefenceStatus::prepare) return std::nullopt;
  // The player's limit can cut the reward, so the result is measured and not assumed. With 90 held
  // and a limit of 100, a reward of 50 returns 10. With 100 held, nothing is added and the result
  // is empty.
  const int64_t before = supplies();
  _rewards.HandleReward(Supplies(double(supply_value) * amount));
  return supplies() == before ? std::nullopt : std::optional(Supplies(double(supplies() - before)));
}

void TownDefenceMetaManager::AddInvestSupplies(int32_t count) {
  if (defenceStatus() == DefenceStatus::prepare)
    _rewards.HandleReward(CopyRewards(count, _library.template_().meta.supplies.by_town_invest.rewards));
}

// Takes the amount that the siege names, not all that the player holds. OnOwnBattleFinished
// removes the rest.
void TownDefenceMetaManager::PaySupplies() {
  if (_siege) _prices.Pay(PriceContainer::FromResource(_siege->supply, Supply));
}

// ---- the battle

bool TownDefenceMetaManager::CanStartTownBattle() const {
  // Refuses a second start while the first request is still under way, without logging an error.
  if (_purchases->isUnderWay(Battle)) return false;
  // The phase must be checked first, because the next condition reads `_siege`, which exists only
  // during a siege.
  if (defenceStatus() != DefenceStatus::prepare)
    CustomLog::LogError(Format("Can't start defence on stage {0}", defenceStatus()));
  else if (supplies() < _siege->min_supply_to_start)
    CustomLog::LogError(Format("Not enough supplies {0} require {1}, but prepare time not expired",
                               supplies(), _siege->min_supply_to_start));
  else
    return true;
  return false;
}

bool TownDefenceMetaManager::StartTownBattle() {
  if (!CanStartTownBattle()) return false;
  // Nothing changes on the client yet. The phase, the supplies and the scene wait for
  // OnBattleAgreed, so a refusal leaves nothing to undo.
  _purchases->Send(Battle, {}, RKStartTownBattle(),
                   {.onCommit = {this, &TownDefenceMetaManager::OnBattleAgreed}});
  return true;
}

void TownDefenceMetaManager::OnBattleAgreed(const RKStartTownBattle&) {
  // A sync may have removed the siege while the request was under way.
  if (!_siege) return;
  _pendingFinishUid = 0;  // stops waiting for an automatic battle that the server has refused
  SetStatus(DefenceStatus::battle);
  PaySupplies();
  _scenes.ChangeScene(SceneType::towerDefenceScene);
}

bool TownDefenceMetaManager::StartAutoBattle() {
  if (!CanStartTownBattle()) return false;
  // Without a price in the library, the automatic battle costs only supplies. If the payment
  // fails, nothing has been sent or changed yet.
  const PriceContainer* price = FirstPrice(_library.template_().meta.autobattle_price);
  if (price && !_prices.TryPay(*price)) return false;
  // Set before the command goes out, so that the sync with the result finds the uid it has to
  // match.
  _pendingFinishUid = _siege->uid;
  _server.SendCommandToServer(RKStartAutoBattleTownBattle());
  // Unlike StartTownBattle, this doesn't wait for an answer: the supplies and the phase change at
  // once.
  PaySupplies();
  SetStatus(DefenceStatus::battle);
  return true;
}

// Needs a siege, which the callers check. The change is only local, and the next sync replaces it.
void TownDefenceMetaManager::SetStatus(DefenceStatus status) {
  _siege->status = status;
  onStatusChanged.Shoot(status);
}

// If a restart or a reconnect has interrupted a battle, the server decides its result.
void TownDefenceMetaManager::CheckBattleStateAndAutoResolve() {
  if (defenceStatus() != DefenceStatus::battle) return;
  CustomLog::Log("Autoresolving town defence battle after sync");
  _pendingFinishUid = _siege->uid;
  // Unlike StartAutoBattle, this takes neither the price nor supplies from the player.
  _server.SendCommandToServer(RKStartAutoBattleTownBattle());
}

// The server answers with the siege's result. The result's window returns the player to his shop. If no
// result arrives within a minute, LeaveField does.
void TownDefenceMetaManager::FinishTownBattle(const FinishBattleState& finishBattleState) {
  if (defenceStatus() != DefenceStatus::battle) {
    CustomLog::LogError(Format("Can't finish defence on stage {0}", defenceStatus()));
    // With no battle to finish, nothing is sent, but the player is still taken off the field.
    return _scenes.ChangeScene(SceneType::shopScene);
  }
  constexpr double Patience = 60;
  // The uid is kept separately, because the siege itself is dropped below and the result arrives
  // later.
  _pendingFinishUid = _siege->uid;
  _scheduler.ForceKillTimer(ResultTimerId);
  _scheduler.Register(ResultTimerId, _time.GetTime() + Patience, 0,
                      {this, &TownDefenceMetaManager::LeaveField});
  _server.SendCommandToServer(
      RKFinishTownBattle{.result = {.buildings = finishBattleState.towersState,
                                    .alive_heroes = finishBattleState.aliveHeroes,
                                    .alive_champions = finishBattleState.aliveChampions}});
  // The timer has to stop along with the siege, or it would report the end of a phase that the
  // client no longer holds.
  StopPhaseTimer();
  _siege.reset();
  onStatusChanged.Shoot(DefenceStatus::safely);
}

void TownDefenceMetaManager::LeaveField(const std::string&) {
  // Does nothing if the result has arrived, which sets the uid to 0, or if the player has already
  // left the battlefield.
  if (_pendingFinishUid != 0 && _scenes.ActiveScene() == SceneType::towerDefenceScene)
    _scenes.ChangeScene(SceneType::shopScene);
}

// ---- the result of the battle

void TownDefenceMetaManager::OnOwnBattleFinished() {
  // Cleared first, so that a sync during the steps below can't handle the same result again.
  _pendingFinishUid = 0;
  HandleDefenceResult();
  _counters.AddCounter(economy::CounterConstants::TowerDefenceFinishedTotal, 1);
  _dispatcher.DispatchCommand(TownDefenceFinishedTotalTrigger{.value = 1});
  // Supplies that are left over don't carry over to the next siege.
  _resources.RemoveResource(Supply, supplies());
  _dispatcher.DispatchCommand(ShowSiegeResultCommand());
}

void TownDefenceMetaManager::HandleDefenceResult() {
  if (!_siege->defenceResult) return CustomLog::LogError("Cant handle empty result");
  const std::string source = sourceIdent();
  // Loops over a copy, because an action or a listener may lead to RemoveResultNodeBuff, which
  // erases from the original list.
  for (const DefenceResultNode& node : std::vector(_siege->defenceResult->nodes)) {
    _actions.HandleActions(source, node.actions);
    onResultNodeChanged.Shoot(node.key);
  }
}

// Ties buffs to this siege. HandleDefenceResult starts them under this text and
// RemoveResultNodeBuff removes them by it, so both must get the same text.
std::string TownDefenceMetaManager::sourceIdent() const {
  return SourceIdents::CombineName(SourceIdents::TOWN_DEFENCE, std::to_string(_siege->uid));
}

// The span only views the siege's list. It is invalid once a node is erased or the siege is
// replaced.
std::span<const DefenceResultNode> TownDefenceMetaManager::nodes() const {
  if (!_siege || !_siege->defenceResult) return {};
  return _siege->defenceResult->nodes;
}

const DefenceResultNode* TownDefenceMetaManager::FindNode(std::string_view key) const {
  for (const DefenceResultNode& node : nodes())
    if (node.key == key) return &node;
  return nullptr;
}

double TownDefenceMetaManager::TimeLeft(const DefenceResultNode& node) const {
  // Negative once the effect is over: a start at 1000 and a duration of 600 give -100 at 1700.
  // Callers that need a positive time must check.
  return node.start_time + node.duration - _time.GetTime();
}

void TownDefenceMetaManager::RemoveResultNodeFromServer(const RKTownDefenceRemoveResultNode& command) {
  if (!command.key.empty()) RemoveResultNodeBuff(command.key);
}

// Takes the ident by value, since a caller may pass the node's own key, which is destroyed when
// the node is erased.
void TownDefenceMetaManager::RemoveResultNodeBuff(std::string buildingIdent) {
  const DefenceResultNode* node = FindNode(buildingIdent);
  if (!node) return;
  const std::vector<Json>* spawns = node->actions.Find(ActionType::spawn_buff);
  // Copied, because erasing the node also destroys its actions, and the buffs are removed only
  // afterwards.
  const std::vector<Json> spawned = spawns ? *spawns : std::vector<Json>();
  const std::string source = sourceIdent();
  std::vector<DefenceResultNode>& all = _siege->defenceResult->nodes;
  // Turns the pointer into a position in the list: for the third node, the difference is 2. The
  // node goes before its buffs, so whoever asks during their removal no longer finds the effect.
  all.erase(all.begin() + (node - all.data()));

  for (const Json& buff : spawned)
    if (buff.isObject()) _buffService.RemoveBuff(source, buff["ident"].AsText());
  onResultNodeChanged.Shoot(buildingIdent);
}

std::optional<ITownDefenceMetaManager::BuildingEffect> TownDefenceMetaManager::HasBuildingDefenceEffect(
    const std::string& buildingIdent) const {
  const DefenceResultNode* node = FindNode(buildingIdent);
  // Nodes count as effects on a building only in the phase `finish`.
  if (!node || defenceStatus() != DefenceStatus::finish) return std::nullopt;
  return BuildingEffect{.timeLeft = TimeLeft(*node), .isBuff = node->result == BuffResult::win};
}

std::optional<double> TownDefenceMetaManager::GetPriceAmountEffect() const {
  if (defenceStatus() == DefenceStatus::finish)
    for (const DefenceResultNode& node : nodes())
      if (node.actions.Contains(ActionType::add_amount_modifier)) return TimeLeft(node);
  return std::nullopt;
}

bool TownDefenceMetaManager::IsTransacktionBuffed(CustomerType customerType) const {
  return std::ranges::count(_buffedCustomerTypes, NameOf(customerType)) > 0;
}

double TownDefenceMetaManager::GetBuffValue(ActionType actionType, const std::string& buildingIdent) const {
  for (const DefenceResultNode& node : nodes()) {
    const std::vector<Json>* arguments = node.actions.Find(actionType);
    // An empty ident matches each node, so the first node with a usable value for this action
    // decides.
    if (!arguments || (!buildingIdent.empty() && node.key != buildingIdent)) continue;
    if (arguments->empty()) CustomLog::LogError(Format("No arguments provided for action {0}", actionType));
    for (const Json& argument : *arguments) {
      // Arguments without a value are passed over. The first one with a value gives the result,
      // and later ones aren't added to it.
      if (argument["value"].isNull()) continue;
      double sum = 0;
      for (const Json& part : argument["value"].items()) sum += part.AsReal();
      // If the divisor were 1000, parts of 1000 and 250 would make 125 percent. An amount modifier
      // describes the whole amount, so 100 is taken off and 25 remains as the bonus.
      const double percent = sum * 100 / economy::LogicCalculator::Delimeter();
      return actionType == ActionType::add_amount_modifier ? percent - 100 : percent;
    }
  }
  return 0;
}

std::optional<PriceContainer> TownDefenceMetaManager::GetDebuffPrice(const std::string& buildingIdent,
                                                                     DealType dealType) const {
  // Logs the reason and gives an empty price, so each refusal below is a single return.
  auto none = [](const std::string& why) {
    CustomLog::LogError(why);
    return std::nullopt;
  };
  if (defenceStatus() != DefenceStatus::finish)
    return none(Format("Can't get debuff price on stage {0}", defenceStatus()));
  if (!_siege->defenceResult) return none("Can't get debuff price when defence result is empty");
  const DefenceResultNode* node = FindNode(buildingIdent);
  if (!node) return none("Can't find debuff for building " + buildingIdent);
  const bool isHard = dealType == DealType::deal_hard;
  if (!isHard && dealType != DealType::deal_soft)
    return none(Format("Debuff can't be canceled by that deal: {0}", dealType));
  // Once the effect is over, the price would be negative, and the player would receive money.
  if (TimeLeft(*node) <= 0) return std::nullopt;

  const MetaTemplate& meta = _library.template_().meta;
  // The price rises with the time left and is rounded up: 90.5 seconds at 0.1 each make 9.05, so
  // the player pays 10. The cast to float drops tiny errors of the double, which would otherwise
  // push an exact price up by one.
  const double count = TimeLeft(*node) * (isHard ? meta.hard_skip_price : meta.soft_skip_price);
  return PriceContainer::FromResource(ToInt64(std::ceil(float(count))),
                                      isHard ? ResourceType::hard : ResourceType::soft);
}

bool TownDefenceMetaManager::CancelDebuff(const std::string& buildingIdent, DealType dealType) {
  // Calculated once, so the amount paid is also the amount sent to the server. The time left keeps
  // falling, and a second calculation could differ.
  const std::optional<PriceContainer> price = GetDebuffPrice(buildingIdent, dealType);
  if (!price)
    CustomLog::LogError(Format("Can't cancel debuff for building {0} by deal {1}", buildingIdent, dealType));
  if (!price || !economy::PayOrShowError(*price)) return false;
  _server.SendCommandToServer(
      RKCancelTownDefenceDebuff{.building = buildingIdent, .deal_type = dealType, .price = {*price}});
  // Ends the effect at once, without waiting for the server. If the server then sends a removal
  // for the same building, the node is no longer found and nothing more happens.
  RemoveResultNodeBuff(buildingIdent);
  return true;
}

}  // namespace towndefence
