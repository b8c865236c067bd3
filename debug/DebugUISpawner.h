#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace debug {

class DebugMenuView;

// Opens or closes the developer menu when the Tab key is pressed or a third finger touches the screen. The
// menu opens with the page that was shown last.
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
