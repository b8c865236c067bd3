/*
 * Seats the run's heroes in numbered slots, stores the slots on the device and hands the team to
 * the facade. The team lives in a list of heroes and a map from slot to uid, which have to change
 * together. A change by the player updates both, saves the slots, renews the badges, and then
 * sends the team or puts it off until the battle ends. InitTeam rebuilds both from the facade's
 * team, and the saved slots decide where the heroes sit.
 */
#include "game/rungame/session/RunGameCharacterManager.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "engine/device/Preferences.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IFeatureManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

namespace {

using Slots = OrderedMap<int32_t, uint32_t>;

// Release can leave a removed hero in InRunnerGame until the server reports him, so accepting that
// state lets the player add him again meanwhile. Whether he already has a slot is checked
// separately.
bool CanRun(const heroes::Hero& hero) {
  const heroes::CharacterState state = hero.status().state;
  return state == heroes::CharacterState::Ready || state == heroes::CharacterState::InRunnerGame;
}

bool IsSlot(int32_t slot) { return slot >= 0 && slot < RunGameCharacterManager::MaxTeamCount; }

// Entries outside the valid range are skipped, so a hero saved under slot -1 counts as having no
// slot, and InitTeam looks for a free one.
std::optional<int32_t> SlotOf(const Slots& slots, uint32_t uid) {
  for (const auto& [slot, member] : slots)
    if (member == uid && IsSlot(slot)) return slot;
  return std::nullopt;
}

// Missing text reads as an empty map, and so does text that raises an error, so InitTeam then
// falls back to free slots.
Slots ReadSavedSlots() {
  try {
    return FromJson<Slots>(ThePreferences().GetText(RunGameCharacterManager::SAVED_SLOTS_KEY, "{}"));
  } catch (const Error&) {
    return {};
  }
}

}  // namespace

RunGameCharacterManager::RunGameCharacterManager(heroes::ICharacterManager& characters,
                                                 IRunGameFacadeManager& facade,
                                                 IRKCommandDispatcher& dispatcher,
                                                 player::IFeatureManager& features)
    : _characters(characters), _facade(facade), _dispatcher(dispatcher), _features(features) {
  dispatcher.onSyncReady.Add(this, &RunGameCharacterManager::OnSyncReady);
  facade.onInited.AddListener(this, &RunGameCharacterManager::InitTeam,
                              TavrekEventListenerStrategy::Persistent);
  // If the team arrived before the subscription, the event has already passed, so the team is
  // built here.
  if (facade.isInited()) InitTeam();
}

// Replaces the team by the server's. Heroes without a saved slot on this device get a free one.
void RunGameCharacterManager::InitTeam() {
  // Heroes whom the player added while the server was unavailable leave the run again.
  for (const HeroPtr& hero : std::exchange(_pendingTeam, {}))
    if (hero->status().state == heroes::CharacterState::InRunnerGame) Release(*hero);
  _pendingTeamSlots.Clear();
  Slots saved = ReadSavedSlots();
  // The saved map counts only as a whole. With 3 saved slots and 4 heroes from the server it is
  // dropped, and the heroes take free slots in the server's order.
  if (!saved.empty() && saved.size() != _facade.team().size()) {
    CustomLog::LogError("saved slots corrupted -- using default");
    saved.Clear();
  }
  // Heroes with a saved slot are seated first. With saved slots {0: 11, 1: 12} and team {13, 11},
  // hero 13 waits, 11 takes slot 0, and 13 then gets slot 1. Seated at once, 13 would take slot 0,
  // and Seat would turn 11 away.
  std::vector<HeroPtr> waiting;
  for (uint32_t uid : _facade.team()) {
    HeroPtr hero = FindHero(uid);
    if (!hero) continue;
    const std::optional<int32_t> slot = SlotOf(saved, uid);
    if (slot)
      Seat(hero, *slot);
    else
      waiting.push_back(hero);
  }
  for (const HeroPtr& hero : waiting)
    if (const std::vector<int32_t> empty = GetAllEmptySlots(); !empty.empty()) Seat(hero, empty.front());
  UpdateSavedSlots();
  onReadyToStart.Shoot();
}

// ---- the team's members

HeroPtr RunGameCharacterManager::FindHero(uint32_t uid) const {
  const auto found = std::ranges::find(_characters.heroes(), uid, &heroes::Hero::uid);
  if (found != _characters.heroes().end()) return *found;
  CustomLog::LogError(Format("can not find hero with uid: {0}", uid));
  return nullptr;
}

bool RunGameCharacterManager::IsInRun(uint32_t uid) const {
  return SlotOf(_pendingTeamSlots, uid).has_value();
}

std::vector<HeroPtr> RunGameCharacterManager::GetAllReadyHeroes() const {
  // Works on a copy, so the erase doesn't touch the character manager's list. Heroes already in
  // the run stay in the result, because CanRun accepts them.
  std::vector<HeroPtr> ready = _characters.heroes();
  std::erase_if(ready, [](const HeroPtr& hero) { return !CanRun(*hero); });
  return ready;
}

int32_t RunGameCharacterManager::GetSlotIndex(uint32_t uid) const {
  const std::optional<int32_t> slot = SlotOf(_pendingTeamSlots, uid);
  if (!slot) CustomLog::LogError(Format("can not find hero with uid: {0}", uid));
  // -1 is never a valid slot, so callers can tell a missing hero from slot 0.
  return slot.value_or(-1);
}

std::vector<int32_t> RunGameCharacterManager::GetAllEmptySlots() const {
  std::vector<int32_t> empty;
  for (int32_t slot = 0; slot < MaxTeamCount; ++slot)
    if (!_pendingTeamSlots.Contains(slot)) empty.push_back(slot);
  return empty;
}

// ---- changing the team

void RunGameCharacterManager::Seat(HeroPtr hero, int32_t slot) {
  // TryAdd changes nothing if the slot is taken. Then the hero isn't listed either, so the list
  // and the map stay in step.
  if (_pendingTeamSlots.TryAdd(slot, hero->uid())) _pendingTeam.push_back(std::move(hero));
}

void RunGameCharacterManager::AddHeroToRun(uint32_t uid, int32_t slotIndex) {
  const HeroPtr hero = FindHero(uid);
  if (!hero) return;
  if (!CanRun(*hero)) return CustomLog::LogError(Format("hero: {0} not ready", uid));
  // The map would accept the same hero under a second slot, so this has to be checked before Seat.
  if (IsInRun(uid)) return CustomLog::LogError(Format("hero:: {0} already in team", uid));
  if (!IsSlot(slotIndex) || _pendingTeamSlots.Contains(slotIndex))
    return CustomLog::LogError(Format("slot not empty: {0}", slotIndex));
  Seat(hero, slotIndex);
  UpdateSavedSlots();
  SendOrDeferChange();
  hero->status().SetInRunnerGameState();  // doesn't wait for the server's confirmation
  onHeroAdded.Shoot(hero);
}

void RunGameCharacterManager::RemoveHeroFromRun(uint32_t uid) {
  const HeroPtr hero = FindHero(uid);
  if (!hero) return;
  const std::optional<int32_t> slot = SlotOf(_pendingTeamSlots, uid);
  if (!slot) return CustomLog::LogError(Format("can not find hero with uid: {0} in slots", uid));
  _pendingTeamSlots.Remove(*slot);
  std::erase_if(_pendingTeam, [uid](const HeroPtr& member) { return member->uid() == uid; });
  UpdateSavedSlots();
  // Comes before the send, because ChangeParty replaces the facade's team, and Release has to
  // judge by the team from before this change.
  Release(*hero);
  SendOrDeferChange();
  onHeroRemoved.Shoot(hero);
}

void RunGameCharacterManager::ClearTeam() {
  _pendingTeamSlots.Clear();
  for (const HeroPtr& hero : std::exchange(_pendingTeam, {})) Release(*hero);
  UpdateSavedSlots();
  SendOrDeferChange();
}

// If the server doesn't know that the hero was in the team, he becomes available again at once. Otherwise the
// server reports when he is available.
void RunGameCharacterManager::Release(heroes::Hero& hero) {
  if (!_facade.IsInParty(hero.uid())) hero.status().SetReadyState();
}

// Sends the team and returns true. During a battle, returns false and sends it later.
bool RunGameCharacterManager::SendOrDeferChange() {
  // Remembers that a change is due, not the team itself. Three changes during one battle end in
  // one ChangeParty, with the team as it stands after the battle.
  _hasPendingChangeRequest = _facade.isInBattle();
  if (_hasPendingChangeRequest) return false;
  std::vector<uint32_t> uids;
  for (const HeroPtr& hero : _pendingTeam) uids.push_back(hero->uid());
  return _facade.ChangeParty(std::move(uids));
}

void RunGameCharacterManager::StartEncounter(bool isBoss) { _facade.StartEncounter(isBoss); }

void RunGameCharacterManager::CompleteEncounter(const CompleteEncounterResult& result) {
  // The facade leaves the battle in this call. Before it, SendOrDeferChange would put the change
  // off again.
  _facade.CompleteEncounter(result);
  if (_hasPendingChangeRequest && !SendOrDeferChange()) CustomLog::LogError("Unexpected team");
}

// ---- saved slots, and badges for free ones

void RunGameCharacterManager::UpdateSavedSlots() {
  if (_pendingTeamSlots.empty())
    ThePreferences().Delete(SAVED_SLOTS_KEY);
  else
    ThePreferences().SetText(SAVED_SLOTS_KEY, ToJson(_pendingTeamSlots));
  ThePreferences().Save();
  UpdateNotifications();
}

// Shows one badge for each free slot. The number in a badge's name isn't the number of the slot.
void RunGameCharacterManager::UpdateNotifications() {
  // Old badges go first, so that a slot filled since then, or a locked feature, leaves none
  // behind.
  _dispatcher.DispatchCommand(
      DisposeNotifsByPatternCommand{.pattern = NotificationHelper::RUN_GAME_FREE_SLOTS_GROUP});
  if (!_features.IsFeatureUnlocked(FeatureType::runner)) return;
  for (int32_t i = 0; i < MaxTeamCount - int32_t(_pendingTeam.size()); ++i)
    _dispatcher.DispatchCommand(
        NewNotificationCommand{.pattern = NotificationHelper::GetNameForFreeRunSlot(i)});
}

}  // namespace rungame
