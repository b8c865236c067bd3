#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "libs/base/Errors.h"
#include "libs/base/Ref.h"

namespace utils {

class CannotCreateResourceException : public Error {
 public:
  using Error::Error;
};
class CannotDisposeItemException : public Error {
 public:
  using Error::Error;
};

// Makes items for a pool. One object is often both factory and disposer.
template <class T>
class IObjectFactory {
 public:
  virtual ~IObjectFactory() = default;
  virtual Ref<T> CreateObject() = 0;
};
template <class T>
class IObjectDisposer {
 public:
  virtual ~IObjectDisposer() = default;
  virtual void DisposeItem(Ref<T> item) = 0;
};
template <class T>
class IPoolObjectInitializer {
 public:
  virtual ~IPoolObjectInitializer() = default;
  // Called when an item is taken from the pool. `newlyCreated` is true if the pool had no free item.
  virtual void UseObject(Ref<T> item, bool newlyCreated) = 0;
  // Called when an item is put back into the pool.
  virtual void ReleaseObject(Ref<T> item) = 0;
};

// The base of pools of all types, for code that stores pools without knowing their types.
class AnyObjectPool {
 public:
  virtual ~AnyObjectPool() = default;
};

// Keeps scene objects that are not in use, so that scrolling lists and windows need not make new ones. Free
// items that the scene destroys are forgotten. The initializer, often the pool's owner, must outlive the
// pool.
template <class T>
class ObjectPool final : public AnyObjectPool {
 public:
  ObjectPool(std::shared_ptr<IObjectFactory<T>> factory, std::shared_ptr<IObjectDisposer<T>> objectDisposer,
             IPoolObjectInitializer<T>* objectInitializer)
      : _factory(std::move(factory)),
        _objectDisposer(std::move(objectDisposer)),
        _objectInitializer(objectInitializer) {
    if (!_factory) throw ArgumentMissingError("factory");
    if (!_objectDisposer) throw ArgumentMissingError("objectDisposer");
    if (!_objectInitializer) throw ArgumentMissingError("objectInitializer");
  }

  // The item that was put back last, or a new one.
  Ref<T> GetItem() {
    RequireLive();
    bool newlyCreated = AvalibleItems() == 0;
    Ref<T> item = newlyCreated ? _factory->CreateObject() : TakeFree();
    _objectInitializer->UseObject(item, newlyCreated);
    return item;
  }
  void PutItem(Ref<T> item) {
    RequireLive();
    if (!item) throw ArgumentMissingError("item");
    _objectInitializer->ReleaseObject(item);
    _freeObjectsStack.push_back(std::move(item));
  }

  // Makes or destroys free items until there are `count`.
  void SetAvalibleObjectsCount(uint32_t count) {
    RequireLive();
    for (size_t free = AvalibleItems(); free < count; ++free)
      _freeObjectsStack.push_back(_factory->CreateObject());
    while (AvalibleItems() > count) _objectDisposer->DisposeItem(TakeFree());
  }
  size_t AvalibleItems() {
    std::erase(_freeObjectsStack, nullptr);
    return _freeObjectsStack.size();
  }

  // Destroys the free items. Using the pool after that raises an error.
  void Dispose() {
    SetAvalibleObjectsCount(0);
    _disposed = true;
  }

 private:
  void RequireLive() const {
    if (_disposed) throw DisposedError("Pool is disposed");
  }
  Ref<T> TakeFree() {
    Ref<T> item = std::move(_freeObjectsStack.back());
    _freeObjectsStack.pop_back();
    return item;
  }

  bool _disposed = false;
  std::vector<Ref<T>> _freeObjectsStack;
  std::shared_ptr<IObjectFactory<T>> _factory;
  std::shared_ptr<IObjectDisposer<T>> _objectDisposer;
  IPoolObjectInitializer<T>* _objectInitializer;
};

}  // namespace utils
