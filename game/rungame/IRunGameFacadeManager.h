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

// Stores the server's data of the run, and sends the run game's requests.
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
  // Raised when the server has sent team and road: after a connect, and when the run's server is back.
  TavrekEventWrapper<> onInited;
  virtual void InitRunSession() = 0;
  virtual bool isInited() const = 0;  // false until onInited, and while the run's server is unavailable

  // ---- the road
  TavrekEventWrapper<> onCurrentSegmentChanged;
  // The part of the road on which the team is, or null. The team's progress is counted in it.
  virtual Segment* currentSegment() = 0;
  virtual int32_t segmentPassed() const = 0;
  // Whether the team has passed enough encounters of the segment to fight its boss.
  virtual bool isBossAvailable() const = 0;
  virtual void SwitchToNextSegment() = 0;

  // ---- the team of heroes
  TavrekEventWrapper<> partyChanged;
  virtual const std::vector<uint32_t>& team() const = 0;
  bool hasActiveRun() const { return !team().empty(); }
  bool IsInParty(uint32_t uid) const { return std::ranges::count(team(), uid) > 0; }
  // During a battle, only returns false. The ability of a hero who joins has to cool down first.
  virtual bool ChangeParty(std::vector<uint32_t> team) = 0;

  // ---- battles
  TavrekEventWrapper<bool> battleStatusChanged;
  virtual bool isInBattle() const = 0;
  virtual void StartEncounter(bool isBoss) = 0;
  virtual void CompleteEncounter(const CompleteEncounterResult& result) = 0;
  virtual void UseAbility(uint32_t uid, const std::string& ability) = 0;
  virtual const OrderedMap<uint32_t, AbilityTimer>& abilitiesTimers() const = 0;  // by the heroes' uids

  // ---- fast travel

  // If `byUser` is true, the player buys a new fast travel. If `byUser` is false, an earlier fast travel goes
  // on, and this function only writes a line to the log.
  virtual void StartFastTravel(bool byUser) = 0;
  virtual void FinishFastTravel() = 0;
  virtual float fastTravelBuff() const = 0;  // 0.25: the heroes do 25 % more damage
  bool HasActiveFastTravel() const { return GetRemainingFastTravelEncounters() > 0; }
  // How many encounters were left when fast travel or the session began; see RunGameState::fastBattlesLeft.
  virtual int32_t GetRemainingFastTravelEncounters() const = 0;
  virtual int32_t GetFastTravelEncountersMax() const = 0;

  // ---- for developers
  virtual void SwitchPauseDebug() = 0;  // stops the units in a battle, or lets them go on
  virtual bool IsPausedDebug() const = 0;
  virtual void SimulateOfflineDebug(int32_t seconds, std::optional<int32_t> teamPower) = 0;
  // ---- only in the developer mode
  virtual void RunResetDebug() = 0;
  virtual void RunSetProgressDebug(std::optional<uint32_t> segment, std::optional<uint32_t> encounter,
                                   bool noSync) = 0;
  virtual void SetGlobalMapRunnerProgressDebug(std::string outpostId, uint32_t progress) = 0;
};

}  // namespace rungame
