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
// that to a Carousel. Whoever made it keeps it, and its cells go with it.
class CarouselPresenter : public Tracked {
 public:
  MEMBER_ENUM(ScrollAlign, int32_t, Top = 0, Center, Bottom)
  // After a longer step than this, the cells follow the view only halfway.
  static constexpr float MinDeltaForSmoothing = 6;

  virtual ~CarouselPresenter();

  // The owner fetches more, reloads, and tells the strategy that it has ended.
  Delegate<IPullOnRefreshStrategy&> onPullOnRefresh;
  int startActiveItem = 0;  // the first element in the window
  bool isSmoothing = true;

  void Bind(const Ref<ICarouselView>& view);
  void UnBind();
  // Binds both to each other, for as long as the view is there.
  void Attach(const Ref<ScrollRectCarouselView>& view);
  bool viewIsAlive() const;

  // ---- the items have changed. A cell that is being filled may call these, too.
  // Shows the list from its beginning. Without a view the handler isn't called.
  void Reset(Delegate<> completionHandler = {});
  // Fills all cells anew, and stays where it is.
  void ReloadData();
  // The view tells its position again, late in this frame.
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

  // The position to scroll to for an element to stand so.
  float GetElementPosition(int index, ScrollAlign scrollAlign = ScrollAlign::Top,
                           float customDelta = 0) const;
  int GetElementsCount() const { return _elementsHolder->TotalCount(); }
  float GetElementSize(int index) const { return _elementsHolder->GetElementSize(index); }
  float GetScrollControllerPosition() const { return _scrollController.Position(); }
  // As NameOfType gives it for the items; empty when the source doesn't say.
  std::string_view GetElementType() const;
  virtual std::string_view typeName() const = 0;

 protected:
  CarouselPresenter(std::shared_ptr<IScrollElementsDataSource> elementsHolder,
                    std::unique_ptr<IScrollElementFactory> elementsFactory);
  // The rows or lines that are alive.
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

  // Runs what makes the controller call the window's code; what that asks of the list waits meanwhile.
  void Work(const std::function<void()>& work);
  void MoveTo(float position);
  bool CanSearch(bool hasPredicate, bool isOfThatType) const;
  static void NotFound(std::string_view type);

  ScrollController _scrollController;
  Ref<ICarouselView> _view;
  std::unique_ptr<IPullOnRefreshStrategy> _pullOnRefreshStrategy;
  float _scrollDelta = 0;
  float _shownPosition = 0;  // where the cells stand, with the compensation that the view has yet to make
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
