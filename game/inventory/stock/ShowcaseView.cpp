/*
 * Shows the goods of a stock container as models in the scene. Bind subscribes to the container's
 * events, and Sync then draws what already lies there; after that, each added or removed item goes
 * to the slot view with the same index. A slot view clears itself before it shows an item, so it
 * holds one model at a time. It places the model itself or hands it to a mannequin, and it
 * remembers in itemInStock and usedSkinPart what ClearSlot has to undo.
 */
#include "game/inventory/stock/ShowcaseView.h"

#include "core/assets/IInstantiateService.h"
#include "core/input/InputSystemLastActionsCache.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "game/inventory/goods/InventoryItem.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/characters/CombinedHumanSkin.h"
#include "game/scene/characters/SkinPartSettings.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace inventory {
namespace {

Ref<SceneObject> MakeModel(const std::string& path, Rarity rarity, const Ref<Transform>& anchor) {
  return LazyInjection<IInstantiateService>()->InstantiateItemView(
      path, rarity, anchor ? &anchor->object() : nullptr, true);
}

// Moves the item from the player's finger to its place. On the way, the item grows and turns around once.
void FlyIn(Transform& good) {
  constexpr float seconds = 0.8f, beforeCamera = 2;
  Ref<scene::CameraManager> cameras = scene::CameraManager::instance();
  // The finger has left the screen by now, so the item starts where the finger pressed the button.
  auto press =
      LazyInjection<InputSystemLastActionsCache>()->TryGetLastAction(InputSystemsActionType::ClickDown);
  // Without a camera the item just stays at the pose that it got before this call.
  if (!cameras) return;
  // If no press was recorded, the flight starts at the screen position (0, 0).
  Vector2 finger = press ? press->position : Vector2();
  good.SetPosition(cameras->MainCamera()->ScreenToWorld({finger.x, finger.y, beforeCamera}));
  good.SetLocalScale({});
  // The three tweens run together for 0.8 seconds. The move ends at the local origin, which is the
  // slot's place, because MakeModel made the item a child of the slot's transform.
  Sequence(&good)
      .Append(TweenLocalAngles(&good, {360, 0, 0}, seconds).SetEase(Ease::linear))
      .Join(TweenLocalMove(&good, Vector3(), seconds).SetEase(Ease::inCirc))
      .Join(TweenScale(&good, 1, seconds).SetEase(Ease::inCirc));
}

}  // namespace

// ---- one place of the showcase

void ShowcaseSlotView::AddedItemByTemplate(const InventoryItemTemplate& template_, Rarity rarity,
                                           ItemSource source) {
  // This comes first, so if the new model can't be made, the slot is empty and its placeholder is
  // visible again.
  ClearSlot();
  if (combinedSkin) return PutOnDummy(template_, rarity);
  if (!transform)
    return CustomLog::LogErrorWithRovlogs("Can't get transform on ShowcaseSlotView! Item: " +
                                          template_.ident);
  const ClientData& client = template_.client;
  itemInStock = MakeModel(client.slot_template.empty() ? client.preview_template : client.slot_template,
                          rarity, transform);
  if (!itemInStock) return CustomLog::LogError("Item can't be null");

  Transform& good = itemInStock->transform();
  const Transform& place = bindedRender ? bindedRender->transform() : *transform;
  good.SetPose(place.position(), place.rotation());
  if (bindedRender)
    bindedRender->object().SetActive(false);
  else if (source == ItemSource::Craft || source == ItemSource::Bought)
    FlyIn(good);
}

void ShowcaseSlotView::PutOnDummy(const InventoryItemTemplate& template_, Rarity rarity) {
  // An item with gender variants is shown in its male model: "coat" would become "coat-male".
  bool hasGenders = std::ranges::count(template_.client.variantSlots, CustomisationSlot::Gender) > 0;
  itemInStock =
      MakeModel(template_.client.equipped_template + (hasGenders ? "-male" : ""), rarity, transform);
  if (!itemInStock) return;
  Ref<scene::SkinPartSettings> part = itemInStock->Get<scene::SkinPartSettings>();
  // If it stops here, usedSkinPart is still empty, so the next ClearSlot destroys the loose model
  // directly instead of asking the mannequin.
  if (!part) return CustomLog::LogError("No settings attachet to bodyPart " + itemInStock->name());
  usedSkinPart = part->slot;
  itemInStock = combinedSkin->ReplacePart(part->slot, part->type, part->equipTranslate, part->equipRotation,
                                          part->equipScale, itemInStock, rarity);
}

void ShowcaseSlotView::ClearSlot() {
  Ref<SceneObject> good = std::exchange(itemInStock, nullptr);
  // The mannequin takes off a worn item by its part, so nothing is destroyed here. PutOnDummy
  // doesn't hide the placeholder, so this branch needn't show it again.
  if (auto part = std::exchange(usedSkinPart, std::nullopt); part && combinedSkin)
    return combinedSkin->ClearPart(*part);
  if (good) good->Destroy();
  if (bindedRender) bindedRender->object().SetActive(true);
}

// ---- the showcase

void ShowcaseView::Bind(std::shared_ptr<IStockContainer> container) {
  // Drops the previous container's events first, otherwise both containers would change the same
  // slots. The new container must not be null.
  UnBind();
  _stock = std::move(container);
  _stock->onItemAdded.Add(this, &ShowcaseView::OnItemAdded);
  _stock->onItemRemoved.Add(this, &ShowcaseView::OnItemRemoved);
  Sync();
}

void ShowcaseView::UnBind() {
  // The local pointer keeps the container alive until both handlers are removed. A second call
  // finds null and does nothing.
  std::shared_ptr<IStockContainer> stock = std::exchange(_stock, nullptr);
  if (!stock) return;
  stock->onItemAdded.Remove(this, &ShowcaseView::OnItemAdded);
  stock->onItemRemoved.Remove(this, &ShowcaseView::OnItemRemoved);
}

void ShowcaseView::Sync() {
  // The slot views must exist before the goods are added, because an item without a view is logged
  // and not shown. ItemSource::Sync below keeps the goods from flying in.
  CreateDebugSlots();
  for (ShowcaseSlotView& slot : slotViews) slot.ClearSlot();
  for (const SlotBinding& slot : _stock->slots())
    if (slot.item) OnItemAdded(slot.item, slot.id, ItemSource::Sync);
}

void ShowcaseView::CreateDebugSlots() {
  if (std::ssize(slotViews) >= _stock->unlockSlotsCount()) return;
  CustomLog::LogError(
      Format("Stock view {0} have less slots than its map_item kitTemplate", object().name()));
  // Faulty data may unlock more slots than the showcase has.
  const auto needed = std::min(size_t(_stock->unlockSlotsCount()), _stock->slots().size());
  // With 3 views, 5 unlocked slots and 4 slots in the container, `needed` is 4 and one view is
  // added. It gets just a transform, so it has no placeholder and no mannequin.
  while (slotViews.size() < needed)
    slotViews.emplace_back().transform = &SceneObject::Create("autoCreatedSlot", &object())->transform();
}

void ShowcaseView::AddedItemByTemplate(const InventoryItemTemplate& template_, Rarity rarity,
                                       int32_t slotIndex, ItemSource source) {
  // A negative index turns into a huge size_t, so this one check covers both ends.
  if (size_t(slotIndex) >= slotViews.size())
    return CustomLog::LogError(
        Format("Can't set item to slot {0}, slots count {1}", slotIndex, slotViews.size()));
  slotViews[size_t(slotIndex)].AddedItemByTemplate(template_, rarity, source);
}

void ShowcaseView::OnItemAdded(const std::shared_ptr<InventoryItem>& item, int32_t slotIndex,
                               ItemSource source) {
  AddedItemByTemplate(item->template_(), item->rarity(), slotIndex, source);
}

void ShowcaseView::OnItemRemoved(const std::shared_ptr<InventoryItem>&, int32_t slotIndex) {
  if (size_t(slotIndex) < slotViews.size()) slotViews[size_t(slotIndex)].ClearSlot();
}

}  // namespace inventory
