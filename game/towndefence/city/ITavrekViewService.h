#pragma once

#include "libs/base/Namespaces.h"

namespace towndefence {

class TavrekAICollection;

// Stores the groups of undead outside the city. Restarts their guards' timers when the player enters it.
class ITavrekViewService {
 public:
  virtual ~ITavrekViewService() = default;

  virtual void AddTavrekView(TavrekAICollection& collection) = 0;  // replaces an older group of the same name
};

}  // namespace towndefence
