/*
 * Declares the client's view of the run session: team, road, battle state, ability timers and fast
 * travel. Server messages fill the fields through the bound handlers, the accessors read them, and
 * the actions send commands through Send. Two arrival flags and the open connection together
 * decide whether the session counts as ready.
 */
#pragma once

#include <deque>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/session/RunGameDebugManager.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace rungame {

class IRunGameManager;
class RunGameMetaManger;

// After a reconnect, the old team and road stay until the server sends new ones.
class RunGameFacadeManager final : public IRunGameFacadeManager, public BaseRKCommandSubscriber {
 public:
  RunGameFacadeManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server);
  static void BindHandlers(Handlers& on);
  void OnCreated(IIoC& ioc) override;
  void Dispose() override;

  IRunGameMetaManager& meta() override;
  void ClaimRewardsStash() override;
  bool IsOfflineRewardAvailable() const override;

  void InitRunSession() override;
  // Also turns false when the connection closes, even while both flags are still set.
  bool isInited() const override { return _initReady && _segmentsReady && _server.IsOpen(BackName::Runner); }

  // Null until the first segment arrives. The pointer leads into the optional, so after
  // SwitchToNextSegment it shows the new segment. Callers can change the segment through it.
  Segment* currentSegment() override { return _currentSegment ? &*_currentSegment : nullptr; }
  int32_t segmentPassed() const override { return _segmentPassed; }
  bool isBossAvailable() const override {
    // Reaching the requirement is enough: with a boss_req of 5, the boss is available after 5
    // encounters, not after 4.
    return _currentSegment && _currentSegment->encounters_passed >= _currentSegment->boss_req;
  }
  void SwitchToNextSegment() override;

  const std::vector<uint32_t>& team() const override { return _team; }
  bool ChangeParty(std::vector<uint32_t> team) override;

  bool isInBattle() const override { return _isInBattle; }
  void StartEncounter(bool isBoss) override;
  void CompleteEncounter(const CompleteEncounterResult& result) override;
  void UseAbility(uint32_t uid, const std::string& ability) override;
  // Holds the end of the cooldown for each hero, not its length.
  const OrderedMap<uint32_t, AbilityTimer>& abilitiesTimers() const override { return _abilitiesTimers; }

  void StartFastTravel(bool byUser) override;
  void FinishFastTravel() override;
  float fastTravelBuff() const override { return _fastTravelBuff; }
  int32_t GetRemainingFastTravelEncounters() const override { return _currentFastTravelCount; }
  int32_t GetFastTravelEncountersMax() const override;

  bool IsPausedDebug() const override { return _isPausedDebug; }
  void SwitchPauseDebug() override { _isPausedDebug = !_isPausedDebug; }
  void SimulateOfflineDebug(int32_t seconds, std::optional<int32_t> teamPower) override;
  void RunResetDebug() override;
  void RunSetProgressDebug(std::optional<uint32_t> segment, std::optional<uint32_t> encounter,
                           bool noSync) override;
  void SetGlobalMapRunnerProgressDebug(std::string outpostId, uint32_t progress) override;

 private:
  void OnPreConnect();
  void OnInit(const RKRunGameInitedCommand& command);
  void OnSegmentReceived(const RKRunGameSegmentCommand& command);
  void OnPartyChanged(const RKRunGamePartyChangedCommand& command);
  void OnPartyChangedError(const RKRunGamePartyChangedErrorCommand& command);
  // Takes the flag by reference and sets it.
  void NoteArrival(bool& ready);
  void OnHeroLeft(uint32_t uid);
  void OnHeroJoined(uint32_t uid);
  std::optional<RunGameDebugManager> debugManager() const;
  template <CommandClass T>
  void Send(T command) {
    _server.SendCommandToServer(std::move(command), BackName::Runner);
  }

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  LazyInjection<IRunGameManager> _runGameManager;
  // Null until OnCreated.
  std::shared_ptr<RunGameMetaManger> _meta;

  // OnPreConnect resets both. `_segmentsReady` is set after `_currentSegment` has been filled, so
  // it also means that there is a current segment.
  bool _initReady = false, _segmentsReady = false;
  std::optional<Segment> _currentSegment;
  // The segments after the current one, the nearest first.
  std::deque<Segment> _orderSegments;
  // Set by OnInit and raised by SwitchToNextSegment in between.
  int32_t _segmentPassed = 0;
  std::vector<uint32_t> _team;
  // While `_isInBattle` is true, ChangeParty refuses a new team.
  bool _isInBattle = false, _isPausedDebug = false;
  OrderedMap<uint32_t, AbilityTimer> _abilitiesTimers;
  // Encounters left in the current fast travel; 0 when it has finished.
  int32_t _currentFastTravelCount = 0;
  float _fastTravelBuff = 0;
};

}  // namespace rungame
