#pragma once

#include "gui/outposts/OutpostBarWindow.h"
#include "gui/shop/furniture/FurniturePanels.h"
#include "gui/shop/furniture/ShopItemsUpgradeWindow.h"

// The shop's windows for furniture, adapted to outposts.
namespace outposts_gui {

class OutpostShopBuilderWindow final : public OverOutpost<shop_gui::ShopBuilderWindow> {
 public:
  BubbleTag visibleBubbles() const override { return BubbleTag::None; }

 private:
  void OnCreated() override;
};

class OutpostShopItemBuildWindow final : public OverOutpost<shop_gui::ShopItemBuilderWindow> {};

class OutpostShopItemPreview final : public OverOutpost<shop_gui::ShopItemPreviewWindow> {
 public:
  BubbleTag visibleBubbles() const override {
    return BubbleTag::MapItemUpgradeOutpost | BubbleTag::MapItemLevelOutpost;
  }
};

// The window for upgrading an outpost's counter, which stores the gathered resources. Shows how much it can
// hold before and after.
class OutpostCounterUpgradeWindow final : public OutpostBarWindow<shop_gui::UpgradeOfferWindow> {
 public:
  UIMode uiMode() const override { return UpgradeOfferWindow::uiMode() | UIMode::OutpostTopBarOrder; }

 private:
  void ShowChanges(const MapItemLevel& from, const MapItemLevel& to) override;
};

}  // namespace outposts_gui
