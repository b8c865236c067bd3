/*
 * Places an offer's reward slots in two columns and works out the compensation for rewards already
 * owned. Init clears the old slots, then walks the rewards, switching sides after each one and
 * adding to _size when a row is full. The window reads that total to set its own height.
 * CalculateCompensation keeps no state, so the carousel uses it as well.
 */
#include "gui/offers/slots/OfferElementsConstructor.h"

#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/ui/RectTransform.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostState.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"

namespace offers_gui {

namespace {

// Furniture counts as owned only if its template exists, has unique_type 1 and a piece of that
// name is placed in the shop or in one of the outposts.
bool HasUniqueFurniture(const std::string& name) {
  const MapItemTemplate* piece = LazyInjection<IMapItemLibrary>()->TryGetValue(name);
  if (!piece || piece->client.unique_type != 1) return false;
  auto isAmong = [&](const auto& items) {
    return std::ranges::any_of(items, [&](const auto& item) { return item.value->name == name; });
  };
  return isAmong(LazyInjection<shop::IShopBuilderManager>()->mapItems()) ||
         std::ranges::any_of(
             LazyInjection<outposts::IOutpostsManager>()->GetOutpostStates(),
             [&](const outposts::OutpostState* outpost) { return isAmong(outpost->mapData.map_items); });
}

bool IsOwned(const Reward& reward) {
  switch (reward.type) {
    case RewardType::unlock_blueprint:
      return LazyInjection<craft::IBlueprintManager>()->BlueprintIsUnlocked(reward.item);
    case RewardType::customisation_item:
      return LazyInjection<customisation::ICustomisationManager>()->IsItemBought(reward.item);
    case RewardType::map_item:
      return HasUniqueFurniture(reward.item);
    case RewardType::surface_kit:
      return LazyInjection<shop::IShopSurfaceKitsModel>()->IsSurfaceBought(reward.item);
    // Other types never count as owned, so they add no compensation.
    default:
      return false;
  }
}

}  // namespace

int32_t OfferElementsConstructor::CalculateCompensation(const ProductWrapper* product,
                                                        const RewardSlot& rewardSlot) {
  if (!product) return 0;
  const auto& contentMap = product->clientData().content_map;
  int32_t sum = 0;
  // The indexes point into two parallel lists, and one outside either list is skipped. For indexes
  // 0 and 2 with compensations 50 and 30, owning just the second reward gives 30.
  for (size_t index : rewardSlot.reward_indexes)
    if (index < product->contents().size() && index < contentMap.size() &&
        IsOwned(product->contents()[index]))
      sum += contentMap[index].compensation;
  return sum;
}

void OfferElementsConstructor::Init(const SpecialOfferMetaType& meta, const ProductWrapper* product) {
  Deinit();
  // An odd number starts on the right, so the last slot also lands on the right and completes its
  // row.
  bool isEven = meta.rewards_slots.size() % 2 == 0, isLeft = isEven && !_rightFirst;
  for (const RewardSlot& reward : meta.rewards_slots) {
    // Compares addresses, not contents, so an equal reward earlier in the list isn't taken for the
    // last.
    bool isLast = &reward == &meta.rewards_slots.back(), isWide = isLast && isEven && _rightFirst;
    auto slot = _slots.emplace_back(TheTemplates().Copy<SpecialOfferRewardSlot>(_rewardTemplate, &object()));
    RectTransform& cell = slot->rectTransform();
    // Anchor and pivot share the upper corner of the column, so -_size is the distance down from
    // the top edge.
    Vector2 corner{isLeft ? 0.f : 1.f, 1};
    cell.SetAnchors(corner, corner);
    cell.SetPivot(corner);
    cell.SetAnchoredPosition({0, -_size});
    cell.SetSize(isWide ? elementSkin.bigSize : elementSkin.defaultSize);
    slot->Init(reward, CalculateCompensation(product, reward));
    // SetSkin must follow Init, because its margins depend on whether the slot is compensated.
    slot->SetSkin(elementSkin);
    // A left slot leaves the row open unless it is wide. Three slots of height 180 give 180 + 30
    // for the first row and 180 for the second: 390.
    if (isWide || !isLeft) _size += cell.height() + (isLast ? 0 : HeightInterval);
    isLeft = !isLeft;
  }
}

void OfferElementsConstructor::Deinit() {
  _size = 0;
  for (const auto& slot : std::exchange(_slots, {})) slot->object().Destroy();
}

}  // namespace offers_gui
