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
  bool statSend = false;  // whether each use of the window or control is reported
  std::string rootName;   // the name of the window around the control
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

// Fills in the empty names of `own`, and returns the result. An empty `statName` becomes the name of
// `control`. An empty `rootName` becomes the name of the window or HUD that contains the control. If the
// control is in no window or HUD, `rootName` becomes the name of the outermost object.
UIStatInfo FullStatInfo(const SceneObject& control, UIStatInfo own);

}  // namespace gui
