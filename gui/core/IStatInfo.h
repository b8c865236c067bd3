#pragma once

#include <string>

#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"

namespace engine {
class SceneObject;
}

namespace gui {

// The names under which a window or a control is reported to the statistics.
struct UIStatInfo {
  std::string statName;
  bool statSend = false;  // whether it is reported at all
  std::string rootName;   // the window that a control lies in
  FIELDS(statName, statSend, rootName)
};

class IStatInfo {
 public:
  virtual UIStatInfo& statInfo() = 0;
  // The name of the scene object.
  virtual const std::string& itemName() const = 0;

 protected:
  ~IStatInfo() = default;
};

// Fills in the names that the control's template doesn't set: that of its object, and that of the window or
// HUD around it. Without a window, the outermost object gives the name.
UIStatInfo FullStatInfo(const SceneObject& control, UIStatInfo own);

}  // namespace gui
