#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace wagon {

// The bubble above a workbench: the recipe, the progress, or the finished product.
class IWagonWorkbenchBubble {
 public:
  MEMBER_ENUM(State, int32_t, Free = 0, InProduction, Completed)

  virtual void SetState(State state) = 0;
  virtual void FillIngredient(size_t index) = 0;

 protected:
  ~IWagonWorkbenchBubble() = default;
};

}  // namespace wagon
