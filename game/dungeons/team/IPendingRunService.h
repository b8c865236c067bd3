#pragma once

#include "game/dungeons/team/PendingRun.h"

namespace dungeons {

// The team that the player puts together for the next run: a slot for each check. One character may stand in
// several. Clear it before each preparation, and after it.
class IPendingRunService {
 public:
  using Member = PendingRun::Member;
  virtual ~IPendingRunService() = default;

  // None before the first change. Clearing replaces it with a new one.
  virtual Ref<PendingRun> pending() const = 0;
  virtual const OrderedMap<int32_t, Member>& charactersInSlots() const = 0;
  virtual int32_t CalculateInSlotsCount(const heroes::Character& character) const = 0;

  // Both refuse while there is a draft member. The first also refuses when the slot is taken or the character
  // isn't ready.
  virtual bool AddToPendingTeam(Member character, int32_t slotIndex) = 0;
  virtual bool RemoveFromPendingTeam(int32_t slotIndex) = 0;
  // The draft member must be cleared first.
  virtual void ClearPendingTeam() = 0;
  // Returns the hazards that the data knows.
  virtual std::vector<const HazardTemplate*> AddHazards(std::span<const std::string> hazards) = 0;

  // Tries a character in a slot: the pending run is as if he stood there, and the slots stay as they are.
  virtual bool AddDraftMemberToPendingTeam(Member character, int32_t slotIndex) = 0;
  virtual void ClearDraftTeamMember() = 0;
  // 0 without a team.
  virtual int32_t CalculateClosedHazardsCountIncludingDraftCharacter() const = 0;
};

}  // namespace dungeons
