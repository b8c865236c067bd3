/*
 * Moves a side panel sideways with the finger, then slides it open or shut. Created subscribes to
 * the dialog and the event catchers, and OnShown measures the two end positions and hands them to
 * the swipe handlers. Drag moves the panel directly, while EndDrag and Click go through SlideTo,
 * which locks input until its tween ends. Both ways lead to MoveTo, whose event keeps the handlers
 * in step with the panel.
 */
#include "gui/widgets/swipe/SwipeAndCloseWndComponent.h"

#include <cmath>

#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "gui/core/GUIDialog.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "gui/widgets/swipe/DragCatchers.h"
#include "libs/logging/CustomLog.h"

namespace gui {

void SwipeAndCloseWndComponent::Created() {
  if (!_targetRectTransform) return CustomLog::LogError("TargetRectTransform can't be null!");
  // Without a dialog OnShown never runs, so input stays disabled and SlideTo, which needs the
  // dialog for closing, is never reached.
  if (Ref<GUIDialog> dialog = object().Get<GUIDialog>())
    dialog->onShown.Add(this, &SwipeAndCloseWndComponent::OnShown);
  for (const Ref<DragAndClickEventCatcher>& catcher : _dragAndClickEventCatchers) {
    catcher->onClick.Add(this, &SwipeAndCloseWndComponent::Click);
    catcher->onDrag.Add(this, &SwipeAndCloseWndComponent::Drag);
    catcher->onEndDrag.Add(this, &SwipeAndCloseWndComponent::EndDrag);
  }
}

void SwipeAndCloseWndComponent::OnShown() {
  // Runs once only: a second pass would measure a panel that may have moved, and would subscribe
  // the handlers again.
  if (std::exchange(_initialized, true)) return;
  _maxPosX = _targetRectTransform->offsetMin().x;
  _minPosX = -_targetRectTransform->offsetMax().x;
  // openPos() is offsetMin().x in both directions. With offsets 0 and 600 and a panel that closes
  // to the left, the range is -600 to 0, open at 0 and closed at -600.
  if (!_rightLeftSwipe) std::swap(_minPosX, _maxPosX);
  _defaultYPos = _targetRectTransform->anchoredPosition().y;
  _isInputEnabled = true;
  for (const Ref<BaseSwipeHandler>& handler : _baseSwipeHandlers) handler->Init(this, _minPosX, _maxPosX);
}

void SwipeAndCloseWndComponent::Drag(PointerEvent& event) {
  // Set even by steps that don't move the panel, so that a Click arriving before EndDrag isn't
  // taken for a tap.
  _isDragging = true;
  Vector2 step = DragStepOn(*this, event);
  // Judged by a single step, not by the sum of steps. With a delta of 20, (25, 10) starts a swipe,
  // but (15, 0) and (25, 30) don't. Once it has started, smaller steps move the panel too, until
  // EndDrag.
  if (std::abs(step.x) >= _swipeDelta && std::abs(step.x) > std::abs(step.y)) _isSwipeStarted = true;
  float x = _targetRectTransform->anchoredPosition().x + step.x;
  // A step beyond the range is dropped, not shortened: at -590 with a minimum of -600, a step of
  // -15 leaves the panel at -590.
  if (!_isSwipeStarted || !_isInputEnabled || x < _minPosX || x > _maxPosX) return;
  onDragBegin.Raise();
  MoveTo(x);
}

void SwipeAndCloseWndComponent::EndDrag(PointerEvent&) {
  // Reset before the input check, so that a drag ending during a slide leaves no flags behind.
  _isDragging = _isSwipeStarted = false;
  if (!_isInputEnabled) return;
  // With ends at -600 and 0 the middle is -300. A release at -350 gives -50, which closes a panel
  // that goes left; exactly at the middle it opens again.
  float beyondMiddle = _targetRectTransform->anchoredPosition().x - (_minPosX + _maxPosX) / 2;
  if (_rightLeftSwipe ? beyondMiddle < 0 : beyondMiddle > 0) return SlideTo(closePos(), true);
  onDragEnded.Raise();
  SlideTo(openPos(), false);
}

void SwipeAndCloseWndComponent::Click(PointerEvent&) {
  if (_isDragging || !_isInputEnabled) return;
  onClick.Raise();
  SlideTo(closePos(), true);
}

void SwipeAndCloseWndComponent::SlideTo(float x, bool closes) {
  _isInputEnabled = false;
  TweenValue(this, _targetRectTransform->anchoredPosition().x, x, _animationSettings.animationTime,
             [this](float x) { MoveTo(x); })
      .SetEase(_animationSettings.ease)
      .OnComplete([this, closes] {
        _isInputEnabled = true;
        if (closes) object().Get<GUIDialog>()->Close();
      });
}

void SwipeAndCloseWndComponent::MoveTo(float x) {
  // The fixed y keeps the panel from drifting vertically.
  _targetRectTransform->SetAnchoredPosition({x, _defaultYPos});
  onTargetPositionChanged.Raise(x);
}

// ---- swipe handlers

void BaseSwipeHandler::Init(const Ref<SwipeAndCloseWndComponent>& component, float minPos, float maxPos) {
  _swipeAndCloseWndComponent = component;
  _minPos = minPos;
  _maxPos = maxPos;
}

void CarouselBlockerSwipeHandler::Init(const Ref<SwipeAndCloseWndComponent>& component, float minPos,
                                       float maxPos) {
  BaseSwipeHandler::Init(component, minPos, maxPos);
  component->onDragBegin.Add(this, &CarouselBlockerSwipeHandler::Block);
  component->onDragEnded.Add(this, &CarouselBlockerSwipeHandler::Unblock);
}

void CarouselBlockerSwipeHandler::Block() {
  object().Get<ScrollRectCarouselView>()->SetScrollingEnabled(false);
}
void CarouselBlockerSwipeHandler::Unblock() {
  object().Get<ScrollRectCarouselView>()->SetScrollingEnabled(true);
}

// Read before the first Fade, because later the image may already have a reduced alpha.
void FadeOnSwipeHandler::Created() { _startAlpha = object().Get<Image>()->alpha(); }

void FadeOnSwipeHandler::Init(const Ref<SwipeAndCloseWndComponent>& component, float minPos, float maxPos) {
  BaseSwipeHandler::Init(component, minPos, maxPos);
  component->onTargetPositionChanged.Add(this, &FadeOnSwipeHandler::Fade);
}

void FadeOnSwipeHandler::Dispose() {
  // Empty if Init was never called, and then there is nothing to unsubscribe from.
  if (_swipeAndCloseWndComponent)
    _swipeAndCloseWndComponent->onTargetPositionChanged.Remove(this, &FadeOnSwipeHandler::Fade);
}

void FadeOnSwipeHandler::Fade(float x) {
  // With _minPos at -600, an x of -150 leaves 75% of the starting alpha, and -600 leaves none. A
  // _minPos of 0 would mean dividing by zero, so the starting alpha is kept.
  object().Get<Image>()->SetAlpha(_startAlpha * (1 - (_minPos == 0 ? 0 : Clamp01(x / _minPos))));
}

}  // namespace gui
