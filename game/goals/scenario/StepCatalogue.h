#pragma once

#include <functional>
#include <map>
#include <tuple>

#include "game/goals/scenario/BaseScenarioStep.h"
#include "game/goals/scenario/StepArguments.h"

namespace goals {

// The steps that scripts can use: classes or, in most cases, just functions. Their parameters are read from
// the arguments in the script's line.
class StepCatalogue {
 public:
  using Step = std::shared_ptr<IScenarioStep>;
  using Factory = std::function<Step(StepLine, const StepArguments&)>;
  // What a step does while an interrupted script skips to its last milestone: it runs as usual, or completes
  // without running.
  enum class WhenSkipped { same, completes };
  virtual ~StepCatalogue() = default;

  // Adds a class of steps under the class's own name: `Add<MoveToPositionStep, Ref<CustomerView>,
  // Vector2Int>()`.
  template <class Class, class... Parameters>
  void Add() {
    Put<Parameters...>(NameOfType<Class>(), [](StepLine line, Parameters... values) {
      return std::make_shared<Class>(std::move(line), std::move(values)...);
    });
  }
  // Adds a step that calls `action` and completes at once.
  template <class... Parameters>
  void AddAction(std::string_view name, void (*action)(const StepLine&, Parameters...),
                 WhenSkipped whenSkipped = WhenSkipped::same) {
    Put<Parameters...>(name, [=](StepLine line, Parameters... values) {
      return Until(std::move(line), whenSkipped, [=](const StepLine& own) {
        action(own, values...);
        return true;
      });
    });
  }
  // Adds a step that calls `condition` in every frame, until `condition` returns true.
  template <class... Parameters>
  void AddWait(std::string_view name, bool (*condition)(Parameters...),
               WhenSkipped whenSkipped = WhenSkipped::same) {
    Put<Parameters...>(name, [=](StepLine line, Parameters... values) {
      return Until(std::move(line), whenSkipped, [=](const StepLine&) { return condition(values...); });
    });
  }

  const Factory* Find(std::string_view name) const;  // null if there is none

 private:
  template <class... Parameters, class Make>
  void Put(std::string_view name, Make make) {
    _factories[std::string(name)] = [make](StepLine line, [[maybe_unused]] const StepArguments& arguments) {
      [[maybe_unused]] size_t index = 0;
      // The braces guarantee that the arguments are read from left to right.
      return Step(std::apply(
          make, std::tuple<StepLine, Parameters...>{std::move(line), arguments.Get<Parameters>(index++)...}));
    };
  }
  static Step Until(StepLine line, WhenSkipped whenSkipped, std::function<bool(const StepLine&)> isDone);

  std::map<std::string, Factory, std::less<>> _factories;
};

// Defined in steps/. Steps that need windows are registered in gui/goals.
void RegisterFlowSteps(StepCatalogue& steps);
void RegisterCustomerSteps(StepCatalogue& steps);
void RegisterProgressSteps(StepCatalogue& steps);

}  // namespace goals
