#pragma once

#include "gui/core/Presenter.h"
#include "gui/widgets/lists/CarouselPresenter.h"
#include "gui/widgets/lists/samples/SimpleListViewWindow.h"

namespace gui {

// The developers' sample of a list that is put together from its parts: a hundred rows that are all alike, or
// each as high as its text.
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

// The same sample as a grid.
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
