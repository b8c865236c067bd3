/*
 * Computes where the elements of a list begin and which of them lies at a scroll position. With
 * equal sizes, a position is simply a multiple of size plus spacing. With different sizes, each
 * element stores its position, so a change in the middle must move all elements after it. Both of
 * these holders update their data before they raise an event, because ScrollController looks up
 * positions in its handlers. The third holder appends elements without spacing.
 */
#include "gui/widgets/lists/geometry/ScrollElementsHolders.h"

#include <algorithm>
#include <utility>

#include "engine/Math.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// Needs elements sorted by position. With elements at 0, 50 and 80, position 60 gives 1: the first
// element after it is number 2, and the one before that is wanted. Position -5 gives 0 and
// position 500 gives 2. An empty list also gives 0, so callers must check the count themselves.
int FindIn(const std::vector<CarouselElement>& elements, float position) {
  auto after = std::ranges::upper_bound(elements, position, {}, &CarouselElement::position);
  return std::max(int(after - elements.begin()) - 1, 0);
}

// The place where the next element begins. An empty list gives 0 without spacing, so the first
// element begins at 0.
float EndOf(const std::vector<CarouselElement>& elements, float spacing) {
  return elements.empty() ? 0 : elements.back().position + elements.back().size + spacing;
}

}  // namespace

// The negative case is tested before the cast, which would turn it into a huge number. For an
// insertion, ItemsDataSource passes the size plus 1, so that the position after the last item is
// allowed.
size_t CheckedIndex(int index, size_t count) {
  if (index < 0 || size_t(index) >= count)
    throw OutOfRangeError(Format("There is no index {0} among {1}", index, count), "index");
  return size_t(index);
}

// ---- elements of equal size

float CarouselEqualSizeElementsHolder::GetElementPosition(int index) const {
  return std::max(0.0f, (_elementSize + _spacing) * float(index));
}

int CarouselEqualSizeElementsHolder::FindElementOnPosition(float position) const {
  float step = _elementSize + _spacing;
  // Elements without a size yet: the first one is shown, so that it can be measured.
  if (step <= 0 || _elementsCount < 1) return 0;
  // With size 90, spacing 10 and 5 elements, position 250 gives 2.5 and so element 2. Position 195
  // lies in the gap after element 1 and still gives 1. Position -30 is limited to 0, and position
  // 900 to 4.
  return int(std::clamp(position / step, 0.0f, float(_elementsCount - 1)));
}

void CarouselEqualSizeElementsHolder::UpdateSize(float newSize, int) {
  if (Approximately(newSize, _elementSize)) return;
  float oldSize = std::exchange(_elementSize, newSize);
  // One measured element changes the size of all, so each index gets its own event.
  for (int index = 0; index < _elementsCount; ++index)
    OnElementSizeChanged().Raise({index, oldSize, newSize});
}

void CarouselEqualSizeElementsHolder::Insert(int index, std::optional<float> newSize) {
  if (newSize) CustomLog::LogWarning("CarouselEqualSizeElementsHolder not support changing one element size");
  ++_elementsCount;
  OnHolderChanged().Raise({index, _elementSize + _spacing, ElementChangeReason::Added});
}

void CarouselEqualSizeElementsHolder::Remove(int index) {
  if (_elementsCount < 1) return CustomLog::LogError("there is no elements - cant remove");
  --_elementsCount;
  OnHolderChanged().Raise({index, 0, ElementChangeReason::Removed});
}

void CarouselEqualSizeElementsHolder::ClearAndUpdateSettings(float newExpectedSizeOfElement) {
  _elementsCount = 0;
  _elementSize = newExpectedSizeOfElement;
}

// ---- elements of different sizes

CarouselDynamicSizeElementsHolder::CarouselDynamicSizeElementsHolder(float expectedSize, int count,
                                                                     float spacing)
    : _expectedSize(expectedSize), _spacing(spacing) {
  SetCount(count);
}

// An index out of range gives a default element instead of an exception, so the result is returned
// by value.
CarouselElement CarouselDynamicSizeElementsHolder::At(int index) const {
  return index >= 0 && index < TotalCount() ? _carouselElements[size_t(index)] : CarouselElement();
}

int CarouselDynamicSizeElementsHolder::FindElementOnPosition(float position) const {
  return FindIn(_carouselElements, position);
}

// Checks only the upper end. UpdateSize and Remove then call CheckedIndex, which throws for a
// negative index.
bool CarouselDynamicSizeElementsHolder::Has(int index) const {
  if (index < TotalCount()) return true;
  CustomLog::LogError(Format("there is no element at index {0}", index));
  return false;
}

void CarouselDynamicSizeElementsHolder::Append(float size) {
  _carouselElements.push_back({EndOf(_carouselElements, _spacing), size});
}

void CarouselDynamicSizeElementsHolder::Shift(int from, float by) {
  for (size_t i = size_t(from); i < _carouselElements.size(); ++i) _carouselElements[i].position += by;
}

void CarouselDynamicSizeElementsHolder::UpdateSize(float newSize, int index) {
  if (!Has(index)) return;
  float& size = _carouselElements[CheckedIndex(index, _carouselElements.size())].size;
  if (Approximately(newSize, size)) return;
  float oldSize = std::exchange(size, newSize);
  // The element itself stays where it is. If it grows from 50 to 70, the next one moves from 120
  // to 140.
  Shift(index + 1, newSize - oldSize);
  OnElementSizeChanged().Raise({index, oldSize, newSize});
}

void CarouselDynamicSizeElementsHolder::AddLast(std::optional<float> newSize) {
  Append(newSize.value_or(_expectedSize));
  OnHolderChanged().Raise({TotalCount() - 1, _expectedSize, ElementChangeReason::Added});
}

void CarouselDynamicSizeElementsHolder::RemoveLast() {
  // For an empty list the index would be -1, which Has accepts and CheckedIndex rejects with an
  // exception.
  if (!_carouselElements.empty()) Remove(TotalCount() - 1);
}

void CarouselDynamicSizeElementsHolder::Insert(int index, std::optional<float> newSize) {
  // At the end there is no element whose position could be taken over. This also covers the empty
  // list.
  if (index == TotalCount()) return AddLast(newSize);
  CarouselElement added{_carouselElements[CheckedIndex(index, _carouselElements.size())].position,
                        newSize.value_or(_expectedSize)};
  // Moves the old elements before the new one is inserted, so that the new one keeps its position.
  // With elements at 0, 60 and 120 and spacing 10, inserting size 30 at index 1 moves the last two
  // to 100 and 160, and the new one begins at 60.
  Shift(index, added.size + _spacing);
  _carouselElements.insert(_carouselElements.begin() + index, added);
  OnHolderChanged().Raise({index, added.size + _spacing, ElementChangeReason::Added});
}

void CarouselDynamicSizeElementsHolder::Remove(int index) {
  if (!Has(index)) return;
  float room = _carouselElements[CheckedIndex(index, _carouselElements.size())].size + _spacing;
  _carouselElements.erase(_carouselElements.begin() + index);
  // After the erase, `index` is the element that followed the removed one, so it closes the gap,
  // including the spacing.
  Shift(index, -room);
  OnHolderChanged().Raise({index, room, ElementChangeReason::Removed});
}

void CarouselDynamicSizeElementsHolder::ClearAndUpdateSettings(float newExpectedSizeOfElement) {
  Clear();
  _expectedSize = newExpectedSizeOfElement;
}

void CarouselDynamicSizeElementsHolder::SetCount(int elementsCount) {
  // Elements that remain keep their measured sizes, and only the appended ones get the expected
  // size. A negative count removes everything.
  if (elementsCount < TotalCount()) _carouselElements.resize(size_t(std::max(elementsCount, 0)));
  while (TotalCount() < elementsCount) Append(_expectedSize);
}

// ---- elements without spacing

void CarouselElementsHolder::AddElement(float size) {
  _carouselElements.push_back({EndOf(_carouselElements, 0), size});
}

int CarouselElementsHolder::FindElementOnPosition(float position) const {
  return FindIn(_carouselElements, position);
}

const CarouselElement& CarouselElementsHolder::At(int index) const {
  return _carouselElements[CheckedIndex(index, _carouselElements.size())];
}

}  // namespace gui
