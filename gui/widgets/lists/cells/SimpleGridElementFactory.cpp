/*
 * Builds a grid line from a pooled line object and up to one pooled cell per column, and takes it
 * apart again. CreateElement fills the cells that have an item and records them in _visibleViews,
 * keyed by line and column. DisposeElement relies on these records, not on the data source, to
 * find the cells that need _preDispose. Afterwards the line and its cells go back to their
 * separate pools.
 */
#include "gui/widgets/lists/cells/SimpleGridElementFactory.h"

#include <ranges>

#include "engine/ui/Canvas.h"
#include "gui/controls/GUIUtils.h"
#include "gui/widgets/lists/ICarouselView.h"
#include "gui/widgets/lists/cells/GridElementsLine.h"
#include "gui/widgets/lists/geometry/IScrollElementsHolder.h"

namespace gui {
namespace {

constexpr const char* GridLinePath = "Views/Grid/GridLineHorizontal";

}  // namespace

// The line pool gets no templates, because CreateElement passes GridLinePath itself to Take. Only
// cells are chosen by a template id.
SimpleGridElementFactory::SimpleGridElementFactory(CellTemplates templates,
                                                   const Ref<ICarouselView>& carouselView)
    : _carouselView(carouselView),
      _lineElementPool({}, carouselView),
      _cellPools(std::move(templates), carouselView) {}

std::unique_ptr<SimpleGridElementFactory> SimpleGridElementFactory::CreateMonoCell(
    std::string gridElementLoadPath, GridLineParams gridLineParams, const Ref<ICarouselView>& carouselView,
    std::shared_ptr<IGridDataSource> dataSource, CellStep postCreate, CellStep preDispose) {
  // The single template is registered under DefaultId, and the lambda returns this id for every
  // cell.
  return CreateMultiCell(
      gridLineParams, carouselView, std::move(dataSource), std::move(postCreate),
      [](int, int) { return CellPools::DefaultId; }, {{CellPools::DefaultId, std::move(gridElementLoadPath)}},
      std::move(preDispose));
}

std::unique_ptr<SimpleGridElementFactory> SimpleGridElementFactory::CreateMultiCell(
    GridLineParams gridLineParams, const Ref<ICarouselView>& carouselView,
    std::shared_ptr<IGridDataSource> dataSource, CellStep postCreate, TemplateIdOf preCreate,
    CellTemplates gridsElementsLoadPaths, CellStep preDispose) {
  // The constructor is private, so std::make_unique can't be used here.
  std::unique_ptr<SimpleGridElementFactory> factory(
      new SimpleGridElementFactory(std::move(gridsElementsLoadPaths), carouselView));
  factory->_gridLineParams = gridLineParams;
  factory->_dataSource = std::move(dataSource);
  factory->_preCreate = std::move(preCreate);
  factory->_postCreate = std::move(postCreate);
  factory->_preDispose = std::move(preDispose);
  return factory;
}

// A column without an item also gets a cell, because the line's width is divided by the number of its cells.
// This cell is made invisible, so its template doesn't matter.
Ref<BaseScrollElement> SimpleGridElementFactory::TakeCell(int line, int column) {
  if (!_dataSource->HasData(line, column)) {
    if (!_cellPools.templates().empty()) return _cellPools.Take(_cellPools.templates().front().key);
    // Without registered templates, an empty column borrows the id that _preCreate gives for the
    // line's first item: `column` becomes 0 here and stays 0 for the call below. If the first
    // column has no item either, there is no id to borrow and the result is empty.
    if (!_dataSource->HasData(line, column = 0)) return {};
  }
  return _cellPools.Take(_preCreate ? _preCreate(line, column) : "");
}

Ref<IScrollElement> SimpleGridElementFactory::CreateElement(int index) {
  auto line = _lineElementPool.Take(GridLinePath).As<GridElementsLine>();
  line->SetSpacing(_gridLineParams.horizontalSpacing, _gridLineParams.verticalSpacing);
  for (int column = 0; column < _dataSource->columnsCount(); ++column) {
    Ref<BaseScrollElement> cell = TakeCell(index, column);
    if (!cell) break;
    line->AddCell(cell);
  }
  line->Refresh();

  for (int column = 0; const Ref<BaseScrollElement>& cell : line->cells()) {
    bool hasData = _dataSource->HasData(index, column);
    // A reused cell may have been hidden as an empty one before, so the visibility is set in both
    // cases.
    CanvasGroupExtension::Show(cell->gridCellCanvasGroup(), hasData);
    if (hasData) {
      // Recorded before _postCreate runs, so visibleViews() already contains the cell during that
      // call.
      _visibleViews[{index, column}] = cell;
      CatchAndLog("filling a cell", [&] { _postCreate(*cell, index, column); });
    }
    ++column;
  }
  line->OnCreate(_carouselView, index);
  _visibleViewsList.push_back(line);
  return line;
}

void SimpleGridElementFactory::DisposeElement(const Ref<IScrollElement>& element) {
  auto line = element.As<GridElementsLine>();
  std::erase(_visibleViewsList, Ref<BaseScrollElement>(line));
  if (!line) return;
  // Releases the cells that were filled. The data source may have other items by now.
  int index = line->index();
  for (int column = 0; column < int(line->cells().size()); ++column) {
    auto shown = _visibleViews.find({index, column});
    if (shown == _visibleViews.end()) continue;
    if (shown->second) CatchAndLog("releasing a cell", [&] { _preDispose(*shown->second, index, column); });
    _visibleViews.erase({index, column});
  }
  line->OnDispose();
  _lineElementPool.GiveBack(line);
  line->DisposeCells();
  // The cell given back last is reused first, so the reverse order lets the first column get its
  // old cell again. ClearCells must come after this loop, which still reads the line's cells.
  for (const Ref<BaseScrollElement>& cell : std::views::reverse(line->cells())) _cellPools.GiveBack(cell);
  line->ClearCells();
}

}  // namespace gui
