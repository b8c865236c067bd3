// Measures how long the window of blueprints takes to open when the player has 500 blueprints.
#include "bench/play/Opening.h"
#include "core/storage/IWritableStorage.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/library/SimpleDict.h"
#include "gui/craft/list/BlueprintWindowPresenter.h"
#include "libs/base/Text.h"

using namespace craft_gui;

namespace {

// Adds `count` copies of blueprints to the game's data. Returns the steps of a tour that hand them out.
std::string MultiplyBlueprints(size_t count) {
  auto& storage = TheGame::ioc().Require<IWritableStorage>();
  Json all = Json::Parse(*storage.readText("dict/blueprints.json")), owned = Json::Parse("{}");
  const auto& originals = TheGame::ioc().Require<IBlueprintLibrary>().entries();
  for (size_t i = 0; i < count; ++i) {
    // The index runs round the originals, and its suffix keeps every ident unique: with 3
    // originals, i = 7 copies the second one and appends "_7" to its ident.
    std::string original = originals[i % originals.size()]->ident, ident = Format("{0}_{1}", original, i);
    Json copy = all[original];
    copy.Member("ident") = ident;
    all.Member(ident) = copy;
    owned.Member(ident) = Json::Parse(R"({"ident": ")" + ident + R"(", "level": 3, "status": "purchased"})");
  }
  // Has to be written before the library reads its file again below, or the player would own
  // blueprints that the library doesn't know.
  storage.writeText("dict/blueprints.json", all.ToText());
  // The using-declarations only lift the access to two members of SimpleDict. The pointers taken
  // below still belong to SimpleDict, so they can be called on a library that is no Renewed.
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
  // Asks the game instead of printing 500, as the veteran may have blueprints of his own.
  size_t count = TheGame::ioc().Require<IBlueprintManager>().GetUnlockedBlueprints().size();
  MeasureOpening(tour, Format("{0} blueprints", count), "BlueprintItemView*",
                 [] { NewPresenter<BlueprintWindowPresenter>()->ShowWindow(); });
}
