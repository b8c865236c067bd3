#pragma once

#include <vector>

#include "core/container/ServiceType.h"

namespace core {

// A type that this program's code asks a container for, even if that code never runs. If the type isn't
// registered, the code silently goes without it. The test "every service can be made" uses this list to find
// such gaps.
struct WantedService {
  WantedService(ServiceType type, bool mayBeExtra);
  static std::vector<WantedService> All();

  // Does nothing at run time: the type is listed because this function was compiled for it.
  template <class T, bool mayBeExtra = false>
  static void Note() {
#ifndef IN_A_TEST  // types that only tests ask for don't count
    (void)&noted<T, mayBeExtra>;
#endif
  }

  ServiceType type;
  bool mayBeExtra;  // asked for by a constructor whose caller may pass the object itself, such as a view

 private:
  template <class T, bool mayBeExtra>
  static const WantedService noted;
  const WantedService* _next;
};

template <class T, bool mayBeExtra>
const WantedService WantedService::noted{ServiceType::Of<T>(), mayBeExtra};

}  // namespace core
