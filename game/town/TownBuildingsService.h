/*
 * Declares the town's service for buildings. Callers look buildings up by ident, invest in them or
 * buy them, while three private command handlers take in a sync of the town, investments from
 * outside and changes of the guild's target building. These paths share the ordered map of
 * buildings, the guild's discount and the count of unanswered investments. The service can also be
 * given experience or a level directly, through the IAbleToLevelUp interface.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/economy/levels/EntityLevelProgressStrategy.h"
#include "game/economy/levels/IAbleToLevelUp.h"
#include "game/guild/GuildTargetBuildingDiscountData.h"
#include "game/town/ITownBuildingsService.h"
#include "game/town/TownBuilding.h"

namespace buffs {
class IBuffService;
}  // namespace buffs
namespace commands {
class IRKCommandServer;
}  // namespace commands
namespace data {
class ITownBuildingsLibrary;
class IWorkerLibrary;
}  // namespace data
namespace economy {
class ICounterService;
class IPriceService;
}  // namespace economy
namespace payloads {
struct GuildTargetBuildingUpdatedCommand;
}  // namespace payloads
namespace player {
class IIndustriesService;
// Forward declarations are enough up to here, because the class holds the services by reference
// and this result in a shared_ptr, which accepts an incomplete type. A file that calls their
// methods must include the full headers.
class RequirementCheckResult;
}  // namespace player

namespace town {

class TownBuildingsService final : public ITownBuildingsService,
                                   public economy::IAbleToLevelUp,
                                   public BaseRKCommandSubscriber {
 public:
  TownBuildingsService(IRKCommandDispatcher& dispatcher, ITownBuildingsLibrary& library,
                       IRKCommandServer& server, economy::IPriceService& prices,
                       economy::ICounterService& counters, player::IRequirementService& requirements,
                       economy::IRewardTaskService& rewards, IWorkerLibrary& workers,
                       player::IIndustriesService& industries, buffs::IBuffService& buffService);
  // Static, so that the handlers can be named without an instance.
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  Event<const std::string&> OnBuildingInvestmentProgressUpdate;  // the player has invested

  // Returns the member itself and not a copy. TownBuildingViewModelsService adds its listener to
  // this object's onUpdated in its constructor.
  const guild::GuildTargetBuildingDiscountData& buildingDiscountData() const override { return _discount; }
  std::vector<Ref<ITownBuilding>> GetBuildings() const override;
  // An unknown ident gives null without a log entry. The sync of the view models relies on that to
  // skip such buildings.
  Ref<ITownBuilding> TryGetBuilding(const std::string& ident) const override { return Find(ident).get(); }
  Ref<ITownBuilding> GetBuilding(const std::string& ident) const override;

  using ITownBuildingsService::Invest;
  // Without the using declaration above, this override would hide any other overloads of Invest in
  // the interface.
  InvestResult Invest(const std::string& ident, int32_t countToInvest, DealType dealType) override;
  void UpgradeBuilding(const std::string& ident) override;
  void BuildingPurchase(const std::string& buildingIdent, DealType dealType) override;
  bool IsBuildingLockedByReqs(const std::string& ident) override;
  bool CanInvestTo(const std::string& buildingIdent) const override;
  int32_t CalculateBuildingLevelByInvestmentsCount(const std::string& ident,
                                                   int32_t newTotalInvestmentsCount) const override;
  // A count and not a flag, since investments can overlap: with two sent and one answered, the
  // count is 1 and this is still true.
  bool hasOpenInvestments() const override { return _openInvestments > 0; }

  void AddExperience(std::string_view id, int32_t exp) override;
  void LevelUp(std::string_view id, int32_t level) override;

 private:
  using Building = std::shared_ptr<TownBuilding>;
  // Members are destroyed in reverse order, so the subscription ends before this struct lets go of
  // the result.
  struct RequirementWatch {
    std::shared_ptr<player::RequirementCheckResult> result;
    Subscription listening;
  };

  void SyncTown(const RKGameSyncTownCommand& command);
  void OnOuterInvestmentsUpdated(const RKTownOuterInvestmentsUpdatedCommand& command);
  void OnGuildTargetBuildingUpdated(const GuildTargetBuildingUpdatedCommand& command);

  // These return null for an unknown ident. The two Require functions also log an error.
  Building Find(std::string_view ident) const;
  Building Require(const std::string& ident) const;
  const TownBuildingTemplate* RequireTemplate(const std::string& ident) const;

  Building CreateBuilding(const TownBuildingTemplate& template_);
  void InitState(TownBuilding& building, bool requirementsMet, bool purchased);
  // Takes the ident by value, so the text stays valid even if the caller's string is changed or
  // destroyed during the update.
  void UpdateState(std::string ident);
  void LevelDown(const TownBuilding& old, int32_t newLevel, int32_t newTotal);

  // None of these services is owned, so they must all outlive this object.
  IRKCommandDispatcher& _dispatcher;
  ITownBuildingsLibrary& _library;
  IRKCommandServer& _server;
  economy::IPriceService& _prices;
  economy::ICounterService& _counters;
  player::IRequirementService& _requirements;
  economy::IRewardTaskService& _rewards;
  IWorkerLibrary& _workers;
  player::IIndustriesService& _industries;
  buffs::IBuffService& _buffService;

  guild::GuildTargetBuildingDiscountData _discount;
  // Shared pointers keep a building alive for a method that holds one, even if its entry in the
  // map is replaced meanwhile.
  OrderedMap<std::string, Building> _townBuildings;
  int32_t _openInvestments = 0;  // investments that the server hasn't answered yet
  std::map<std::string, RequirementWatch> _buildingsReqStatuses;
  economy::BuildingEntityLevelProgressStrategy _levelProgressStrategy{false};
};

}  // namespace town
