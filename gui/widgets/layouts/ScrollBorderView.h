#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class ScrollView;
}  // namespace engine

namespace gui {

// Shades those ends of a scroll view beyond which there is more content.
class BaseScrollBorderView : public Component {
 public:
  static constexpr float MaxAlpha = 0.7f;

 protected:
  // Updates the shades whenever `scrollRect` scrolls. If it is null, the shades stay as they are.
  void Follow(const Ref<ScrollView>& scrollRect);
  void HideShades() { SetShades(0, 0); }

  Ref<ScrollView> _followed;

 private:
  void Evaluate(Vector2 normalizedPosition);
  void SetShades(float start, float end);

  AUTHORED(CanvasGroup, _startGroup);
  AUTHORED(CanvasGroup, _endGroup);
  // The shade at an edge appears when more than `_hideAlphaPosition` units of the content are hidden there,
  // and is darkest from `_fullAlphaPosition` units on.
  SETTING(float, _hideAlphaPosition, 100);
  SETTING(float, _fullAlphaPosition, 200);
  SETTING(bool, _needCheckContentSize, true);
};

// Shades the ends of `_scrollRect` beyond which there is more content. In templates it is `shaded`.
class ScrollBorderView final : public BaseScrollBorderView {
 public:
  void SetActive(bool isActive);
  void Activate();
  void Deactivate() { Follow({}); }

 private:
  void Started() override;
  void Frame() override;

  AUTHORED(ScrollView, _scrollRect);
  SETTING(bool, _activateOnStart, false);
};

// Shades the ends of a scroll view beyond which there is more content. Code sets the view.
class ScrollBorderViewDynamic final : public BaseScrollBorderView {
 public:
  void SetCurrentScrollRect(const Ref<ScrollView>& scrollRect);
};

}  // namespace gui
