#pragma once

#include "gui/core/Presenter.h"
#include "gui/widgets/lists/CarouselPresenter.h"
#include "gui/widgets/lists/samples/SimpleListViewWindow.h"

namespace gui {

// Sample code for developers: a list of a hundred rows that is built without a Carousel. The rows are either
// equally high, or as high as their texts.
class SimpleListViewPresenter final : public Presenter {
 public:
  void ShowListView();
  void ShowDynamicHeightListView();

 private:
  template <class Row>
  Ref<SimpleListViewWindow> Load();
  void ScrollToLine(int index, int tries);
  void Insert(int index, SimpleListViewItemModel model, int times = 1);
  void Remove(int index);

  std::shared_ptr<ListDataSource<SimpleListViewItemModel>> _dataSource;
  std::unique_ptr<ListCarouselPresenter> _listCarouselPresenter;
};

// Sample code for developers: a grid that is built without a Carousel.
class SimpleGridViewPresenter final : public Presenter {
 public:
  static constexpr int GridRowLength = 3;

  SimpleGridViewPresenter();
  void ShowWindow();
  void AddClicked(int index);
  void PullOnRefresh(IPullOnRefreshStrategy& strategy);

 private:
  void InitGridCell(BaseScrollElement& view, int row, int column);

  std::shared_ptr<GridDataSource<SimpleListViewItemModel>> _dataSource;
  std::unique_ptr<GridCarouselPresenter> _gridCarouselPresenter;
};

}  // namespace gui
