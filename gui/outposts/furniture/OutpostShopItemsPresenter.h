#pragma once

#include "game/outposts/OutpostState.h"
#include "gui/outposts/header/ShowBonusMode.h"
#include "gui/shop/ShopItemsPresenter.h"

namespace gui {
class IBubbleManager;
}
namespace outposts {
class IOutpostsManager;
}

namespace outposts_gui {

class OutpostHeaderWidgetPresenter;
class ResourceGrowWidgetBubble;

// Lets the player place and upgrade furniture in the current outpost. The header describes the selected
// piece. A bubble above the counter, which stores the outpost's resources, shows what can be claimed.
class OutpostShopItemsPresenter final : public shop_gui::ShopItemsPresenter {
 public:
  // The header must outlive this presenter.
  OutpostShopItemsPresenter(IIoC& ioc, Ref<shop::IShopBuilderScreenView> view,
                            Ref<shop::IMapItemsInteractiveService> interactiveService,
                            OutpostHeaderWidgetPresenter& header);

  void Dispose() override;

 private:
  const OutpostState& outpost() const;

  // ---- windows
  ShopItemType defaultShopItemType() const override { return ShopItemType::decor; }
  ShopItemType ShopItemTypeFirstOpen() const override { return defaultShopItemType(); }
  template <class Window>
  Ref<Window> Load();
  Ref<shop_gui::ShopItemsWindow> LoadShowItemsWindow() override;
  Ref<shop_gui::ShopItemBuilderWindow> LoadShopItemBuilderWindow(const Piece&) override;
  Ref<shop_gui::ShopItemPreviewWindow> LoadShopItemPreviewWindow(const Piece&) override;
  Ref<shop_gui::IShopItemsUpgradeWindow> LoadUpgradeShopItem() override;
  Ref<UpgradeTimerWindow> LoadUpgradeTimerWindow() override;

  // ---- selected furniture in the outpost's header
  void OnOpenPreviewWindow(const Piece& piece) override;
  void OnOpenBuildWindow(const Piece& piece) override;
  void OnCloseShopItemBuilder() override;
  void OnClosePreviewWindow() override;
  void ShowInHeader(const Piece& piece, ShowBonusMode mode, bool isOldItem);

  // ---- the bubble with resources to claim
  void OnInitItem(const Piece& piece) override;
  void OnChangeResources(const std::string& outpostId, const Resources&);
  void RefreshResourcesBubble();
  void TryCreateResourceGrowthBubble();
  void DestroyResourceGrowthBubble();
  void OnClaim();

  OutpostHeaderWidgetPresenter& _headerPresenter;
  LazyInjection<IOutpostsManager> _outpostManager;
  LazyInjection<IBubbleManager> _bubbleManager;
  Piece _outpostCounterItem;
  Ref<ResourceGrowWidgetBubble> _resourceWidget;
};

}  // namespace outposts_gui
