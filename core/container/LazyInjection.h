#pragma once

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

namespace core {

// Looks up a service at its first use. Use it in objects that aren't made by a container, and in services
// that need each other.
//
//   LazyInjection<IPriceService> _prices;
//   _prices->Pay(price);  // raises an error if the service doesn't exist
template <class T>
class LazyInjection {
 public:
  LazyInjection() = default;  // looks in the main container
  explicit LazyInjection(IIoC& ioc) : _ioc(ioc.untilCleared()) {}

  // Returns none if the service isn't found; the next call looks again. Once a found service has ended, or
  // the given container was cleared, every call returns none. So an object left over from a visit doesn't
  // create the service again.
  Ref<T> instance() const {
    if (_instance.life()) return _instance;
    if (IIoC* ioc = _ioc.life() ? _ioc.get() : &TheGame::ioc()) _instance = ioc->TryGetClass<T>();
    return _instance;
  }
  // The service if an earlier use has found it and it still exists, else none.
  Ref<T> safeInstance() const { return _instance; }

  explicit operator bool() const { return bool(instance()); }
  T& operator*() const { return *instance(); }
  T* operator->() const { return &*instance(); }

 private:
  mutable Ref<T> _instance;
  Ref<IIoC> _ioc;  // never set: the main container
};

}  // namespace core
