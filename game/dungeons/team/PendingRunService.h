/*
 * Declares the service that owns the pending run and maps slots to characters. ClearPendingTeam
 * replaces the run object, so ask for `pending()` again after it instead of keeping the old one.
 */
#pragma once

#include "game/dungeons/team/IPendingRunService.h"

namespace data {
class IHazardLibrary;
}

namespace dungeons {

class PendingRunService final : public IPendingRunService {
 public:
  explicit PendingRunService(IHazardLibrary& hazardLibrary) : _hazardLibrary(hazardLibrary) {}

  Ref<PendingRun> pending() const override { return _pending.get(); }
  const OrderedMap<int32_t, Member>& charactersInSlots() const override { return _charactersInSlots; }
  int32_t CalculateInSlotsCount(const heroes::Character& character) const override;

  bool AddToPendingTeam(Member character, int32_t slotIndex) override;
  bool RemoveFromPendingTeam(int32_t slotIndex) override;
  void ClearPendingTeam() override;
  std::vector<const HazardTemplate*> AddHazards(std::span<const std::string> hazards) override;

  bool AddDraftMemberToPendingTeam(Member character, int32_t slotIndex) override;
  void ClearDraftTeamMember() override;
  int32_t CalculateClosedHazardsCountIncludingDraftCharacter() const override;

 private:
  PendingRun& RequirePending();
  // Null if the slot is empty.
  Member InSlot(int32_t slotIndex) const;

  IHazardLibrary& _hazardLibrary;
  std::unique_ptr<PendingRun> _pending;
  // Only taken slots have an entry, and its character isn't null; the count by uid depends on
  // that.
  OrderedMap<int32_t, Member> _charactersInSlots;
  // The draft is null when there is no preview. The replaced character is kept after a preview
  // ends, so he means something only while a draft is set.
  Member _draftCharacter, _prevCharacterInSlot;
};

}  // namespace dungeons
