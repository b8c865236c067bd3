/*
 * Takes rows from a pool, hands them to the window's callbacks and gives them back when they are
 * no longer visible. A row is known to the carousel view and to both collections before
 * _postCreate fills it. Disposal runs the other way round: _preDispose comes first, while the row
 * is still registered.
 */
#include "gui/widgets/lists/cells/SimpleScrollElementFactory.h"

#include "gui/widgets/lists/ICarouselView.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {

std::unique_ptr<SimpleScrollElementFactory> SimpleScrollElementFactory::CreateMonoCell(
    std::string scrollElementLoadPath, const Ref<ICarouselView>& carouselView, RowStep postCreate,
    RowStep preDispose) {
  return CreateMultiCell(
      {{CellPools::DefaultId, std::move(scrollElementLoadPath)}}, [](int) { return CellPools::DefaultId; },
      carouselView, std::move(postCreate), std::move(preDispose));
}

std::unique_ptr<SimpleScrollElementFactory> SimpleScrollElementFactory::CreateMultiCell(
    CellTemplates scrollElementLoadPaths, TemplateIdOf preCreate, const Ref<ICarouselView>& carouselView,
    RowStep postCreate, RowStep preDispose) {
  std::unique_ptr<SimpleScrollElementFactory> factory(
      new SimpleScrollElementFactory(std::move(scrollElementLoadPaths), carouselView));
  factory->_preCreate = std::move(preCreate);
  factory->_postCreate = std::move(postCreate);
  factory->_preDispose = std::move(preDispose);
  return factory;
}

Ref<IScrollElement> SimpleScrollElementFactory::CreateElement(int index) {
  Ref<BaseScrollElement> row = _cellPools.Take(_preCreate(index));
  // Nothing has been recorded yet at this point. ScrollController::Create throws when it gets an
  // empty element.
  if (!row) return {};
  row->OnCreate(_carouselView, index);
  _visibleViewsList.push_back(row);
  _visibleViews[index] = row;
  CatchAndLog("filling a row", [&] { _postCreate(*row, index); });
  return row;
}

void SimpleScrollElementFactory::DisposeElement(const Ref<IScrollElement>& element) {
  auto row = element.As<BaseScrollElement>();
  if (row) CatchAndLog("releasing a row", [&] { _preDispose(*row, row->index()); });
  // Searches by the row and not by its index, because a newer row may have been stored under the
  // same index in the meantime. That entry must stay.
  std::erase_if(_visibleViews, [&](const auto& shown) { return shown.second == row; });
  std::erase(_visibleViewsList, row);
  if (row) CatchAndLog("releasing a row", [&] { row->OnDispose(); });
  _cellPools.GiveBack(row);
}

}  // namespace gui
