#pragma once

#include "gui/shop/design/DesignWindows.h"

namespace shop {
struct SurfaceItemData;
}

namespace shop_gui {

// The panel that is open below the shop while the player tries out a floor, wall or window.
class SurfaceBuilderWindow : public DesignPanel {
 public:
  Event<> onApply;
  UIMode uiMode() const override { return UIMode::CameraLock | UIMode::Surface; }
  void Init(const SurfaceItemData& data, bool grayScaleApplyButton);

 protected:
  void OnCreated() override;

 private:
  AUTHORED(ButtonProxy, _apply);
};

// The panel for trying out a wall section, which the player can move from wall to wall.
class WallItemsBuilderWindow final : public SurfaceBuilderWindow {
 public:
  Event<bool /*next*/> OnChangePosition;
  UIMode uiMode() const override { return UIMode::None | UIMode::CameraLock; }

 private:
  void OnCreated() override;
  AUTHORED(ButtonProxy, _prev);
  AUTHORED(ButtonProxy, _next);
};

}  // namespace shop_gui
