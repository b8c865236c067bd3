/*
 * A keyed store over an ordered map, with virtual methods so that subclasses can change how items
 * are read or written. Adding a key twice, or reading or deleting an absent one, raises an error.
 */
#pragma once

#include <vector>

#include "libs/base/OrderedMap.h"
#include "libs/utils/PoolsRepository.h"

namespace utils {

// Items by key. Each key can be added only once.
template <class TData, class TKey>
class BaseRepository {
 public:
  virtual ~BaseRepository() = default;

  virtual std::vector<TData> GetAll() const {
    // The items are copied, so later changes to the repository don't affect the returned list.
    std::vector<TData> all;
    for (const auto& entry : _itemsDictionary) all.push_back(entry.value);
    return all;
  }
  virtual void AddItem(TData data, const TKey& key) {
    if (!_itemsDictionary.TryAdd(key, std::move(data)))
      throw ItemAlreadyExistException(Format("Item for key: {0} already exist in repo", key));
  }
  virtual void DeleteItem(const TKey& key) {
    if (!_itemsDictionary.Remove(key)) ThrowNotFound(key);
  }
  // The reference points into the map, so don't use it after the item is deleted.
  virtual const TData& GetItem(const TKey& key) const {
    const TData* item = _itemsDictionary.Find(key);
    if (!item) ThrowNotFound(key);
    return *item;
  }

 private:
  [[noreturn]] static void ThrowNotFound(const TKey& key) {
    throw ItemNotFoundExcetion(Format("Item for key: {0} not exist in repo", key));
  }
  OrderedMap<TKey, TData> _itemsDictionary;
};

}  // namespace utils
