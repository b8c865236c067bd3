#pragma once

#include <array>

#include "engine/motion/Tween.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class CanvasGroup;
class Graphic;
class Text;
}  // namespace engine
namespace gui {
class DragController;
class ScrollBorderViewDynamic;
}  // namespace gui

namespace craft_gui {

class BlueprintTreeView;
class EndlessScrollWidget;

// Shows the name of the selected subtype of products while the player scrolls through the subtypes, and then
// fades out.
class TalentTreeTitleWidget final : public UIElement {
 public:
  static constexpr float MAX_SHOW_TIME = 0.5f;

  void UpdateText(std::string text);
  void InitTitle(std::string text);  // sets the text without showing it

 private:
  AUTHORED(Text, _title);
  AUTHORED(CanvasGroup, _canvasGroup);
  SETTING(float, _fadeTime, 0.5f);

  Tween _fadingAnimation;
};

// Shows the talents for one subtype of products, above a strip with all subtypes. Only the middle one of
// three trees is visible. The others slide in when the subtype changes.
class BlueprintTalentTreeWindow final : public GUIDialog {
 public:
  struct AnimationSettings {
    float duration = 0.25f;
    Easing ease;
    float baseScrollSpeed = 700;
    FIELDS(duration, ease, baseScrollSpeed)
  };

  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::close | TopBarMode::bp_talent_coin;
  }

  AUTHORED_LIST(BlueprintTreeView, treeViews, 3);
  AUTHORED(EndlessScrollWidget, widget);
  AUTHORED(TalentTreeTitleWidget, titleWidget);
  AUTHORED(ScrollBorderViewDynamic, scrollBorderView);
  AUTHORED(DragController, dragController);
  SETTING(AnimationSettings, anim);

  void SetClickBlocker(bool blocks);

 private:
  void ApplySafeAreaAnchors(Vector2 anchorMin, Vector2 anchorMax) override;
  void RefreshSafeZone(int) override {}

  AUTHORED(RectTransform, _main);
  AUTHORED(Graphic, _clickBlocker);
};

}  // namespace craft_gui
