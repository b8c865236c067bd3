#pragma once

#include "libs/base/Event.h"

namespace gui {

class ICarouselView;
class IScrollElementsDataSource;

// Raises onRefresh when the owner of a list should load more items. The event isn't raised again until the
// owner has called EndRefreshing.
class IPullOnRefreshStrategy : public Tracked {
 public:
  virtual ~IPullOnRefreshStrategy() = default;

  Event<> onRefresh;
  virtual void Update() = 0;
  virtual void EndRefreshing() = 0;
  virtual bool isRefreshing() const = 0;
};

// Requests more items when the list is near either end.
class DefaultPullOnRefreshStrategy final : public IPullOnRefreshStrategy {
 public:
  static constexpr float ElementsCountBeforeEndToBeginRefresh = 5;

  DefaultPullOnRefreshStrategy(const IScrollElementsDataSource& dataSource, Ref<ICarouselView> view)
      : _dataSource(dataSource), _view(std::move(view)) {}

  void Update() override;
  void EndRefreshing() override { _isRefreshing = false; }
  bool isRefreshing() const override { return _isRefreshing; }
  // Requests more items, even if the list isn't near an end.
  void HandleRefresh();

 private:
  bool IsNearBorder() const;

  const IScrollElementsDataSource& _dataSource;
  Ref<ICarouselView> _view;
  bool _isRefreshing = false;
};

}  // namespace gui
