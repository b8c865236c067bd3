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

// The siege as the server keeps it: its phase, the supplies for it, and what its outcome does to the town.
class ITownDefenceMetaManager {
 public:
  struct BuildingEffect {
    double timeLeft = 0;
    bool isBuff = false;
  };
  virtual ~ITownDefenceMetaManager() = default;

  TavrekEventWrapper<DefenceStatus> onStatusChanged;
  TavrekEventWrapper<const std::string&> onResultNodeChanged;  // the effect of this node has begun or ended

  // ---- the siege
  virtual DefenceStatus defenceStatus() const = 0;
  virtual const TownDefenceMetaDataWrapper* metaData() const = 0;  // null without a siege
  virtual const TownDefencePresetData* GetCurrentPreset() const = 0;

  // ---- unused: the siege's clock, and a request for the siege's data
  TavrekEventWrapper<> onManagerStarted;             // after every sync
  TavrekEventWrapper<DefenceStatus> onPhaseExpired;  // the next phase comes with a sync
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

  // ---- supplies, only while the town prepares for the siege. AddBlueprintSupplies returns what was really
  // added.
  virtual std::optional<Reward> AddBlueprintSupplies(int32_t supply_value, int32_t amount) = 0;
  virtual void AddInvestSupplies(int32_t count) = 0;

  // ---- effects after the siege
  virtual std::optional<BuildingEffect> HasBuildingDefenceEffect(const std::string& buildingIdent) const = 0;
  virtual std::optional<double> GetPriceAmountEffect() const = 0;  // the time that is left of the effect
  virtual bool IsTransacktionBuffed(CustomerType customerType) const = 0;
  virtual double GetBuffValue(ActionType actionType, const std::string& buildingIdent) const = 0;  // percent
  virtual std::optional<PriceContainer> GetDebuffPrice(const std::string& buildingIdent,
                                                       DealType dealType) const = 0;
  virtual bool CancelDebuff(const std::string& buildingIdent, DealType dealType) = 0;
};

}  // namespace towndefence
