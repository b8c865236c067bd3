// Checks the templates, the icons and the theme in assets/.
#include <doctest/doctest.h>

#include "app/Components.h"
#include "demo/look/TemplateViewer.h"
#include "engine/device/Screen.h"
#include "engine/scene/Templates.h"
#include "engine/ui/looks/Icons.h"
#include "engine/ui/looks/Theme.h"
#include "gui/core/GUIDialog.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

using namespace engine;

namespace {

// Collects the errors logged during a test case, so that a check can compare them with "".
struct Complaints {
  // Leaves `lines` empty, so each check sees only what came after the previous one.
  std::string Take() { return Join(std::exchange(lines, {}), "\n"); }

  // Has to stay above `hearing`, whose callback writes to it: members are built in this order and
  // destroyed in reverse.
  std::vector<std::string> lines;
  Subscription hearing = TheConsole().onLine.Add([this](const ConsoleLine& line) {
    if (line.kind >= ConsoleKind::error) lines.push_back(line.text);
  });
};

}  // namespace

// The windows that the back key doesn't close, each with the reason.
constexpr std::pair<std::string_view, std::string_view> WithoutBackKey[] = {
    {"ShopGuiWindow", "nothing lies behind an area's screen"},
    {"CityGuiWindow", "the same"},
    {"GuildGuiWindow", "the same"},
    {"GlobalMapWindow", "the same"},
    {"RunGameGuiWindow", "the same"},
    {"OutpostGuiWindow", "the same"},
    {"TowerDefenceGuiWindow", "a battle goes on to its end"},
    {"WagonGuiWindow", "the same"},
    {"TownDefenceEndWindow", "a tap only hurries what it tells"},
    {"WagonPreviewWindow", "it counts down, and goes"},
    {"CutsceneWindow", "it plays, and goes"},
    {"MergeAccountsWindow", "one of the two has to be chosen"},
    {"SpecialOfferWindowContainer", "it hands the key to the offer in it"},
};

bool AnswersBackKey(const gui::GUIDialog& window) {
  return window.wayOut() || HasFlag(window.uiTopBarMode(), gui::TopBarMode::close);
}

TEST_CASE_FIXTURE(Complaints, "every template is complete and readable, and its buttons can be reached") {
  TheScreen().SetSize(540, 960);
  app::NameComponents();
  demo::TemplateViewer room;
  for (const std::string& path : demo::TemplateViewer::AllTemplates()) {
    INFO("see it with: tools/look ", path);
    Ref<SceneObject> shown = room.Show(path);
    REQUIRE(shown);
    // Exactly one of the two must hold: the window answers the back key, or it is listed. So a
    // listed window that does answer fails too, which keeps the list current. The list has bare
    // names: "A/ShopGuiWindow" is looked up as "ShopGuiWindow", and a path without a slash is used
    // whole, as npos + 1 is 0.
    if (Ref<gui::GUIDialog> window = shown->Get<gui::GUIDialog>())
      CHECK(AnswersBackKey(*window) !=
            bool(std::ranges::count(WithoutBackKey, path.substr(path.rfind('/') + 1),
                                    &std::pair<std::string_view, std::string_view>::first)));
    // Faults join the logged errors, so one check shows both. For the first template, this
    // includes errors logged since the test case began.
    for (std::string& fault : room.Faults()) lines.push_back(std::move(fault));
    CHECK(Take() == "");
  }
}

TEST_CASE_FIXTURE(Complaints, "every icon and look can be drawn, and has a unique name") {
  Theme& theme = TheTheme();
  const NamedEntries texts("texts");
  for (const NamedEntries* table :
       {&TheTemplates().kit(), &TheIcons().table, &theme.colors, &theme.looks, &theme.materials, &texts})
    CHECK(Join(table->clashes(), "\n") == "");
  // A look with an icon's name counts as an error, and is reported together with what drawing
  // logs.
  for (const auto& [name, icon] : TheIcons().table.all()) {
    TheIcons().Draw(icon, 1);
    if (theme.looks.Find(name))
      lines.push_back(Format("{0}: a look hides the icon \"{1}\"", icon.file, name));
  }
  // The result isn't needed: the call is made for the errors that it may log, which the check
  // below takes.
  for (const auto& [name, look] : theme.looks.all()) theme.LookOf(name);
  CHECK(Take() == "");
}
