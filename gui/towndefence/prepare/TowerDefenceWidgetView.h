#pragma once

#include "engine/motion/Tween.h"
#include "game/data/ResourceType.h"
#include "gui/hud/sidebar/BaseSidebarElement.h"
#include "gui/towndefence/SiegeGuiForward.h"
#include "libs/base/Event.h"

namespace towndefence {
struct TownDefenceMetaDataWrapper;
}

namespace towndefence_gui {

// Hands of the undead. The more supplies the player has, the further the hands reach into their frame.
class TavrekHandsProgressView final : public UIElement {
 public:
  void SetProgress(float progress);

 private:
  AUTHORED(RectTransform, _rect);
};

// The widget in the side bar while the town prepares for a siege. It shows how full the store of supplies is.
// A lamp blinks when the store is full.
class TowerDefenceWidgetView final : public BaseSidebarElement {
 public:
  Event<> onClick, onTryShow;

  SideBarControllerElementType type() const override { return SideBarControllerElementType::DefenceWidget; }

  void Init(const TownDefenceMetaDataWrapper& siege);
  void Show() override { Show(false); }
  void Hide() override { Hide(false); }
  void Show(bool skipAnimation);
  void Hide(bool skipAnimation);
  void Clear();

 private:
  void Created() override;
  void OnInitiallyEnableVisibility() override;
  void OnVisibilityChanged(bool isVisible) override {
    if (isVisible)
      onTryShow.Raise();
    else
      Hide(true);
  }
  void OnResourceChanged(ResourceType type, int64_t);
  void RefreshBar();
  void SetLamp(bool isOn);

  AUTHORED(ButtonProxy, _button);
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(TavrekHandsProgressView, _hands);
  AUTHORED(Image, _lamp);
  AUTHORED(CanvasGroup, _backGroup);
  AUTHORED(GUIAnimationSetter, _showAnimation);
  AUTHORED(GUIAnimationSetter, _hideAnimation);
  AUTHORED(GUIAnimationSetter, _addAnimation);

  int32_t _minSupply = 0, _capSupply = 0;
  Sequence _lampSequence;
};

}  // namespace towndefence_gui
