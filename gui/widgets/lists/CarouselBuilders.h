/*
 * Builds presenters for lists and grids, with either one cell template or several. In each case a
 * cell factory is made from the view and the caller's callbacks, the presenter takes over that
 * factory and shares the data source, and Attach then binds presenter and view to each other. The
 * view must not be null, because Attach calls it directly.
 */
#pragma once

#include "gui/widgets/lists/CarouselPresenter.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

// For lists that need more than a Carousel offers. Each function creates a presenter for a data source, and
// connects the presenter with the view. The caller owns the presenter.
namespace gui {

// `onElementWillCreate` chooses the template of a row by its index. It stands before
// `onElementWillShown` here, but after it in the grid version.
inline std::unique_ptr<ListCarouselPresenter> CreateMultiCellListViewPresenter(
    const Ref<ScrollRectCarouselView>& carouselView, std::shared_ptr<IScrollElementsDataSource> dataSource,
    CellTemplates scrollElementLoadPaths, SimpleScrollElementFactory::TemplateIdOf onElementWillCreate,
    SimpleScrollElementFactory::RowStep onElementWillShown,
    SimpleScrollElementFactory::RowStep onElementWillHidden = {}) {
  auto presenter = std::make_unique<ListCarouselPresenter>(
      dataSource,
      SimpleScrollElementFactory::CreateMultiCell(scrollElementLoadPaths, onElementWillCreate, carouselView,
                                                  onElementWillShown, onElementWillHidden));
  // Attach comes last, since the view's events need a complete presenter with its factory and data
  // source.
  presenter->Attach(carouselView);
  return presenter;
}

// Every row uses the template at `scrollElementLoadPath`, so no callback has to choose one.
inline std::unique_ptr<ListCarouselPresenter> CreateListViewPresenter(
    const Ref<ScrollRectCarouselView>& carouselView, std::shared_ptr<IScrollElementsDataSource> dataSource,
    std::string scrollElementLoadPath, SimpleScrollElementFactory::RowStep onElementWillShown,
    SimpleScrollElementFactory::RowStep onElementWillHidden = {}) {
  auto presenter = std::make_unique<ListCarouselPresenter>(
      dataSource, SimpleScrollElementFactory::CreateMonoCell(scrollElementLoadPath, carouselView,
                                                             onElementWillShown, onElementWillHidden));
  presenter->Attach(carouselView);
  return presenter;
}

template <class T>
std::unique_ptr<GridCarouselPresenter> CreateMultiCellGridViewPresenter(
    const Ref<ScrollRectCarouselView>& carouselView, std::shared_ptr<GridDataSource<T>> dataSource,
    GridLineParams gridLineParams, SimpleGridElementFactory::CellStep onElementWillShown,
    SimpleGridElementFactory::TemplateIdOf onElementWillCreate, CellTemplates gridsElementsLoadPaths,
    SimpleGridElementFactory::CellStep onElementWillHidden = {}) {
  auto presenter = std::make_unique<GridCarouselPresenter>(
      dataSource, SimpleGridElementFactory::CreateMultiCell(gridLineParams, carouselView, dataSource,
                                                            onElementWillShown, onElementWillCreate,
                                                            gridsElementsLoadPaths, onElementWillHidden));
  presenter->Attach(carouselView);
  return presenter;
}

// `T` is deduced from `dataSource` alone, so the caller must pass a pointer to the GridDataSource
// itself and not to one of its base classes.
template <class T>
std::unique_ptr<GridCarouselPresenter> CreateGridViewPresenter(
    const Ref<ScrollRectCarouselView>& carouselView, std::shared_ptr<GridDataSource<T>> dataSource,
    std::string scrollElementLoadPath, GridLineParams gridLineParams,
    SimpleGridElementFactory::CellStep onElementWillShown,
    SimpleGridElementFactory::CellStep onElementWillHidden = {}) {
  auto presenter = std::make_unique<GridCarouselPresenter>(
      dataSource,
      SimpleGridElementFactory::CreateMonoCell(scrollElementLoadPath, gridLineParams, carouselView,
                                               dataSource, onElementWillShown, onElementWillHidden));
  presenter->Attach(carouselView);
  return presenter;
}

}  // namespace gui
