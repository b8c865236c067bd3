#pragma once

namespace town_gui {

// The global map, as the navigation menu sees it.
class IGlobalMap {
 public:
  virtual ~IGlobalMap() = default;
  virtual void Show() = 0;
  virtual void Close() = 0;  // if it is open
};

}  // namespace town_gui
