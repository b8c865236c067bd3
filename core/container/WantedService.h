#pragma once

#include <vector>

#include "core/container/ServiceType.h"

namespace core {

// A type of service that some code in this program looks up in a container. The test "every service can be
// made" uses the list of these types to find services that aren't registered.
struct WantedService {
  WantedService(ServiceType type, bool mayBeExtra);
  static std::vector<WantedService> All();

  // Adds T to the list of all wanted services. The call itself does nothing: T is in the list if the program
  // contains the call, because `noted` is static.
  template <class T, bool mayBeExtra = false>
  static void Note() {
#ifndef IN_A_TEST  // the list leaves out types that only tests look up
    (void)&noted<T, mayBeExtra>;
#endif
  }

  ServiceType type;
  // True for a constructor parameter for which the caller may pass an object that isn't a service, such as a
  // view.
  bool mayBeExtra;

 private:
  template <class T, bool mayBeExtra>
  static const WantedService noted;
  const WantedService* _next;
};

template <class T, bool mayBeExtra>
const WantedService WantedService::noted{ServiceType::Of<T>(), mayBeExtra};

}  // namespace core
