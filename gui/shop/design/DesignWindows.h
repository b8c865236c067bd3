#pragma once

#include <optional>

#include "engine/scene/SceneObject.h"
#include "gui/core/GUIDialog.h"

namespace data {
struct PriceContainer;
}
namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class PriceText;
class UnlockableFeatureProxyButton;
}  // namespace gui

namespace shop_gui {

inline constexpr TopBarMode DesignTopBar =
    TopBarMode::hard | TopBarMode::soft | TopBarMode::size | TopBarMode::prestige;

// The menu for furnishing the shop or an outpost.
class ShopBuilderWindow : public GUIDialog {
 public:
  Event<> onOpenShopItemList, onExpandShop, onOpenSurfacesList, onOpenWindowSectionsList;

  UIMode uiMode() const override { return UIMode::Design | UIMode::ShowScreenAnimation; }
  TopBarMode uiTopBarMode() const override { return DesignTopBar; }
  BubbleTag visibleBubbles() const override { return BubbleTag::ShopExpand; }
  // Hides all buttons except the one for furniture, the only thing to change in outposts.
  void ConfigureOutpost();

 protected:
  void OnCreated() override;

 private:
  AUTHORED(ButtonProxy, _openSurfacesList);
  AUTHORED(ButtonProxy, _openFurnitureList);
  AUTHORED(ButtonProxy, _expandShopPlace);
  AUTHORED(ButtonProxy, _openWindowSectionsList);
};

// The window over the shop while the player chooses a sector to expand into.
class ShopExpandWindow final : public GUIDialog {
 public:
  Event<> onCancelExpand;
  AUTHORED(Text, question);

  UIMode uiMode() const override { return UIMode::CameraLock | UIMode::Expand | UIMode::ShowScreenAnimation; }
  TopBarMode uiTopBarMode() const override { return TopBarMode::hard | TopBarMode::soft | TopBarMode::size; }
  BubbleTag visibleBubbles() const override { return BubbleTag::ShopExpand; }

 private:
  void CloseImpl() override { onCancelExpand.Raise(); }
};

// A panel with the name of a piece of furniture or a surface, above a row of buttons.
class DesignPanel : public GUIDialog {
 public:
  TopBarMode uiTopBarMode() const override { return DesignTopBar; }
  void CloseAtOnce() { CloseWith({.withAnimation = false}); }

 protected:
  void SetTitle(std::string_view key, std::optional<int32_t> level = {});
  void SetPrice(const PriceContainer* price);  // null hides the price

  AUTHORED(ButtonProxy, _cancel);

 private:
  AUTHORED(Text, _name);
  AUTHORED(Text, _level);
  AUTHORED(SceneObject, _cost);
  AUTHORED(Image, _priceIcon);
  AUTHORED(PriceText, _priceName);
};

// Places rectangles differently on tall and on wide screens.
class AspectDependedPositions final : public Component {
 public:
  struct AspectDependedPosition {
    Ref<RectTransform> target, widenAspectPosition, heightenAspectPosition;
    FIELDS(target, widenAspectPosition, heightenAspectPosition)
  };
  void UpdatePositions();

 private:
  void Created() override;
  SETTING(bool, _autoInit, true);
  SETTING(std::vector<AspectDependedPosition>, _positions);
};

}  // namespace shop_gui
