#pragma once

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

namespace core {

// A service that is looked up at its first use: for those who aren't made by a container, and for services
// that need each other.
//
//   LazyInjection<IPriceService> _prices;
//   _prices->Pay(price);                    // raises an error when there is none
template <class T>
class LazyInjection {
 public:
  LazyInjection() = default;  // from the main container
  explicit LazyInjection(IIoC& ioc) : _ioc(ioc.untilCleared()) {}

  // A miss is not remembered: the next use asks again. But once the service has ended, or its container was
  // cleared, the result is none for good: nothing left over from a visit may bring a service back to life.
  Ref<T> instance() const {
    if (_instance.life()) return _instance;
    if (IIoC* ioc = _ioc.life() ? _ioc.get() : &TheGame::ioc()) _instance = ioc->TryGetClass<T>();
    return _instance;
  }
  // What an earlier use found; it looks nothing up.
  Ref<T> safeInstance() const { return _instance; }

  explicit operator bool() const { return bool(instance()); }
  T& operator*() const { return *instance(); }
  T* operator->() const { return &*instance(); }

 private:
  mutable Ref<T> _instance;
  Ref<IIoC> _ioc;  // never set: the main container
};

}  // namespace core
