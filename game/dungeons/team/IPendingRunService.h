#pragma once

#include "game/dungeons/team/PendingRun.h"

namespace dungeons {

// The team that the player chooses for the next run, with a slot for each check. The same character can be in
// several slots. Call ClearPendingTeam before and after the player chooses a team.
class IPendingRunService {
 public:
  using Member = PendingRun::Member;
  virtual ~IPendingRunService() = default;

  // Null before the first change. ClearPendingTeam replaces the run with a new one.
  virtual Ref<PendingRun> pending() const = 0;
  virtual const OrderedMap<int32_t, Member>& charactersInSlots() const = 0;
  virtual int32_t CalculateInSlotsCount(const heroes::Character& character) const = 0;

  // These return false while there is a draft member (see AddDraftMemberToPendingTeam). AddToPendingTeam also
  // returns false if the slot is taken or the character isn't ready.
  virtual bool AddToPendingTeam(Member character, int32_t slotIndex) = 0;
  virtual bool RemoveFromPendingTeam(int32_t slotIndex) = 0;
  // Call ClearDraftTeamMember before this function.
  virtual void ClearPendingTeam() = 0;
  // Adds hazards to the run. Returns those that are in the game's data.
  virtual std::vector<const HazardTemplate*> AddHazards(std::span<const std::string> hazards) = 0;

  // Previews a character in a slot: changes the pending run as if he were in the slot, but not
  // `charactersInSlots`.
  virtual bool AddDraftMemberToPendingTeam(Member character, int32_t slotIndex) = 0;
  virtual void ClearDraftTeamMember() = 0;
  // 0 if there is no pending run.
  virtual int32_t CalculateClosedHazardsCountIncludingDraftCharacter() const = 0;
};

}  // namespace dungeons
