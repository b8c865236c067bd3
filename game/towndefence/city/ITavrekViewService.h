#pragma once

#include "libs/base/Namespaces.h"

namespace towndefence {

class TavrekAICollection;

// Knows the groups of undead around the city, and lets their guards take aim afresh when the player comes.
class ITavrekViewService {
 public:
  virtual ~ITavrekViewService() = default;

  virtual void AddTavrekView(TavrekAICollection& collection) = 0;  // in place of an older one of its name
};

}  // namespace towndefence
