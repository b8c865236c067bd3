#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The widgets of the side bar, from the top down.
ENUM(SideBarControllerElementType, int32_t, WagonGameWidget = -1, DefenceBuffWidget, DefenceWidget,
     OfferWidget)

// A widget in the column below the top bar.
class ISidebarElement {
 public:
  virtual SideBarControllerElementType type() const = 0;
  virtual float YSize() const = 0;
  virtual void UpdateYPosition(float yPos) = 0;  // from the top of the column
  virtual void Show() = 0;
  virtual void Hide() = 0;

 protected:
  ~ISidebarElement() = default;
};

}  // namespace gui
