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
  bool statSend = false;  // whether each use is reported
  std::string rootName;   // the window around the control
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

// Fills in the empty names of `own`: `statName` is the name of `control`, and `rootName` that of the window
// or HUD around it, or else of the outermost object.
UIStatInfo FullStatInfo(const SceneObject& control, UIStatInfo own);

}  // namespace gui
