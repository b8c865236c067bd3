/*
 * Tries out three readers of text: one turns a line into a step that can be executed, one divides
 * a script into segments, one reads a dialog. Scripts registers four small functions as steps, and
 * the types of their parameters decide how the arguments are read. Each function stores what it
 * received as text, which the first test fetches from the context under "@out". A mistake in a
 * single line is thrown as a FormatError, while the other two readers report theirs on the
 * console, whose lines the fixture gathers in `errors`.
 */
#include <doctest/doctest.h>

#include "game/goals/dialogs/CharacterDialogParser.h"
#include "game/goals/scenario/ScenarioParser.h"
#include "game/goals/scenario/StepCatalogue.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

using namespace goals;

namespace {

struct Thing : Tracked {};

void Say(const StepLine& line, std::string text) { line.Store("<" + text + ">"); }
// The TextList takes the arguments that are left over. In it a name such as @cell stays plain text
// and isn't looked up in the context.
void Count(const StepLine& line, int32_t count, TextList rest) {
  line.Store(Format("{0}:{1}", count, Join(rest, "|")));
}
void Put(const StepLine& line, Ref<Thing> thing, Vector2Int cell) {
  line.Store(Format("{0} {1}/{2}", bool(thing), cell.x, cell.y));
}
void Choose(const StepLine& line, ScenarioSegmentType type) { line.Store(NameOf(type)); }

struct Scripts {
  Scripts() {
    // The steps are added after `parser` was built from the catalogue, so the parser has to see
    // later additions to it.
    steps.AddAction("Say", Say);
    steps.AddAction("Count", Count);
    steps.AddAction("Put", Put);
    steps.AddAction("Choose", Choose);
  }
  StepCatalogue steps;
  StepParser parser{steps};
  std::string errors;
  Subscription listening = TheConsole().onLine.Add([this](const ConsoleLine& line) { errors += line.text; });
};

}  // namespace

TEST_CASE_FIXTURE(Scripts, "a line of a script is read into a step's values, or its mistake is reported") {
  Thing thing;
  ScenarioContext context{{"@thing", Ref(&thing)}, {"@cell", Vector2Int{7, 4}}, {"@nothing", std::any()}};
  // Spaces outside quotes vanish, even within names, and surplus arguments are ignored. Quotes
  // don't protect a comma, so "a,b" ends at a; a second = cuts the line off; of nested brackets
  // the inner text is used; without brackets the step's name is its own argument. An empty
  // argument becomes empty text, 0 or the position 0/0. An empty value from the context makes a
  // null Ref, but isn't accepted as a position. Names of steps and enum values must match in case.
  const std::pair<const char*, const char*> cases[] = {
      {R"( @ out = S ay( "two words" , ignored)\r)", "<two words>"},
      {"@out=Say", "<Say>"},
      {"@out=Say()", "<>"},
      {R"(@out=Say("a,b"))", "<a>"},
      {"@out=Say(a=b)", "<a>"},
      {"@out=Say(a(b)c)", "<b>"},
      {R"(@out=Count( -3, a, b c, "d", @cell))", "-3:a|bc|d|@cell"},
      {"@out=Count(,)", "0:"},
      {"@out=Put( @ thing, @cell)", "True 7/4"},
      {"@out=Put(@nothing,)", "False 0/0"},
      {"@out=Choose(fail)", "fail"},

      {"", "Step line is empty"},
      {"\r", "Type  not found"},
      {"say(a)", "Type say not found"},
      {"Say(@missing)", "Parameter @missing not found"},
      {"Say(@cell)", "Argument 1 is no text: @cell"},
      {"Count(1)", "Argument 2 is missing"},
      {"Count(1.5, a)", "Argument 1 is no integer: 1.5"},
      {"Put(@cell, @cell)", "Argument 1 is no Thing: @cell"},
      {"Put(thing, @cell)", "Argument 1 is no Thing: thing"},
      {"Put(@thing, @nothing)", "Argument 2 is no grid position: @nothing"},
      {"Choose(Fail)", "Argument 1 is no ScenarioSegmentType: Fail"},
  };
  for (auto [line, expected] : cases) {
    INFO(std::string(line));
    std::string outcome;
    try {
      parser.GetScenarioStep(line, context)->Execute();
      // The rows share one context, so a faulty line that ran without an error would show an
      // earlier row's text here and fail the check.
      outcome = std::any_cast<std::string>(context.At("@out"));
    } catch (const FormatError& error) {
      outcome = error.what();
    }
    CHECK(outcome == expected);
  }
}

TEST_CASE_FIXTURE(Scripts, "a script is divided into segments, whose lines know their line number") {
  using enum ScenarioSegmentType;
  ScenarioParser script("success\nSay(a)\n#main\nSay(old)\n#Fail\nSay(b)\n# main\r\n\nSay(c)\n \nSay(#)",
                        std::make_shared<ScenarioContext>(), parser);
  CHECK(script.ScenarioStepsCount(success) == 1);
  CHECK(script.ScenarioStepsCount(main) == 3);
  CHECK(script.LineInFile(main, 0) == 9);
  // With 3 steps, index 3 is past the end and gives null.
  CHECK_FALSE(script.GetScenarioStep(main, 3));
  CHECK_FALSE(script.HasSegment(fail));
  CHECK(errors.find("Unknown scenario segment type Fail strings") != errors.npos);
}

TEST_CASE_FIXTURE(Scripts, "a dialog skips invalid steps, and its last speaker decides its look") {
  auto read = [](const char* source) {
    auto dialog = CharacterDialogParser::Parse(source);
    if (!dialog) return std::string("none");
    std::string text = NameOf(dialog->questType);
    for (const CharacterDialogStep& step : dialog->steps) {
      if (auto* model = std::get_if<SetModelStep>(&step))
        text += Format(" {0}:{1}:{2}", model->modelType, model->ident, model->position);
      if (auto* title = std::get_if<SetTitleStep>(&step)) text += " title:" + title->localKey;
      if (auto* words = std::get_if<SetTextStep>(&step)) text += " text:" + words->localKey;
      if (auto* motion = std::get_if<SetAnimKeyStep>(&step)) text += " motion:" + motion->animationKey;
    }
    return text;
  };
  // Functions, positions and model types ignore case and can be given as numbers: 2 is SetText,
  // and 1 stands for Right, Champion or story, depending on its place. The quest type does depend
  // on case, so "Story" falls back to common. Each valid SetModel decides the type anew, and one
  // without a type brings back common. The broken steps of the last row are skipped and leave
  // story as it was.
  const std::pair<const char*, const char*> cases[] = {
      {"\n;\n", "none"},
      {"SetTitle( a , b);setanimkey(wave)\r\n\r\n2(c)\r\n", "common title:a motion:wave text:c"},
      {"SetModel(Left, ada, story)", "story Preset:ada:Left"},
      {"SetModel(Left, ada, Story)", "common Preset:ada:Left"},
      {"setmodel(right, Ready, hero, bountyBoard)", "bountyBoard Hero:Ready:Right"},
      {"SetModel(1, champ_1, 1, 1)", "story Champion:champ_1:Right"},
      {"SetModel(Left, a, story);SetModel(Left, b)", "common Preset:a:Left Preset:b:Left"},
      {"SetModel(Left, a, story);SetModel(Up, b);SetModel(Left);SetText();Sing(a);9(a)",
       "story Preset:a:Left"},
  };
  for (auto [source, expected] : cases) CHECK(read(source) == expected);
  CHECK(errors.find("Unable to parse Up as QuestDialogPosition enum") != errors.npos);
  CHECK(errors.find("Unable to parse Sing as DialogFunc enum") != errors.npos);
}
