/*
 * Draws what the player lacks, and for a resource also works out which way to get more can be
 * offered. The item and reagent widgets draw once per Init, from the price and the count that they
 * are given. The resource widget reads the amount from the resource service and listens for
 * changes, so Refresh can run again without a new Init. Refresh checks the factory first and hands
 * the result to UpdateBuyButtonsState, which chooses between a refill, a message about storage,
 * and neither.
 */
#include "gui/rewards/shortage/ShortageWidgets.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/economy/prices/IRefillService.h"
#include "game/player/IFeatureManager.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/industries/IResourceFactory.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/SetShown.h"
#include "gui/hud/warnings/WarningHelper.h"
#include "gui/localisation/Texts.h"
#include "gui/shop/hub/ShopHubPresenter.h"
#include "gui/widgets/prices/BuyButton.h"

namespace rewards_gui {

void ShortageWidget::ShowCount(int64_t owned, int64_t needed) {
  // The color tag gets six hex digits for red, green and blue, and whatever follows them is cut
  // off. Only the owned amount is colored.
  std::string color = GUIConstants::settings().resourceIcons.NoEnoughColor.ToHex().substr(0, 6);
  _count->SetText(Format("<color=#{0}>{1}</color> / {2}", color, owned, needed));
}

void ItemWidgetView::Init(const PriceContainer& price, int64_t countByPlayer) {
  ShowCount(countByPlayer, price.count);
  _itemIdent = price.item;
  const std::vector<std::string>* idents = price.filters ? price.filters->Find("ident") : nullptr;
  // A price may name no item and carry a filter instead. The first ident of the filter then stands
  // for the item: for "a" and "b" the widget shows "a", and itemIdent() returns it too.
  if (_itemIdent.empty() && idents && !idents->empty()) _itemIdent = idents->front();
  const InventoryItemTemplate* item = LazyInjection<IInventoryLibrary>()->GetEntryByName(_itemIdent);
  if (!item) return;
  _item->SetText(Localized(item->client.title));
  GUIConstants::LoadInventoryItemIcon(_icon, item->sprite);
  // A minimum rarity below common is raised to common.
  RarityImage::SetImageRarityMaterial(_icon, std::max(price.ExtractMinRarity(), Rarity::common),
                                      RarityImage::OutlineWeight::large);
}

void ReagentWidgetView::Init(const PriceContainer& price, int64_t countByPlayer) {
  ShowCount(countByPlayer, price.count);
  _item->SetText(Localized(LocalizationUtils::GetReagentNameKey(price.item)));
  GUIConstants::LoadReagentIcon(_icon, price.item);
}

// ---- MissingResourceWidgetView

void MissingResourceWidgetView::Created() {
  // _resourceType is read at the click, so the listeners added once here also serve the prices
  // that Init sets later.
  _hardBuyButton->onBuy.Add(this,
                            [this](const PriceContainer&) { _refillService->RefillByHard(_resourceType); });
  _guildCoinsBuyButton->onBuy.Add(
      this, [this](const PriceContainer&) { _refillService->RefillByGuildCoin(_resourceType); });
  if (_goToDesignButton)
    _goToDesignButton->AddClickListener(
        this, [] { shop_gui::ShopHubPresenter::OpenFurniture(ShopItemType::bucket); });
}

void MissingResourceWidgetView::Init(const PriceContainer& price) {
  // exchange stores the new price and returns the old one, which is empty only at the first Init.
  // The listeners are therefore added once, however many prices are shown later.
  if (!std::exchange(_price, price)) {
    LazyInjection<player::IResourceService>()->OnChangeResource.Add(this,
                                                                    &MissingResourceWidgetView::OnChanged);
    LazyInjection<player::IResourceLimitService>()->OnResourceLimitChange.Add(
        this, &MissingResourceWidgetView::OnChanged);
  }
  // A name that isn't a ResourceType gives the default value, while the title and the icon still
  // use the name from the price.
  _resourceType = ParseEnum<ResourceType>(price.item).value_or(ResourceType::defaultValue);
  _item->SetText(Localized(LocalizationUtils::GetResourceNameKey(price.item)));
  GUIConstants::LoadResourceSprite(_icon, price.item);
  Refresh();
}

// Does nothing once the player has enough: NotEnoughResourcesPresenter then shows another price or closes.
void MissingResourceWidgetView::OnChanged(ResourceType type, int64_t) {
  // _price has a value here, because Init stores one before it adds this listener.
  if (type == _resourceType &&
      LazyInjection<player::IResourceService>()->GetResourceValue(type) < _price->count)
    Refresh();
}

void MissingResourceWidgetView::Refresh() {
  ShowCount(LazyInjection<player::IResourceService>()->GetResourceValue(_resourceType), _price->count);
  std::vector<Requirement> unmet;
  const player::IResourceFactory* factory =
      LazyInjection<player::IIndustriesService>()->GetFactory(_resourceType);
  // Without a factory, `unmet` stays empty, and so the group with the requirement stays hidden.
  bool isFactoryActive = factory && factory->IsProductionAvailable(unmet);
  UpdateBuyButtonsState(isFactoryActive);

  bool binsAreLocked = LazyInjection<player::IFeatureManager>()->IsFeatureLocked(FeatureType::bucket);
  if (_goToDesignButton) _goToDesignButton->SetLock(ButtonLockReasons::feature_lock, binsAreLocked);
  // `unmet` must not be empty for the group to show, because its first entry is read below.
  _lockedFactoryGroup->SetActive(!binsAreLocked && !isFactoryActive && !unmet.empty());
  if (!_lockedFactoryGroup->isActive()) return;
  // The text for a level is preferred. If it is empty, the general warning for the requirement
  // takes its place.
  const std::string level = LocalizationUtils::LocalizeGeneralLevelReq(&unmet.front());
  _requirementText->SetText(
      !level.empty()
          ? level
          : WarningHelper::GetWarningText(NameOf(ButtonLockReasons::requirement_not_met), {}, unmet.front()));
  _requirementTitle->SetText(Localized("gui/window/refill/factory_locked"));
}

void MissingResourceWidgetView::UpdateBuyButtonsState(bool isFactoryActive) {
  auto reason = economy::RefillErrorReason::None;
  // CanRefillByHard is asked only if the factory is active, and it reports through `reason` why it
  // refuses. A lack of capacity means that more storage is needed, so no refill is offered. An
  // internal error hides both the refill and the message. With other reasons the buy buttons still
  // appear.
  bool lacksRoom = isFactoryActive &&
                   !_refillService->CanRefillByHard(_resourceType, _price->count, reason) &&
                   reason == economy::RefillErrorReason::NotEnoughCapacity;
  bool offersRefill = isFactoryActive && !lacksRoom && reason != economy::RefillErrorReason::Internal;
  SetShown(_hardBuyButton, offersRefill);
  SetShown(_guildCoinsBuyButton,
           offersRefill && !LazyInjection<player::IFeatureManager>()->IsFeatureLocked(FeatureType::guild));
  SetShown(_goToDesignButton, lacksRoom);
  SetShown(_errorMessage, lacksRoom);

  if (lacksRoom) {
    // A limit of 0 means no storage at all, which gets another text than storage that is too
    // small.
    bool hasBin = LazyInjection<player::IResourceLimitService>()->GetResourceLimit(_resourceType) != 0;
    _errorMessage->SetText(Localized(hasBin ? "gui/window/no_resources/no_space/description"
                                            : "gui/window/no_resources/no_conteiner/description"));
    // Refresh has already drawn the count, so it can be cleared here. If Refresh called the two in
    // the other order, the count would come back.
    _count->SetText("");
  } else if (offersRefill) {
    _hardBuyButton->SetPrice(
        PriceContainer::FromResource(_refillService->RefillHardPrice(_resourceType), ResourceType::hard),
        BuyActionType::Refill);
    int32_t coins = _refillService->RefillGuildCoinPrice(_resourceType);
    // A negative price in guild coins locks the button and isn't shown as a price, whereas 0
    // counts as a price.
    _guildCoinsBuyButton->SetLock(ButtonLockReasons::feature_lock, coins < 0);
    if (coins >= 0)
      _guildCoinsBuyButton->SetPrice(PriceContainer::FromResource(coins, ResourceType::guildcoin),
                                     BuyActionType::Refill);
  }
}

}  // namespace rewards_gui
