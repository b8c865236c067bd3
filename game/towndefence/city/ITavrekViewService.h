#pragma once

#include "libs/base/Namespaces.h"

namespace towndefence {

class TavrekAICollection;

// Keeps the groups of undead around the city, and resets their guards when the player enters the city.
class ITavrekViewService {
 public:
  virtual ~ITavrekViewService() = default;

  virtual void AddTavrekView(TavrekAICollection& collection) = 0;  // replaces an older group of the same name
};

}  // namespace towndefence
