#pragma once

#include <optional>

#include "libs/base/Enums.h"
#include "libs/base/Event.h"

namespace gui {

struct SizeChangedEventArgs {
  int index = 0;
  float oldSize = 0, newSize = 0;
  float delta() const { return newSize - oldSize; }
};

ENUM(ElementChangeReason, int32_t, Added = 0, Removed)

struct ElementsHolderChangedArgs {
  int index = 0;
  float elementSize = 0;
  ElementChangeReason reason = ElementChangeReason::Added;
};

// The positions and sizes of a list's elements, in the direction in which it scrolls. The first begins at 0;
// spacing lies only between elements.
class IScrollElementsHolder {
 public:
  virtual ~IScrollElementsHolder() = default;

  virtual Event<const SizeChangedEventArgs&>& OnElementSizeChanged() = 0;
  virtual Event<const ElementsHolderChangedArgs&>& OnHolderChanged() = 0;

  virtual int TotalCount() const = 0;
  virtual float GetElementSize(int index) const = 0;
  virtual float GetElementPosition(int index) const = 0;
  // The last element that begins there or before; 0 when there is none.
  virtual int FindElementOnPosition(float position) const = 0;
  virtual void Clear() = 0;
};

// A holder that can be changed. A new element without a size gets the expected one.
class IUpdatableScrollElementsHolder : public IScrollElementsHolder {
 public:
  virtual void UpdateSize(float newSize, int index) = 0;
  virtual void AddLast(std::optional<float> newSize = {}) = 0;
  virtual void RemoveLast() = 0;
  virtual void Insert(int index, std::optional<float> newSize = {}) = 0;
  virtual void Remove(int index) = 0;

  // These two raise no events. Elements that stay keep their sizes.
  virtual void ClearAndUpdateSettings(float newExpectedSizeOfElement) = 0;
  virtual void SetCount(int elementsCount) = 0;
};

// A holder together with the items that it is about.
class IScrollElementsDataSource : public IScrollElementsHolder {
 public:
  virtual float totalHolderSize() const = 0;
  // Called when an element has measured itself.
  virtual void ElementSizeChanged(int index, float newSize) = 0;
};

// A data source whose elements are lines of cells.
class IGridDataSource {
 public:
  virtual int columnsCount() const = 0;
  virtual bool HasData(int row, int column) const = 0;

 protected:
  ~IGridDataSource() = default;
};

}  // namespace gui
