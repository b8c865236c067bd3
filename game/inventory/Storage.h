#pragma once

#include <functional>
#include <initializer_list>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Namespaces.h"

namespace inventory {

// Items in the order in which they were added, with an index by their tags.
template <class T>
class StorageContainer {
 public:
  using List = std::vector<std::shared_ptr<T>>;
  using Tags = std::initializer_list<std::string_view>;

  const List& all() const { return _all; }
  // Null if no item has ever had this tag.
  List* GetByTag(std::string_view tag) {
    auto found = _storageByTag.find(tag);
    return found == _storageByTag.end() ? nullptr : &found->second;
  }
  const List* GetByTag(std::string_view tag) const {
    return const_cast<StorageContainer*>(this)->GetByTag(tag);
  }

  void Add(const std::shared_ptr<T>& item, Tags tags = {}) {
    _all.push_back(item);
    for (std::string_view tag : tags) AddWithTag(tag, item);
  }
  // If two tags of an item are equal, for example ident and subtype, the tag's list has the item only once.
  void AddWithTag(std::string_view tag, const std::shared_ptr<T>& item) {
    List& list = _storageByTag[std::string(tag)];
    if (list.empty() || list.back() != item) list.push_back(item);
  }

  // `item` is a copy on purpose: std::erase would change a reference to an element of the list.
  void Remove(std::shared_ptr<T> item, Tags tags = {}) {
    std::erase(_all, item);
    for (std::string_view tag : tags) RemoveWithTag(tag, item);
  }
  void RemoveWithTag(std::string_view tag, std::shared_ptr<T> item) {
    if (List* list = GetByTag(tag)) std::erase(*list, item);
  }

  void Clear() {
    _all.clear();
    for (auto& [tag, list] : _storageByTag) list.clear();
  }

 private:
  List _all;
  std::map<std::string, List, std::less<>> _storageByTag;
};

// The base class of the player's collections. Derived classes decide which tags an item has, and which items
// share a stack.
//
// Lists that are returned by reference change with the storage: copy them before a loop that may change it.
template <class T>
class Storage {
 public:
  using List = std::vector<std::shared_ptr<T>>;
  using Predicate = std::function<bool(const T&)>;  // empty: accepts everything

  const List& GetItems() const { return container.all(); }
  const List& GetItems(std::string_view tag) const {
    const List* list = container.GetByTag(tag);
    return list ? *list : _none;
  }
  // Null if no item has the tag.
  std::shared_ptr<T> GetFirst(std::string_view tag) const {
    const List& list = GetItems(tag);
    return list.empty() ? nullptr : list.front();
  }

  List GetItems(const Predicate& predicate) const {
    return GetItems(std::span<const std::string>(), predicate);
  }
  List GetItems(std::string_view tag, const Predicate& predicate) const {
    List found;
    Collect(GetItems(tag), predicate, found);
    return found;
  }
  // Searches tag by tag, so an item with two of the tags is returned twice. Without tags, searches all items.
  List GetItems(std::span<const std::string> tags, const Predicate& predicate) const {
    List found;
    if (tags.empty()) Collect(GetItems(), predicate, found);
    for (const std::string& tag : tags) Collect(GetItems(tag), predicate, found);
    return found;
  }

  void Clear() { container.Clear(); }

 protected:
  ~Storage() = default;

  StorageContainer<T> container;

 private:
  static void Collect(const List& from, const Predicate& predicate, List& to) {
    for (const std::shared_ptr<T>& item : from)
      if (!predicate || predicate(*item)) to.push_back(item);
  }

  static inline const List _none;
};

}  // namespace inventory
