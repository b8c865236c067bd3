/*
 * Runs the battle pass: it picks the active pass from the server's data, times its days, and
 * handles claims, badges and purchases. A sync or a new day leads to SelectCurrentPass, which
 * resets the timers and, if something changed, tells listeners and rebuilds the badges. When a day
 * ends, a coroutine asks the server for the next one until an answer arrives. Claims set their
 * flag before handing rewards over, so none is given twice. Passes are shared pointers, so one
 * that a sync has dropped stays alive while its last rewards are claimed.
 */
#include "game/rewards/BattlePassManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/Instructions.h"
#include "core/requests/ICancellableRequest.h"
#include "game/economy/ICounterService.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/goals/quests/IQuestService.h"
#include "game/payments/ProductWrapper.h"
#include "gui/common/notifications/INotificationManager.h"
#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rewards {
namespace {

using economy::RewardHandleContext;

constexpr const char* DayTimerName = "battle_pass_day_timer";
constexpr const char* RemainTimerName = "battle_pass_remain_timer";
constexpr double NewDayRetryPeriod = 60, DaysToSecMultiplier = 86400;  // seconds
constexpr RewardHandleContext ForceShow =
    RewardHandleContext::ForceShow | RewardHandleContext::BattlePassRewardsFromBank;
constexpr const char *NoDayOffer = "No linked day offer found for battle pass",
                     *NoPremiumOffer = "No linked premium pass offer found for battle pass";

// Days are keyed by their number as text, so day 3 is found under "3".
std::string TagOfToday(const RKBattlePass& pass) { return std::to_string(pass.current_day); }
// Takes the number of days as the last day's key: with 7 days it is "7". This holds only if the
// days count from 1 without gaps.
std::string TagOfLastDay(const RKBattlePass& pass) { return std::to_string(pass.days.size()); }
// The duration is in days: 7 of them end 604800 seconds after the start.
double EndOf(const RKBattlePass& pass) { return pass.started_at + pass.duration * DaysToSecMultiplier; }

BattlePassRewardGroup TrackOf(bool isPremium) {
  return isPremium ? BattlePassRewardGroup::premium : BattlePassRewardGroup::free;
}
RKBattlePassClaimDayReward ClaimOf(const RKBattlePass& pass, const std::string& tag, bool isPremium) {
  return {.ident = pass.id, .day = ParseNumber<int32_t>(tag).value_or(0), .claim_type = TrackOf(isPremium)};
}
RKBattlePassClaimMainReward ClaimOf(const RKBattlePass& pass, bool isPremium) {
  return {.ident = pass.id, .claim_type = TrackOf(isPremium)};
}
// `record` is a BattlePassDay or an RKFinalReaward.
auto& ClaimFlag(auto& record, bool isPremium) {
  // Gives a reference to the flag itself, so that callers can set it as well as read it.
  return isPremium ? record.is_premium_claim : record.is_free_claim;
}
auto& RewardsOf(auto& record, bool isPremium) {
  return isPremium ? record.premium_rewards : record.free_rewards;
}

}  // namespace

BattlePassManager::BattlePassManager(ISchedulerService& scheduler, IRKCommandServer& server,
                                     IRKCommandDispatcher& dispatcher, goals::IQuestService& quests,
                                     gui::INotificationManager& notifications, IHomeThreadHelper& homeThread,
                                     economy::IRewardTaskService& rewardTasks,
                                     economy::ICounterService& counters, economy::PendingPurchases& purchases)
    : _scheduler(scheduler),
      _server(server),
      _dispatcher(dispatcher),
      _quests(quests),
      _notifications(notifications),
      _homeThread(homeThread),
      _rewardTasks(rewardTasks),
      _counters(counters),
      _purchases(purchases) {
  // Rebuilds the badges even if the sync left pass and day the same, in which case
  // SelectCurrentPass returns before doing so.
  dispatcher.onSyncReady.Add(this, &BattlePassManager::RebuildBadges);
}

BattlePassDay* BattlePassManager::Today() const {
  // Null without a pass, and also if the server hasn't sent a record for the current day.
  return _currentPass ? _currentPass->days.Find(TagOfToday(*_currentPass)) : nullptr;
}

std::shared_ptr<Timer> BattlePassManager::dayTimer() const { return _scheduler.GetTimer(DayTimerName); }

std::shared_ptr<Timer> BattlePassManager::remainTimer() {
  if (!_currentPass) return nullptr;
  // The timer is created on first request and then reused. SelectCurrentPass must kill it when the
  // pass changes, or this would return the old pass's timer.
  if (std::shared_ptr<Timer> running = _scheduler.TryGetTimer(RemainTimerName)) return running;
  return _scheduler.Register(RemainTimerName, EndOf(*_currentPass), _currentPass->started_at, {});
}

int32_t BattlePassManager::daysCompleted() const {
  if (!_currentPass) return 0;
  return int32_t(
      std::ranges::count_if(_currentPass->days, [](const auto& day) { return day.value.is_complete; }));
}

goals::QuestPtr BattlePassManager::MainQuest() const {
  if (const BattlePassDay* today = Today())
    for (const std::string& ident : today->quests)
      if (goals::QuestPtr quest = _quests.GetQuest(ident);
          quest && quest->questType() == QuestType::battlePassMain)
        return quest;
  return nullptr;
}

// ---- passes and days from the server

void BattlePassManager::BindHandlers(Handlers& on) {
  on(&BattlePassManager::Sync);
  on(&BattlePassManager::NewDayReceived);
}

void BattlePassManager::Sync(const RKSyncBattlePassCommand& command) {
  // Keeps the old pass alive through the Clear below, so that its premium rewards can still be
  // claimed.
  const Pass last = _currentPass;
  _battlePasses.Clear();
  for (const auto& [id, pass] : command.data) _battlePasses.Set(id, std::make_shared<RKBattlePass>(pass));
  // Must come before ClaimPremiumTrack. HandOver compares a pass with the current one to see
  // whether it is over.
  SelectCurrentPass(false);
  if (last && last->is_premium && !_battlePasses.Contains(std::to_string(last->id))) ClaimPremiumTrack(last);
}

void BattlePassManager::NewDayReceived(const RKBattlePassNewDay& command) {
  // Makes a running AskForNewDay stop, as its request number no longer matches.
  ++_newDayRequest;
  if (const Pass* named = _battlePasses.Find(std::to_string(command.battle_pass_id))) {
    // Finished first, then active: if both are the same pass, it must end up active. If they
    // differ, only the new one may stay active, because SelectCurrentPass takes the first active
    // pass it finds.
    if (_currentPass) _currentPass->status = RKBattlePassStatus::finished;
    RKBattlePass& pass = **named;
    pass.status = RKBattlePassStatus::active;
    pass.current_day = command.value;
    pass.days.Set(TagOfToday(pass), command.data);
  }
  // Forced, because `current_day` was already changed above. For a new day of the same pass,
  // SelectCurrentPass would see equal positions before and after, and tell no one.
  SelectCurrentPass(true);
}

void BattlePassManager::SelectCurrentPass(bool force) {
  // A position is the pass's id and day, such as (12, 3), or (0, 0) without a pass. The lambda
  // reads `_currentPass` anew at each call, so the same call gives the state before and after.
  auto position = [this] {
    return _currentPass ? std::pair(_currentPass->id, _currentPass->current_day) : std::pair(0u, 0);
  };
  auto before = position();
  _scheduler.ForceKillTimer(DayTimerName);

  auto active = std::ranges::find(_battlePasses, RKBattlePassStatus::active,
                                  [](const auto& pass) { return pass.value->status; });
  _currentPass = active == _battlePasses.end() ? nullptr : active->value;
  // The remaining time belongs to a pass and not to a day, so this timer survives a change of day.
  // Only another id, or no pass, ends it.
  if (!_currentPass || position().first != before.first)
    _scheduler.ForceKillTimer(RemainTimerName);
  else if (std::shared_ptr<Timer> remaining = _scheduler.TryGetTimer(RemainTimerName))
    remaining->UpdateStartTime(_currentPass->started_at, EndOf(*_currentPass));  // it may be prolonged
  if (const BattlePassDay* today = Today())
    _scheduler.Register(DayTimerName, today->finished_at, today->started_at,
                        {this, &BattlePassManager::OnDayEnded});
  else if (_currentPass)
    CustomLog::LogError(
        Format("The battle pass {0} has no day {1}", _currentPass->id, _currentPass->current_day));

  // Sent even if the position is unchanged, unlike the notice and the badges below.
  _dispatcher.DispatchCommand(BattlePassDayFinishedTrigger());
  if (position() == before && !force) return;
  TellChange();
  RebuildBadges();
}

void BattlePassManager::OnDayEnded(const std::string&) {
  // The raised number also ends an older loop, so only the latest one keeps asking.
  _homeThread.ExecuteCoroutine(AskForNewDay(this, ++_newDayRequest));
}

Routine BattlePassManager::AskForNewDay(Ref<BattlePassManager> manager, uint32_t request) {
  // Asks at once and then every 60 seconds. All conditions are tested again after each wait,
  // because by then the manager may be gone, the day may have arrived or the pass may have ended.
  while (manager && manager->_newDayRequest == request && manager->_currentPass) {
    manager->_server.SendCommandToServer(RKBattlePassTryNewDay{.ident = manager->_currentPass->id});
    co_yield WaitSeconds(NewDayRetryPeriod);
  }
}

// ---- rewards that change the pass

void BattlePassManager::AddBattlePassCoins(int32_t delta) {
  BattlePassDay* today = Today();
  if (!today) return CustomLog::LogError("No current day found");
  // Keeps the coins between 0 and the goal: 80 of 100 plus 30 gives 100. The sum is made in 64
  // bits, so a large delta can't overflow.
  today->current =
      int32_t(std::max<int64_t>(std::min<int64_t>(int64_t(today->current) + delta, today->goal), 0));
  // Reports the full delta, 30 in that example, and not the 20 that counted.
  _dispatcher.DispatchCommand(BattlePassCoinCollectedTrigger{.diffValue = delta});
  // Today is looked up again, because a handler of the command may have replaced the pass. Losing
  // coins later doesn't make the day incomplete again.
  if ((today = Today()) && today->current >= today->goal) today->is_complete = true;
}

BattlePassManager::Pass BattlePassManager::FindBought(std::string_view passId) const {
  const Pass* pass = _battlePasses.Find(passId);
  if (!pass) CustomLog::LogError(Format("Bought battle pass for unknown battle pass id {0}", passId));
  return pass ? *pass : nullptr;
}

void BattlePassManager::AddPaidDay(std::string_view day, std::string_view passId) {
  Pass pass = FindBought(passId);
  if (!pass) return;
  const std::string tag(day);
  BattlePassDay* bought = pass->days.Find(tag);
  if (!bought) return CustomLog::LogError(Format("The battle pass {0} has no day {1}", passId, tag));
  // The day must be complete before the trigger below, so that its handlers see the bought state.
  bought->is_complete = true;
  bought->current = bought->goal;
  _dispatcher.DispatchCommand(BattlePassDayFinishedTrigger());
  // A bought day gives the rewards of both tracks, whether or not the pass is premium. The server
  // isn't told, and a track already claimed is skipped.
  for (bool isPremium : {false, true}) ClaimDay(pass, tag, isPremium, false);

  // Buying today also reports the coins that the main quest still lacked: with a goal of 50 and
  // progress of 20, that is 30. The day's coins are already at the goal and stay there. The lower
  // bound of 0 matters, because a negative delta would take coins away.
  if (pass == _currentPass && tag == TagOfToday(*pass))
    if (goals::QuestPtr quest = MainQuest())
      AddBattlePassCoins(std::max(quest->firstGoal()->goal() - quest->firstGoal()->currentProgress(), 0));
  TellChange();
}

void BattlePassManager::SetPremium(std::string_view battlePassId) {
  Pass pass = FindBought(battlePassId);
  if (!pass) return;
  // Set before the badges are rebuilt, because RaisePremiumBadge skips passes that aren't premium.
  pass->is_premium = true;
  battlePassChanged.Shoot(pass);
  RebuildBadges();
}

// ---- claims

void BattlePassManager::ClaimDayReward(std::string_view day, bool isPremium) {
  ClaimDay(_currentPass, std::string(day), isPremium, true);
  TellChange();
}

void BattlePassManager::ClaimDay(Pass pass, const std::string& tag, bool isPremium, bool tellServer) {
  BattlePassDay* day = pass ? pass->days.Find(tag) : nullptr;
  if (!day) return CustomLog::LogError(Format("The battle pass has no day {0} to claim", tag));
  // Sets the flag and reads its old value in one step. A second claim, even one made by a handler
  // further down, ends here without rewards.
  if (std::exchange(ClaimFlag(*day, isPremium), true)) return;
  // A copy, because HandOver changes the rewards and the day's record must stay as it is.
  std::vector<Reward> rewards = RewardsOf(*day, isPremium);

  if (tellServer)
    _server.SendTransactionToServer(ClaimOf(*pass, tag, isPremium), {.ifRefused = IfRefused::connectAnew});
  // Only the current pass has badges, so a claim for an old pass has none to remove. A missing
  // main quest is logged but doesn't stop the claim.
  if (pass == _currentPass) {
    if (!MainQuest()) CustomLog::LogError("no main quest - unexpected");
    _dispatcher.DispatchCommand(DisposeNotificationCommand{
        .pattern = isPremium ? NotificationHelper::GetNameForBattlePassQuestPremRewardReady(tag)
                             : NotificationHelper::GetNameForBattlePassQuestRewardReady(tag)});
  }
  _counters.AddCounter(isPremium ? economy::CounterConstants::BattlePassClaimPremRewards
                                 : economy::CounterConstants::BattlePassClaimFreeRewards,
                       1);
  _dispatcher.DispatchCommand(BattlePassDayRewardClaimTrigger{.type = isPremium ? BattlePassClaimType::prem
                                                                                : BattlePassClaimType::free});
  HandOver(pass, std::move(rewards));
}

// Claims the premium rewards of a pass that is over. A day's rewards are given only if the server agrees.
void BattlePassManager::ClaimPremiumTrack(Pass pass) {
  // Stays true only if every day was done, including days skipped below. One missed day costs the
  // final reward, but not the rewards of the other days.
  bool isDone = true;
  for (const auto& [tag, day] : pass->days) {
    // The last day has no goal, and so counts as done even if the player missed it.
    isDone &= day.is_complete || day.current >= day.goal;
    // The last day is left out, because its reward is the pass's final reward, claimed after the
    // loop.
    if (!day.is_complete || day.is_premium_claim || tag == TagOfLastDay(*pass)) continue;
    // Captures the pass by value, as the manager's map no longer holds it when the answer comes.
    // The server has agreed by then, so ClaimDay doesn't tell it again.
    auto handOver = [this, pass, tag](const RKBattlePassClaimDayReward&) {
      ClaimDay(pass, tag, true, false);
    };
    // The key names pass and day, as in "pass/12/3", so each day is a purchase of its own.
    _purchases.Send(Format("pass/{0}/{1}", pass->id, tag), {}, ClaimOf(*pass, tag, true),
                    {.onCommit = {this, handOver}, .ifRefused = IfRefused::playOn}, BackName::Game,
                    true);  // true: if the server refuses, the player sees no warning
  }
  if (!isDone || pass->final_rewards.is_premium_claim) return;
  _server.SendCommandToServer(ClaimOf(*pass, true));
  // Hands the final reward over later, because the player's inventory may not be loaded yet during a sync.
  LazyInjection<IServerTimeModel>()->WhenHeard({this, [this, pass] { HandOverMainReward(pass, true); }});
}

// Reagents are given even if the player's storage is full. If the pass is over, this applies to all rewards.
void BattlePassManager::HandOver(const Pass& pass, std::vector<Reward> rewards) {
  for (Reward& reward : rewards)
    reward.is_overlimit |= pass != _currentPass || reward.type == RewardType::reagent;
  _rewardTasks.HandleReward(rewards, {.handleContext = ForceShow});
}

const char* BattlePassManager::WhyNoMainReward(bool isPremReward) const {
  // The checks run in this order because the later ones read the current pass. With 6 of 7 days
  // complete, the second refuses.
  if (!_currentPass) return "No active pass";
  if (daysCompleted() < std::ssize(_currentPass->days)) return "Pass has uncompleted days";
  if (isPremReward && !_currentPass->is_premium) return "Can't claim prem final reward without prem pass";
  if (!ClaimFlag(_currentPass->final_rewards, isPremReward)) return nullptr;
  return isPremReward ? "Prem final reward already claimed" : "Free final reward already claimed";
}

void BattlePassManager::ClaimMainReward(bool isPrem) {
  if (const char* why = WhyNoMainReward(isPrem)) return CustomLog::LogError(why);
  _server.SendCommandToServer(ClaimOf(*_currentPass, isPrem));
  HandOverMainReward(_currentPass, isPrem);
}

void BattlePassManager::HandOverMainReward(Pass pass, bool isPrem) {
  // The flag is set before listeners are told, so that they see the reward as claimed.
  ClaimFlag(pass->final_rewards, isPrem) = true;
  // Right for both tracks: the last day's badge is only raised under the free reward's key.
  _dispatcher.DispatchCommand(DisposeNotificationCommand{
      .pattern = NotificationHelper::GetNameForBattlePassQuestRewardReady(TagOfLastDay(*pass))});
  TellChange();
  HandOver(pass, RewardsOf(pass->final_rewards, isPrem));
}

bool BattlePassManager::DayRewardsClaimed() const {
  // Both tracks must be claimed. So a player who took only the free reward still gets false.
  auto areClaimed = [](const auto& record) { return record.is_free_claim && record.is_premium_claim; };
  const BattlePassDay* today = Today();
  return today && (areClaimed(*today) || areClaimed(_currentPass->final_rewards));
}

// ---- badges: one for today's free reward, and one for each complete day's premium reward

void BattlePassManager::RebuildBadges() {
  // Removing first clears badges of earlier days or of another pass, which the loop below wouldn't
  // visit.
  _notifications.RemoveByPattern(NotificationHelper::GetNameForBattlePassQuestRewardReadyPattern());
  Pass pass = _currentPass;
  if (!pass) return;
  for (const auto& [tag, day] : pass->days) {
    if (!day.is_complete) continue;
    // A free reward gets a badge only on its own day, while premium rewards of earlier days keep
    // theirs until claimed.
    if (tag == TagOfToday(*pass) && !day.is_free_claim) RaiseFreeBadge();
    RaisePremiumBadge(tag, day);
  }
}

// Called when the day's main quest is completed. RebuildBadges would skip the day, because `is_complete`
// isn't set yet.
void BattlePassManager::TryFireCurrentDayRewardsNotifications() {
  const BattlePassDay* today = Today();
  if (!today) return;
  RaiseFreeBadge();
  RaisePremiumBadge(TagOfToday(*_currentPass), *today);
}

void BattlePassManager::RaiseFreeBadge() {
  std::string tag = TagOfToday(*_currentPass);
  // On the last day the final reward takes the place of the daily one, so all days must be
  // complete first. Callers must make sure that there is a record for today, because it is read
  // without a check.
  bool isLast = tag == TagOfLastDay(*_currentPass);
  if (isLast ? CanClaimMainReward(false) : !Today()->is_free_claim)
    RaiseBadge(NotificationHelper::GetNameForBattlePassQuestRewardReady(tag), isLast ? "main" : "basic");
}

void BattlePassManager::RaisePremiumBadge(const std::string& tag, const BattlePassDay& day) {
  if (_currentPass->is_premium && tag != TagOfLastDay(*_currentPass) && !day.is_premium_claim)
    RaiseBadge(NotificationHelper::GetNameForBattlePassQuestPremRewardReady(tag), "prem");
}

void BattlePassManager::RaiseBadge(const std::string& key, std::string_view kind) {
  // Lets callers raise a badge repeatedly without adding it twice.
  if (_notifications.HasNotification(key)) return;
  CustomLog::Log(Format("FireNotification for bp reward {0}:: {1}", kind, key));
  _dispatcher.DispatchCommand(NewNotificationCommand{
      .pattern = key, .checkFunc = GameNotificationCheckFunc::DontLocalSave, .forceAddingToActive = true});
}

// ---- purchases

BattlePassManager::Product BattlePassManager::FindLinkedOffer(RewardType type) const {
  // Gives the first linked offer that contains the reward type. A product also proves that there
  // is a pass and a payment service, so callers may use both without another check.
  if (_currentPass && _payments)
    for (const auto& [offer, unread] : _currentPass->linked_offers)
      if (Product product = _payments->GetOffer(offer);
          product && product->offerItem().ContainRewardType(type))
        return product;
  return nullptr;
}

BattlePassManager::Product BattlePassManager::GetPremPassProduct() const {
  Product product = FindLinkedOffer(RewardType::battle_pass_premium);
  if (!product) CustomLog::LogError(NoPremiumOffer);
  return product;
}

BattlePassManager::Product BattlePassManager::GetDayProduct() const {
  Product product = FindLinkedOffer(RewardType::battle_pass_day);
  if (!product) CustomLog::LogError(NoDayOffer);
  return product;
}

const char* BattlePassManager::WhyNoPurchase() const {
  // Only one day can be bought at a time. The pending action is set by BuyDay and cleared by
  // EndPendingAction.
  if (_pendingAction) return "Another battle pass action already in progress";
  return _currentPass ? nullptr : "No current battle pass";
}

bool BattlePassManager::CanBuyDay(std::string_view day, std::string* errorMessage) const {
  const char* why = WhyNoPurchase();
  if (!why) {
    const BattlePassDay* record = _currentPass->days.Find(day);
    // If today is day 3, "4" is refused even if its record exists, while "2" passes unless it is
    // complete. A key that isn't a number gives no value, which compares as less, so only the
    // missing record refuses it.
    if (!record || ParseNumber<int32_t>(day) > _currentPass->current_day)
      why = "Cant buy future days";
    else if (record->is_complete)
      why = "Cant buy complete days";
  }
  // Cleared on success, so that the caller doesn't read an old message.
  if (errorMessage) *errorMessage = why ? why : "";
  return !why;
}

void BattlePassManager::BuyDay(std::string_view day) {
  if (std::string why; !CanBuyDay(day, &why)) return CustomLog::LogError(why);
  RKBattlePassRequestDailyOffer request{.ident = std::to_string(_currentPass->id), .day = std::string(day)};
  // The action also serves as this purchase's identity. The callbacks compare it with
  // `_pendingAction` to notice that the purchase was cancelled or replaced.
  const Action action = _pendingAction = std::make_shared<DefaultCancellable>();
  action->onCancel.Add(this, &BattlePassManager::EndPendingAction);  // called if the player cancels
  _dispatcher.DispatchCommand(gui::SplashScreenShowScreenBlockerTrigger{.cancelHandler = action});

  // Takes any arguments, so that it fits both the server's rollback and the store's result. A late
  // answer can't end a newer purchase.
  auto end = [this, action](auto&&...) {
    if (_pendingAction == action) EndPendingAction();
  };
  auto buy = [this, action, end](const RKBattlePassRequestDailyOffer&) {
    // The player cancelled while the server was answering, so the store must not open.
    if (_pendingAction != action) return;
    // From here on, the store may take the money. So the purchase stays pending even if the player cancels.
    action->onCancel.Remove(this, &BattlePassManager::EndPendingAction);
    Product product = GetDayProduct();
    if (!product ||
        !CatchAndLog("the purchase of a day", [&] { _payments->BuyOffer(product->ident(), {this, end}); }))
      end();
  };
  // The server must accept the day first, and only its commit opens the store. A refusal just ends
  // the pending action.
  _server.SendTransactionToServer(
      std::move(request),
      {.onCommit = {this, buy}, .onRollback = {this, end}, .ifRefused = IfRefused::playOn});
}

void BattlePassManager::EndPendingAction() {
  // Emptied before Cancel is called, because Cancel may lead back here through onCancel and must
  // then find nothing. If the player cancelled, the action is already cancelled and isn't
  // cancelled again.
  if (Action action = std::exchange(_pendingAction, {}); action && !action->canceled()) action->Cancel();
}

const char* BattlePassManager::WhyNoPremiumPass() const {
  // Must come first, as it also rules out a missing pass, which the next line reads.
  if (const char* why = WhyNoPurchase()) return why;
  if (_currentPass->is_premium) return "Current pass already premium";
  return FindLinkedOffer(RewardType::battle_pass_premium) ? nullptr : NoPremiumOffer;
}

void BattlePassManager::BuyPremiumPass() {
  if (const char* why = WhyNoPremiumPass()) return CustomLog::LogError(why);
  const Product product = FindLinkedOffer(RewardType::battle_pass_premium);
  // Refreshes listeners and badges whatever the result. The pass itself becomes premium in
  // SetPremium, not here.
  auto ended = [this](bool) {
    TellChange();
    RebuildBadges();
  };
  _payments->BuyOffer(product->ident(), {this, ended});
}

}  // namespace rewards
