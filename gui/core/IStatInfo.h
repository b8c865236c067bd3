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
  // The name of its object.
  virtual const std::string& itemName() const = 0;

 protected:
  ~IStatInfo() = default;
};

// Fills in the names that the template of a control leaves out: that of its object, and that of the window
// that it lies in, or of the HUD. Elsewhere the outermost object stands for the window.
UIStatInfo FullStatInfo(const SceneObject& control, UIStatInfo own);

}  // namespace gui
