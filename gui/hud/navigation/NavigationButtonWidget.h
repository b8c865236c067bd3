#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
}

namespace gui {

class ButtonProxy;

// The button on an area's screen that opens the navigation menu, once a BindNavigationMenuTrigger has named
// it. In templates it is `navigationButton`.
class NavigationButtonWidget final : public UIElement {
 public:
  const Ref<ButtonProxy>& buttonProxy() const { return _buttonProxy; }
  // Shows the button's badge, which is hidden while the open menu shows its own.
  void Show(bool animated) { FadeBadge(1, animated); }
  void Hide(bool animated) { FadeBadge(0, animated); }

  // Moves the button above the open menu, until MoveBack or until the screen changes its size. If the
  // button's own screen has closed by then, the button is destroyed.
  void MoveUnder(const Ref<SceneObject>& menu);
  void MoveBack();

 private:
  void FadeBadge(float to, bool animated);

  AUTHORED(ButtonProxy, _buttonProxy);
  AUTHORED(CanvasGroup, _notificationRoot);
  SETTING(float, _animationDuration, 0.2f);

  Tween _animationSequence;
  Ref<SceneObject> _parent;
  size_t _siblingIndex = 0;
  Vector2 _place;
  bool _isAway = false;
};

}  // namespace gui
