#pragma once

#include <algorithm>
#include <cstdint>
#include <deque>
#include <functional>
#include <iterator>
#include <string>

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

// Returns the index of `itemToFind`, or 0 if the list doesn't contain it. So the result is always a valid
// index, unless the list is empty.
template <class Collection, class T>
int32_t IndexOf(const Collection& collection, const T& itemToFind) {
  auto place = std::find(std::begin(collection), std::end(collection), itemToFind);
  return place == std::end(collection) ? 0 : int32_t(std::distance(std::begin(collection), place));
}

// Removes the last element that equals `element`. Returns false if there is none.
template <class Stack, class T>
bool Remove(Stack& elements, const T& element) {
  auto place = std::find(elements.rbegin(), elements.rend(), element);
  if (place == elements.rend()) return false;
  elements.erase(std::next(place).base());
  return true;
}

// Returns a text like "a, NULL, c". `convert` is applied to each element.
template <class Collection, class Convert = std::identity>
std::string EnumerableToString(const Collection& data, Convert convert = {}) {
  std::vector<std::string> parts;
  for (const auto& element : data) {
    bool isNone = false;
    if constexpr (requires { *element; }) isNone = !element;
    parts.push_back(isNone ? "NULL" : Format("{0}", convert(element)));
  }
  return Join(parts, ", ");
}

// Returns the next matching element after `from`, and sets `index` to its position; or null and -1. Searches
// in steps of `step`, and continues at the other end of the list. The element at `from` is tried last, and
// only if it is the first one (with a positive step) or the last one (negative).
template <class List, class Predicate>
auto FindFirstOrDefaultFromIndexCycled(List& elements, int from, int step, int& index, Predicate predicate)
    -> decltype(&elements[0]) {
  index = -1;
  int count = int(elements.size());
  for (int position = from, tries = count; count > 0; --tries) {
    int next = position + step;
    if (next == from) return nullptr;
    if (tries == 0) break;
    position = next < 0 ? count - 1 : next >= count ? 0 : next;
    if (predicate(elements[size_t(position)])) return &elements[size_t(index = position)];
  }
  if (count > 0) CustomLog::LogError("FindFirstOrDefaultFromIndexCycled Cycled!");
  return nullptr;
}

// A queue that keeps only the latest items.
template <class T>
class LimitedQueue {
 public:
  explicit LimitedQueue(int32_t size) : _size(size) {}

  void Enqueue(T item) {
    if (_size < 1) return;
    while (_queue.size() >= size_t(_size)) _queue.pop_front();
    _queue.push_back(std::move(item));
  }
  // One line for each item, oldest first.
  std::string ToString() const {
    std::string text;
    for (const T& item : _queue) text += Format("{0}\n", item);
    return text;
  }

 private:
  int32_t _size;
  std::deque<T> _queue;
};

}  // namespace core
