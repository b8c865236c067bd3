// Reads random bytes as the scripts of a scenario and of a dialog. Every scenario must come to its end,
// whatever its script says.
#include <cstdlib>

#include "game/goals/dialogs/CharacterDialogParser.h"
#include "game/goals/scenario/Scenario.h"
#include "game/goals/scenario/StepCatalogue.h"
#include "libs/base/Console.h"

using namespace goals;

namespace {

struct NoMilestones final : IMilestoneController {
  void AddMilestone(const std::string&) override {}
  void RemoveAllMileStones() override {}
  bool Skip() const override { return false; }
  Vector2Int GetSavedPosition(const std::string&) const override { return {}; }
  void SavePosition(Vector2Int, const std::string&) override {}
};

// Actions with different parameters. Their names are short, so that random bytes contain them by chance.
void Cell(const StepLine& line, int32_t x) { line.Store(Vector2Int{x, 0}); }
void Words(const StepLine& line, std::string first, TextList) { line.Store(first); }
void Things(const StepLine& line, Ref<Scenario> play, Vector2Int, ScenarioSegmentType) { line.Store(play); }

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  TheConsole().printing = false;
  const std::string source(data, data + size);
  StepCatalogue steps;
  steps.AddAction("A", Cell);
  steps.AddAction("B", Words);
  steps.AddAction("C", Things);
  StepParser parser(steps);
  Scenario play(ScenarioParser("main\n" + source, std::make_shared<ScenarioContext>(), parser),
                std::make_shared<NoMilestones>(), "fuzz", "fuzz.txt");
  play.PlayScenarioSegment(ScenarioSegmentType::main);
  play.UpdateScenario();
  if (!play.IsComplete()) std::abort();
  CharacterDialogParser::Parse(source);
  return 0;
}
