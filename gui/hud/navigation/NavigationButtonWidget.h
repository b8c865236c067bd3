#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
}

namespace gui {

class ButtonProxy;

// The button on an area's screen that opens the navigation menu. It needs a BindNavigationMenuTrigger to
// work. In templates it is `navigationButton`.
class NavigationButtonWidget final : public UIElement {
 public:
  const Ref<ButtonProxy>& buttonProxy() const { return _buttonProxy; }
  // Show and Hide fade only the button's badge. The open menu has badges of its own.
  void Show(bool animated) { FadeBadge(1, animated); }
  void Hide(bool animated) { FadeBadge(0, animated); }

  // MoveUnder puts the button into the open menu, which would otherwise cover it. MoveBack returns it to its
  // screen, or destroys it if the screen has closed.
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
