#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class ScrollView;
}  // namespace engine

namespace gui {

// Shows a shade at each end of a scroll view where there is more to scroll to.
class BaseScrollBorderView : public Component {
 public:
  static constexpr float MaxAlpha = 0.7f;

 protected:
  // `scrollRect` may be none: then nothing is followed, and the shades stay as they are.
  void Follow(const Ref<ScrollView>& scrollRect);
  void HideShades() { SetShades(0, 0); }

  Ref<ScrollView> _followed;

 private:
  void Evaluate(Vector2 normalizedPosition);
  void SetShades(float start, float end);

  AUTHORED(CanvasGroup, _startGroup);
  AUTHORED(CanvasGroup, _endGroup);
  // How much of the content must be hidden for the shade to begin, and to be at its darkest.
  SETTING(float, _hideAlphaPosition, 100);
  SETTING(float, _fullAlphaPosition, 200);
  SETTING(bool, _needCheckContentSize, true);
};

// Shades the scroll view that is set in the template. In templates it is `shaded`.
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

// Shades the scroll view that code sets.
class ScrollBorderViewDynamic final : public BaseScrollBorderView {
 public:
  void SetCurrentScrollRect(const Ref<ScrollView>& scrollRect);
};

}  // namespace gui
