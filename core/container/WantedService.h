#pragma once

#include <vector>

#include "core/container/ServiceType.h"

namespace core {

// A type that some code of this program asks a container for, whether that code ever runs or not. If nobody
// registers that type, its users silently do without it; the test "every service can be made" finds such gaps
// by these.
struct WantedService {
  WantedService(ServiceType type, bool mayBeExtra);
  static std::vector<WantedService> All();

  // Has no effect when it runs: being compiled into the program is what counts.
  template <class T, bool mayBeExtra = false>
  static void Note() {
#ifndef IN_A_TEST  // what tests ask of containers of their own doesn't count
    (void)&noted<T, mayBeExtra>;
#endif
  }

  ServiceType type;
  bool mayBeExtra;  // asked by a constructor whose caller adds objects of his own, such as a view

 private:
  template <class T, bool mayBeExtra>
  static const WantedService noted;
  const WantedService* _next;
};

template <class T, bool mayBeExtra>
const WantedService WantedService::noted{ServiceType::Of<T>(), mayBeExtra};

}  // namespace core
