#pragma once

#include "game/goals/scenario/StepCatalogue.h"

namespace goals_gui {

// All steps that scripts can contain. docs/scripts.md describes them.
class AllSteps final : public StepCatalogue {
 public:
  AllSteps();
};

void RegisterCameraSteps(StepCatalogue& steps);
void RegisterWindowSteps(StepCatalogue& steps);
void RegisterPointerSteps(StepCatalogue& steps);

}  // namespace goals_gui
