#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <vector>

#include "libs/base/Namespaces.h"

namespace data {

// The items that a list view shows, read by `initMethod`. After SetDirty, the next GetItems reads them again.
template <class T>
class ItemsListViewModel {
 public:
  explicit ItemsListViewModel(std::function<std::vector<T>()> initMethod)
      : _initMethod(std::move(initMethod)) {}

  bool dirty() const { return _dirty; }
  void SetDirty(bool dirty = true) { _dirty = dirty; }
  const std::vector<T>& GetItems() {
    if (_dirty) {
      Replace(_initMethod());
      _dirty = false;
    }
    return _current;
  }

  // These functions use the current items, even after SetDirty.
  int32_t count() const { return int32_t(_current.size()); }
  const T& GetItem(int32_t index) const { return _current.at(size_t(index)); }
  void Replace(std::vector<T> items) { _current = std::move(items); }
  void Add(T item) { _current.push_back(std::move(item)); }
  void Remove(const T& item) {
    if (auto found = std::find(_current.begin(), _current.end(), item); found != _current.end())
      _current.erase(found);
  }

 private:
  std::function<std::vector<T>()> _initMethod;
  bool _dirty = true;
  std::vector<T> _current;
};

}  // namespace data
