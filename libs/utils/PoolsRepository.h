/*
 * Shares object pools of different item types under keys. Pools are stored through their untyped
 * base, and the typed getters cast them back at run time. The interface holds these getters,
 * because templates can't be virtual, and builds them on the virtual Find that an implementation
 * supplies.
 */
#pragma once

#include <unordered_map>

#include "libs/base/Text.h"
#include "libs/utils/ObjectPool.h"

namespace utils {

class ItemAlreadyExistException : public Error {
 public:
  using Error::Error;
};
class ItemNotFoundExcetion : public Error {
 public:
  using Error::Error;
};

// Stores pools of any type by key, so that several classes can share them. Never disposes a pool.
template <class TKey>
class IPoolsRepository {
 public:
  using Pool = std::shared_ptr<AnyObjectPool>;
  virtual ~IPoolsRepository() = default;

  virtual void AddPool(const TKey& key, Pool pool) = 0;
  virtual void RemovePool(const TKey& key) = 0;
  virtual std::vector<Pool> GetAll() const = 0;
  virtual void Clear() = 0;

  // Raises an error if there is no pool of this type under the key.
  template <class T>
  std::shared_ptr<ObjectPool<T>> GetPool(const TKey& key) const {
    Pool pool = Find(key);
    if (!pool) ThrowNotFound(key);
    // The cast pointer shares ownership, so the caller's pool lives on after RemovePool or Clear.
    if (auto typed = std::dynamic_pointer_cast<ObjectPool<T>>(pool)) return typed;
    // typeid on a reference to a polymorphic class gives the class of the actual object, so the
    // message names the pool that was really stored.
    const AnyObjectPool& other = *pool;
    throw ItemNotFoundExcetion(Format("Wrong pool type: expected {0} bu was {1}", NameOfType<ObjectPool<T>>(),
                                      NameOfType(typeid(other))));
  }
  template <class T>
  bool HasInPool(const TKey& key) const {
    // False both for a missing key and for a pool of another type, as casting a null pointer gives
    // null.
    return std::dynamic_pointer_cast<ObjectPool<T>>(Find(key)) != nullptr;
  }

 protected:
  // Returns null for an unknown key. GetPool turns that into an error and HasInPool into false.
  virtual Pool Find(const TKey& key) const = 0;
  [[noreturn]] static void ThrowNotFound(const TKey& key) {
    throw ItemNotFoundExcetion(Format("pool with key: {0} not exist", key));
  }
};

template <class TKey>
class PoolsRepository final : public IPoolsRepository<TKey> {
 public:
  using typename IPoolsRepository<TKey>::Pool;

  void AddPool(const TKey& key, Pool pool) override {
    if (!pool) throw ArgumentMissingError("pool");
    // emplace leaves an existing entry alone, so the pool stored first stays when this throws.
    if (!_poolsMap.emplace(key, std::move(pool)).second)
      throw ItemAlreadyExistException(Format("pool with id:{0} already exist", key));
  }
  void RemovePool(const TKey& key) override {
    // erase returns the number of removed entries, so 0 means that the key was unknown.
    if (_poolsMap.erase(key) == 0) this->ThrowNotFound(key);
  }
  std::vector<Pool> GetAll() const override {
    // The pools come in the map's unspecified order, without their keys.
    std::vector<Pool> pools;
    for (const auto& [key, pool] : _poolsMap) pools.push_back(pool);
    return pools;
  }
  // Only drops this repository's references. Free items of a pool are not handed to its disposer.
  void Clear() override { _poolsMap.clear(); }

 protected:
  Pool Find(const TKey& key) const override {
    auto found = _poolsMap.find(key);
    return found == _poolsMap.end() ? nullptr : found->second;
  }

 private:
  std::unordered_map<TKey, Pool> _poolsMap;
};

}  // namespace utils
