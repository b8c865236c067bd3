/*
 * Splits a script into segments of numbered lines at once, but turns a line into a step only on
 * request. ScenarioParser hands the line and the shared context to the StepParser, which finds the
 * step's factory in the catalogue by name.
 */
#include "game/goals/scenario/ScenarioParser.h"

#include "game/goals/scenario/StepCatalogue.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

std::shared_ptr<IScenarioStep> StepParser::GetScenarioStep(std::string_view stepLine,
                                                           ScenarioContext& bucketParameters) const {
  if (stepLine.empty()) throw FormatError("Step line is empty");
  std::vector<std::string> parts = Split(stepLine, '=');
  bool hasOutput = parts.size() > 1;
  // The flag serves as an index: part 1 follows the "=", and part 0 is the whole line if there is
  // none. `@guest = SpawnCustomerStep(guest_01, @door)` gives the output key "@guest", the name
  // "SpawnCustomerStep" and the arguments "guest_01, @door".
  std::string_view body = parts[hasOutput];

  std::string name = WithoutWhiteSpace(body.substr(0, body.find('(')));
  const StepCatalogue::Factory* factory = _catalogue.Find(name);
  if (!factory) throw FormatError("Type " + name + " not found");

  // Without a bracket: the whole body, because npos + 1 is 0.
  std::string_view arguments = body.substr(body.rfind('(') + 1);
  return (*factory)({bucketParameters, hasOutput ? WithoutWhiteSpace(parts[0]) : "", name},
                    StepArguments(arguments.substr(0, arguments.find(')')), bucketParameters));
}

ScenarioParser::ScenarioParser(std::string_view scenarioSource, std::shared_ptr<ScenarioContext> context,
                               const IStepParser& stepParser)
    : _context(std::move(context)), _stepParser(stepParser) {
  size_t nextHeader = 1;
  for (const std::string& piece : Split(scenarioSource, '#')) {
    std::vector<std::string> lines = Split(piece, '\n');
    size_t header = std::exchange(nextHeader, nextHeader + lines.size() - 1);
    // This passes over the empty piece in front of a leading "#".
    if (lines[0].empty()) continue;
    auto type = ParseExactName<ScenarioSegmentType>(Trim(lines[0]));
    if (!type) {
      CustomLog::LogError("Unknown scenario segment type " + lines[0] + " strings");
      continue;
    }
    // A repeated header discards the steps of the earlier one. A header without steps still
    // creates its segment, so HasSegment is true for it.
    std::vector<Line>& steps = _segments[*type] = {};
    for (size_t i = 1; i < lines.size(); ++i)
      if (!lines[i].empty()) steps.push_back({std::move(lines[i]), header + i});
  }
}

auto ScenarioParser::LinesOf(ScenarioSegmentType segment) const -> const std::vector<Line>& {
  if (!HasSegment(segment)) throw KeyNotFoundError(Format("The script has no segment {0}", segment));
  return _segments.at(segment);
}

std::shared_ptr<IScenarioStep> ScenarioParser::GetScenarioStep(ScenarioSegmentType segment,
                                                               size_t index) const {
  // A missing segment throws here, whereas an index past the end is only logged.
  const std::vector<Line>& lines = LinesOf(segment);
  if (index < lines.size()) return _stepParser.GetScenarioStep(lines[index].text, *_context);
  CustomLog::Log("index is out of range");
  return nullptr;
}

}  // namespace goals
