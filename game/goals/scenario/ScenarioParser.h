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

// A script, divided into segments. A segment begins with a line with "#" and the segment's name. Each line
// after that is a step; empty lines are ignored. A step is created only when it is reached, so that it can
// use the variables that earlier steps have stored.
class ScenarioParser {
 public:
  ScenarioParser(std::string_view scenarioSource, std::shared_ptr<ScenarioContext> context,
                 const IStepParser& stepParser);

  ScenarioContext& context() const { return *_context; }
  bool HasSegment(ScenarioSegmentType segment) const { return _segments.contains(segment); }

  // These functions throw if the script doesn't have the segment.
  size_t ScenarioStepsCount(ScenarioSegmentType segment) const { return LinesOf(segment).size(); }
  // Returns null if there is no such step.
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
