#pragma once

#include "libs/base/Namespaces.h"

namespace towndefence {

class TavrekAICollection;

// Keeps the groups of undead around the city, and resets their guards when the player enters the city.
class ITavrekViewService {
 public:
  virtual ~ITavrekViewService() = default;

  virtual void AddTavrekView(TavrekAICollection& collection) = 0;  // in place of an older one of its name
};

}  // namespace towndefence
