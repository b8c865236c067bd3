#pragma once

#include "game/dungeons/team/PendingRun.h"

namespace dungeons {

// The team that the player chooses for the next run, with a slot for each skill check. The same character can
// be in several slots. Call ClearPendingTeam before and after the player chooses a team.
class IPendingRunService {
 public:
  using Member = PendingRun::Member;
  virtual ~IPendingRunService() = default;

  // The run for which the team is chosen. Null before the first change. ClearPendingTeam creates a new one.
  virtual Ref<PendingRun> pending() const = 0;
  virtual const OrderedMap<int32_t, Member>& charactersInSlots() const = 0;
  virtual int32_t CalculateInSlotsCount(const heroes::Character& character) const = 0;

  // AddToPendingTeam and RemoveFromPendingTeam return false while there is a draft member (see
  // AddDraftMemberToPendingTeam). AddToPendingTeam also returns false if the slot is taken or the character
  // isn't ready.
  virtual bool AddToPendingTeam(Member character, int32_t slotIndex) = 0;
  virtual bool RemoveFromPendingTeam(int32_t slotIndex) = 0;
  // If there is a draft member, call ClearDraftTeamMember first.
  virtual void ClearPendingTeam() = 0;
  // Adds hazards to the run, and returns them. Names that aren't in the game's data are ignored.
  virtual std::vector<const HazardTemplate*> AddHazards(std::span<const std::string> hazards) = 0;

  // Previews a character in a slot of the pending run, without changing `charactersInSlots`.
  // ClearDraftTeamMember ends the preview. Returns false if there is no pending run.
  virtual bool AddDraftMemberToPendingTeam(Member character, int32_t slotIndex) = 0;
  virtual void ClearDraftTeamMember() = 0;
  // How many of the run's hazards are countered.
  virtual int32_t CalculateClosedHazardsCountIncludingDraftCharacter() const = 0;
};

}  // namespace dungeons
