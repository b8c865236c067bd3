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

// The positions and sizes of a list's elements, measured in the direction of scrolling. The first element
// begins at 0. There is spacing only between elements.
class IScrollElementsHolder {
 public:
  virtual ~IScrollElementsHolder() = default;

  virtual Event<const SizeChangedEventArgs&>& OnElementSizeChanged() = 0;
  virtual Event<const ElementsHolderChangedArgs&>& OnHolderChanged() = 0;

  virtual int TotalCount() const = 0;
  virtual float GetElementSize(int index) const = 0;
  virtual float GetElementPosition(int index) const = 0;
  // Returns the last element that begins at or before this position, or 0 if there is none.
  virtual int FindElementOnPosition(float position) const = 0;
  virtual void Clear() = 0;
};

// A holder that can be changed. If no size is given for a new element, it gets the expected size.
class IUpdatableScrollElementsHolder : public IScrollElementsHolder {
 public:
  virtual void UpdateSize(float newSize, int index) = 0;
  virtual void AddLast(std::optional<float> newSize = {}) = 0;
  virtual void RemoveLast() = 0;
  virtual void Insert(int index, std::optional<float> newSize = {}) = 0;
  virtual void Remove(int index) = 0;

  // These two functions raise no events. Remaining elements keep their sizes.
  virtual void ClearAndUpdateSettings(float newExpectedSizeOfElement) = 0;
  virtual void SetCount(int elementsCount) = 0;
};

// The positions and sizes of a list's real items. Elements report their measured sizes here.
class IScrollElementsDataSource : public IScrollElementsHolder {
 public:
  virtual float totalHolderSize() const = 0;
  // Must be called when an element has measured itself.
  virtual void ElementSizeChanged(int index, float newSize) = 0;
};

// A data source in which each element is a line of cells.
class IGridDataSource {
 public:
  virtual int columnsCount() const = 0;
  virtual bool HasData(int row, int column) const = 0;

 protected:
  ~IGridDataSource() = default;
};

}  // namespace gui
