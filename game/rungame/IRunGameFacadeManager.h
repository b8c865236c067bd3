#pragma once

#include <algorithm>
#include <optional>
#include <string>

#include "core/events/TavrekEventWrapper.h"
#include "libs/base/OrderedMap.h"

namespace data {
struct Segment;
}

namespace rungame {

class IRunGameMetaManager;
struct CompleteEncounterResult;

// The server's data of the run, and the run game's requests to the server.
class IRunGameFacadeManager {
 public:
  // An ability that was cooling down when the session began.
  struct AbilityTimer {
    std::string ability;
    double endTime = 0;  // in server time
  };
  virtual ~IRunGameFacadeManager() = default;

  virtual IRunGameMetaManager& meta() = 0;
  virtual void ClaimRewardsStash() = 0;
  virtual bool IsOfflineRewardAvailable() const = 0;

  // ---- the session
  // Raised when the data of both team and road has come: after each connect, and each time the run's server
  // is back.
  TavrekEventWrapper<> onInited;
  virtual void InitRunSession() = 0;
  virtual bool isInited() const = 0;  // false while the run's server is away

  // ---- the road
  TavrekEventWrapper<> onCurrentSegmentChanged;
  // Null before the first segment. The run counts its progress in this object.
  virtual Segment* currentSegment() = 0;
  virtual int32_t segmentPassed() const = 0;
  // Whether the heroes have passed all that stands before the boss of this segment.
  virtual bool isBossAvailable() const = 0;
  virtual void SwitchToNextSegment() = 0;

  // ---- the party
  TavrekEventWrapper<> partyChanged;
  virtual const std::vector<uint32_t>& team() const = 0;
  bool hasActiveRun() const { return !team().empty(); }
  bool IsInParty(uint32_t uid) const { return std::ranges::count(team(), uid) > 0; }
  // Refused during a battle. A hero who joins starts with the full cooldown of his ability.
  virtual bool ChangeParty(std::vector<uint32_t> team) = 0;

  // ---- battles
  TavrekEventWrapper<bool> battleStatusChanged;  // unused
  virtual bool isInBattle() const = 0;
  virtual void StartEncounter(bool isBoss) = 0;
  virtual void CompleteEncounter(const CompleteEncounterResult& result) = 0;
  virtual void UseAbility(uint32_t uid, const std::string& ability) = 0;
  virtual const OrderedMap<uint32_t, AbilityTimer>& abilitiesTimers() const = 0;  // by hero

  // ---- fast travel. If `byUser` is true, the player pays, and fast travel begins. If it is false, fast
  // travel goes on after a connect, and the call only writes to the log.
  virtual void StartFastTravel(bool byUser) = 0;
  virtual void FinishFastTravel() = 0;
  virtual float fastTravelBuff() const = 0;  // 0.25: the heroes hit a quarter harder
  bool HasActiveFastTravel() const { return GetRemainingFastTravelEncounters() > 0; }
  virtual int32_t GetRemainingFastTravelEncounters() const = 0;  // the number at the start, not counted down
  virtual int32_t GetFastTravelEncountersMax() const = 0;

  // ---- for developers. SwitchPauseDebug keeps the units from fighting, and is unused. The last three
  // functions work only in the developer mode.
  virtual void SwitchPauseDebug() = 0;
  virtual bool IsPausedDebug() const = 0;
  virtual void SimulateOfflineDebug(int32_t seconds, std::optional<int32_t> teamPower) = 0;
  virtual void RunResetDebug() = 0;
  virtual void RunSetProgressDebug(std::optional<uint32_t> segment, std::optional<uint32_t> encounter,
                                   bool noSync) = 0;
  virtual void SetGlobalMapRunnerProgressDebug(std::string outpostId, uint32_t progress) = 0;
};

}  // namespace rungame
