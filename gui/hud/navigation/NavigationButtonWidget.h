#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
}

namespace gui {

class ButtonProxy;

// The button on an area's screen that opens the navigation menu. Send BindNavigationMenuTrigger with the
// button, otherwise a tap does nothing. In templates it is `navigationButton`.
class NavigationButtonWidget final : public UIElement {
 public:
  const Ref<ButtonProxy>& buttonProxy() const { return _buttonProxy; }
  // Show and Hide fade only the badge on the button. The badge is hidden while the menu is open, because the
  // menu's items have badges of their own.
  void Show(bool animated) { FadeBadge(1, animated); }
  void Hide(bool animated) { FadeBadge(0, animated); }

  // MoveUnder makes the button a child of the open menu, so that the menu doesn't cover the button. MoveBack
  // returns the button to the area's screen, or destroys the button if that screen has closed. MoveBack is
  // also called when the size of the display changes.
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
