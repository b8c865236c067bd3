#pragma once

#include <memory>
#include <optional>
#include <string>

#include "core/commands/payloads/shop/CustomerEnums.h"
#include "core/commands/payloads/town/TownEnums.h"
#include "core/events/TavrekEventWrapper.h"
#include "game/data/ActionType.h"
#include "game/data/DealType.h"
#include "game/data/PriceContainer.h"
#include "game/data/Reward.h"

namespace commands {
class Timer;
}
namespace data {
struct TownDefencePresetData;
}

namespace towndefence {

struct TownDefenceMetaDataWrapper;
struct FinishBattleState;

// Manages a siege: its phases, the supplies for it, and the effects of its result on the town.
// TownDefenceGame simulates the battle.
class ITownDefenceMetaManager {
 public:
  struct BuildingEffect {
    double timeLeft = 0;
    bool isBuff = false;
  };
  virtual ~ITownDefenceMetaManager() = default;

  TavrekEventWrapper<DefenceStatus> onStatusChanged;
  // An effect of the result has begun or ended. With the building's ident, or "all_win" for the whole town.
  TavrekEventWrapper<const std::string&> onResultNodeChanged;

  // ---- the siege
  virtual DefenceStatus defenceStatus() const = 0;
  virtual const TownDefenceMetaDataWrapper* metaData() const = 0;  // null without a siege
  virtual const TownDefencePresetData* GetCurrentPreset() const = 0;

  // ---- the siege's clock and data
  TavrekEventWrapper<> onManagerStarted;             // the server has sent the siege's data
  TavrekEventWrapper<DefenceStatus> onPhaseExpired;  // the time of the siege's current phase is over
  virtual std::shared_ptr<Timer> GetPhaseProgress() = 0;
  virtual void RequestSync() = 0;

  // ---- the battle
  virtual bool readyToShowBattleUpdate() const = 0;
  virtual bool HasUnShownBattlePrepare() const = 0;
  virtual void SaveBattleAsShown() = 0;
  virtual bool CanStartTownBattle() const = 0;
  virtual bool StartTownBattle() = 0;
  virtual bool StartAutoBattle() = 0;
  virtual void FinishTownBattle(const FinishBattleState& finishBattleState) = 0;

  // ---- supplies, only in the phase `prepare`
  // Adds `supply_value` × `amount` supplies, up to the player's limit. Returns what was really added.
  virtual std::optional<Reward> AddBlueprintSupplies(int32_t supply_value, int32_t amount) = 0;
  virtual void AddInvestSupplies(int32_t count) = 0;

  // ---- effects after the siege
  virtual std::optional<BuildingEffect> HasBuildingDefenceEffect(const std::string& buildingIdent) const = 0;
  // The remaining seconds of the trade bonus, if there is one.
  virtual std::optional<double> GetPriceAmountEffect() const = 0;
  virtual bool IsTransacktionBuffed(CustomerType customerType) const = 0;
  // The strength of an effect in percent, or 0. An empty `buildingIdent` stands for any building.
  virtual double GetBuffValue(ActionType actionType, const std::string& buildingIdent) const = 0;
  virtual std::optional<PriceContainer> GetDebuffPrice(const std::string& buildingIdent,
                                                       DealType dealType) const = 0;
  virtual bool CancelDebuff(const std::string& buildingIdent, DealType dealType) = 0;
};

}  // namespace towndefence
