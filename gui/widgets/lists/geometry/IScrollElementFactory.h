#pragma once

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace gui {

// A row of a list, or a line of a grid, while it is on the screen.
class IScrollElement {
 public:
  // The beginning of the element, measured from that of the list's window.
  virtual float Position() const = 0;
  virtual void SetPosition(float position) = 0;

 protected:
  ~IScrollElement() = default;
};

class IScrollElementFactory {
 public:
  virtual ~IScrollElementFactory() = default;

  virtual Ref<IScrollElement> CreateElement(int index) = 0;
  // Called once for each element that was created.
  virtual void DisposeElement(const Ref<IScrollElement>& element) = 0;
};

}  // namespace gui
