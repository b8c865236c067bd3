#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/goals/scenario/IStepParser.h"
#include "game/goals/scenario/ScenarioSegmentType.h"

namespace goals {

class StepCatalogue;

class StepParser final : public IStepParser {
 public:
  explicit StepParser(const StepCatalogue& catalogue) : _catalogue(catalogue) {}
  std::shared_ptr<IScenarioStep> GetScenarioStep(std::string_view stepLine,
                                                 ScenarioContext& bucketParameters) const override;

 private:
  const StepCatalogue& _catalogue;
};

// A script, cut into its segments. Each begins with "#" and its name, and has a step on every line that isn't
// empty. Steps are made when they are reached, so that they find what earlier ones have stored.
class ScenarioParser {
 public:
  ScenarioParser(std::string_view scenarioSource, std::shared_ptr<ScenarioContext> context,
                 const IStepParser& stepParser);

  ScenarioContext& context() const { return *_context; }
  bool HasSegment(ScenarioSegmentType segment) const { return _segments.contains(segment); }

  // These raise an error for a segment that the script lacks.
  size_t ScenarioStepsCount(ScenarioSegmentType segment) const { return LinesOf(segment).size(); }
  // Null beyond the end.
  std::shared_ptr<IScenarioStep> GetScenarioStep(ScenarioSegmentType segment, size_t index) const;
  size_t LineInFile(ScenarioSegmentType segment, size_t index) const {
    return LinesOf(segment).at(index).number;
  }

 private:
  struct Line {
    std::string text;
    size_t number;
  };
  const std::vector<Line>& LinesOf(ScenarioSegmentType segment) const;

  std::shared_ptr<ScenarioContext> _context;
  const IStepParser& _stepParser;
  std::map<ScenarioSegmentType, std::vector<Line>> _segments;
};

}  // namespace goals
