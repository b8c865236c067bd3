/*
 * Turns the movement of an empty content rectangle into a list's scroll position and announces it
 * to subscribers. Frame takes the measurements that the size calculations use, and LateFrame
 * applies the corrections gathered by CompensateScrollPosition. A jump or a reset changes settings
 * of the scroll view for a few frames: CountFrame counts them, and EndOfFrame restores the
 * settings and calls the handler. List positions grow away from the beginning of the list, and
 * multiplying by _direction converts them to the content's own offset and back.
 */
#include "gui/widgets/lists/ScrollRectCarouselView.h"

#include <algorithm>
#include <utility>

#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "gui/widgets/lists/CarouselPresenter.h"
#include "gui/widgets/lists/CarouselScrollRect.h"
#include "libs/base/Errors.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

constexpr int FramesOfJump = 2, FramesOfReset = 3;

}  // namespace

void ScrollRectCarouselView::SetUp() {
  // Several functions call SetUp on demand, so OnCreated may find the work done. The guard keeps
  // the handlers from being added a second time.
  if (_isSetUp) return;
  if (_scrollRect->isHorizontal() && _scrollRect->isVertical())
    throw InvalidOperationError("carousel scroll view can be either horizontal or vertical");
  _isSetUp = true;
  _originMovement = _scrollRect->movement();
  _scrollRect->onValueChanged.Add(this, &ScrollRectCarouselView::Scrolled);
  _scrollRect->onAfterLateUpdate.Add(this, &ScrollRectCarouselView::AfterScroll);
  TheFrameLoop().at(FramePhase::late).Add(this, &ScrollRectCarouselView::CountFrame);
  TheFrameLoop().at(FramePhase::endOfFrame).Add(this, &ScrollRectCarouselView::EndOfFrame);

  // The pivots of the viewport and the content are at the edge where the list begins.
  float edge = (_direction == Direction::Normal) == isHorizontal() ? 0 : 1;
  // A normal vertical list has edge 1, the top, and a reversed one has 0, the bottom. For
  // horizontal lists it is the other way round: normal is 0, the left.
  Vector2 pivot = isHorizontal() ? Vector2{edge, 0.5f} : Vector2{0.5f, edge};
  RectTransform &viewport = *_scrollRect->viewport(), &content = *_scrollRect->content();
  if (_padding > 0) viewport.Fill(_padding);
  viewport.MovePivot(pivot);
  viewport.object().GetOrAdd<CanvasGroup>();
  if (isHorizontal())
    content.SetAnchors({edge, 0}, {edge, 1});
  else
    content.SetAnchors({0, edge}, {1, edge});
  content.SetPivot(pivot);
  content.SetAnchoredPosition({});
  // The anchors stretch the content across the list. Along the list its length is 0 until
  // SetContentSize is called.
  content.SetSizeDelta({});
}

void ScrollRectCarouselView::Bind(const Ref<CarouselPresenter>& carouselPresenter) {
  if (!carouselPresenter) return CustomLog::LogError("Error: trying to bind null presenter");
  // Binding the same presenter again is harmless. A different one is refused, and the old one
  // stays bound until UnBind.
  if (_carouselPresenter && _carouselPresenter != carouselPresenter)
    return CustomLog::LogError("view already binded to presenter " +
                               std::string(_carouselPresenter->typeName()) + ", need to unbind it firstly");
  _carouselPresenter = carouselPresenter;
}

// ---- sizes and positions

Ref<SceneObject> ScrollRectCarouselView::itemsRoot() {
  SetUp();
  return &_scrollRect->viewport()->object();
}

bool ScrollRectCarouselView::isHorizontal() const { return _scrollRect->isHorizontal(); }

float ScrollRectCarouselView::LengthOf(const RectTransform& rect) const {
  return isHorizontal() ? rect.width() : rect.height();
}

float ScrollRectCarouselView::normalizedScrollPosition() const {
  return isHorizontal() ? _scrollRect->horizontalNormalizedPosition()
                        : _scrollRect->verticalNormalizedPosition();
}

float ScrollRectCarouselView::currentScrollPosition() const {
  Vector2 offset = _scrollRect->content()->anchoredPosition();
  // Moving left makes x smaller, while moving up makes y larger, hence the one minus sign. In a
  // reversed horizontal list scrolled by 300, x is 300, this returns -300, and scrollPosition
  // turns it back into 300.
  return isHorizontal() ? -offset.x : offset.y;
}

void ScrollRectCarouselView::SetCurrentScrollPosition(float position) {
  SetUp();
  RectTransform& content = *_scrollRect->content();
  Vector2 offset = content.anchoredPosition();
  content.SetAnchoredPosition(isHorizontal() ? Vector2{-position, offset.y} : Vector2{offset.x, position});
}

void ScrollRectCarouselView::SetContentSize(float contentSize) {
  SetUp();
  // The content is at least as long as the viewport was in the latest Frame. Before the first
  // Frame that minimum is 0.
  float size = std::max(contentSize, _cachedMinContentSize);
  if (Approximately(size, _cachedContentSize)) return;
  _cachedContentSize = size;
  _scrollRect->content()->SetSizeDelta(isHorizontal() ? Vector2{size, 0} : Vector2{0, size});
}

// ---- every frame

void ScrollRectCarouselView::Frame() {
  if (!_isSetUp) return;
  // Handlers of this event still read the sizes measured in the previous frame.
  onUpdate.Raise();
  _cachedWindowSize = LengthOf(rectTransform());
  if (_maskRoot) _cachedItemsInternalWindowSize = LengthOf(*_maskRoot) - _padding;
  _cachedMinContentSize = LengthOf(*_scrollRect->viewport());
  onScrollWindowSizeChanged.Raise(_cachedItemsInternalWindowSize);
}

void ScrollRectCarouselView::LateFrame() {
  if (!_isSetUp) return;
  // Replaces the scroll view's own event while scrolling is disabled, so that listeners can still
  // place their cells.
  if (!_scrollRect->isEnabled()) AfterScroll();
  // The sum is cleared before the content moves, because scrollPosition adds it and would
  // otherwise count the correction twice. It is dropped if the content is no longer than the
  // viewport. In a reversed vertical list, a delta of 40 moves the content by -40, which raises
  // the list position by 40.
  float way = std::exchange(_compensationAccumulator, 0) * float(_direction);
  if (way != 0 && _cachedContentSize > _cachedMinContentSize)
    _scrollRect->ShiftContent(isHorizontal() ? Vector2{-way, 0} : Vector2{0, way});
}

void ScrollRectCarouselView::SetScrollingEnabled(bool isEnabled) { _scrollRect->SetEnabled(isEnabled); }

// ---- operations that take several frames

void ScrollRectCarouselView::SetScrollPosition(float position, Delegate<> onComplete) {
  // The comparison includes corrections that are still pending. An earlier jump that is still
  // waiting goes on undisturbed in this case.
  if (Approximately(position, scrollPosition())) return onComplete();
  SetCurrentScrollPosition(position * float(_direction));
  _compensationAccumulator = 0;  // the corrections were for the old position
  if (_carouselPresenter) _carouselPresenter->isSmoothing = false;
  // During a jump the movement may already be clamped, so only the first of several overlapping
  // jumps saves it.
  if (!_jump) _originMovement = _scrollRect->movement();
  _scrollRect->SetMovement(ScrollMovement::clamped);
  _scrollRect->StopMovement();
  _jump = Wait{.onComplete = std::move(onComplete)};
  Refresh();
}

void ScrollRectCarouselView::Reset(Delegate<> completionHandler) {
  SetCurrentScrollPosition(0);
  _compensationAccumulator = 0;
  CanvasGroup& items = *itemsRoot()->GetOrAdd<CanvasGroup>();
  if (_reset) {
    CustomLog::LogWarning("init process already started, cancelling and start again");
  } else {
    // Saved only by the first of overlapping resets; a later one would save alpha 0 and disabled
    // inertia.
    _originAlpha = items.alpha();
    _originInertia = _scrollRect->inertia();
  }
  _scrollRect->SetInertia(false);
  items.SetAlpha(0);
  _reset = Wait{.onComplete = std::move(completionHandler)};
}

// Called before each update of the scroll view. Counts the updates since a jump or a reset began.
void ScrollRectCarouselView::CountFrame() {
  if (_jump) ++_jump->frames;
  if (_reset) ++_reset->frames;
}

void ScrollRectCarouselView::EndOfFrame() {
  if (!_scrollRect) return;
  // The original movement returns after one counted update, but the handler waits for the second.
  if (_jump && _jump->frames == 1) {
    _scrollRect->SetMovement(_originMovement);
    if (_carouselPresenter) _carouselPresenter->isSmoothing = true;
  }
  // The wait is emptied before its handler runs, so a jump that the handler starts isn't erased.
  if (_jump && _jump->frames >= FramesOfJump) std::exchange(_jump, {})->onComplete();
  if (!_reset || _reset->frames < FramesOfReset) return;
  Delegate<> onComplete = std::exchange(_reset, {})->onComplete;
  // Visibility, inertia and the announced position are restored before the handler runs, so it
  // finds the list in its normal state.
  itemsRoot()->GetOrAdd<CanvasGroup>()->SetAlpha(_originAlpha);
  _scrollRect->SetInertia(_originInertia);
  Refresh();
  onComplete();
}

}  // namespace gui
