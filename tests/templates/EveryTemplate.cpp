// What lies in assets/: no compiler reads it, so this does.
#include <doctest/doctest.h>

#include "app/Components.h"
#include "demo/look/Showroom.h"
#include "engine/device/Screen.h"
#include "engine/scene/Templates.h"
#include "engine/ui/looks/Icons.h"
#include "engine/ui/looks/Theme.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

using namespace engine;

namespace {

struct Complaints {
  std::string Take() { return Join(std::exchange(lines, {}), "\n"); }

  std::vector<std::string> lines;
  Subscription hearing = TheConsole().onLine.Add([this](const ConsoleLine& line) {
    if (line.kind >= ConsoleKind::error) lines.push_back(line.text);
  });
};

}  // namespace

TEST_CASE_FIXTURE(Complaints, "every template is whole, can be read, and has its buttons within reach") {
  TheScreen().SetSize(540, 960);
  app::NameComponents();
  demo::Showroom room;
  for (const std::string& path : demo::Showroom::AllTemplates()) {
    INFO("see it with: tools/look ", path);
    REQUIRE(room.Show(path));
    for (std::string& fault : room.Faults()) lines.push_back(std::move(fault));
    CHECK(Take() == "");
  }
}

TEST_CASE_FIXTURE(Complaints, "every icon and look can be drawn, and no name has two meanings") {
  Theme& theme = TheTheme();
  for (const NamedEntries* table :
       {&TheTemplates().kit(), &TheIcons().table, &theme.colors, &theme.looks, &theme.materials})
    CHECK(Join(table->clashes(), "\n") == "");
  for (const auto& [name, icon] : TheIcons().table.all()) {
    TheIcons().Draw(icon, 1);
    if (theme.looks.Find(name))
      lines.push_back(Format("{0}: a look hides the icon \"{1}\"", icon.file, name));
  }
  for (const auto& [name, look] : theme.looks.all()) theme.LookOf(name);
  CHECK(Take() == "");
}
