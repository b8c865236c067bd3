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

// Runs a list that recycles its cells: joins a data source, a factory of cells and a view. Most windows leave
// that to a Carousel. The code that made it keeps it, and the cells are destroyed with it.
class CarouselPresenter : public Tracked {
 public:
  MEMBER_ENUM(ScrollAlign, int32_t, Top = 0, Center, Bottom)
  // After a longer step than this, the cells follow the view only halfway in the same frame.
  static constexpr float MinDeltaForSmoothing = 6;

  virtual ~CarouselPresenter();

  // The owner loads more, reloads the list, and tells the strategy that this has ended.
  Delegate<IPullOnRefreshStrategy&> onPullOnRefresh;
  int startActiveItem = 0;  // the first visible element
  bool isSmoothing = true;

  void Bind(const Ref<ICarouselView>& view);
  void UnBind();
  // Connects the presenter and the view, for as long as the view exists.
  void Attach(const Ref<ScrollRectCarouselView>& view);
  bool viewIsAlive() const;

  // ---- the items have changed. A cell that is being filled may call these, too.
  // Shows the list from its beginning. Without a view `completionHandler` isn't called.
  void Reset(Delegate<> completionHandler = {});
  // Fills all cells anew, without scrolling.
  void ReloadData();
  // The view reports its position again, late in this frame.
  void RefreshCarouselView() { ++_refreshes; }

  // ---- jumps; nothing happens without a view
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

  // The position to scroll to, so that the element is aligned like this.
  float GetElementPosition(int index, ScrollAlign scrollAlign = ScrollAlign::Top,
                           float customDelta = 0) const;
  int GetElementsCount() const { return _elementsHolder->TotalCount(); }
  float GetElementSize(int index) const { return _elementsHolder->GetElementSize(index); }
  float GetScrollControllerPosition() const { return _scrollController.Position(); }
  // The items' type, as NameOfType gives it; empty when the source doesn't know it.
  std::string_view GetElementType() const;
  virtual std::string_view typeName() const = 0;

 protected:
  CarouselPresenter(std::shared_ptr<IScrollElementsDataSource> elementsHolder,
                    std::unique_ptr<IScrollElementFactory> elementsFactory);
  // The rows or lines that exist now.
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

  // Runs work in which the controller may call the window's code. Calls to the list from that code wait until
  // the work is done.
  void Work(const std::function<void()>& work);
  void MoveTo(float position);
  bool CanSearch(bool hasPredicate, bool isOfThatType) const;
  static void NotFound(std::string_view type);

  ScrollController _scrollController;
  Ref<ICarouselView> _view;
  std::unique_ptr<IPullOnRefreshStrategy> _pullOnRefreshStrategy;
  float _scrollDelta = 0;
  // The position for which the cells are placed, with the compensation that the view has yet to make.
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
