#pragma once

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "libs/base/Errors.h"

namespace base {

// A map that keeps the order in which its keys were added. Overwriting a value doesn't change the order.
// References and iterators are valid until a key is added or removed.
template <class Key, class Value>
class OrderedMap {
  static constexpr bool textKey = std::is_same_v<Key, std::string>;

 public:
  struct Entry {
    Key key;
    Value value;
  };
  // The type of a key in look-ups. Text keys are passed as a string_view, which saves a copy.
  using Wanted = std::conditional_t<textKey, std::string_view, const Key&>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<Entry> entries) {
    for (const Entry& entry : entries) Set(entry.key, entry.value);
  }

  size_t size() const { return _entries.size(); }
  bool empty() const { return _entries.empty(); }
  auto begin() { return _entries.begin(); }
  auto end() { return _entries.end(); }
  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }
  Entry& front() { return _entries.front(); }
  const Entry& front() const { return _entries.front(); }
  const Entry& back() const { return _entries.back(); }

  // Returns null if the key is missing.
  Value* Find(Wanted key) {
    size_t place = PlaceOf(key);
    return place == None ? nullptr : &_entries[place].value;
  }
  const Value* Find(Wanted key) const { return const_cast<OrderedMap*>(this)->Find(key); }
  bool Contains(Wanted key) const { return PlaceOf(key) != None; }
  // Raises a KeyNotFoundError if the key is missing.
  Value& At(Wanted key) {
    if (Value* value = Find(key)) return *value;
    throw KeyNotFoundError("The key is not in the map");
  }
  const Value& At(Wanted key) const { return const_cast<OrderedMap*>(this)->At(key); }

  // If the key is missing, adds it with a default value.
  Value& operator[](Wanted key) {
    if (Value* value = Find(key)) return *value;
    return Append(Key(key), Value());
  }
  void Set(Key key, Value value) {
    if (Value* old = Find(key))
      *old = std::move(value);
    else
      Append(std::move(key), std::move(value));
  }
  // Returns false and changes nothing if the key exists already.
  bool TryAdd(Key key, Value value) {
    if (Contains(key)) return false;
    Append(std::move(key), std::move(value));
    return true;
  }
  bool Remove(Wanted key) {
    size_t place = PlaceOf(key);
    if (place == None) return false;
    _entries.erase(_entries.begin() + place);
    Reindex();
    return true;
  }
  template <class Condition>
  size_t RemoveIf(Condition condition) {
    size_t removed = std::erase_if(_entries, condition);
    if (removed) Reindex();
    return removed;
  }
  void Clear() {
    _entries.clear();
    _index.clear();
  }

  bool operator==(const OrderedMap& other) const {
    if (size() != other.size()) return false;
    for (size_t i = 0; i < size(); ++i)
      if (!(_entries[i].key == other._entries[i].key && _entries[i].value == other._entries[i].value))
        return false;
    return true;
  }

 private:
  static constexpr size_t None = size_t(-1);
  static constexpr size_t SmallSize = 8;  // up to this size no index is built, as a linear search is faster

  static size_t Hash(Wanted key) {
    size_t hash = std::hash<std::conditional_t<textKey, std::string_view, Key>>()(key);
    // The standard hash of a whole number is often the number itself, so the bits are spread.
    return (hash ^ (hash >> 32)) * 0x9E3779B97F4A7C15ull >> 16;
  }

  size_t PlaceOf(Wanted key) const {
    if (_index.empty()) {
      for (size_t i = 0; i < _entries.size(); ++i)
        if (_entries[i].key == key) return i;
      return None;
    }
    size_t mask = _index.size() - 1;
    for (size_t slot = Hash(key) & mask; _index[slot]; slot = (slot + 1) & mask)
      if (_entries[_index[slot] - 1].key == key) return _index[slot] - 1;
    return None;
  }

  Value& Append(Key key, Value value) {
    _entries.push_back({std::move(key), std::move(value)});
    if (_entries.size() * 2 > _index.size() && _entries.size() > SmallSize)
      Reindex();
    else if (!_index.empty())
      AddToIndex(_entries.size() - 1);
    return _entries.back().value;
  }

  // The index is an open hash table of places in _entries, counted from 1; 0 is a free slot.
  void AddToIndex(size_t place) {
    size_t mask = _index.size() - 1, slot = Hash(_entries[place].key) & mask;
    while (_index[slot]) slot = (slot + 1) & mask;
    _index[slot] = uint32_t(place + 1);
  }
  void Reindex() {
    _index.clear();
    if (_entries.size() <= SmallSize) return;
    size_t size = 4 * SmallSize;
    while (size < _entries.size() * 3) size *= 2;
    _index.resize(size);
    for (size_t i = 0; i < _entries.size(); ++i) AddToIndex(i);
  }

  std::vector<Entry> _entries;
  std::vector<uint32_t> _index;
};

}  // namespace base
