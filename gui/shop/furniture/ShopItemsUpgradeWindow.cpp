/*
 * Fills the window that offers the next level of a piece of furniture. The base's Init stores the
 * piece, starts the 3D preview, sets both prices and rebuilds the panels of changes through the
 * virtual ShowChanges; the derived Init then adds the arrows and the tiers. Init also runs again
 * in an open window when the player browses, so it has to clear what the previous piece left
 * behind.
 */
#include "gui/shop/furniture/ShopItemsUpgradeWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/panels/ResourcePanel.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/timers/CompleteWindows.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {

void TierInfo::Init(int32_t lvl, const std::string& icon_name, BackType backType, bool isVip) {
  object().SetActive(true);
  _level->SetText(std::to_string(lvl));
  // The alpha is set in both cases, because a panel is reused and may still be half transparent.
  _logo->SetColor(_logo->color().WithAlpha(backType == BackType::Next ? 0.5f : 1));
  GUIConstants::LoadMapItemIcon(_logo, icon_name);
  // BackType is the index, from Passed = 0 to Next = 2, so both lists need three sprites in that
  // order; at() throws if one is missing.
  _back->SetSprite((isVip ? _vipBacks : _backs).at(size_t(backType)));
}

// ---- UpgradeOfferWindow

void UpgradeOfferWindow::OnCreated() {
  onClosing.Add(this, [this] { _previewPresenter.HidePreviewScene(); });
  for (auto [button, event] :
       {std::pair(_upgrade, &onUpgrade), std::pair(_upgradeInstant, &onUpgradeInstant)})
    button->onBuy.Add(this, [this, event](const PriceContainer&) {
      CloseWith({.withAnimation = false});  // because the next window may show its own 3D preview
      // Hands the piece to the event and leaves _data null. OnDestroyed then doesn't hide the
      // preview scene, which the next window may already be using. The close above must come
      // first, since its onClosing handler does hide the scene.
      event->Raise(std::exchange(_data, nullptr));
    });
}

void UpgradeOfferWindow::OnDestroyed() {
  if (_data) _previewPresenter.HidePreviewScene();
}

void UpgradeOfferWindow::Init(MapItemWrapperPtr data, bool, bool) {
  _data = std::move(data);
  const MapItemTemplate& kind = _data->template_();
  const MapItemLevel& level = _data->currentLvlTemplate();
  _name->SetText(Localized(kind.client.title));
  _typeText->SetText(Localized(Format("type/{0}/title", kind.type)));
  _description->SetText(Localized(kind.client.description));
  _level->SetText(std::to_string(_data->currentLvl()));
  GUIConstants::LoadFilterIcon(_icon, kind.type);

  _previewPresenter.ShowScene();
  _previewPresenter.Setup3DPreview(kind.ModelAt(level), Rarity::common,
                                   PreviewItemPresenter::InstantiateObjectType::MapItem,
                                   level.preview_scale_factor);
  ShowPrices(*_data->nextLvlTemplate());
  // AddPanel chooses the row by counting children, so the previous piece's panels must be gone
  // before ShowChanges adds new ones.
  for (const Ref<SceneObject>& line : _gridLines) {
    GUIUtils::DestroyChildren(line, true);
    line->SetActive(false);
  }
  ShowChanges(level, *_data->nextLvlTemplate());
}

void UpgradeOfferWindow::ShowPrices(const MapItemLevel& next) {
  _upgradeInstant->object().SetActive(!next.instant_upgrade_price.empty());
  if (const PriceContainer* price = FirstPrice(next.instant_upgrade_price))
    _upgradeInstant->SetPrice(*price, BuyActionType::UpgradeInstant);

  const PriceContainer* price = FirstPrice(next.upgrade_price);
  _upgrade->object().SetActive(price);
  if (!price) return;
  // Removes a lock that an earlier piece may have left on the button.
  _upgrade->ClearLocks();
  std::optional<Requirement> unmet = LazyInjection<player::IRequirementService>()->FirstFailing(next.reqs);
  if (!unmet) return _upgrade->SetPrice(*price, BuyActionType::Upgrade);
  // The button's lock text is made for the player's level. Another kind of requirement is logged
  // as an error, but still locks the button.
  if (unmet->type != RequirementType::player_level)
    CustomLog::LogError(Format("Can not implementation for {0}", unmet->type));
  _upgrade->SetLock(*price, "gui/general/button/loked_by_lvl", &*unmet,
                    ButtonLockReasons::requirement_not_met);
}

Ref<SceneObject> UpgradeOfferWindow::AddPanel(const SceneObject& original, std::string name) {
  // The first two panels find 0 and 1 children in the upper row and go there. From the third on,
  // the count is 2 and panels go to the lower row.
  const Ref<SceneObject>& line = _gridLines[_gridLines[0]->childCount() < 2 ? 0 : 1];
  line->SetActive(true);
  Ref<SceneObject> panel = original.Copy(line);
  panel->SetName(std::move(name));
  panel->SetActive(true);
  return panel;
}

void UpgradeOfferWindow::AddTimer(const MapItemLevel& next) {
  if (next.upgrade_time > 0)
    AddPanel(*_resourcePanelPref, "Timer")->Get<ResourcePanel>()->SetTimer(next.upgrade_time);
}

// Sets only the old value. The caller writes the new one into the returned panel, which belongs to
// the window and lasts until Init clears the rows.
ResourcePanel& UpgradeOfferWindow::AddChange(std::string name, std::string from,
                                             const ResourceChangePanel* original) {
  if (!original) original = _resourceChangePanelPref.get();
  auto panel = AddPanel(original->object(), std::move(name))->Get<ResourceChangePanel>();
  panel->SetFromText(std::move(from));
  return *panel->resourcePanel;
}

// ---- ShopItemsUpgradeWindow

void ShopItemsUpgradeWindow::OnCreated() {
  onShow.Add(this, [this] { _levelsAnimation->Init(); });
  UpgradeOfferWindow::OnCreated();
  // The event gets a copy of the pointer, because its handler may call Init, which replaces _data
  // while the handler still holds a reference to its argument.
  _prev->AddClickListener(this, [this] { onChangeItem.Raise(MapItemWrapperPtr(_data), -1); });
  _next->AddClickListener(this, [this] { onChangeItem.Raise(MapItemWrapperPtr(_data), 1); });
}

void ShopItemsUpgradeWindow::Init(MapItemWrapperPtr data, bool haveSameItems, bool isVip) {
  UpgradeOfferWindow::Init(std::move(data), haveSameItems, isVip);
  _prev->object().SetActive(haveSameItems);
  _next->object().SetActive(haveSameItems);
  // Replaces the icon that the base's Init has just requested, so it must come after that call.
  if (isVip && _data->template_().type == ShopItemType::showcase)
    GOUtils::LoadAddressableIcon(_icon, _vipStandIcon);
  ShowTiers(isVip);
}

// Furniture changes its look at certain levels. Shows the current look between its neighbours.
void ShopItemsUpgradeWindow::ShowTiers(bool isVip) {
  auto stages = _data->GetVisualTrioLvl();
  int32_t current = 1, panels = int32_t(_tierPanels.size());
  // The last stage that starts at or below the piece's level wins, which relies on stages in
  // ascending order.
  for (const auto& [start, stage] : stages)
    if (start <= _data->currentLvl()) current = stage.visualIndex;
  // Puts the current look in the middle panel where possible; tiers count from 1. With 5 stages
  // and 3 panels, tier 4 gives min(3, 3) = 3 and shows 3 to 5, and tier 5 gives min(4, 3) = 3 and
  // shows the same. Tier 1 gives 0, which is raised to 1. With fewer stages than panels, the rest
  // stay hidden.
  int32_t first = std::max(1, std::min(current - 1, int32_t(stages.size()) - panels + 1));

  for (const Ref<TierInfo>& panel : _tierPanels) panel->object().SetActive(false);
  using enum TierInfo::BackType;
  for (const auto& [start, stage] : stages)
    if (int32_t tier = stage.visualIndex; tier >= first && tier - first < panels)
      _tierPanels[size_t(tier - first)]->Init(start, stage.level->icon_name,
                                              tier == current  ? Current
                                              : tier > current ? Next
                                                               : Passed,
                                              isVip);
}

void ShopItemsUpgradeWindow::ShowChanges(const MapItemLevel& from, const MapItemLevel& to) {
  AddTimer(to);

  // Adds a panel only if the value differs and the new one is at least 1. A capacity going from 4
  // to 6 is shown, but one going from 4 to 0 isn't.
  auto change = [&](int32_t MapItemLevel::* value, const char* name) -> ResourcePanel* {
    if (to.*value < 1 || to.*value == from.*value) return nullptr;
    return &AddChange(name, std::to_string(from.*value));
  };
  if (auto* panel = change(&MapItemLevel::item_capacity, "Capacity"))
    panel->SetCapacity(std::to_string(to.item_capacity));
  if (auto* panel = change(&MapItemLevel::resource_capacity, "Resource"))
    panel->SetResource(_data->template_().resource_name, std::to_string(to.resource_capacity));
  for (auto energy : {&MapItemLevel::energy_capacity, &MapItemLevel::energy_per_use})
    if (auto* panel = change(energy, "Energy")) panel->SetEnergy(std::to_string(to.*energy), "energy_limit");
  if (auto* panel = change(&MapItemLevel::energy_per_sale, "EnergySale"))
    panel->SetEnergy(std::to_string(to.energy_per_sale), "energy_per_sale");

  if (from.w != to.w || from.h != to.h) {
    ResourcePanel& size = AddChange("Size", Format("{0}x{1}", from.w, from.h), _sizePanelPref.get());
    size.SetSize(Format("{0}x{1}", to.w, to.h), "size");
    // The search includes inactive children, so the size display is found even if it is switched
    // off in the copied panel.
    size.object()
        .GetInChildren<PlaceSizeState>(Inactive::included)
        ->SetSizeChanges(from.w, from.h, to.w, to.h);
  }
}

}  // namespace shop_gui
