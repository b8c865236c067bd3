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

// The paths of the templates for a list's cells, by id. If empty, each id is itself a path.
using CellTemplates = OrderedMap<std::string, std::string>;

// The cells of a list, with a pool for each template. Unused cells stay active, but far off the screen. All
// cells are destroyed together with the pools.
class CellPools {
 public:
  static constexpr const char* DefaultId = "@default";

  CellPools(CellTemplates templates, Ref<ICarouselView> view);
  CellPools(const CellPools&) = delete;
  ~CellPools();

  // Logs an error and returns null if the id is unknown. Raises an error if the template is missing or isn't
  // a cell.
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
