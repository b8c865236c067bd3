/*
 * Draws the checkout rows and the footer, and passes clicks on as events without buying or
 * removing anything itself. From the two totals it is given, it works out which price groups show,
 * how the commit button looks and whether it is locked.
 */
#include "gui/customisation/PlayerCustomizationShoppingListWindow.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/economy/prices/IPriceService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/customisation/CustomizationHelpers.h"
#include "gui/localisation/PriceText.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/graphics/MeshPatternDecoration.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace customisation_gui {

void PlayerCustomizationShoppingListItemView::OnCreated() { _removeButton->AddClickListener(this, onRemove); }

// Sets icon, name and price together, so nothing of a former item stays when the cell is given
// another one.
void PlayerCustomizationShoppingListItemView::SetModel(const CustomisationItemPtr& item) {
  CustomizationIconHelper::SetCustomisationItemIcon(*item, _icon);
  _itemName->SetText(Localized(item->client().title));
  _price->Init(item->price(), false);
  GUIConstants::LoadResourceSprite(_priceIcon, item->price().item, {.isPool = true});
}

void PlayerCustomizationShoppingListWindow::OnCreated() {
  _removeAllButton->AddClickListener(this, onRemoveAll);
  _commitButton->AddClickListener(this, onCommit);
}

void PlayerCustomizationShoppingListWindow::SetTotalPrice(const PriceContainer& soft,
                                                          const PriceContainer& hard) {
  // A total of 0 hides its group. For 300 soft and 0 hard, the soft group shows alone and the
  // button has the soft look. For 300 and 5, both show and the look is the hard one.
  bool costsHard = hard.count >= 1;
  SetShown(_softGroup, soft.count >= 1);
  SetShown(_hardGroup, costsHard);
  _softPriceText->Init(soft);
  _hardPriceText->Init(hard);

  auto look = std::ranges::find(_visualSettings, costsHard ? ResourceType::hard : ResourceType::soft,
                                &CommitButtonVisualSettings::resourceType);
  // If the settings have no entry for the currency, the button keeps the look it had.
  if (look != _visualSettings.end()) {
    _commitButtonBackImage->SetSprite(look->background);
    _commitButtonBackDecoration->patternName = look->patternName;
    _commitButtonBackDecoration->Init();
  }

  // If some items cost hard currency, the button is never locked, because a click may open the bank.
  bool hasSoft = _priceService->CanPay(soft), hasHard = _priceService->CanPay(hard);
  _commitButton->SetLock(ButtonLockReasons::not_enough_currencies, !hasSoft && !costsHard);
  _softGroup->SetAlpha(hasSoft && !hasHard ? DisabledAlpha : NormalAlpha);
}

}  // namespace customisation_gui
