/*
 * Fades the button's badge and moves the button between its screen and the open menu. MoveUnder
 * remembers the parent, the order among siblings and the position, and MoveBack restores them. The
 * flag _isAway pairs the two calls, so repeating either one does nothing.
 */
#include "gui/hud/navigation/NavigationButtonWidget.h"

#include "engine/device/Screen.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace gui {

void NavigationButtonWidget::FadeBadge(float to, bool animated) {
  // An unfinished fade would otherwise compete with the new one.
  _animationSequence.Kill();
  _animationSequence = Sequence(this)
                           .Append(TweenAlpha(_notificationRoot, to, _animationDuration))
                           .Join(TweenScale(_notificationRoot, to, _animationDuration));
  // Jumps straight to the end values.
  if (!animated) _animationSequence.Complete();
}

void NavigationButtonWidget::MoveUnder(const Ref<SceneObject>& menu) {
  // A second call would save the menu itself as the parent to return to.
  if (std::exchange(_isAway, true)) return;
  _parent = object().parent();
  _siblingIndex = object().siblingIndex();
  _place = rectTransform().anchoredPosition();
  object().SetParent(menu);
  TheScreen().onChanged.Add(this, &NavigationButtonWidget::MoveBack);
}

void NavigationButtonWidget::MoveBack() {
  if (!std::exchange(_isAway, false)) return;
  TheScreen().onChanged.Remove(this, &NavigationButtonWidget::MoveBack);
  if (!_parent) return object().Destroy();
  object().SetParent(_parent);
  // The index counts within the current parent, so it is set after SetParent.
  object().SetSiblingIndex(_siblingIndex);
  rectTransform().SetAnchoredPosition(_place);
}

}  // namespace gui
