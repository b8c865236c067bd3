#pragma once

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace gui {

// A row of a list, or a line of a grid, while it is on the screen.
class IScrollElement {
 public:
  // Where it begins, seen from where the list's window does.
  virtual float Position() const = 0;
  virtual void SetPosition(float position) = 0;

 protected:
  ~IScrollElement() = default;
};

class IScrollElementFactory {
 public:
  virtual ~IScrollElementFactory() = default;

  virtual Ref<IScrollElement> CreateElement(int index) = 0;
  // Once for each that it has created.
  virtual void DisposeElement(const Ref<IScrollElement>& element) = 0;
};

}  // namespace gui
