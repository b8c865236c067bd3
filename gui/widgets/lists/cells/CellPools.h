#pragma once

#include <string>
#include <vector>

#include "libs/base/Namespaces.h"
#include "libs/base/OrderedMap.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace gui {

class BaseScrollElement;
class ICarouselView;

// The paths of a list's templates by their ids. If this is empty, each id is a path.
using CellTemplates = OrderedMap<std::string, std::string>;

// The cells of one list, a pool for each template. Those that aren't in use stay active, far out of sight.
// All are destroyed with the pools.
class CellPools {
 public:
  static constexpr const char* DefaultId = "@default";

  CellPools(CellTemplates templates, Ref<ICarouselView> view);
  CellPools(const CellPools&) = delete;
  ~CellPools();

  // An unknown id is logged, and returns none. A missing template, or one that isn't a cell, raises an error.
  Ref<BaseScrollElement> Take(const std::string& id);
  void GiveBack(const Ref<BaseScrollElement>& cell);
  const CellTemplates& templates() const { return _templates; }

 private:
  Ref<BaseScrollElement> Create(const std::string& path);

  CellTemplates _templates;
  Ref<ICarouselView> _view;
  OrderedMap<std::string, std::vector<Ref<BaseScrollElement>>> _free;
  std::vector<Ref<SceneObject>> _all;
};

}  // namespace gui
