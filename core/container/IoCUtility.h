#pragma once

#include "core/container/IIoC.h"

namespace core {

// Makes objects that aren't registered, such as the presenters of windows, and passes the container's
// services to their constructors.
class IoCUtility {
 public:
  // `others` are objects for the constructor parameters that aren't services, in that order: for example a
  // view or another presenter. Raises an error if the object can't be made.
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
  // Makes an object whose constructor takes only services. An IIoCContextReceiver also gets the container
  // through SetIoCContext.
  template <class T>
  static std::shared_ptr<T> Instantiate(IIoC& ioc) {
    std::shared_ptr<T> object = IoCUtility::InstantiateWithDependencies<T>(ioc);
    IoCUtility::InjectIoC(ioc, *object);
    return object;
  }
};

}  // namespace core
