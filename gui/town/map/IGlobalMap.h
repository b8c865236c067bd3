#pragma once

namespace town_gui {

class IGlobalMap {
 public:
  virtual ~IGlobalMap() = default;
  virtual void Show() = 0;
  virtual void Close() = 0;  // does nothing if the map isn't open
};

}  // namespace town_gui
