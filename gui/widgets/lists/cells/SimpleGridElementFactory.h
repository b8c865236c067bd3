#pragma once

#include <functional>
#include <map>
#include <memory>

#include "gui/widgets/lists/cells/CellPools.h"
#include "gui/widgets/lists/geometry/IScrollElementFactory.h"
#include "libs/base/Delegate.h"

namespace gui {

class IGridDataSource;

struct GridLineParams {
  static constexpr int DefaultMaxGridLineSize = 3;
  static constexpr float DefaultHorizontalSpacing = 24, DefaultVerticalSpacing = 30;
  static constexpr GridLineParams default_() { return {DefaultHorizontalSpacing, DefaultVerticalSpacing}; }

  float horizontalSpacing = 0, verticalSpacing = 0;
};

// Creates the lines of a grid, with a cell for each column. The window fills a cell in `postCreate`, and
// releases it in `preDispose`. Cells without an item are invisible.
class SimpleGridElementFactory final : public IScrollElementFactory {
 public:
  using CellStep = Delegate<BaseScrollElement&, int, int>;  // with the line and the column
  using TemplateIdOf = std::function<std::string(int line, int column)>;
  using VisibleViews = std::map<std::pair<int, int>, Ref<BaseScrollElement>>;

  static std::unique_ptr<SimpleGridElementFactory> CreateMonoCell(
      std::string gridElementLoadPath, GridLineParams gridLineParams, const Ref<ICarouselView>& carouselView,
      std::shared_ptr<IGridDataSource> dataSource, CellStep postCreate, CellStep preDispose = {});
  static std::unique_ptr<SimpleGridElementFactory> CreateMultiCell(
      GridLineParams gridLineParams, const Ref<ICarouselView>& carouselView,
      std::shared_ptr<IGridDataSource> dataSource, CellStep postCreate, TemplateIdOf preCreate,
      CellTemplates gridsElementsLoadPaths, CellStep preDispose = {});

  Ref<IScrollElement> CreateElement(int index) override;
  void DisposeElement(const Ref<IScrollElement>& element) override;

  // The cells that have an item, by line and column.
  const VisibleViews& visibleViews() const { return _visibleViews; }
  // The visible lines.
  const std::vector<Ref<BaseScrollElement>>& visibleViewsList() const { return _visibleViewsList; }

 private:
  SimpleGridElementFactory(CellTemplates templates, const Ref<ICarouselView>& carouselView);
  Ref<BaseScrollElement> TakeCell(int line, int column);

  Ref<ICarouselView> _carouselView;
  CellPools _lineElementPool, _cellPools;
  GridLineParams _gridLineParams;
  std::shared_ptr<IGridDataSource> _dataSource;
  TemplateIdOf _preCreate;
  CellStep _postCreate, _preDispose;
  VisibleViews _visibleViews;
  std::vector<Ref<BaseScrollElement>> _visibleViewsList;
};

}  // namespace gui
