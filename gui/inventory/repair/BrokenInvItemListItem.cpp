/*
 * Shows a broken item as two halves of one icon and animates the break, the repair and the
 * selection. Setup starts the break animation and Repair replaces it, both through
 * _repairAnimations, while _selectedAnimation handles the scale alone.
 */
#include "gui/inventory/repair/BrokenInvItemListItem.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/RarityImage.h"
#include "gui/widgets/animation/AnimationHelper.h"

namespace inventory_gui {

void BrokenInvItemListItem::Setup(const InventoryItem& item) {
  // Both halves get the same icon and material, so that together they look like one item.
  for (const Ref<Image>& half : _itemImages) {
    RarityImage::SetImageRarityMaterial(half, item.rarity(), RarityImage::OutlineWeight::largest);
    GUIConstants::LoadInventoryItemIcon(half, item.template_().sprite);
  }
  _tier->SetText(std::to_string(item.tier()));
  // Stops the tweens of an earlier Setup before new ones start on the same objects.
  Clear();
  _repairAnimations = AnimationHelper::BreakImageAnimations(_imagesRoot, _leftHalf, _rightHalf);
  _statusIcon->SetSprite(_brokenSprite);
  _rootCanvasGroup->SetAlpha(_deselectedAlpha);
}

void BrokenInvItemListItem::SetSelectedState(bool isSelected) {
  _selectedAnimation.Kill();
  _selectedAnimation = TweenScale(this, isSelected ? _selectedScale : 1, 0.5f).SetEase(Ease::outBack);
  _rootCanvasGroup->SetAlpha(isSelected ? 1 : _deselectedAlpha);
}

void BrokenInvItemListItem::Repair() {
  _repairAnimations.Complete();  // the animation that breaks the icon may still be running
  _repairAnimations = AnimationHelper::RepairImageAnimations(_imagesRoot, _leftHalf, _rightHalf);
  _statusIcon->SetSprite(_repairedSprite);
}

void BrokenInvItemListItem::Clear() {
  _repairAnimations.Kill();
  _selectedAnimation.Kill();
}

}  // namespace inventory_gui
