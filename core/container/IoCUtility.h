#pragma once

#include "core/container/IIoC.h"

namespace core {

// Makes objects that aren't registered, such as the presenters of windows, and passes their constructors the
// container's services.
class IoCUtility {
 public:
  // What the container doesn't have is taken from `others`, in their order: a view, another presenter. Never
  // null: an object that can't be made raises an error.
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
  // The same without others; the new object is also told its container.
  template <class T>
  static std::shared_ptr<T> Instantiate(IIoC& ioc) {
    std::shared_ptr<T> object = IoCUtility::InstantiateWithDependencies<T>(ioc);
    IoCUtility::InjectIoC(ioc, *object);
    return object;
  }
};

}  // namespace core
