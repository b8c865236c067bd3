#pragma once

namespace town_gui {

// Opens and closes the global map. The navigation menu uses this interface.
class IGlobalMap {
 public:
  virtual ~IGlobalMap() = default;
  virtual void Show() = 0;
  virtual void Close() = 0;  // does nothing if the map isn't open
};

}  // namespace town_gui
