#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace wagon {

// The functions of a workbench's bubble that the workbench calls.
class IWagonWorkbenchBubble {
 public:
  MEMBER_ENUM(State, int32_t, Free = 0, InProduction, Completed)

  virtual void SetState(State state) = 0;
  virtual void FillIngredient(size_t index) = 0;

 protected:
  ~IWagonWorkbenchBubble() = default;
};

}  // namespace wagon
