#pragma once

#include "libs/base/Event.h"

namespace gui {

class ICarouselView;
class IScrollElementsDataSource;

// Tells the owner of a list when to load more, and not again until the owner has reported the end of that.
class IPullOnRefreshStrategy : public Tracked {
 public:
  virtual ~IPullOnRefreshStrategy() = default;

  Event<> onRefresh;
  virtual void Update() = 0;
  virtual void EndRefreshing() = 0;
  virtual bool isRefreshing() const = 0;
};

// Asks for more near either end of the list.
class DefaultPullOnRefreshStrategy final : public IPullOnRefreshStrategy {
 public:
  static constexpr float ElementsCountBeforeEndToBeginRefresh = 5;

  DefaultPullOnRefreshStrategy(const IScrollElementsDataSource& dataSource, Ref<ICarouselView> view)
      : _dataSource(dataSource), _view(std::move(view)) {}

  void Update() override;
  void EndRefreshing() override { _isRefreshing = false; }
  bool isRefreshing() const override { return _isRefreshing; }
  // Asks for more, wherever the list stands.
  void HandleRefresh();

 private:
  bool IsNearBorder() const;

  const IScrollElementsDataSource& _dataSource;
  Ref<ICarouselView> _view;
  bool _isRefreshing = false;
};

}  // namespace gui
