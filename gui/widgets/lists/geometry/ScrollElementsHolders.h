/*
 * Keeps the geometry of a scroll list: how many elements there are, how large they are and where
 * they lie, so that a position can be found from an index and an index from a position. One holder
 * needs just a single size and a count, while the other two store a position and a size per
 * element. The two updatable holders share an interface, so a data source can be given either. The
 * events of all three come from a common base template.
 */
#pragma once

#include <vector>

#include "gui/widgets/lists/geometry/IScrollElementsHolder.h"

namespace gui {

// Implements the event accessors once for both holder interfaces. The fields are private, so a
// derived holder reaches its events through the accessors as well.
template <class Interface>
class HolderWithEvents : public Interface {
 public:
  Event<const SizeChangedEventArgs&>& OnElementSizeChanged() final { return _onElementSizeChanged; }
  Event<const ElementsHolderChangedArgs&>& OnHolderChanged() final { return _onHolderChanged; }

 private:
  Event<const SizeChangedEventArgs&> _onElementSizeChanged;
  Event<const ElementsHolderChangedArgs&> _onHolderChanged;
};

// For elements of equal size. When one has measured itself, all get its size.
class CarouselEqualSizeElementsHolder final : public HolderWithEvents<IUpdatableScrollElementsHolder> {
 public:
  CarouselEqualSizeElementsHolder(float estimatedSize, int elementsCount, float spacing)
      : _elementSize(estimatedSize), _spacing(spacing), _elementsCount(elementsCount) {}

  int TotalCount() const override { return _elementsCount; }
  float GetElementSize(int index) const override { return _elementSize; }
  float GetElementPosition(int index) const override;
  int FindElementOnPosition(float position) const override;
  // Resets the count alone. The size stays, so GetElementSize returns the same value before and
  // after.
  void Clear() override { _elementsCount = 0; }

  void UpdateSize(float newSize, int index) override;
  // The count is one past the last index: with 100 elements, AddLast inserts at index 100 and
  // RemoveLast removes index 99.
  void AddLast(std::optional<float> newSize = {}) override { Insert(_elementsCount, newSize); }
  void RemoveLast() override { Remove(_elementsCount - 1); }
  void Insert(int index, std::optional<float> newSize = {}) override;
  void Remove(int index) override;
  void ClearAndUpdateSettings(float newExpectedSizeOfElement) override;
  void SetCount(int elementsCount) override { _elementsCount = elementsCount; }

 private:
  float _elementSize, _spacing;
  int _elementsCount;
};

// With the position stored, a lookup by index needs no sum. In return, a changed size also affects
// the positions of the elements behind it.
struct CarouselElement {
  float position = 0, size = 0;
};

// For elements of different sizes. For an index without an element, position and size are 0.
class CarouselDynamicSizeElementsHolder final : public HolderWithEvents<IUpdatableScrollElementsHolder> {
 public:
  CarouselDynamicSizeElementsHolder(float expectedSize, int count, float spacing);

  int TotalCount() const override { return int(_carouselElements.size()); }
  float GetElementSize(int index) const override { return At(index).size; }
  float GetElementPosition(int index) const override { return At(index).position; }
  int FindElementOnPosition(float position) const override;
  void Clear() override { _carouselElements.clear(); }

  void UpdateSize(float newSize, int index) override;
  void AddLast(std::optional<float> newSize = {}) override;
  void RemoveLast() override;
  void Insert(int index, std::optional<float> newSize = {}) override;
  void Remove(int index) override;
  void ClearAndUpdateSettings(float newExpectedSizeOfElement) override;
  void SetCount(int elementsCount) override;

 private:
  // Returns a copy, so the zeros for a missing index need no stored element behind them.
  CarouselElement At(int index) const;
  bool Has(int index) const;
  void Append(float size);
  void Shift(int from, float by);

  float _expectedSize, _spacing;
  std::vector<CarouselElement> _carouselElements;
};

// For elements without spacing. They can only be added at the end, and no events are raised.
class CarouselElementsHolder final : public HolderWithEvents<IScrollElementsHolder> {
 public:
  void AddElement(float size);

  int TotalCount() const override { return int(_carouselElements.size()); }
  float GetElementSize(int index) const override { return At(index).size; }
  float GetElementPosition(int index) const override { return At(index).position; }
  int FindElementOnPosition(float position) const override;
  void Clear() override { _carouselElements.clear(); }

 private:
  // The reference points into the vector, so don't keep it across AddElement or Clear.
  const CarouselElement& At(int index) const;

  std::vector<CarouselElement> _carouselElements;
};

// Raises an OutOfRangeError unless the index is from 0 to count - 1.
size_t CheckedIndex(int index, size_t count);

}  // namespace gui
