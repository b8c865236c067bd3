#pragma once

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace gui {

// A visible row of a list, or a visible line of a grid.
class IScrollElement {
 public:
  // The distance from the beginning of the visible area to the beginning of the element.
  virtual float Position() const = 0;
  virtual void SetPosition(float position) = 0;

 protected:
  ~IScrollElement() = default;
};

class IScrollElementFactory {
 public:
  virtual ~IScrollElementFactory() = default;

  virtual Ref<IScrollElement> CreateElement(int index) = 0;
  // Must be called once for each created element.
  virtual void DisposeElement(const Ref<IScrollElement>& element) = 0;
};

}  // namespace gui
