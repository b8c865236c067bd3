// Steps that wait until the player has done something.
#include <algorithm>

#include "core/container/LazyInjection.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/goals/scenario/StepCatalogue.h"
#include "game/rungame/IRunGameManager.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/layout/IShopBuilderManager.h"

namespace goals {
namespace {

using Crafts = LazyInjection<craft::ICraftManager>;
using ShopBuilder = LazyInjection<shop::IShopBuilderManager>;

bool WaitAllCraftSlotsFullStep() { return !Crafts()->HasFreeCraftSlots(); }

// True as soon as no slot holds the product, which is also the case if its craft was never
// started. An empty id never completes the step.
bool WaitCompleteCraftItemStep(std::string itemId) {
  return !itemId.empty() && craft::CraftHelpers::CraftSlotsByProduct(*Crafts(), itemId).empty();
}

class WaitCompleteCraftStep final : public BaseScenarioStep {
 public:
  WaitCompleteCraftStep(StepLine line, std::string itemId)
      : BaseScenarioStep(std::move(line)), _itemId(std::move(itemId)) {}

  // If the player ends a craft early, the product can be claimed in the same frame. So the step also
  // completes when a slot with this product is empty again.
  void UpdateStep() override {
    auto slots = craft::CraftHelpers::CraftSlotsByProduct(*_crafts, _itemId);
    // exchange returns the count of the last frame and stores the present one. With counts 0, 1, 0
    // in three frames the tests are 0 < 0, 1 < 0 and 0 < 1, so only the third completes the step.
    // Starting at 0 keeps the first frame from looking like a loss.
    bool isOneGone = slots.size() < std::exchange(_seen, slots.size());
    if (isOneGone || std::ranges::any_of(slots, &craft::CraftSlotModel::isProgressCompleted)) Complete();
  }

 private:
  std::string _itemId;
  Crafts _crafts;
  size_t _seen = 0;
};

bool WaitCompleteExpandStep() { return ShopBuilder()->isCurrentExtensionInComplete(); }
// A shop with a single area keeps waiting; the second one ends the wait.
bool WaitForExpandingShop() { return ShopBuilder()->shopAreaItemsCount() > 1; }
bool WaitForStartExpandingShop() { return ShopBuilder()->currentExtensionInProgress() != nullptr; }

// An expansion in progress counts as one more area. With count 3, two areas and one under
// construction are enough: 2 + 1 >= 3.
bool WaitForStartOrCompletedExpanding(int32_t count) {
  return ShopBuilder()->shopAreaItemsCount() + int32_t(WaitForStartExpandingShop()) >= count;
}

class WaitForPutFurnitureStep final : public BaseScenarioStep {
 public:
  WaitForPutFurnitureStep(StepLine line, std::string furnitureId)
      : BaseScenarioStep(std::move(line)), _furnitureId(std::move(furnitureId)) {}

  void Execute() override {
    LazyInjection<shop::IMapItemManager> mapItems;
    // Furniture placed before this step began counts too. Without this loop the step would wait
    // for another piece of the same kind.
    for (const shop::MapItemOnGridPtr& item : mapItems->GetActiveShopItems()) Look(item->wrapper);
    mapItems->onAddMapItem.Add(this, &WaitForPutFurnitureStep::Look);
  }
  void Skip() override { Execute(); }

 private:
  void Look(const shop::MapItemWrapperPtr& item) {
    if (item && item->ident() == _furnitureId) Complete();
  }

  std::string _furnitureId;
};

bool WaitForRunnerBossBattleStep() {
  LazyInjection<rungame::IRunGameManager> run;
  return run->RunStarted() && run->IsVisualMode() && run->isBossBattle();
}

}  // namespace

// The waits marked completes are passed without asking their condition when a script skips. The
// other AddWait steps ask it even then, and stay open while it is false.
void RegisterProgressSteps(StepCatalogue& steps) {
  using enum StepCatalogue::WhenSkipped;
  steps.AddWait("WaitAllCraftSlotsFullStep", WaitAllCraftSlotsFullStep, completes);
  steps.AddWait("WaitCompleteCraftItemStep", WaitCompleteCraftItemStep);
  steps.Add<WaitCompleteCraftStep, std::string>();
  steps.AddWait("WaitCompleteExpandStep", WaitCompleteExpandStep);
  steps.AddWait("WaitForExpandingShop", WaitForExpandingShop);
  steps.AddWait("WaitForStartExpandingShop", WaitForStartExpandingShop);
  steps.AddWait("WaitForStartOrCompletedExpanding", WaitForStartOrCompletedExpanding);
  steps.Add<WaitForPutFurnitureStep, std::string>();
  steps.AddWait("WaitForRunnerBossBattleStep", WaitForRunnerBossBattleStep, completes);
}

}  // namespace goals
