/*
 * Fills the detail window from a blueprint and turns its buttons into events for the owner.
 * OnCreated connects the controls once; Init can then run many times, for each shown or scrolled
 * blueprint, and has to set every part for both kinds of product. The member _item decides between
 * them: with an item the window shows a price, stats, talents and a 3D model, and without one just
 * the reagent's icon. Free slots and scroll buttons are set separately, because they don't depend
 * on the blueprint.
 */
#include "gui/craft/info/BlueprintItemInfoWindow.h"
#include "gui/core/assets/GOUtils.h"

#include "core/commands/time/TimeUtils.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/switches/ArchetypeWidget.h"
#include "gui/craft/common/BlueprintResourceContainer.h"
#include "gui/craft/common/ProductLook.h"
#include "gui/craft/info/MilestonePanel.h"
#include "gui/craft/info/TalentsPanel.h"
#include "gui/inventory/info/CheckBoxPopupWidget.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace craft_gui {

void BlueprintItemInfoWindow::OnCreated() {
  _scrollBack->AddClickListener(this, onScrollBack);
  _scrollForward->AddClickListener(this, onScrollForward);
  _craftButton->AddClickListener(this, onCraft);
  _showPopupWidget->AddClickListener(this, &BlueprintItemInfoWindow::ShowTooltip);
  _upgradeButton->onBuy.Add(this, [this](const PriceContainer&) { onUpgrade.Raise(); });
  _toggle->onValueChanged.Add(this, [this](bool) { onChangeFavorite.Raise(); });
  _tabsWidget->Init();
  _tabsWidget->OnSelectArchetype.Add(this, &BlueprintItemInfoWindow::ShowTab);
  // ShowTab is already connected here, so it can react to the choice of the first tab.
  _tabsWidget->SelectArchetype(0);
  // The preview has to go when the window is hidden as well as when it closes. Hide3DPreview can
  // therefore run several times for one window.
  for (Event<>* gone : {&onHide, &onClosing}) gone->Add(this, &BlueprintItemInfoWindow::Hide3DPreview);
}

void BlueprintItemInfoWindow::Init(const BlueprintItem& blueprint,
                                   std::shared_ptr<inventory::InventoryItem> item, bool canBeUpgraded) {
  // Stored first, because the steps below and the later tooltip read the member. The argument is
  // empty after the move.
  _item = std::move(item);
  ProductLook product = ProductLook::Of(blueprint.template_());
  _title->SetText(product.title);
  _itemDescription->SetText(product.description);
  _tier->SetText(std::to_string(product.tier));
  _tierBackground->SetSprite(blueprint.template_().isUpgradable() ? _upgradableTierBack : _normalTierBack);
  GUIConstants::LoadFilterIcon(_subtypeIcon, product.subtype);
  _shortDescription->SetText(_item ? Localized(LocalizationUtils::GetShortDescriptionKey(
                                                   _item->type(), _item->subtype(), Rarity::common),
                                               product.tier)
                                   : Localized("gui/general/type/reagent"));
  // The parent is switched, so that whatever stands beside the price text disappears with it.
  _cost->object().parent()->SetActive(_item != nullptr);
  // ShowTooltip uses _item without a null check and relies on this button being hidden for a
  // reagent.
  SetShown(_showPopupWidget, _item != nullptr);
  if (_item) _cost->SetText(TextValueFormatter::FormatNumerical(_item->softPrice()));

  _craftTime->SetText(TimeUtils::ToTimeString(blueprint.duration().value(), false));
  _resourceContainer->Init(blueprint.price());
  _requirementContainer->Init(blueprint.requirements());
  _toggle->Init(blueprint.Favorite(), ButtonLockReasons::feature_lock);
  InitUpgrade(blueprint, canBeUpgraded);
  _milestonePanelController->Init(blueprint);
  // An empty subtype makes the talents panel hide its talent view and its nodes.
  _talentsPanel->Init(_item ? product.subtype : "");
  SetShown(_reagentIcon, !_item);
  if (!_item) GOUtils::LoadAddressableIcon(_reagentIcon, product.icon);
  Setup3DPreview();
}

void BlueprintItemInfoWindow::InitUpgrade(const BlueprintItem& blueprint, bool canBeUpgraded) {
  const auto& upgrade = blueprint.template_().upgrade;
  // Upgrade data with an empty target counts as no upgrade, so the button is hidden and the price
  // is left alone.
  bool hasSuccessor = upgrade && !upgrade->target.empty();
  SetShown(_upgradeButton, hasSuccessor);
  if (!hasSuccessor) return;
  _upgradeNotif->SetActive(canBeUpgraded);
  // The button shows one price, so only the first entry is used. An empty list gives a default
  // Price.
  _upgradeButton->SetPrice(upgrade->price.empty() ? BuyButton::Price() : upgrade->price.front(),
                           BuyActionType::Upgrade);
}

void BlueprintItemInfoWindow::SetHasFreeSlots(bool hasFreeSlots) {
  _craftButton->SetLock(ButtonLockReasons::no_slots, !hasFreeSlots);
}

void BlueprintItemInfoWindow::SetScrollButtonVisibility(bool visible) {
  SetShown(_scrollBack, visible);
  SetShown(_scrollForward, visible);
}

void BlueprintItemInfoWindow::ShowTab(int index) {
  // The counter goes up once per tab, so index 1 shows the second of the three and hides the
  // others. An index outside 0 to 2 would hide them all.
  for (int i = 0; const Ref<CanvasGroup>& tab : _tabs) CanvasGroupExtension::Show(tab, i++ == index);
}

void BlueprintItemInfoWindow::ShowTooltip() {
  TooltipLibrary::ShowStatsTooltip(&_showPopupWidget->object(), _item->ExtractStats());
}

void BlueprintItemInfoWindow::Setup3DPreview() {
  // Scrolling from an item to a reagent doesn't hide the window, so the old model has to be
  // removed here.
  _view->SetActive(_item != nullptr);
  if (_item)
    _previewPresenter.Show(_item->template_());
  else
    Hide3DPreview();
}

}  // namespace craft_gui
