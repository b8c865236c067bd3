/*
 * When the dialog is first shown, the component measures it and gives a strategy to each vertical
 * list, all resizing the same sheet. Drags come from the list itself or, through the catchers,
 * from a handle, and Resize turns each step into a height and a _state. At the end of the drag,
 * _state and the last step decide whether the sheet stays, springs to a limit or closes the
 * dialog.
 */
#include "gui/widgets/swipe/CarouselResizeByScrollComponent.h"

#include <cmath>

#include "engine/motion/Tweens.h"
#include "gui/core/GUIDialog.h"
#include "gui/widgets/lists/CarouselScrollRect.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "gui/widgets/swipe/DragCatchers.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// In seconds. If the finger rests longer than this before it is lifted, the drag doesn't count as a flick.
constexpr double MaxRestOfAFlick = 0.08;

}  // namespace

void CarouselResizeByScrollStrategy::Initialize(const Ref<RectTransform>& resizeRoot, float deltaLimit,
                                                float maxDelta, float closeDelta) {
  _carousel = object().Get<ScrollRectCarouselView>();
  _resizeRoot = resizeRoot;
  _bottom = height();
  // Without room to grow, _overtop, _top and _bottom coincide, so a pull above the start springs
  // back.
  _overtop = _bottom + (maxDelta < 0 ? 0 : deltaLimit);
  _top = _bottom + std::max(maxDelta, 0.0f);
  _close = _bottom - closeDelta;
  _state = State::ScrollAndResize;
}

bool CarouselResizeByScrollStrategy::isListAtStart() const {
  return _carousel->normalizedScrollPosition() > _endOfTop || _carousel->scrollPosition() <= 0;
}

// At Top the sheet ignores the list's drags. This lets it take them again once the list is back at
// its start.
void CarouselResizeByScrollStrategy::Frame() {
  if (_state == State::Top && isListAtStart()) _state = State::ScrollAndResize;
}

// ---- dragging

void CarouselResizeByScrollStrategy::OnDrag(PointerEvent& event) {
  if (_state != State::ScrollAndResize && _state != State::ClampToBottomOrClose) return;
  // A negative delta.y is a downward move, which only scrolls the list until its start is reached.
  // An upward one still resizes the sheet.
  if (!isListAtStart() && event.delta.y < 0) return;
  Drag(event, DragSource::CarouselScroll);
  // If the sheet has just followed the finger, the list scrolls less, because it has moved with the sheet.
  _carousel->rawScrollRect()->OnDrag(event);
}

void CarouselResizeByScrollStrategy::Drag(PointerEvent& event, DragSource source) {
  float step = _lastStep = DragStepOn(*this, event).y;
  _lastStepTime = TheClock().unscaledTime();
  Transform& sheet = _resizeRoot->transform();
  Vector3 way{0, step, 0};
  // While _restingPlace is set, only the position changes, not the height. Reaching the old place
  // restores it exactly and clears the field.
  if (_restingPlace) {
    bool isBack = sheet.localPosition().y + step >= _restingPlace->y;
    sheet.SetLocalPosition(isBack ? *std::exchange(_restingPlace, {}) : sheet.localPosition() + way * 2);
  } else if (step + _carousel->windowSize() > 0) {
    Resize(step, event, source);
  } else {
    // The step would use up the rest of the list's window, so the height loses only what is left
    // and the position takes over.
    Resize(-_carousel->windowSize(), event, source);
    _restingPlace = sheet.localPosition();
    sheet.SetLocalPosition(*_restingPlace + way);
  }
}

void CarouselResizeByScrollStrategy::Resize(float by, PointerEvent& event, DragSource source) {
  float to = height() + by;
  if (to > _overtop) {
    // Dropping the target cuts off a handle's drag. The list's drag keeps its target, but OnDrag
    // ignores it while _state is Top.
    if (source == DragSource::AdditionalHandler) event.dragTarget = nullptr;
    _state = State::OverTop;
    return EndDrag(by);
  }
  SetHeight(source == DragSource::CarouselScroll ? std::min(to, _top) : to);
  // The state follows the unclamped `to`. With _bottom 800, _top 1600 and _overtop 1750, 1650
  // gives OverTop, though a list's drag sets only 1600; 900 gives ScrollAndResize, and 800 already
  // gives ClampToBottomOrClose.
  _state = to >= _top ? State::OverTop : to > _bottom ? State::ScrollAndResize : State::ClampToBottomOrClose;
}

void CarouselResizeByScrollStrategy::OnEndDrag(PointerEvent& event) {
  if (_resizeRoot) EndDrag(TheClock().unscaledTime() - _lastStepTime < MaxRestOfAFlick ? _lastStep : 0);
}

// A slow release in ScrollAndResize matches no branch, so the sheet stays at the height where it
// was left.
void CarouselResizeByScrollStrategy::EndDrag(float lastStep) {
  bool isFlick = std::abs(lastStep) > _scrollAccelerationAnimationSettings.minScrollSpeedToStartAnimation;
  if (_state == State::OverTop) {
    BounceTo(_top);
    _state = State::Top;
  } else if (_state == State::ScrollAndResize && isFlick && lastStep > 0) {
    SlideTo(_top + _scrollAccelerationAnimationSettings.maxOverTopValue).OnComplete([this] {
      _state = State::OverTop;
      BounceTo(_top).OnComplete([this] { _state = State::Top; });
    });
  } else if (_state == State::ScrollAndResize && isFlick) {
    SlideTo(_bottom);
  } else if (_state == State::ClampToBottomOrClose) {
    // Without a downward flick the nearer limit wins, and a tie closes: with _bottom 800 and
    // _close 0, a height of 400 closes and 450 bounces back.
    if ((isFlick && lastStep < 0) || std::abs(height() - _bottom) >= std::abs(height() - _close)) {
      SlideTo(_close).OnComplete([this] { onEndCloseAnimation.Raise(); });
      return;
    }
    BounceTo(_bottom);
    _state = State::ScrollAndResize;
  }
}

// ---- height of the sheet

float CarouselResizeByScrollStrategy::height() const { return _resizeRoot->offsetMax().y; }

void CarouselResizeByScrollStrategy::SetHeight(float height) {
  _resizeRoot->SetOffsetMax({_resizeRoot->offsetMax().x, height});
}

Tween CarouselResizeByScrollStrategy::SlideTo(float to) {
  const ScrollAccelerationAnimationSettings& settings = _scrollAccelerationAnimationSettings;
  return MoveTo(to, std::abs(height() - to) / settings.animationSpeed, settings.ease);
}

Tween CarouselResizeByScrollStrategy::BounceTo(float to) {
  return MoveTo(to, _punchAnimationSettings.animationTime, _punchAnimationSettings.ease);
}

Tween CarouselResizeByScrollStrategy::MoveTo(float to, float seconds, Ease ease) {
  return TweenValue(this, height(), to, seconds, [this](float height) { SetHeight(height); }).SetEase(ease);
}

// ---- CarouselResizeByScrollComponent

void CarouselResizeByScrollComponent::Created() {
  if (Ref<ICarouselRootView> root = object().Get<ICarouselRootView>(); root && _carouselViews.empty())
    _carouselViews = {root->carouselView()};
  if (_carouselViews.empty())
    _carouselViews = _resizableRoot->object().GetAllInChildren<ScrollRectCarouselView>(Inactive::included);
  std::erase_if(_carouselViews, [](const auto& view) { return view->isHorizontal(); });
  if (_carouselViews.empty()) return CustomLog::LogError("need manually provide carousel view");
  if (Ref<GUIDialog> dialog = object().Get<GUIDialog>())
    dialog->onShown.Add(this, &CarouselResizeByScrollComponent::OnShown);
}

void CarouselResizeByScrollComponent::OnShown() {
  // A second showing must not subscribe the catchers again or take a resized sheet as the new
  // starting height.
  if (!_resizeByScrollStrategies.empty()) return;
  Ref<GUIDialog> dialog = object().Get<GUIDialog>();
  // For a dialog 1900 high and a sheet of 800, room is 1100. With the default offsets the sheet
  // can grow by 787 and be pulled up by 950.
  float sheet = _resizableRoot->sizeDelta().y, room = std::abs(dialog->rectTransform().height()) - sheet;
  for (const Ref<ScrollRectCarouselView>& view : _carouselViews) {
    auto strategy = view->object().GetOrAdd<CarouselResizeByScrollStrategy>();
    strategy->Initialize(_resizableRoot, room - _limitTopOffset, room - _maxTopOffset, std::abs(sheet));
    strategy->onEndCloseAnimation.Add(dialog.get(), &GUIDialog::Close);
    _resizeByScrollStrategies.push_back(strategy);
  }
  for (const Ref<ScrollAndResizeDragEventCatcher>& catcher : _additionalEventCatchers) {
    catcher->onDrag.Add(this, &CarouselResizeByScrollComponent::Drag);
    catcher->onEndDrag.Add(this, &CarouselResizeByScrollComponent::EndDrag);
  }
}

// front() needs at least one strategy, which holds because OnShown subscribes the catchers only
// after filling the vector.
const Ref<CarouselResizeByScrollStrategy>& CarouselResizeByScrollComponent::activeStrategy() const {
  for (const Ref<CarouselResizeByScrollStrategy>& strategy : _resizeByScrollStrategies)
    if (strategy->object().isActiveInHierarchy()) return strategy;
  return _resizeByScrollStrategies.front();
}

}  // namespace gui
