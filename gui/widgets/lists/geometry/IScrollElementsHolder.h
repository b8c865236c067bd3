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

// The positions and sizes of a list's elements (rows or, in a grid, lines of cells) in the direction of
// scrolling. The first element begins at 0.
class IScrollElementsHolder {
 public:
  virtual ~IScrollElementsHolder() = default;

  virtual Event<const SizeChangedEventArgs&>& OnElementSizeChanged() = 0;
  virtual Event<const ElementsHolderChangedArgs&>& OnHolderChanged() = 0;

  virtual int TotalCount() const = 0;
  virtual float GetElementSize(int index) const = 0;
  virtual float GetElementPosition(int index) const = 0;
  // The last element that begins at or before this position, or 0 if there is none.
  virtual int FindElementOnPosition(float position) const = 0;
  virtual void Clear() = 0;
};

// An IScrollElementsHolder to which elements can be added. An element that is added without a size gets the
// expected size.
class IUpdatableScrollElementsHolder : public IScrollElementsHolder {
 public:
  virtual void UpdateSize(float newSize, int index) = 0;
  virtual void AddLast(std::optional<float> newSize = {}) = 0;
  virtual void RemoveLast() = 0;
  virtual void Insert(int index, std::optional<float> newSize = {}) = 0;
  virtual void Remove(int index) = 0;

  // Removes all elements, and changes the expected size. Raises no events.
  virtual void ClearAndUpdateSettings(float newExpectedSizeOfElement) = 0;
  virtual void SetCount(int elementsCount) = 0;  // adds or removes elements at the end; raises no events
};

// The part of a list's data source that doesn't depend on the type of the items.
class IScrollElementsDataSource : public IScrollElementsHolder {
 public:
  virtual float totalHolderSize() const = 0;
  // Must be called when an element has measured itself.
  virtual void ElementSizeChanged(int index, float newSize) = 0;
};

// The part of a grid's data source that doesn't depend on the items' type.
class IGridDataSource {
 public:
  virtual int columnsCount() const = 0;
  virtual bool HasData(int row, int column) const = 0;

 protected:
  ~IGridDataSource() = default;
};

}  // namespace gui
