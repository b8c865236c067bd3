// How long it takes to open the window of blueprints when the player has 500, until its first drawing list.
// The first time also paints its letters and icons.
#include <algorithm>
#include <chrono>
#include <cstdio>

#include "core/storage/IWritableStorage.h"
#include "demo/tour/Tour.h"
#include "engine/device/Preferences.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/DrawingList.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/library/SimpleDict.h"
#include "gui/craft/list/BlueprintWindowPresenter.h"
#include "libs/base/Text.h"

using namespace craft_gui;

namespace {

// The town's blueprints, each several times over; the answer is their sync.
std::string MultiplyBlueprints(size_t count) {
  auto& storage = TheGame::ioc().Require<IWritableStorage>();
  Json all = Json::Parse(*storage.readText("dict/blueprints.json")), owned = Json::Parse("{}");
  const auto& originals = TheGame::ioc().Require<IBlueprintLibrary>().entries();
  for (size_t i = 0; i < count; ++i) {
    std::string original = originals[i % originals.size()]->ident, ident = Format("{0}_{1}", original, i);
    Json copy = all[original];
    copy.Member("ident") = ident;
    all.Member(ident) = copy;
    owned.Member(ident) = Json::Parse(R"({"ident": ")" + ident + R"(", "level": 3, "status": "purchased"})");
  }
  storage.writeText("dict/blueprints.json", all.ToText());
  struct Renewed : SimpleDict {
    using SimpleDict::Link, SimpleDict::ReadFile;
  };
  auto& library = dynamic_cast<SimpleDict&>(TheGame::ioc().Require<IBlueprintLibrary>());
  (library.*&Renewed::ReadFile)();
  (library.*&Renewed::Link)();
  return R"(say xclient.sync.blueprints {"data": )" + owned.ToText() + "}\n say xclient.sync.end \n wait 2";
}

}  // namespace

int main() {
  demo::Tour tour({.name = "blueprints"});
  tour.Play("as veteran \n wait 1");
  tour.Play(MultiplyBlueprints(500));
  std::vector<double> times;
  for (int i = 0; i < 11; ++i) {
    auto start = std::chrono::steady_clock::now();
    NewPresenter<BlueprintWindowPresenter>()->ShowWindow();
    double worst = 0;
    for (int frame = 0; frame < 6; ++frame) {  // its cards come a few frames later
      TheFrameLoop().Step(1.0 / 60);
      DrawCanvases();
      auto end = std::chrono::steady_clock::now();
      worst =
          std::max(worst, std::chrono::duration<double, std::milli>(end - std::exchange(start, end)).count());
    }
    times.push_back(worst);
    tour.Play("expect BlueprintItemView* \n wait 0.5 \n key back \n wait 0.5");
  }
  ThePreferences().Save();  // while the tour has its device
  double first = times.front();
  std::ranges::sort(times);
  std::printf("%zu blueprints: the longest frame of opening takes %.1f ms, the first time %.1f ms\n",
              TheGame::ioc().Require<IBlueprintManager>().GetUnlockedBlueprints().size(),
              times[times.size() / 2], first);
}
