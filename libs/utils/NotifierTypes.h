/*
 * Wraps a value, a vector and an ordered map so that changes are announced through events. A
 * change is stored before its event is raised, so a handler that reads the container sees the new
 * state and gets old or removed items as arguments. Adding or removing a range and clearing raise
 * one event for the whole change, so a listener that mirrors a container must handle those events
 * as well as the ones for single items. The dictionary can also queue changes and make them later.
 */
#pragma once

#include <algorithm>
#include <functional>
#include <unordered_map>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"
#include "libs/base/Text.h"

// A value, a list and a dictionary with events for each change. Const ones can be read and listened to.
namespace utils {

// Whether the event is also raised when an equal value is assigned.
ENUM(TypeDispatchEventMode, int32_t, Always = 0, ValueChange)

template <class T, class Comparer = std::equal_to<>>
class NotifierProperty {
 public:
  explicit NotifierProperty(T value = T(), TypeDispatchEventMode mode = TypeDispatchEventMode::ValueChange)
      : _value(std::move(value)), _mode(mode) {}

  const T& Value() const { return _value; }
  void SetValue(T value) {
    // Comparer decides what counts as equal, so a custom one can make small differences pass
    // without an event.
    if (_mode == TypeDispatchEventMode::ValueChange && Comparer()(_value, value)) return;
    // The value is copied into the property, and the events get the local copies. These stay valid
    // if a handler sets the property again.
    T old = std::exchange(_value, value);
    OnValueChanged.Raise(value);
    OnValueChangedExtended.Raise(old, value);
  }
  // Listeners keep what they were last told. In ValueChange mode, a later SetValue is compared
  // with the value stored here.
  void SetSilently(T value) { _value = std::move(value); }

  mutable Event<const T&> OnValueChanged;
  mutable Event<const T&, const T&> OnValueChangedExtended;  // the old value and the new one

 private:
  T _value;
  TypeDispatchEventMode _mode;
};

template <class T>
class NotifierList {
 public:
  // Unlike a property, a list by default announces an assignment of an equal item.
  explicit NotifierList(TypeDispatchEventMode mode = TypeDispatchEventMode::Always) : _mode(mode) {}

  size_t Count() const { return _list.size(); }
  const T& operator[](size_t index) const { return _list.at(index); }
  auto begin() const { return _list.begin(); }
  auto end() const { return _list.end(); }
  // The index of the item, or -1 if the list lacks it.
  int IndexOf(const T& item) const {
    auto found = std::ranges::find(_list, item);
    return found == _list.end() ? -1 : int(found - _list.begin());
  }

  void Add(T item) { Insert(Count(), std::move(item)); }
  void Insert(size_t index, T item) {
    // An index equal to Count is allowed and appends: with three items, 3 works and 4 throws.
    RequireRange(index, 0);
    _list.insert(_list.begin() + index, item);
    OnAddItem.Raise(index, item);
  }
  // Raises OnAddRange even if `items` is empty, and doesn't raise OnAddItem.
  void AddRange(const std::vector<T>& items) {
    _list.insert(_list.end(), items.begin(), items.end());
    OnAddRange.Raise(items);
  }
  void Set(size_t index, T item) {
    // In Always mode the items aren't compared. A bad index throws in both modes before anything
    // changes.
    if (_mode == TypeDispatchEventMode::ValueChange && _list.at(index) == item) return;
    _list.at(index) = item;
    OnElementChange.Raise(index, item);
  }
  bool Remove(const T& item) {
    int index = IndexOf(item);
    if (index >= 0) RemoveAt(size_t(index));
    return index >= 0;
  }
  void RemoveAt(size_t index) {
    // The copy is needed after the erase, when the event hands out the removed item. at() also
    // checks the index before the list changes.
    T item = _list.at(index);
    _list.erase(_list.begin() + index);
    OnRemoveItem.Raise(index, item);
  }
  // For index 1 and count 2, [a, b, c, d] becomes [a, d], and the event carries 1 and [b, c].
  void RemoveRange(size_t index, size_t count) {
    RequireRange(index, count);
    auto begin = _list.begin() + index;
    std::vector<T> removed(begin, begin + count);
    _list.erase(begin, begin + count);
    OnRemoveRange.Raise(index, removed);
  }
  void Clear() {
    // The list is already empty when the handlers run, and the event owns the old items. It is
    // raised for an empty list too.
    std::vector<T> removed = std::exchange(_list, {});
    OnClear.Raise(removed);
  }
  template <class Less = std::less<>>
  void Sort(Less less = {}) {
    // The old order is kept to find out which items moved. Sorting [c, a, b] raises (0, 2, c), (1,
    // 0, a) and (2, 1, b), all after the list has its final order. Items that stay in place raise
    // nothing.
    std::vector<T> old = _list;
    std::ranges::stable_sort(_list, less);
    for (size_t i = 0; i < old.size(); ++i)
      if (int place = IndexOf(old[i]); place != int(i)) OnSort.Raise(i, size_t(place), old[i]);
  }

  mutable Event<size_t, const T&> OnAddItem, OnElementChange, OnRemoveItem;
  mutable Event<const std::vector<T>&> OnAddRange, OnClear;
  mutable Event<size_t, const std::vector<T>&> OnRemoveRange;
  mutable Event<size_t, size_t, const T&> OnSort;  // an item's old index and its new index

 private:
  void RequireRange(size_t index, size_t count) const {
    // Comparing with the rest of the list avoids the overflow that index + count could have. With
    // four items, index 3 and count 2, the rest is 1, so it throws. The first test keeps the
    // subtraction from going below zero.
    if (index > Count() || count > Count() - index) throw OutOfRangeError("index");
  }
  std::vector<T> _list;
  TypeDispatchEventMode _mode;
};

template <class Key, class Value>
class NotifierDictionary {
 public:
  using Dictionary = OrderedMap<Key, Value>;
  using ItemEvent = Event<const Key&, const Value&>;

  size_t Count() const { return _dictionary.size(); }
  bool ContainsKey(const Key& key) const { return _dictionary.Contains(key); }
  const Value& operator[](const Key& key) const {
    if (const Value* value = _dictionary.Find(key)) return *value;
    throw KeyNotFoundError(Format("Fail get value from {0}. Key: {1}", "NotifierDictionary", key));
  }
  // Null if the key isn't there.
  const Value* TryGetValue(const Key& key) const { return _dictionary.Find(key); }
  // A missing key gives a default value, which the caller can't tell from a stored one. Use
  // TryGetValue where that matters.
  Value GetSafe(const Key& key) const {
    const Value* value = _dictionary.Find(key);
    return value ? *value : Value();
  }
  auto begin() const { return _dictionary.begin(); }
  auto end() const { return _dictionary.end(); }

  void Add(const Key& key, Value value) {
    if (!_dictionary.TryAdd(key, value))
      throw ArgumentError(Format("The key is there already: {0}", key), "key");
    Tell(OnAddItem, _onAdd, key, value);
  }
  // Adds a missing key and then raises OnAddItem, not OnElementChange. Assigning an equal value
  // raises nothing, since the dictionary has no mode to choose otherwise.
  void Set(const Key& key, Value value) {
    Value* old = _dictionary.Find(key);
    if (!old) return Add(key, std::move(value));
    if (*old == value) return;
    *old = value;
    Tell(OnElementChange, _onChange, key, value);
  }
  bool Remove(const Key& key) {
    const Value* found = _dictionary.Find(key);
    if (!found) return false;
    // The value is copied out because the handlers get it after its entry is gone.
    Value value = *found;
    _dictionary.Remove(key);
    Tell(OnRemoveItem, _onRemove, key, value);
    return true;
  }
  // Raises only OnAddRange. Listeners of OnAddItem and of single keys aren't told about these
  // items.
  void AddRange(const Dictionary& items) {
    for (const auto& [key, value] : items)
      if (!_dictionary.TryAdd(key, value))
        throw ArgumentError(Format("The key is there already: {0}", key), "key");
    OnAddRange.Raise(items);
  }
  void Clear() {
    Dictionary removed = std::exchange(_dictionary, {});
    OnClear.Raise(removed);
  }

  // AddLate and RemoveLate only store changes, which Apply then makes.
  void AddLate(const Key& key, Value value) { _pendingAdditions.Set(key, std::move(value)); }
  void RemoveLate(const Key& key) { _lateRemovals.push_back(key); }
  // Additions come before removals, so a key that is in both queues is added and then removed,
  // with both events. Each queue is emptied before its loop starts, so a handler can queue more
  // without disturbing the loop. Additions go through Add and thus throw if the key is there by
  // now.
  void Apply() {
    for (const auto& [key, value] : std::exchange(_pendingAdditions, {})) Add(key, value);
    for (const Key& key : std::exchange(_lateRemovals, {})) Remove(key);
  }

  mutable ItemEvent OnAddItem, OnElementChange, OnRemoveItem;
  mutable Event<const Dictionary&> OnAddRange, OnClear;
  // The events for a single item, by its key.
  ItemEvent& OnAddItemOf(const Key& key) const { return _onAdd[key]; }
  // The key need not be in the dictionary yet: the event is made on first use and stays when the
  // item is removed. References to it remain valid as more keys are added, because unordered_map
  // doesn't move its elements.
  ItemEvent& OnElementChangeOf(const Key& key) const { return _onChange[key]; }
  ItemEvent& OnRemoveItemOf(const Key& key) const { return _onRemove[key]; }

 private:
  using KeyEvents = std::unordered_map<Key, ItemEvent>;
  static void Tell(ItemEvent& all, KeyEvents& ofKeys, const Key& key, const Value& value) {
    all.Raise(key, value);
    // Listeners of the whole dictionary hear of a change before those of the key. find is used so
    // that keys without listeners get no entry.
    if (auto found = ofKeys.find(key); found != ofKeys.end()) found->second.Raise(key, value);
  }

  Dictionary _dictionary, _pendingAdditions;
  std::vector<Key> _lateRemovals;
  mutable KeyEvents _onAdd, _onChange, _onRemove;
};

}  // namespace utils
