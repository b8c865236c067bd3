/*
 * Declares the factory through which ScrollController gets the rows of a list. Each visible row is
 * held in two collections, one for access by index and one in order of creation, and both change
 * together in CreateElement and DisposeElement. The Create functions are the way to get an
 * instance, since they set the callbacks that the constructor leaves empty.
 */
#pragma once

#include <functional>
#include <map>
#include <memory>

#include "gui/widgets/lists/cells/CellPools.h"
#include "gui/widgets/lists/geometry/IScrollElementFactory.h"
#include "libs/base/Delegate.h"

namespace gui {

// Creates the rows of a list. The window fills a row in `postCreate`, and releases it in `preDispose`.
class SimpleScrollElementFactory final : public IScrollElementFactory {
 public:
  using RowStep = Delegate<BaseScrollElement&, int>;  // the number is the row's index
  using TemplateIdOf = std::function<std::string(int index)>;

  static std::unique_ptr<SimpleScrollElementFactory> CreateMonoCell(std::string scrollElementLoadPath,
                                                                    const Ref<ICarouselView>& carouselView,
                                                                    RowStep postCreate,
                                                                    RowStep preDispose = {});
  // `preCreate` chooses the template id from the row's index. It must not be empty, because
  // CreateElement calls it without a check.
  static std::unique_ptr<SimpleScrollElementFactory> CreateMultiCell(CellTemplates scrollElementLoadPaths,
                                                                     TemplateIdOf preCreate,
                                                                     const Ref<ICarouselView>& carouselView,
                                                                     RowStep postCreate,
                                                                     RowStep preDispose = {});

  Ref<IScrollElement> CreateElement(int index) override;
  void DisposeElement(const Ref<IScrollElement>& element) override;

  // The keys are the indexes that were passed to CreateElement. They don't follow when
  // ScrollController shifts the indexes of its nodes after an insertion or removal; Reload creates
  // the rows again with current ones.
  const std::map<int, Ref<BaseScrollElement>>& visibleViews() const { return _visibleViews; }
  // The visible rows, in the order in which they were created.
  const std::vector<Ref<BaseScrollElement>>& visibleViewsList() const { return _visibleViewsList; }

 private:
  SimpleScrollElementFactory(CellTemplates templates, const Ref<ICarouselView>& carouselView)
      : _carouselView(carouselView), _cellPools(std::move(templates), carouselView) {}

  Ref<ICarouselView> _carouselView;
  CellPools _cellPools;
  TemplateIdOf _preCreate;
  RowStep _postCreate, _preDispose;
  std::map<int, Ref<BaseScrollElement>> _visibleViews;
  std::vector<Ref<BaseScrollElement>> _visibleViewsList;
};

}  // namespace gui
