/*
 * Keeps the slots, the members of the run and the preview in step. A character can fill several
 * slots but is in the run once, so he leaves it only with his last slot. A preview changes the run
 * and not the slots, which is why the slots can restore the team afterwards and why real changes
 * are refused until then. The run is created when first needed; later it is replaced but never
 * becomes null again.
 */
#include "game/dungeons/team/PendingRunService.h"

#include <algorithm>
#include <set>

#include "game/data/dungeons/IHazardLibrary.h"
#include "game/heroes/Character.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

namespace {
bool Refuse(const std::string& why) {
  CustomLog::LogError(why);
  return false;
}
}  // namespace

PendingRun& PendingRunService::RequirePending() {
  if (!_pending) _pending = std::make_unique<PendingRun>();
  return *_pending;
}

PendingRunService::Member PendingRunService::InSlot(int32_t slotIndex) const {
  const Member* character = _charactersInSlots.Find(slotIndex);
  return character ? *character : nullptr;
}

int32_t PendingRunService::CalculateInSlotsCount(const heroes::Character& character) const {
  return int32_t(std::ranges::count(_charactersInSlots, character.uid(),
                                    [](const auto& slot) { return slot.value->uid(); }));
}

bool PendingRunService::AddToPendingTeam(Member character, int32_t slotIndex) {
  if (_draftCharacter) return Refuse("need to clear draft team before adding real");
  RequirePending();
  if (InSlot(slotIndex)) return Refuse(Format("slot not empty:: {0}", slotIndex));
  if (character->status().state != heroes::CharacterState::Ready) return false;
  _charactersInSlots.Set(slotIndex, character);
  // Does nothing if he is already in the run through another slot.
  _pending->AddMember(character);
  return true;
}

bool PendingRunService::RemoveFromPendingTeam(int32_t slotIndex) {
  if (_draftCharacter) return Refuse("need to clear draft team before remove real");
  PendingRun& run = RequirePending();
  const Member character = InSlot(slotIndex);
  if (!character) return true;
  if (!run.HasMember(character->uid())) return false;
  // The slot must be emptied before the count, or the count would never be 0 and he would stay in
  // the run. If he has slots 0 and 2, emptying slot 0 gives 1 and he stays; emptying slot 2 as
  // well gives 0.
  _charactersInSlots.Remove(slotIndex);
  if (CalculateInSlotsCount(*character) == 0) run.RemoveMember(*character);
  return true;
}

void PendingRunService::ClearPendingTeam() {
  _charactersInSlots.Clear();
  // The characters can outlive the run, so it must take back its effects and subscriptions before
  // it is destroyed.
  if (_pending) _pending->ClearRun();
  _pending = std::make_unique<PendingRun>();
}

std::vector<const HazardTemplate*> PendingRunService::AddHazards(std::span<const std::string> hazards) {
  std::vector<const HazardTemplate*> templates;
  for (const std::string& name : hazards)
    if (const HazardTemplate* hazard = _hazardLibrary.TryGetValue(name)) templates.push_back(hazard);
  RequirePending().AddHazards(templates);
  return templates;
}

// ---- the preview of a character

bool PendingRunService::AddDraftMemberToPendingTeam(Member character, int32_t slotIndex) {
  if (!_pending) return false;
  // The earlier preview must end first, so that the character it replaced is back in the team
  // before another one is remembered.
  ClearDraftTeamMember();
  _prevCharacterInSlot = InSlot(slotIndex);
  _draftCharacter = std::move(character);
  // The replaced character leaves the run only if this is his one slot. With a second slot he
  // would still take part, so his effects stay.
  if (_prevCharacterInSlot && CalculateInSlotsCount(*_prevCharacterInSlot) == 1)
    _pending->RemoveMember(*_prevCharacterInSlot);
  _pending->AddMember(_draftCharacter);
  return true;
}

void PendingRunService::ClearDraftTeamMember() {
  // The draft is cleared at once, so a second call does nothing.
  const Member draft = std::exchange(_draftCharacter, nullptr);
  if (!draft) return;
  // A draft who also fills a slot is a real member and stays.
  if (CalculateInSlotsCount(*draft) == 0) _pending->RemoveMember(*draft);
  // Put the replaced character back into the team, unless ClearPendingTeam has emptied the slots since then.
  if (_prevCharacterInSlot && CalculateInSlotsCount(*_prevCharacterInSlot) > 0)
    _pending->AddMember(_prevCharacterInSlot);
}

int32_t PendingRunService::CalculateClosedHazardsCountIncludingDraftCharacter() const {
  if (!_pending) return 0;
  std::vector<Member> team = _pending->members();
  if (_draftCharacter) team.push_back(_draftCharacter);
  // A set of names counts a hazard once, even if three members counter it. It also makes it
  // harmless that the draft can be in `team` twice.
  std::set<std::string> closed;
  for (const auto& [hazard, active] : _pending->hazards())
    for (const Member& member : team)
      if (!active || _pending->consumableCountersHazards() || member->CanAffectHazard(*hazard))
        closed.insert(hazard->name);
  return int32_t(closed.size());
}

}  // namespace dungeons
