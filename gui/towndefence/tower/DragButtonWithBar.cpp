/*
 * Lets the player add a number of units by a tap, which adds up to a default count, or by dragging
 * a handle along a bar. While dragging, OnDrag only stores the finger's position, and LateFrame
 * turns it into a count and a preview in each frame. OnPointerUp then confirms the last count. The
 * flag _inBarMode ties these steps together, and both ways respect the free cap and the tower's
 * limit.
 */
#include "gui/towndefence/tower/DragButtonWithBar.h"

#include <algorithm>

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoint.h"
#include "engine/ui/Text.h"
#include "game/towndefence/Ratio.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace towndefence_gui {

namespace {

constexpr double TapGuard = 0.25;  // how long taps are ignored after a drag, in seconds

}  // namespace

void DragButtonWithBar::Init(int32_t defaultAddCount, Count getAvailableCap, Count getMaxForTower) {
  _defaultAddCount = defaultAddCount;
  _getAvailableCap = std::move(getAvailableCap);
  _getMaxForTower = std::move(getMaxForTower);
  // The handle's current position becomes the lower end of its path, so it must be at rest here.
  // From 10, with a fill height of 300 and a handle of 60, the upper end is 251.
  _minYAnchor = _dragTarget->anchoredPosition().y;
  _maxYAnchor = _minYAnchor + _fillRect->height() - _dragTarget->height() + 1;
  _warningImage->SetActive(false);
  _barCanvas->SetAlpha(0);
  _countCanvas->SetAlpha(0);
  _handleClicks = true;
}

void DragButtonWithBar::OnPointerClick(PointerEvent&) {
  // Before Init there are no limits to ask, so taps do nothing. The time check keeps the release
  // of a drag from counting as a tap too.
  if (!_handleClicks || _inBarMode || !_getMaxForTower ||
      TheClock().realTime() - _lastDragModeExit < TapGuard)
    return;
  int32_t count = std::min({_getAvailableCap(), _getMaxForTower(), _defaultAddCount});
  // The button reacts visibly even if nothing can be added. The count was fixed at the tap, before
  // the animation.
  AnimationHelper::SimpleClick(&_dragTarget->object(), {this, [this, count] {
                                                          if (count < 1) return;
                                                          ShowCountGroup(count);
                                                          _hideAnimation->Init();
                                                          onAdd.Raise(count);
                                                        }});
}

void DragButtonWithBar::OnBeginDrag(PointerEvent&) {
  // Without room in the tower, the bar mode never starts, and the rest of the drag is ignored.
  if (_inBarMode || !_getMaxForTower || _getMaxForTower() <= 0) return;
  _inBarMode = true;
  _barCanvas->SetAlpha(1);
  ShowCountGroup(0);
}

void DragButtonWithBar::OnDrag(PointerEvent& event) {
  if (!_inBarMode) return;
  const RectTransform& parent = *_dragTarget->object().parent()->transform().rect();
  // If the point can't be converted, the last position stays valid.
  if (std::optional<Vector2> finger = ScreenPointToLocal(parent, event.position, canvas()->worldCamera()))
    _targetDragPercent = Clamp01(Ratio(finger->y - _minYAnchor, _maxYAnchor - _minYAnchor));
}

void DragButtonWithBar::LateFrame() {
  if (!_inBarMode) return;
  // The limits are read anew in each frame, since they may change during the drag. With room for
  // 40, a free cap of 10 and the finger at 0.5, 20 are wanted and 10 allowed: the count is 10, the
  // warning appears, and the handle stops at 0.25.
  const auto room = float(_getMaxForTower());
  const float wanted = _targetDragPercent * room, allowed = std::min(float(_getAvailableCap()), room);
  const bool isTooMuch = wanted > allowed;
  _addCountValue = ToInt32(std::min(wanted, allowed));
  _addCount->SetText(Format("+{0}", _addCountValue));
  _addCount->SetColor(isTooMuch ? _warningColor : _defaultColor);
  _warningImage->SetActive(isTooMuch);
  PlaceHandle(isTooMuch ? Ratio(allowed, room) : _targetDragPercent);
  onAddPreview.Raise(_addCountValue);
}

void DragButtonWithBar::OnPointerUp(PointerEvent&) {
  // A release without a drag ends here.
  if (!std::exchange(_inBarMode, false)) return;
  _lastDragModeExit = TheClock().realTime();
  _hideAnimation->Init();
  _barCanvas->SetAlpha(0);
  _targetDragPercent = 0;
  PlaceHandle(0);
  // The count is cleared before the event, so it can't be added twice.
  if (int32_t count = std::exchange(_addCountValue, 0); count > 0) onAdd.Raise(count);
}

void DragButtonWithBar::PlaceHandle(float part) {
  _filledImage->SetFillAmount(part);
  _dragTarget->SetAnchoredPosition({_dragTarget->anchoredPosition().x, Lerp(_minYAnchor, _maxYAnchor, part)});
}

void DragButtonWithBar::ShowCountGroup(int32_t count) {
  // Must come first, or the running animation could hide the new count.
  _hideAnimation->Cancel();
  _addCount->SetText(Format("+{0}", count));
  _addCount->SetColor(_defaultColor);
  _countCanvas->SetAlpha(1);
}

void DragButtonWithBar::Disabled() {
  // Being disabled during a drag discards it: the preview returns to 0 and nothing is added.
  if (std::exchange(_inBarMode, false)) onAddPreview.Raise(0);
  if (_hideAnimation) _hideAnimation->Cancel();
  if (_countCanvas) _countCanvas->SetAlpha(0);
}

}  // namespace towndefence_gui
