/*
 * Draws the slots of a showcase and passes on their clicks. Init sets the id and the lock, which
 * decide whether Click raises onClick or shakes the icon and raises onLockClick. SetItem fills the
 * slot and thereby makes GetAppearAnimation usable, so it has to come first. The two subclasses
 * add a required level or icons of the fitting item kinds.
 */
#include "gui/inventory/cells/InventoryItemSmall.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/craft/BlueprintTemplate.h"
#include "game/inventory/goods/InventoryItem.h"
#include "game/inventory/stock/SlotBinding.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/SetShown.h"
#include "gui/inventory/showcases/ShowcaseTypesGridLineWidget.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/animation/GUIAnimationSettings.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace inventory_gui {

void InventoryItemSmall::Created() {
  // The button is optional; a slot whose template lacks it raises no click events.
  if (_clickBtn) _clickBtn->AddClickListener(this, &InventoryItemSmall::Click);
}

// Until this is called, the slot counts as unlocked and reports the id 0.
void InventoryItemSmall::Init(int32_t currentSlotId, bool isAvailable) {
  _slotId = currentSlotId;
  _isLocked = !isAvailable;
}

void InventoryItemSmall::Click() {
  if (_isLocked) AnimationHelper::ShakeToLock(&_icon->object());
  (_isLocked ? onLockClick : onClick).Raise(_slotId);
}

// Uses the optional images and texts without testing them, so the slot must come from a template
// that has them.
void InventoryItemSmall::SetItem(const InventoryItem& item, double stockContainerPriceCoefficient) {
  const InventoryItemTemplate& good = item.template_();
  bool isUpgradable = good.blueprint && good.blueprint->isUpgradable();
  _background->SetSprite(isUpgradable ? _upgradableBackSprite : _normalBackSprite);
  _tierBackground->SetSprite(isUpgradable ? _upgradableTierBackSprite : _normalTierBackSprite);
  // White leaves the colours of the upgradable sprite as they are, while the normal sprite takes
  // the configured tint.
  _tierBackground->SetColor(isUpgradable ? Color::White() : _normalTierColor);
  _tier->SetText(std::to_string(item.tier()));
  RarityHelpers::ShowBadge(_rarity, item.rarity());
  RarityImage::SetImageRarityMaterial(_icon, item.rarity(), RarityImage::OutlineWeight::thick);
  GUIConstants::LoadInventoryItemIcon(_icon, good.sprite);

  // Only a coefficient above 1 changes the price: with 1.5, a price of 200 becomes 300 and gets
  // the arrow and the VIP colour, while 1 or 0.8 leaves it at 200.
  bool isDearer = stockContainerPriceCoefficient > 1;
  int64_t price = item.softPrice();
  if (isDearer) {
    price = ToInt32(double(price) * stockContainerPriceCoefficient);
    _priceName->SetColor(GUIConstants::settings().vipShowCaseSettings.SoftPriceColor);
  }
  _priceName->SetText(TextValueFormatter::FormatNumerical(price, {.shortValue = true}));
  SetShown(_priceArrow, isDearer);
  // HasAppearAnimation relies on this flag, which is set nowhere else.
  _isNotEmpty = true;
}

Sequence InventoryItemSmall::GetAppearAnimation(const GUIAnimationShowCaseSlotsSettings& settings) {
  // Without an item or a fade root the caller gets an empty sequence and an error in the log, not
  // an exception.
  if (!HasAppearAnimation()) {
    CustomLog::LogError("No animation");
    return Sequence();
  }
  _fadeRoot->SetAlpha(0);
  Ref<RectTransform> place = _fadeRoot->object().Get<RectTransform>();
  // The present height is taken as the final one, so ask for the animation while the slot is at
  // rest. With a height of 10 and an offset of 40, the item moves from 50 to 10 as it fades in.
  float rest = place->anchoredPosition().y;
  return Sequence(this)
      .Append(TweenAnchored(place, Axis::y, rest, settings.duration)
                  .From(rest + settings.moveAnimation.startOffset)
                  .SetEase(settings.moveAnimation.easeCurve))
      .Join(TweenAlpha(_fadeRoot, 1, settings.fadeAnimation.duration)
                .SetEase(settings.fadeAnimation.easeCurve));
}

void InventoryItemSmallLocked::SetLockedLevel(int32_t lockedLvl) {
  _lockedByLvlText->SetText(Localized("gui/window/building/worker_levelcap", lockedLvl));
}

void InventoryItemSmallMultipleIcons::InitFilters(const SlotBinding& slotBinding) {
  // A binding without a filter of subtypes gives an empty list and no error, unlike
  // EquipEmptyWidget::Init, which throws. The list is a temporary that ends with this statement.
  _icons->Refresh(slotBinding.filter.subtypes.value_or(std::vector<std::string>()));
}

}  // namespace inventory_gui
