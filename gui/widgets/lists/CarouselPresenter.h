#pragma once

#include <algorithm>
#include <memory>

#include "gui/widgets/lists/PullOnRefreshStrategy.h"
#include "gui/widgets/lists/cells/SimpleGridElementFactory.h"
#include "gui/widgets/lists/cells/SimpleScrollElementFactory.h"
#include "gui/widgets/lists/geometry/DataSources.h"
#include "gui/widgets/lists/geometry/ScrollController.h"

namespace gui {

class ScrollRectCarouselView;

// Controls a list that recycles its cells. It connects a data source, a factory for cells, and a view. Most
// windows use a Carousel instead, which has such a presenter. The cells are destroyed together with the
// presenter.
class CarouselPresenter : public Tracked {
 public:
  MEMBER_ENUM(ScrollAlign, int32_t, Top = 0, Center, Bottom)
  // If the list scrolls further than this in one frame, its cells move only half of the way in the next one.
  static constexpr float MinDeltaForSmoothing = 6;

  virtual ~CarouselPresenter();

  // Called near an end of the list. The owner may load more items, then calls ReloadData and EndRefreshing.
  Delegate<IPullOnRefreshStrategy&> onPullOnRefresh;
  int startActiveItem = 0;  // the first visible element
  bool isSmoothing = true;

  void Bind(const Ref<ICarouselView>& view);
  void UnBind();
  // Binds the presenter and the view to each other.
  void Attach(const Ref<ScrollRectCarouselView>& view);
  bool viewIsAlive() const;

  // ---- showing changed items

  // Shows the list from its beginning. If there is no view, `completionHandler` isn't called.
  void Reset(Delegate<> completionHandler = {});
  // Fills all cells again, without scrolling.
  void ReloadData();
  // Places all cells again, at the latest in the next frame.
  void RefreshCarouselView() { ++_refreshes; }

  // ---- jumps

  void InstantScrollToLine(int index, Delegate<> onComplete = {}, ScrollAlign scrollAlign = ScrollAlign::Top,
                           float customDelta = 0);
  template <class T>
  void InstantScrollToItem(const std::function<bool(const T&)>& searchPredicate) {
    auto* source = dynamic_cast<const ItemsDataSource<T>*>(_elementsHolder.get());
    if (!CanSearch(bool(searchPredicate), source)) return;
    auto found = std::ranges::find_if(source->data(), searchPredicate);
    if (found == source->data().end()) return NotFound(NameOfType<T>());
    InstantScrollToLine(source->GetCarouselLineIndex(int(found - source->data().begin())));
  }
  void SetScrollPosition(float elementPosition, Delegate<> onComplete = {});

  // The scroll position at which the element has this alignment in the visible area, plus `customDelta`.
  float GetElementPosition(int index, ScrollAlign scrollAlign = ScrollAlign::Top,
                           float customDelta = 0) const;
  int GetElementsCount() const { return _elementsHolder->TotalCount(); }
  float GetElementSize(int index) const { return _elementsHolder->GetElementSize(index); }
  float GetScrollControllerPosition() const { return _scrollController.Position(); }
  // Returns the name of the items' type, or an empty text if the data source doesn't know it.
  std::string_view GetElementType() const;
  virtual std::string_view typeName() const = 0;

 protected:
  CarouselPresenter(std::shared_ptr<IScrollElementsDataSource> elementsHolder,
                    std::unique_ptr<IScrollElementFactory> elementsFactory);
  // The visible rows of a list, or lines of a grid.
  virtual const std::vector<Ref<BaseScrollElement>>& liveElements() const = 0;

  const std::shared_ptr<IScrollElementsDataSource> _elementsHolder;
  const std::unique_ptr<IScrollElementFactory> _elementsFactory;

 private:
  void ScrollPositionChanged(float newPosition);
  void WindowSizeChanged(float newWindowSize);
  void ElementSizeChanged(int index, float newSize);
  void PushContentSize();
  void OnAfterLateUpdate();
  void TickTack();
  void PositionCompensation(float oldValue, float newValue);
  void StartItemChanged(int, int index) { startActiveItem = index; }
  void OnPullOnRefresh() { onPullOnRefresh(*_pullOnRefreshStrategy); }

  // Runs `work`. If other work is in progress, `work` waits for the next TickTack. This happens if a window
  // reloads the list while it fills a cell.
  void Work(const std::function<void()>& work);
  void MoveTo(float position);
  bool CanSearch(bool hasPredicate, bool isOfThatType) const;
  static void NotFound(std::string_view type);

  ScrollController _scrollController;
  Ref<ICarouselView> _view;
  std::unique_ptr<IPullOnRefreshStrategy> _pullOnRefreshStrategy;
  float _scrollDelta = 0;
  // The scroll position for which the cells are placed. The view's own position may differ for a moment.
  float _shownPosition = 0;
  int _refreshes = 0;
  bool _isUnsettled = false, _wasReported = false, _isWorking = false;
  std::vector<std::function<void()>> _lateUpdateActions;
};

class ListCarouselPresenter final : public CarouselPresenter {
 public:
  ListCarouselPresenter(std::shared_ptr<IScrollElementsDataSource> elementsHolder,
                        std::unique_ptr<SimpleScrollElementFactory> elementsFactory)
      : CarouselPresenter(std::move(elementsHolder), std::move(elementsFactory)) {}

  const std::map<int, Ref<BaseScrollElement>>& visibleViews() const { return factory().visibleViews(); }
  std::string_view typeName() const override { return "ListCarouselPresenter"; }

 private:
  SimpleScrollElementFactory& factory() const {
    return static_cast<SimpleScrollElementFactory&>(*_elementsFactory);
  }
  const std::vector<Ref<BaseScrollElement>>& liveElements() const override {
    return factory().visibleViewsList();
  }
};

class GridCarouselPresenter final : public CarouselPresenter {
 public:
  GridCarouselPresenter(std::shared_ptr<IScrollElementsDataSource> elementsHolder,
                        std::unique_ptr<SimpleGridElementFactory> elementsFactory)
      : CarouselPresenter(std::move(elementsHolder), std::move(elementsFactory)) {}

  const SimpleGridElementFactory::VisibleViews& visibleViews() const { return factory().visibleViews(); }
  std::string_view typeName() const override { return "GridCarouselPresenter"; }

 private:
  SimpleGridElementFactory& factory() const {
    return static_cast<SimpleGridElementFactory&>(*_elementsFactory);
  }
  const std::vector<Ref<BaseScrollElement>>& liveElements() const override {
    return factory().visibleViewsList();
  }
};

}  // namespace gui
