#pragma once

#include "core/container/IIoC.h"

namespace core {

// Makes objects that aren't registered, such as the presenters of windows, and passes the container's
// services to their constructors.
class IoCUtility {
 public:
  // Parameters that the container doesn't have are taken from `others`, in their order: for example a view or
  // another presenter. Never returns null: if the object can't be made, this raises an error.
  template <class T, class... Others>
  static std::shared_ptr<T> InstantiateWithDependencies(IIoC& ioc, Others&&... others) {
    std::shared_ptr<T> object(Construct<T>(ioc, others...));
    if (auto* listener = FacetOf<ICreationListener>(object.get())) listener->OnCreated(ioc);
    return object;
  }

  template <class T>
  static void InjectIoC(IIoC& ioc, T& object) {
    if (auto* receiver = FacetOf<IIoCContextReceiver>(&object)) receiver->SetIoCContext(ioc);
  }
};

class IoCHelper {
 public:
  // Makes an object whose constructor takes only services. If it is an IIoCContextReceiver, it also learns
  // its container.
  template <class T>
  static std::shared_ptr<T> Instantiate(IIoC& ioc) {
    std::shared_ptr<T> object = IoCUtility::InstantiateWithDependencies<T>(ioc);
    IoCUtility::InjectIoC(ioc, *object);
    return object;
  }
};

}  // namespace core
