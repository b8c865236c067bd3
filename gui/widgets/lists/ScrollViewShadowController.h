#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
}

namespace gui {

class ScrollRectCarouselView;

// Shows a shadow at the top of a list if it was scrolled down, and at the bottom if there is more below.
class ScrollViewShadowController final : public Component {
 public:
  void EnableTopShadow(bool enable) { Enable(_topShadow, _top, enable); }
  void EnableBottomShadow(bool enable) { Enable(_bottomShadow, _bottom, enable); }

 private:
  struct Fade {
    bool isShown = false;
    Tween tween;
  };

  void Created() override;
  void Destroyed() override;
  void Scrolled(float position);
  void Enable(const Ref<Image>& shadow, Fade& fade, bool enable);
  void Show(const Ref<Image>& shadow, Fade& fade, bool wanted);

  AUTHORED(ScrollRectCarouselView, _carousel);
  AUTHORED(Image, _topShadow);
  AUTHORED(Image, _bottomShadow);
  SETTING(float, _activeAlpha, 0.7f);
  SETTING(float, _hideAlpha, 0);
  SETTING(float, _showHideDuration, 0.2f);
  SETTING(float, _scrollOffset, 0);  // larger: the bottom shadow disappears farther from the list's end
  Fade _top, _bottom;
};

}  // namespace gui
