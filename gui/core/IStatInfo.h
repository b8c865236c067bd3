#pragma once

#include <string>

#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"

namespace gui {

// What the statistics call a window or a control.
struct UIStatInfo {
  std::string statName;
  bool statSend = false;  // they hear of it at all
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

}  // namespace gui
