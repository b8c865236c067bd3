/*
 * Runs the furniture screen of the current outpost on top of the shop's presenter, with outpost
 * windows, a header for the selected piece and a bubble over the counter. The counter arrives
 * through OnInitItem. From then on RefreshResourcesBubble creates, updates or removes the bubble
 * when resources, limits or the counter's upgrade bubble change. A tap on the bubble leads to
 * OnClaim, which starts the animation and then claims the reward.
 */
#include "gui/outposts/furniture/OutpostShopItemsPresenter.h"

#include <algorithm>

#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostVisualHelper.h"
#include "game/shop/handling/IMapItemsInteractiveService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/scene/VisualMapItem.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/outposts/furniture/OutpostFurnitureWindows.h"
#include "gui/outposts/furniture/ResourceGrowWidgetBubble.h"
#include "gui/outposts/header/OutpostHeaderWidgetPresenter.h"
#include "gui/shop/catalogue/CatalogueWindows.h"
#include "gui/town/map/GlobalMapResourcesAnimationWidget.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "gui/widgets/timers/UpgradeTimerBubble.h"
#include "gui/widgets/timers/UpgradeTimerWindow.h"

namespace outposts_gui {
namespace {

ShopItemType TypeOf(const OutpostShopItemsPresenter::Piece& piece) { return piece->data()->template_().type; }

}  // namespace

OutpostShopItemsPresenter::OutpostShopItemsPresenter(
    IIoC& ioc, Ref<shop::IShopBuilderScreenView> view,
    Ref<shop::IMapItemsInteractiveService> interactiveService, OutpostHeaderWidgetPresenter& header)
    : ShopItemsPresenter(ioc, std::move(view), std::move(interactiveService)), _headerPresenter(header) {
  // Amounts and limits share one handler, because both appear in the rows of the bubble.
  _outpostManager->onChangeResource.Add(this, &OutpostShopItemsPresenter::OnChangeResources);
  _outpostManager->onChangeLimits.Add(this, &OutpostShopItemsPresenter::OnChangeResources);
  // An upgrade may replace the outpost's counter in the scene. The new one needs a new bubble.
  onMapItemUpgraded.Add(this, &OutpostShopItemsPresenter::OnInitItem);
}

// The counter is forgotten first, so that a refresh arriving during the cleanup returns at once
// and can't create a new bubble.
void OutpostShopItemsPresenter::Dispose() {
  _outpostCounterItem = nullptr;
  DestroyResourceGrowthBubble();
  ShopItemsPresenter::Dispose();
}

// There must be a current outpost, as the state is dereferenced without a check. It is fetched
// anew on each call, so the result follows a change of outpost.
const OutpostState& OutpostShopItemsPresenter::outpost() const {
  return *_outpostManager->currentOutpostState();
}

// ---- windows

template <class Window>
Ref<Window> OutpostShopItemsPresenter::Load() {
  Ref<Window> window = _guiManager->LoadWindow<Window>();
  window->InitForOutpost(outpost());
  return window;
}

Ref<shop_gui::ShopItemBuilderWindow> OutpostShopItemsPresenter::LoadShopItemBuilderWindow(const Piece&) {
  return Load<OutpostShopItemBuildWindow>();
}

Ref<shop_gui::ShopItemPreviewWindow> OutpostShopItemsPresenter::LoadShopItemPreviewWindow(const Piece&) {
  return Load<OutpostShopItemPreview>();
}

Ref<shop_gui::IShopItemsUpgradeWindow> OutpostShopItemsPresenter::LoadUpgradeShopItem() {
  return Load<OutpostCounterUpgradeWindow>();
}

Ref<shop_gui::ShopItemsWindow> OutpostShopItemsPresenter::LoadShowItemsWindow() {
  // The base class still loads this window. It only has to be told the outpost's main resource.
  Ref<shop_gui::ShopItemsWindow> window = ShopItemsPresenter::LoadShowItemsWindow();
  window->InitForOutpost(outpost().mainResource);
  return window;
}

Ref<UpgradeTimerWindow> OutpostShopItemsPresenter::LoadUpgradeTimerWindow() {
  Ref<UpgradeTimerWindow> window = ShopItemsPresenter::LoadUpgradeTimerWindow();
  window->InitForOutpost();
  return window;
}

// ---- selected furniture in the outpost's header

void OutpostShopItemsPresenter::OnOpenPreviewWindow(const Piece& piece) {
  // A piece in the preview counts as one the outpost already has, so the header shows its bonus
  // without a plus sign and leaves out the price.
  ShowInHeader(piece, ShowBonusMode::Bonus, true);
}

void OutpostShopItemsPresenter::OnOpenBuildWindow(const Piece& piece) {
  // While there is a trial object, the bonus is shown as an addition. The last argument decides
  // about the price: the header hides it if _items already has a piece with this id.
  ShowInHeader(piece, _interactiveService->trialObject() ? ShowBonusMode::AddBonus : ShowBonusMode::Bonus,
               _items->AnyMapItem(piece->data()->id));
}

// Shows the piece of furniture in the outpost's header. If it is neither decor nor the counter, the header
// shows no furniture at all.
void OutpostShopItemsPresenter::ShowInHeader(const Piece& piece, ShowBonusMode mode, bool isOldItem) {
  const ShopItemType type = TypeOf(piece);
  if (type == ShopItemType::outpost_counter || type == ShopItemType::decor)
    _headerPresenter.ShowItemInfo(piece->data(), mode, isOldItem);
  else
    _headerPresenter.HideItemInfo();
}

void OutpostShopItemsPresenter::OnCloseShopItemBuilder() { _headerPresenter.HideItemInfo(); }
void OutpostShopItemsPresenter::OnClosePreviewWindow() { _headerPresenter.HideItemInfo(); }

// ---- the bubble with resources to claim

void OutpostShopItemsPresenter::OnInitItem(const Piece& piece) {
  if (TypeOf(piece) != ShopItemType::outpost_counter) return;
  // The same piece can come again, for example after an upgrade, and then keeps its bubble. A
  // different piece needs a new one, because the bubble takes its anchor from the counter only
  // when it is created.
  if (piece != _outpostCounterItem) DestroyResourceGrowthBubble();
  _outpostCounterItem = piece;
  piece->onUpgradeBubbleChanged.Add(this, &OutpostShopItemsPresenter::RefreshResourcesBubble);
  RefreshResourcesBubble();
}

void OutpostShopItemsPresenter::OnChangeResources(const std::string& outpostId, const Resources&) {
  // The resources in the event are not used, because the refresh reads them from the current
  // state. Changes in other outposts are ignored, since the bubble belongs to the current one.
  if (outpostId == _outpostManager->currentOutpost()) RefreshResourcesBubble();
}

void OutpostShopItemsPresenter::RefreshResourcesBubble() {
  if (!_outpostCounterItem) return;
  const Resources& resources = outpost().resources;
  // At least one resource must reach a whole unit. Amounts of 0.4 and 0.9 remove the bubble, while
  // 0.4 and 1 show it. An empty list removes it too.
  if (std::ranges::none_of(resources, [](const auto& resource) { return resource.value.amount >= 1; }))
    return DestroyResourceGrowthBubble();
  TryCreateResourceGrowthBubble();

  // If the counter has an upgrade timer, the bubble is placed above it, so that the two don't
  // overlap. While the timer's help button is active, only the content is hidden. The bubble
  // itself stays and doesn't have to be built again.
  auto timer = _outpostCounterItem->upgradeTimerWidget().As<UpgradeTimerBubble>();
  _resourceWidget->SetContentVisible(!timer || !timer->GuildHelpButtonActive());
  if (timer) _resourceWidget->SetTarget(&timer->rectTransform());
  _resourceWidget->resourceGrowWidget->Refresh(resources);
}

void OutpostShopItemsPresenter::TryCreateResourceGrowthBubble() {
  // Each refresh with something to claim comes through here, so an existing bubble is kept. Init
  // runs once for each bubble, to set the icons and the click, and later amounts arrive through
  // Refresh.
  if (_resourceWidget) return;
  _resourceWidget = _bubbleManager->AddNewBubble<ResourceGrowWidgetBubble>(
      {.anchorTransform = _outpostCounterItem->resourceBubbleAnchor(),
       .sceneType = {OutpostVisualHelper::currentSceneType()},
       .bubbleTag = BubbleTag::OutpostCounter,
       .scaling = BubbleScalingParametrs::DontScale()});
  _resourceWidget->resourceGrowWidget->Init(outpost().resources, {this, &OutpostShopItemsPresenter::OnClaim});
}

void OutpostShopItemsPresenter::DestroyResourceGrowthBubble() {
  // The field is cleared before the bubble is deleted, so code that runs during the deletion
  // already finds no bubble. Without a bubble the call does nothing, which lets callers skip the
  // check.
  if (Ref<ResourceGrowWidgetBubble> bubble = std::exchange(_resourceWidget, nullptr))
    _bubbleManager->DeleteBubble(bubble);
}

// The animation is created before ClaimReward, because it needs the amounts that ClaimReward reduces.
void OutpostShopItemsPresenter::OnClaim() {
  if (!_resourceWidget) return;  // a second tap, while the bubble disappears
  // The positions are copied before the claim, because lower amounts can lead to the removal of
  // the bubble that holds the anchors.
  std::vector<Vector3> positions;
  for (const Ref<Transform>& anchor : _resourceWidget->resourceGrowWidget->rewardAnchors)
    positions.push_back(anchor->position());
  town_gui::GlobalMapResourcesAnimationWidget::CreateClaimAnimation(
      positions, outpost(), *LazyInjection<IGUILoader>(),
      GUICanvasGlobalContainer::screenOverlapAnimationLayer());
  _outpostManager->ClaimReward(outpost().name);
}

}  // namespace outposts_gui
