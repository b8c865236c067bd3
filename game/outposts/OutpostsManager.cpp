/*
 * Keeps the state of the player's outposts and works out their income between the server's
 * messages. Messages and map data create or update states, and each tick adds income to the
 * outposts that are working, up to their limits. Furniture feeds into this: its prestige sets the
 * speed, and the counter's level sets the limits. Claims and ads turn amounts into rewards of
 * whole units. Changes are stored before the events are raised, so listeners that read a state see
 * the new values.
 */
#include "game/outposts/OutpostsManager.h"

#include <algorithm>
#include <cmath>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/town/OutpostPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/town/IOutpostLibrary.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace outposts {

namespace {

constexpr std::string_view OpenStatus = "open";
constexpr double SecInHour = 3600;

// The data for the item's level, or null if the data has no such item.
const MapItemLevel* LevelOf(const MapItem& item, IMapItemLibrary& furniture) {
  const MapItemTemplate* template_ = furniture[item.name];
  return template_ ? template_->GetByLevel(template_->LevelUpTo(item.level)) : nullptr;
}

// Rounds `amount` down. If the result isn't 0, adds a reward of that many units. Returns the result.
int32_t AddWhole(std::vector<Reward>& rewards, const std::string& resource, double amount) {
  // An amount of 12.7 adds a reward of 12 and returns 12. An amount of 0.4 or -3 adds nothing and
  // returns 0, so a negative amount can't take resources from the player.
  const int32_t count = std::max(ToInt32(amount), 0);
  if (count > 0) rewards.push_back({.type = RewardType::resource, .item = resource, .count = count});
  return count;
}

void LogNoData(const std::string& outpostId) { CustomLog::LogError("Cant find data for  " + outpostId); }

}  // namespace

OutpostsManager::OutpostsManager(IOutpostLibrary& library, IMapItemLibrary& furniture,
                                 economy::IRewardService& rewards, economy::IRewardTaskService& rewardTasks,
                                 IServerTimeModel& time, IRKCommandServer& server,
                                 IRKCommandDispatcher& dispatcher, ITickTackManager& ticks)
    : _library(library),
      _furniture(furniture),
      _rewards(rewards),
      _rewardTasks(rewardTasks),
      _time(time),
      _server(server),
      _dispatcher(dispatcher),
      _unlockOutpostRewardService(dispatcher) {
  // Comes last, when all the fields that TickTack uses have been set.
  ticks.Register(this);
}

void OutpostsManager::BindHandlers(Handlers& on) {
  on(&OutpostsManager::Sync);
  on(&OutpostsManager::OnOutpostClosed);
  on(&OutpostsManager::RecalcResources);
  on(&OutpostsManager::SetWorked);
}

// ---- the list of outposts

OutpostState* OutpostsManager::Find(Id outpostId) const {
  auto found = std::ranges::find(_outpostStates, outpostId, &OutpostState::name);
  return found == _outpostStates.end() ? nullptr : found->get();
}

OutpostState& OutpostsManager::Require(Id outpostId) const {
  if (OutpostState* outpost = Find(outpostId)) return *outpost;
  throw KeyNotFoundError("The player has no outpost " + outpostId);
}

// Sync, RecalcResources and SetOutpostMapData all use this, so they may come in any order. The new
// state takes its name from the template, which must equal the id; otherwise Find would miss it,
// and the next call would add a second state.
OutpostState* OutpostsManager::FindOrCreate(Id outpostId) {
  if (OutpostState* outpost = Find(outpostId)) return outpost;
  const OutpostTemplate* template_ = _library.GetEntryByName(outpostId);
  return template_ ? _outpostStates.emplace_back(std::make_unique<OutpostState>(*template_)).get() : nullptr;
}

OutpostState* OutpostsManager::GetOutpostState(Id outpostName) const {
  OutpostState* outpost = Find(outpostName);
  if (!outpost) CustomLog::LogError("Cant find outpost name = " + outpostName);
  return outpost;
}

std::vector<OutpostState*> OutpostsManager::GetOutpostStates() const {
  std::vector<OutpostState*> all;
  for (const auto& outpost : _outpostStates) all.push_back(outpost.get());
  return all;
}

void OutpostsManager::SetCurrentOutpost(Id outpostId) {
  // Require raises its error before the assignment, so an unknown id leaves the current outpost as
  // it was.
  _currentOutpost = outpostId.empty() ? "" : Require(outpostId).name;
}

// ---- messages from the server

void OutpostsManager::Sync(const RKOutpostsSync& command) {
  // A message without a list changes nothing and raises no event. Outposts that a list leaves out
  // keep their states.
  if (!command.outposts) return;
  for (const auto& [id, record] : *command.outposts) {
    OutpostState* outpost = FindOrCreate(id);
    if (!outpost) continue;
    outpost->isWorked = record.is_worked == 1;
    outpost->isOpened = record.status == OpenStatus;
    // Makes SetCounterBlockedIfChanged send the state again, because the last message may have been lost.
    outpost->counterBlocked.reset();
    outpost->lastAdvertisement = record.last_advertisement;
  }
  // Raised once after the loop, so listeners see all the outposts updated. Sync doesn't raise
  // onChangeWorking, even if isWorked has changed.
  onStateUpdated.Shoot();
}

void OutpostsManager::RecalcResources(const RKOutpostResRecalc& command) {
  for (const auto& [id, amounts] : command.outposts) {
    OutpostState* outpost = FindOrCreate(id);
    if (!outpost) continue;
    // The server's amounts replace those counted here. They aren't compared with the limit now;
    // while the outpost works, the next tick cuts them down to it.
    outpost->RefreshResourcesAmounts(amounts);
    onChangeResource.Raise(outpost->name, outpost->resources);
  }
}

void OutpostsManager::OnOutpostClosed(const RKOutpostClose& command) {
  if (command.outpostId.empty()) return CustomLog::LogError("Closed outpost id is empty!");
  // Uses Find, as closing an outpost that isn't in the list needs no new state. The closed one
  // stays in the list with its furniture and amounts, so pointers to it remain valid.
  OutpostState* outpost = Find(command.outpostId);
  if (!outpost) return;
  CustomLog::Log("Closing outpost: " + outpost->name);
  outpost->isWorked = outpost->isOpened = false;
  onChangeWorking.Raise(outpost->name, false);
  onStateUpdated.Shoot();
}

void OutpostsManager::SetWorked(const RKOutpostChangeWorking& command) {
  OutpostState* outpost = Find(command.outposts_id);
  if (!outpost) return LogNoData(command.outposts_id);
  outpost->isWorked = command.is_worked == 1;
  onChangeWorking.Raise(outpost->name, outpost->isWorked);
}

// ---- furniture

void OutpostsManager::SetOutpostMapData(Id outpostName, shop::MapData mapData) {
  OutpostState* known = FindOrCreate(outpostName);
  if (!known) return;
  OutpostState& outpost = *known;
  outpost.mapData = std::move(mapData);
  outpost.counter = nullptr;
  // Summed as a double, so the running total can't overflow an int. Furniture that the data
  // doesn't know adds nothing.
  double prestige = 0;
  for (const auto& [id, item] : outpost.mapData.map_items) {
    // The first counter in the map's order wins. The state and the map share this item, so a new
    // level set through `counter` also shows in the map.
    if (!outpost.counter && item->type == NameOf(ShopItemType::outpost_counter)) outpost.counter = item;
    if (const MapItemLevel* level = LevelOf(*item, _furniture)) prestige += level->prestige;
  }
  outpost.prestige = ToInt32(prestige);
  UpdateLimits(outpost);
}

void OutpostsManager::AddFurniture(Id outpostName, const MapItem& item) {
  OutpostState* outpost = GetOutpostState(outpostName);
  if (!outpost) return;
  // Works on a copy of the map, whose items are still shared with the old one; only the new item
  // is a separate object. SetOutpostMapData then sums the prestige afresh, which replaces whatever
  // ChangePrestige had added.
  shop::MapData map = outpost->mapData;
  map.map_items.Set(item.id, std::make_shared<MapItem>(item));
  SetOutpostMapData(outpostName, std::move(map));
}

// Takes the limits from the level of the shop counter. Other limits stay as they are.
void OutpostsManager::UpdateLimits(OutpostState& outpost) const {
  const MapItemLevel* level = outpost.counter ? LevelOf(*outpost.counter, _furniture) : nullptr;
  for (auto& [name, resource] : outpost.resources)
    if (const double* capacity = level ? level->capacity.Find(name) : nullptr) resource.limit = *capacity;
}

void OutpostsManager::OnUpdateCounter(Id outpostId, int32_t newLevel) {
  OutpostState& outpost = Require(outpostId);
  if (!outpost.counter) return CustomLog::LogError(Format("Outpost {0} has no counter", outpostId));
  outpost.counter->level = newLevel;
  // Only the limits follow the new level here. The prestige stays the same until ChangePrestige or
  // new map data updates it.
  UpdateLimits(outpost);
  onChangeLimits.Raise(outpost.name, outpost.resources);
}

void OutpostsManager::ChangePrestige(Id outpostId, int32_t prestigeCount) {
  OutpostState* outpost = GetOutpostState(outpostId);
  if (!outpost) return;
  // `prestigeCount` is a difference, not a new total: 100 and -30 give 70. The addition is done in
  // doubles to avoid an int overflow. The next tick uses the result for the speed.
  outpost->prestige = ToInt32(double(outpost->prestige) + prestigeCount);
  onChangePrestige.Raise(outpost->name, outpost->prestige);
}

void OutpostsManager::SetCounterBlockedIfChanged(Id outpostId, bool newBlocked) {
  OutpostState& outpost = Require(outpostId);
  // An empty value equals neither true nor false, so the first call after a sync always gets past
  // this line. If that call passes false, the server is sent is_worked = 1, and a second call with
  // false stops here.
  if (std::exchange(outpost.counterBlocked, newBlocked) == newBlocked) return;
  outpost.isWorked = !newBlocked;
  _server.SendCommandToServer(
      RKOutpostChangeBlockCounter{.outpost_id = outpostId, .is_worked = newBlocked ? 0 : 1});
  if (newBlocked)
    _dispatcher.DispatchCommand(gui::ShowWarningTrigger::Of(gui::WarningCode::outpost_counter_block));
}

// ---- income

void OutpostsManager::TickTack() {
  const double now = TheClock().utcNow();
  // The first tick only stores the time, since there is no earlier one to count from.
  const std::optional<double> before = std::exchange(_lastTime, now);
  if (!before) return;
  // If the device's clock was set back, the resources stay as they are.
  const double seconds = std::max(now - *before, 0.0);
  // Uses an index because a listener may cause an outpost to be added, which would invalidate the
  // vector's iterators. The reference stays valid, as the states don't move.
  for (size_t i = 0; i < _outpostStates.size(); ++i) {
    OutpostState& outpost = *_outpostStates[i];
    if (Grow(outpost, seconds)) onChangeResource.Raise(outpost.name, outpost.resources);
  }
}

bool OutpostsManager::Grow(OutpostState& outpost, double seconds) {
  bool isChanged = false;
  for (auto& [name, resource] : outpost.resources) {
    // An idle outpost keeps its amounts and isFull. Its speed drops to 0 without being reported as
    // a change.
    if (!outpost.isWorked) {
      resource.speed = 0;
      continue;
    }
    const ResourceInfo old = resource;
    resource.speed = CalculateSpeed(outpost.prestige, outpost.template_.resources.At(name));
    // At 120 per hour, 30 seconds add 1 unit. With a limit of 150, 149.5 grows to 150.5, is stored
    // as 150 and counts as full. An amount exactly at the limit isn't full yet.
    const double grown = old.amount + seconds * resource.speed / SecInHour;
    resource.amount = std::min(grown, resource.limit);
    resource.isFull = grown > resource.limit;
    // Only the step from not full to full sends the badge, so later ticks at the limit don't
    // repeat it.
    if (resource.isFull && !old.isFull)
      _dispatcher.DispatchCommand(
          NewNotificationCommand{.pattern = NotificationHelper::GetNameForOutpostResCap(outpost.name)});

    const double* factor = outpost.template_.client.income_view.Find(name);
    const double view = factor ? ToInt32(*factor) : 1;
    // Compares whole parts, so that listeners aren't called for every fraction: 3.2 to 3.9 is no
    // change, 3.9 to 4.1 is one. The speed is first multiplied by the factor it is shown with.
    // With a factor of 24, going from 0.5 to 0.54 stays at 12, but 0.55 gives 13.
    isChanged |= ToInt64(old.amount) != ToInt64(resource.amount) ||
                 ToInt64(view * old.speed) != ToInt64(view * resource.speed);
  }
  return isChanged;
}

// The fraction stays in the outpost: of 12.7, the player gets 12 and 0.7 remains. The amounts are
// reduced before anything else is called, so a repeated claim can't pay the same units twice. The
// server is told even if there was nothing whole to claim. The next tick updates isFull, after
// which a new badge is possible.
void OutpostsManager::ClaimReward(Id outpostId) {
  OutpostState* outpost = Find(outpostId);
  if (!outpost) return LogNoData(outpostId);
  std::vector<Reward> rewards;
  for (auto& [name, resource] : outpost->resources)
    resource.amount -= AddWhole(rewards, name, resource.amount);
  onChangeResource.Raise(outpost->name, outpost->resources);
  _rewards.HandleReward(rewards);
  _server.SendCommandToServer(RKClaimOutpostResources{.outpost_id = outpost->name});
  _dispatcher.DispatchCommand(
      DisposeNotificationCommand{.pattern = NotificationHelper::GetNameForOutpostResCap(outpost->name)});
}

// ---- ads

bool OutpostsManager::CanShowAdByServer(Id outpostId) const {
  const OutpostState& outpost = Require(outpostId);
  // The last ad may lie in the future, if the clock was wrong then.
  return outpost.isOpened &&
         outpost.template_.throttling < std::abs(_time.GetTime() - outpost.lastAdvertisement);
}

void OutpostsManager::UpdateLastAdvertisement(Id outpostId) {
  // Holds until the next sync, which overwrites it with the server's value.
  Require(outpostId).lastAdvertisement = _time.GetTime();
}

OutpostsManager::Amounts OutpostsManager::CalculateSkippedResources(Id outpostId) const {
  const OutpostState& outpost = Require(outpostId);
  Amounts amounts;
  for (const auto& [name, resource] : outpost.resources) {
    // Calculated anew, because resource.speed is 0 while the outpost is idle and before its first
    // income tick. With 4 reward hours and a speed of 12.5, the result is 50. The storage limit
    // plays no part, and the outpost's own amounts don't change.
    const double speed = CalculateSpeed(outpost.prestige, outpost.template_.resources.At(name));
    amounts.emplace_back(name, outpost.template_.reward_hours * speed);
  }
  return amounts;
}

// Fractions are dropped here, so 10.8 gives 10. This doesn't record when the ad was watched;
// UpdateLastAdvertisement does.
void OutpostsManager::TakeAdReward(const Amounts& amounts) {
  std::vector<Reward> rewards;
  for (const auto& [name, amount] : amounts) AddWhole(rewards, name, amount);
  _rewardTasks.HandleReward(rewards, {.handleContext = economy::RewardHandleContext::ForceShow});
}

}  // namespace outposts
