/*
 * Connects the builder menu's buttons to its events, fills the title and the price for the panels
 * that derive from DesignPanel, and moves rectangles to suit the shape of the screen.
 */
#include "gui/shop/design/DesignWindows.h"

#include "engine/device/Screen.h"
#include "engine/ui/Text.h"
#include "game/data/PriceContainer.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/localisation/PriceText.h"
#include "gui/localisation/Texts.h"

namespace shop_gui {

void ShopBuilderWindow::OnCreated() {
  _openFurnitureList->AddClickListener(this, onOpenShopItemList);
  _expandShopPlace->AddClickListener(this, onExpandShop);
  _openSurfacesList->AddClickListener(this, onOpenSurfacesList);
  _openWindowSectionsList->AddClickListener(this, onOpenWindowSectionsList);
}

void ShopBuilderWindow::ConfigureOutpost() {
  for (const auto& button : {_openSurfacesList, _openWindowSectionsList, _expandShopPlace})
    button->object().SetActive(false);
}

void DesignPanel::SetTitle(std::string_view key, std::optional<int32_t> level) {
  _name->SetText(Localized(key));
  // Without a level the text is hidden, so a level set for an earlier piece doesn't stay visible.
  _level->object().SetActive(level.has_value());
  if (level) _level->SetText(std::to_string(*level));
}

void DesignPanel::SetPrice(const PriceContainer* price) {
  _cost->SetActive(price);
  if (!price) return;
  _priceName->Init(*price);
  GUIConstants::LoadResourceSprite(_priceIcon, price->item);
}

void AspectDependedPositions::Created() {
  // With _autoInit off, nothing moves until UpdatePositions is called from outside.
  if (_autoInit) UpdatePositions();
}

void AspectDependedPositions::UpdatePositions() {
  // Tests whether height / width is below 16 / 9, without dividing. A screen of 1536 x 2048 is
  // wide, as 18432 < 24576. One of 1080 x 1920 gives 17280 on both sides and counts as tall.
  bool isWide = TheScreen().height() * 9 < TheScreen().width() * 16;
  for (const auto& [target, wide, tall] : _positions)
    GUIUtils::CopyPositionFrom(*target, isWide ? *wide : *tall);
}

}  // namespace shop_gui
