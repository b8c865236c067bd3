#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace debug {

class DebugMenuView;

// Opens and closes the developer menu at the tab key, or when a third finger comes down. The menu opens at
// the page where it was left.
class DebugUISpawner final : public Component {
 public:
  static void Install();
  void Spawn();

 private:
  void Frame() override;
  void Remember(const std::string& path) { _path = path; }

  Ref<DebugMenuView> _menu;
  std::string _path;
};

void RegisterDebugComponents(ComponentList& list);

}  // namespace debug
