/*
 * Holds the player's run team and stands between the heroes, the facade and the badges. The
 * accessors read the pending team, which can be ahead of the facade's team while a battle holds a
 * change back.
 */
#pragma once

#include "game/rungame/IRunGameCharacterManager.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace heroes {
class ICharacterManager;
}
namespace player {
class IFeatureManager;
}

namespace rungame {

class IRunGameFacadeManager;

// When IRunGameFacadeManager::onInited is raised, the team is replaced with the one that the server has sent.
class RunGameCharacterManager final : public IRunGameCharacterManager, public Tracked {
 public:
  static constexpr std::string_view SAVED_SLOTS_KEY = "RunGameCharacterManager_SavedSlotsKey";
  RunGameCharacterManager(heroes::ICharacterManager& characters, IRunGameFacadeManager& facade,
                          IRKCommandDispatcher& dispatcher, player::IFeatureManager& features);

  const std::vector<HeroPtr>& pendingTeam() const override { return _pendingTeam; }
  bool IsInRun(uint32_t uid) const override;
  std::vector<HeroPtr> GetAllReadyHeroes() const override;

  const OrderedMap<int32_t, uint32_t>& pendingTeamInSlots() const override { return _pendingTeamSlots; }
  int32_t GetSlotIndex(uint32_t uid) const override;
  std::vector<int32_t> GetAllEmptySlots() const override;
  void AddHeroToRun(uint32_t uid, int32_t slotIndex) override;
  void RemoveHeroFromRun(uint32_t uid) override;
  void ClearTeam() override;

  void StartEncounter(bool isBoss) override;
  void CompleteEncounter(const CompleteEncounterResult& result) override;

 private:
  // A sync cancels a change that was put off during a battle, so the next CompleteEncounter
  // doesn't send it.
  void OnSyncReady() { _hasPendingChangeRequest = false; }
  void InitTeam();
  HeroPtr FindHero(uint32_t uid) const;
  void Seat(HeroPtr hero, int32_t slot);
  void Release(heroes::Hero& hero);
  bool SendOrDeferChange();
  void UpdateSavedSlots();
  void UpdateNotifications();

  heroes::ICharacterManager& _characters;
  IRunGameFacadeManager& _facade;
  IRKCommandDispatcher& _dispatcher;
  player::IFeatureManager& _features;

  std::vector<HeroPtr> _pendingTeam;
  // Maps a slot to the uid of its hero. It holds the same heroes as `_pendingTeam`, so a change to
  // one needs the same change to the other.
  OrderedMap<int32_t, uint32_t> _pendingTeamSlots;
  // True while the facade's team is behind the pending one because of a battle.
  bool _hasPendingChangeRequest = false;
};

}  // namespace rungame
