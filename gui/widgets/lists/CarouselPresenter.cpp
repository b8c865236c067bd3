/*
 * Keeps the recycled cells of a list in step with its view. Scroll and window events of the view
 * go through Work to the scroll controller. Measured sizes go to the data source and mark the
 * layout as unsettled, and OnAfterLateUpdate then places and measures the cells again, in a
 * limited number of rounds. TickTack runs in the late phase of each frame: it carries out work
 * that had to wait, and refreshes a view whose cells lag behind.
 */
#include "gui/widgets/lists/CarouselPresenter.h"

#include <cmath>
#include <utility>

#include "engine/scene/FrameLoop.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// If rows are smaller than expected, further rows become visible, and are measured in another round. This is
// the maximum number of rounds in a frame.
constexpr int MaxRoundsOfMeasuring = 6;

template <class Pointer>
auto& Required(const Pointer& pointer, const char* name) {
  if (!pointer) throw ArgumentMissingError(name);
  return *pointer;
}

}  // namespace

// The controller is built from the members, not from the parameters, which have been moved from by
// then. This relies on `_elementsHolder` and `_elementsFactory` being declared before
// `_scrollController`. A null argument throws here.
CarouselPresenter::CarouselPresenter(std::shared_ptr<IScrollElementsDataSource> elementsHolder,
                                     std::unique_ptr<IScrollElementFactory> elementsFactory)
    : _elementsHolder(std::move(elementsHolder)),
      _elementsFactory(std::move(elementsFactory)),
      _scrollController(Required(_elementsHolder, "elementsHolder"),
                        Required(_elementsFactory, "elementsFactory")) {
  _scrollController.OnPositionCompensation.Add(this, &CarouselPresenter::PositionCompensation);
  _scrollController.OnStartItemChanged.Add(this, &CarouselPresenter::StartItemChanged);
  TheFrameLoop().at(FramePhase::late).Add(this, &CarouselPresenter::TickTack);
}

CarouselPresenter::~CarouselPresenter() = default;

// ---- the view

void CarouselPresenter::Bind(const Ref<ICarouselView>& view) {
  if (!view) return CustomLog::LogError("Error: trying to bind null view");
  // Binding the same view again only ends a running refresh. Another view is refused until UnBind
  // has been called, and the old binding stays as it is.
  if (_view == view) return _pullOnRefreshStrategy->EndRefreshing();
  if (_view)
    return CustomLog::LogError("presenter already binded to view " + _view->name() +
                               " need to unbind it firstly");
  _view = view;
  view->onScrollPositionChanged.Add(this, &CarouselPresenter::ScrollPositionChanged);
  view->onScrollWindowSizeChanged.Add(this, &CarouselPresenter::WindowSizeChanged);
  view->onUpdate.Add(this, &CarouselPresenter::PushContentSize);
  view->onAfterLateUpdate.Add(this, &CarouselPresenter::OnAfterLateUpdate);
  view->onElementSizeChanged.Add(this, &CarouselPresenter::ElementSizeChanged);
  _pullOnRefreshStrategy = std::make_unique<DefaultPullOnRefreshStrategy>(*_elementsHolder, view);
  _pullOnRefreshStrategy->onRefresh.Add(this, &CarouselPresenter::OnPullOnRefresh);
}

// Each Remove mirrors an Add in Bind. A listener that is added there but not removed here would
// still react to the old view. Without a view, this does nothing more.
void CarouselPresenter::UnBind() {
  _pullOnRefreshStrategy.reset();
  Ref<ICarouselView> view = std::exchange(_view, nullptr);
  if (!view) return;
  view->onScrollPositionChanged.Remove(this, &CarouselPresenter::ScrollPositionChanged);
  view->onScrollWindowSizeChanged.Remove(this, &CarouselPresenter::WindowSizeChanged);
  view->onUpdate.Remove(this, &CarouselPresenter::PushContentSize);
  view->onAfterLateUpdate.Remove(this, &CarouselPresenter::OnAfterLateUpdate);
  view->onElementSizeChanged.Remove(this, &CarouselPresenter::ElementSizeChanged);
}

void CarouselPresenter::Attach(const Ref<ScrollRectCarouselView>& view) {
  view->Bind(this);
  Bind(view);
}

bool CarouselPresenter::viewIsAlive() const { return isLoaded(_view); }

void CarouselPresenter::PushContentSize() {
  if (viewIsAlive()) _view->SetContentSize(_elementsHolder->totalHolderSize());
}

// ---- events of the view

void CarouselPresenter::Work(const std::function<void()>& work) {
  // Waiting work runs after its caller has returned, so lambdas passed to Work must capture local
  // values by copy.
  if (_isWorking) return _lateUpdateActions.push_back(work);
  _isWorking = true;
  // An exception that got past this call would leave `_isWorking` set, and all later work would
  // only be queued.
  CatchAndLog("a list", work);
  _isWorking = false;
}

void CarouselPresenter::MoveTo(float position) {
  _scrollController.SetPosition(position);
  // The position is read back from the controller, which replaces any shift that
  // PositionCompensation added to `_shownPosition` during the call.
  _shownPosition = _scrollController.Position();
}

void CarouselPresenter::ScrollPositionChanged(float newPosition) {
  _wasReported = true;
  // This must look at the previous delta, before the next line replaces it. Starting at 0, reports
  // of 100, 200 and 200 place the cells at 100, 150 and 175: the first move is full, and the
  // others cover half of the remaining distance.
  bool isHalved = isSmoothing && std::abs(_scrollDelta) > MinDeltaForSmoothing;
  _scrollDelta = newPosition - _shownPosition;
  Work([this, target = isHalved ? newPosition - _scrollDelta / 2 : newPosition] { MoveTo(target); });
  if (_pullOnRefreshStrategy) _pullOnRefreshStrategy->Update();
}

void CarouselPresenter::WindowSizeChanged(float newWindowSize) {
  Work([this, newWindowSize] { _scrollController.SetWindowSize(std::max(newWindowSize, 0.0f)); });
}

void CarouselPresenter::ElementSizeChanged(int index, float newSize) {
  // The comparison comes first, because the data source may return the new size after the next
  // line. This doesn't go through Work, since a size reported during measuring must trigger
  // another round in the same frame.
  if (!Approximately(newSize, GetElementSize(index))) _isUnsettled = true;
  _elementsHolder->ElementSizeChanged(index, newSize);
}

void CarouselPresenter::PositionCompensation(float oldValue, float newValue) {
  if (!viewIsAlive()) return;
  // The view and `_shownPosition` move by the same amount, for example by 20 from 500 to 520. The
  // next scroll report then doesn't mistake the correction for scrolling.
  _view->CompensateScrollPosition(newValue - oldValue);
  _shownPosition += newValue - oldValue;
  _isUnsettled = true;
}

// Measures and places the cells before the frame is drawn, so that rows don't overlap or jump on the screen.
void CarouselPresenter::OnAfterLateUpdate() {
  Work([this] {
    for (int round = 0; round < MaxRoundsOfMeasuring && (round == 0 || _isUnsettled); ++round) {
      // The flag is cleared before the cells are placed, so that a change during this round asks
      // for another one. If it is still set after the last round, the next frame goes on from
      // there.
      if (std::exchange(_isUnsettled, false)) {
        PushContentSize();
        MoveTo(_shownPosition);
      }
      // The loop uses a copy, because measuring a cell may change the list of live elements.
      for (const Ref<BaseScrollElement>& element : std::vector(liveElements()))
        if (element) element->LateUpdateHandler();
    }
  });
}

void CarouselPresenter::TickTack() {
  // The queue is emptied first. Work that is added meanwhile goes into a new queue for the next
  // frame and doesn't disturb this loop.
  for (const std::function<void()>& action : std::exchange(_lateUpdateActions, {})) Work(action);
  int refreshes = std::exchange(_refreshes, 0);
  if (!viewIsAlive()) return;
  // Cells lag behind while a list scrolls fast. A view that has stopped must report its position again.
  bool lags = !std::exchange(_wasReported, false) && !_isUnsettled && !liveElements().empty() &&
              std::abs(_view->scrollPosition() - _scrollController.Position()) > 0.01f;
  // A lagging list gets one refresh even if none was requested. The view is checked each time,
  // because a refresh may lead to UnBind.
  for (int i = 0; i < std::max(refreshes, int(lags)) && _view; ++i) _view->Refresh();
  // Refresh can itself cause a scroll report. If that counted for the next frame, the check for
  // lagging cells would be skipped there.
  _wasReported = false;
}

// ---- showing changed items

void CarouselPresenter::Reset(Delegate<> completionHandler) {
  Work([this, completionHandler] {
    _scrollController.Reset();
    // With the old delta gone, the first scroll after a reset isn't halved.
    _shownPosition = _scrollDelta = 0;
    startActiveItem = 0;
    if (viewIsAlive()) _view->Reset(completionHandler);
  });
}

void CarouselPresenter::ReloadData() {
  Work([this] {
    PushContentSize();
    _scrollController.Reload();
    // Cells from a pool are far off the screen. Move them now: a touch might come before the next frame.
    for (const Ref<BaseScrollElement>& element : liveElements())
      if (element) element->UpdatePosition();
  });
}

// ---- jumps

void CarouselPresenter::InstantScrollToLine(int index, Delegate<> onComplete, ScrollAlign scrollAlign,
                                            float customDelta) {
  // For an index outside the list, only an error is logged and `onComplete` isn't called. In an
  // empty list this applies to every index.
  if (index < 0) return CustomLog::LogError(Format("index can not be less than zero: index - {0}", index));
  if (index >= GetElementsCount())
    return CustomLog::LogError(Format("index can not be greater than elements count: index - {0} count: {1}",
                                      index, GetElementsCount()));
  SetScrollPosition(GetElementPosition(index, scrollAlign, customDelta), std::move(onComplete));
}

void CarouselPresenter::SetScrollPosition(float elementPosition, Delegate<> onComplete) {
  // The view must know the current length first, as the target may lie beyond the previous end.
  PushContentSize();
  if (viewIsAlive()) _view->SetScrollPosition(elementPosition, std::move(onComplete));
}

float CarouselPresenter::GetElementPosition(int index, ScrollAlign scrollAlign, float customDelta) const {
  float position = _elementsHolder->GetElementPosition(index) + customDelta;
  // For an element of size 100 at 1000 in a window of 300, the room is 200. Top gives 1000, Center
  // 900 and Bottom 800. The result isn't clamped, so near the beginning it can be negative.
  float room = _scrollController.WindowSize() - GetElementSize(index);
  switch (scrollAlign) {
    case ScrollAlign::Top:
      return position;
    case ScrollAlign::Center:
      return position - room / 2;
    case ScrollAlign::Bottom:
      return position - room;
  }
  CustomLog::LogError(Format("unexpceted scrollAlign: {0}", int(scrollAlign)));
  return customDelta;
}

std::string_view CarouselPresenter::GetElementType() const {
  auto* source = dynamic_cast<const SimpleDataSource*>(_elementsHolder.get());
  return source ? source->elementType() : "";
}

// Only the first problem is logged: without a predicate, the type isn't mentioned.
bool CarouselPresenter::CanSearch(bool hasPredicate, bool isOfThatType) const {
  if (!hasPredicate)
    CustomLog::LogError("can not scroll to null item");
  else if (!isOfThatType)
    CustomLog::LogError(Format("Unexpected data source type: {0}", GetElementType()));
  return hasPredicate && isOfThatType;
}

void CarouselPresenter::NotFound(std::string_view type) {
  CustomLog::LogError(Format("can not find item: {0}", type));
}

}  // namespace gui
