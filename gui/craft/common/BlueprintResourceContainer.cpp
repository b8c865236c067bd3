/*
 * Shows a price as a row of small widgets and colours each amount by whether the player can pay
 * it. Init stores the price, builds the row and subscribes to resources, reagents and goods; their
 * changes only recolour the row. Deinit ends the subscriptions and empties it. Widgets and prices
 * are matched by index, so _price may change only together with a RefreshView.
 */
#include "gui/craft/common/BlueprintResourceContainer.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/economy/prices/IPriceService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/player/resources/IResourceService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/RarityImage.h"
#include "gui/hud/resources/SmallResourceWidgetView.h"

namespace craft_gui {

namespace {

void SetPriceIcon(const Ref<Image>& image, const PriceContainer& price) {
  // Widgets can be reused for another price, so the rarity look of an earlier item is removed
  // before the type is known.
  RarityImage::ClearRarity(image);
  if (price.type == RewardType::reagent)
    return GUIConstants::LoadReagentIcon(image, price.item, IconSize::small);
  if (price.type != RewardType::inv_item)
    return GUIConstants::LoadResourceSprite(image, price.item, IconSize::small);
  // An item price names its goods through filters, and the first ident supplies the picture.
  // Without idents no picture is loaded.
  const std::vector<std::string>* idents = price.filters ? price.filters->Find("ident") : nullptr;
  if (!idents || idents->empty()) return;
  if (const InventoryItemTemplate* good = LazyInjection<IInventoryLibrary>()->GetEntryByName(idents->front()))
    GUIConstants::LoadInventoryItemIcon(image, good->sprite);
  // A minimum rarity below common is raised to common.
  RarityImage::SetImageRarityMaterial(image, std::max(price.ExtractMinRarity(), Rarity::common),
                                      RarityImage::OutlineWeight::large);
}

}  // namespace

void BlueprintResourceContainer::Init(const std::vector<PriceContainer>& bluePrintPrice) {
  _price = bluePrintPrice;
  // Free parts are removed before the row is built, so they get no widget: a free part followed by
  // one of 5 leaves a single widget at index 0.
  std::erase_if(_price, std::mem_fn(&PriceContainer::IsFree));
  RefreshView();
  auto recolor = [this](const auto&...) { UpdateValueColors(); };
  // A repeated Init, as when a bought blueprint is updated, replaces the three subscriptions
  // instead of adding to them.
  _resources = LazyInjection<player::IResourceService>()->OnChangeResource.Add(recolor);
  _reagents = LazyInjection<inventory::IReagentManager>()->OnChangeReagent.Add(recolor);
  _goods = LazyInjection<inventory::IInventoryManager>()->onStackChanged.AddListener(recolor);
}

void BlueprintResourceContainer::Deinit() {
  _resources = {};
  _reagents = {};
  _goods = {};
  _price.clear();
  // With the price now empty, this leaves no prices to show.
  RefreshView();
}

void BlueprintResourceContainer::RefreshView() {
  _widgets.Show(_template, object(), _price,
                [](SmallResourceWidgetView& widget, const PriceContainer& price) {
                  SetPriceIcon(widget.image(), price);
                  widget.SetValue(price.count);
                });
  // Has to follow Show, since the colours go to the widgets it has just matched to _price.
  UpdateValueColors();
}

void BlueprintResourceContainer::UpdateValueColors() {
  const ResourceIcons& usual = GUIConstants::settings().resourceIcons;
  Color enough = _useCustomColor ? _normalColor : usual.NormalBlackColor;
  Color notEnough = _useCustomColor ? _notEnoughColor : usual.NoEnoughColor;
  LazyInjection<economy::IPriceService> prices;
  // The bound is the number of prices, not of widgets. Each price is checked by itself, so one can
  // look affordable while its neighbour doesn't.
  for (size_t i = 0; i < _price.size(); ++i)
    if (const auto& widget = _widgets.all()[i])
      widget->SetValueColor(prices->CanPay(_price[i]) ? enough : notEnough);
}

}  // namespace craft_gui
