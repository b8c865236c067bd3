/*
 * Provides a small town for tests of requirements and workers. One object is both the service and
 * its building, so a look-up returns the object itself and a changed field is visible at once.
 * Methods that these tests don't need throw an error with their own declaration as its text.
 */
#pragma once

#include "core/container/IIoC.h"
#include "game/town/ITownBuildingsService.h"

namespace player {

// A town with only one building, the smithy. The test may change the smithy's values.
struct FakeTown final : town::ITownBuildingsService, town::ITownBuilding {
  // The level is stored before the event is raised, so a listener that reads level() gets the new
  // value. Writing to smithyLevel directly raises nothing, which suits a starting level.
  void SetLevel(int32_t level) {
    smithyLevel = level;
    buildingLevelUp.Raise("smithy", level);
  }
  int32_t smithyLevel = 1;
  bool isBought = false;
  std::vector<std::string> smiths{"smith"};

  // The interface wants a changeable building from a const method, hence the cast. Any name but
  // "smithy" gives null, from GetBuilding too.
  Ref<ITownBuilding> TryGetBuilding(const std::string& ident) const override {
    return ident == "smithy" ? const_cast<FakeTown*>(this) : nullptr;
  }
  Ref<ITownBuilding> GetBuilding(const std::string& ident) const override { return TryGetBuilding(ident); }
  bool CanInvestTo(const std::string& ident) const override { return ident == "smithy"; }
  town::TownBuildingState state() const override { return town::TownBuildingState::Working; }
  bool purchased() const override { return isBought; }
  int32_t level() const override { return smithyLevel; }
  bool IsMaxLevel() const override { return false; }
  const std::vector<std::string>& workers() const override { return smiths; }

// The macro takes the whole declaration, with the commas between its parameters, and uses it both
// as code and as the error's text. A test that starts to depend on such a method fails with its
// name instead of working with an invented value.
#define UNUSED(...) \
  __VA_ARGS__ override { throw NotSupportedError(#__VA_ARGS__); }
  UNUSED(const guild::GuildTargetBuildingDiscountData& buildingDiscountData() const)
  UNUSED(std::vector<Ref<ITownBuilding>> GetBuildings() const)
  UNUSED(town::InvestResult Invest(const std::string&, int32_t, DealType))
  UNUSED(void UpgradeBuilding(const std::string&))
  UNUSED(void BuildingPurchase(const std::string&, DealType))
  UNUSED(bool IsBuildingLockedByReqs(const std::string&))
  UNUSED(int32_t CalculateBuildingLevelByInvestmentsCount(const std::string&, int32_t) const)
  UNUSED(const TownBuildingTemplate& template_() const)
  UNUSED(std::string sourceIdent() const)
  UNUSED(int32_t PurchasePriceCount(DealType) const)
  UNUSED(const TownBuildingTemplate::BuildingMilestoneData* GetLevelData(int32_t) const)
  UNUSED(const std::vector<PriceContainer>& levelUpPrice() const)
  UNUSED(int32_t currentInvestmentsProgress() const)
  UNUSED(int32_t maxInvestments() const)
  UNUSED(int32_t myInvestmentsCount() const)
  UNUSED(int32_t totalInvestsCount() const)
  UNUSED(int64_t totalInvestsSoftValue() const)
  UNUSED(uint64_t totalInvestsHardValue() const)
  UNUSED(int64_t InvestmentsPrice(int32_t, bool) const)
  UNUSED(int32_t GetPerTickDiscountPercent(int32_t) const)
  UNUSED(const std::vector<std::string>& factories() const)
  UNUSED(const std::vector<DiscountInterval>& discountIntervals() const)
  UNUSED(std::shared_ptr<ITownBuilding> ShallowCopy() const)
#undef UNUSED
};

// Call this before anything else asks the container for a town. The reference is useful because
// Require is expected to give the game the same object, so that changes by the test reach it.
inline FakeTown& AddFakeTown(IIoC& ioc) {
  ioc.Register<town::ITownBuildingsService, FakeTown>();
  return static_cast<FakeTown&>(ioc.Require<town::ITownBuildingsService>());
}

}  // namespace player
