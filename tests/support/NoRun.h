/*
 * Implements the three interfaces of the run game with empty actions and fixed answers, so that
 * one object can serve code which needs any of them. No run ever starts, no boss can be called and
 * no reward waits. The fields back the functions that return references or pointers. A test can
 * fill them to change those answers, but no function here changes them or keeps them in step with
 * each other.
 */
#pragma once

#include "game/data/games/Segment.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameManager.h"

namespace rungame {

// A run game in which nothing happens. Tests of other features override the functions that they need.
struct NoRun : IRunGameManager, IRunGameCharacterManager, IRunGameFacadeManager {
  std::vector<HeroPtr> members;
  // Returned by team(), while `members` is returned by pendingTeam(). Filling one doesn't affect
  // the other, and IsInRun stays false for heroes in either.
  std::vector<uint32_t> party;
  OrderedMap<int32_t, uint32_t> slots;
  // Seen only through abilitiesTimers(). GetAbilityCoolDownTimer returns an empty Ref even for an
  // ability that has an entry here.
  OrderedMap<uint32_t, AbilityTimer> timers;
  Segment segment;

  void StartGame(GameVisualMode) override {}
  void Exit() override {}
  void UnloadVisual() override {}
  void Clear() override {}
  Ref<RunGameLoop> game() const override { return {}; }
  bool RunStarted() const override { return false; }
  bool IsVisualMode() const override { return false; }
  void SetForcePause(bool) override {}
  void TryShowRewards() override {}
  BossCall bossCall() const override { return BossCall::impossible; }
  void ActivateBoss() override {}
  bool isBossBattle() const override { return false; }
  void UseAbility(uint32_t, OnAbilityUse) override {}
  Ref<RunGameTimerComponent> GetAbilityCoolDownTimer(uint32_t) const override { return {}; }
  void RequestUpdateTimer(const RKRunGameUpdateTimerCommand&) override {}
  bool inFastTRavelMode() const override { return false; }
  void ActivateFastTravelByUser() override {}
  void RequestFastTravel() override {}

  const std::vector<HeroPtr>& pendingTeam() const override { return members; }
  bool IsInRun(uint32_t) const override { return false; }
  std::vector<HeroPtr> GetAllReadyHeroes() const override { return {}; }
  const OrderedMap<int32_t, uint32_t>& pendingTeamInSlots() const override { return slots; }
  // An index of -1 means that the hero has no slot, as 0 could be a real one.
  int32_t GetSlotIndex(uint32_t) const override { return -1; }
  // Reports no free slot even while `slots` is empty, so code that looks for a place for a hero
  // finds none.
  std::vector<int32_t> GetAllEmptySlots() const override { return {}; }
  void AddHeroToRun(uint32_t, int32_t) override {}
  void RemoveHeroFromRun(uint32_t) override {}
  void ClearTeam() override {}
  void StartEncounter(bool) override {}
  void CompleteEncounter(const CompleteEncounterResult&) override {}

  // A reference can't be empty and there is no object to return, so a test that reaches this must
  // override it.
  IRunGameMetaManager& meta() override { throw NotImplementedError(""); }
  void ClaimRewardsStash() override {}
  bool IsOfflineRewardAvailable() const override { return false; }
  void InitRunSession() override {}
  bool isInited() const override { return false; }
  // Never null, and the same object on each call, so what a caller writes to the segment is still
  // there later.
  Segment* currentSegment() override { return &segment; }
  int32_t segmentPassed() const override { return 0; }
  bool isBossAvailable() const override { return false; }
  void SwitchToNextSegment() override {}
  const std::vector<uint32_t>& team() const override { return party; }
  // Refuses the change, and `party` stays as the test left it.
  bool ChangeParty(std::vector<uint32_t>) override { return false; }
  bool isInBattle() const override { return false; }
  // A separate overload from the one with OnAbilityUse. A test that counts uses of abilities may
  // have to override both.
  void UseAbility(uint32_t, const std::string&) override {}
  const OrderedMap<uint32_t, AbilityTimer>& abilitiesTimers() const override { return timers; }
  void StartFastTravel(bool) override {}
  void FinishFastTravel() override {}
  float fastTravelBuff() const override { return 0; }
  int32_t GetRemainingFastTravelEncounters() const override { return 0; }
  int32_t GetFastTravelEncountersMax() const override { return 0; }
  bool IsPausedDebug() const override { return false; }
  void SwitchPauseDebug() override {}
  void SimulateOfflineDebug(int32_t, std::optional<int32_t>) override {}
  void RunResetDebug() override {}
  void RunSetProgressDebug(std::optional<uint32_t>, std::optional<uint32_t>, bool) override {}
  void SetGlobalMapRunnerProgressDebug(std::string, uint32_t) override {}
};

}  // namespace rungame
