/*
 * Tests the wagon editor on a folder of its own, first through its model and then through the
 * whole editor, with a robot hand that taps and drags. Edits stay in the model until the selected
 * geometry is saved, so the tests read the files back to see what was kept. The last test also
 * counts console errors during the whole tour.
 */
#include "debug/wagon/WagonEditor.h"

#include <doctest/doctest.h>

#include <filesystem>

#include "app/Components.h"
#include "debug/wagon/WagonEditorModel.h"
#include "debug/wagon/WagonEditorViews.h"
#include "engine/device/Device.h"
#include "engine/input/TouchRobot.h"
#include "engine/render/Camera.h"
#include "engine/render/GameWindow.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Json.h"

using namespace debug;

namespace {

// A folder with the small kitchen as "a", and a nearly empty "b".
struct Folder {
  // The members below are initialised before this body runs, so `original` and `files` are ready
  // here.
  Folder() {
    files.Write("a.json", original);
    files.Write("b.json", R"({"other": {"player_start_position": [0, 0, 3], "workbenches": [
                               {"ident": "@workbench_1", "position": [1, 0, 0]},
                               {"ident": "@workbench_3", "position": [0, 1, 0]}]}})");
  }
  // A geometry stands in its file under its own id, so this also checks that a renamed one got its
  // new key.
  Json Saved(const std::string& id) const { return Json::Parse(files.Read(id + ".json").value())[id]; }

  const std::string original = FileRoot("demo/wagon").Read("small_kitchen.json").value();
  const FileRoot files{TheDevice().persistentFolder + "/wagon"};
};

TEST_CASE_FIXTURE(Folder, "a geometry that was only read is written unchanged") {
  // Compares the text and not the parsed values, so layout and order must survive too.
  CHECK(GeometryData::Read(original).Write("small_kitchen") == original);
}

TEST_CASE_FIXTURE(Folder,
                  "a new piece gets the first free number and cell, and can be turned all the way round") {
  WagonEditorModel model(files.folder(), {2, 2});
  model.SelectGeometry(model.geometries().back());
  // In a grid of 2 by 2 the player and the two workbenches leave only cell 1,1 free, and of the
  // numbers 1 and 3 the first gap is 2. The shelf then finds no cell.
  model.AddItem(GeometryItemType::workbench);
  CHECK_THROWS(model.AddItem(GeometryItemType::shelf));
  GeometryData& data = *model.SelectedGeometry()->data;
  // The third number of a position counts quarter turns and wraps both ways: the player goes from
  // 3 to 0, the new workbench from 0 to 3.
  model.RotateItem(data.players.front(), 1);
  model.RotateItem(data.workbenches.back(), -1);
  CHECK_FALSE(model.TryDeleteItem(data.players.front()));
  CHECK(model.TryDeleteItem(data.workbenches.front()));
  model.SaveSelected();
  CHECK(Saved("b").ToText() == R"({"workbenches":[{"ident":"@workbench_3","position":[0,1,0]},)"
                               R"({"ident":"@workbench_2","position":[1,1,3]}],"dispensers":[],"shelves":[],)"
                               R"("obstacles":[],"trash_bins":[],"player_start_position":[0,0,0]})");
}

TEST_CASE_FIXTURE(Folder, "renaming and cloning leave one file for each geometry, and overwrite none") {
  WagonEditorModel model(files.folder(), {5, 6});
  // Both references are used after clones were added, so the model must not move its geometries
  // when the list grows.
  GeometryModel &a = model.geometries().front(), &b = model.geometries().back();
  model.SelectGeometry(a);
  model.RenameGeometry("x");
  model.RenameGeometry("y");
  model.SelectGeometry(b);
  files.Write("late.json", original);
  // "y" is taken by the unsaved geometry, "a" by its file that is still on the disk, and "late" by
  // a file that appeared after the model was loaded. The others are no names for a file in this
  // folder.
  for (const char* refused : {"y", "a", "late", "", "..", "../z"}) model.RenameGeometry(refused);
  CHECK_FALSE(b.changed);

  model.SelectGeometry(a);
  model.SaveSelected();
  model.CloneSelected();
  model.AddItem(GeometryItemType::shelf);
  CHECK(a.data->shelves.size() == 1);
  model.SelectGeometry(a);
  // The first clone already has the name y_clone, so this one is refused.
  model.CloneSelected();
  CHECK(model.geometries().size() == 3);
  // The files are y, y_clone, b and late; saving under the new name has removed a.json.
  CHECK(files.Files("").size() == 4);
  // The clone was written when it was made, and the shelf added afterwards isn't saved yet.
  CHECK(Saved("y_clone") == Saved("y"));

  // The next save deletes the geometry's old file, so a clone must not get that name.
  model.RenameGeometry("z");
  model.SaveSelected();
  model.SelectGeometry(model.geometries().back());
  model.RenameGeometry("y");
  // The clone's name would be y_clone, whose file still belongs to the geometry that was just
  // renamed to y.
  model.CloneSelected();
  CHECK(model.geometries().size() == 3);
}

TEST_CASE_FIXTURE(Folder, "a piece can be dragged to a free cell, and returns from an occupied one") {
  GameWindow window({.hidden = true});
  TheClock().SetByHand();
  int errors = 0;
  Subscription hearing =
      TheConsole().onLine.Add([&](const ConsoleLine& line) { errors += line.kind >= ConsoleKind::error; });
  app::NameComponents();
  OpenWagonEditor(files.folder());
  TouchRobot hand;
  hand.Frames(5);
  auto find = [](const char* name) { return SceneObject::FindByName(name); };
  // Finds the pixel of a cell: cells are 1.1 apart, so cell 2,3 lies at 2.2 and 3.3 from the
  // grid's position. The camera is asked at each call because its view may have changed.
  auto cell = [&](float column, float row) {
    Vector3 place = find("grid")->transform().position() + Vector3(column * 1.1f, 0.3f, row * 1.1f);
    Vector3 pixel = find("camera")->Get<Camera>()->WorldToScreen(place);
    return Vector2{pixel.x, pixel.y};
  };
  auto title = [] { return SceneObject::FindAll<WagonEditorGeometryListItemView>().at(1)->title->text(); };

  hand.Tap(find("cameraButton"));
  // Cell 2,3 is occupied, so the piece returns and the title gets no star for an unsaved change.
  // The next drag ends on a free cell.
  hand.Drag(cell(4, 2), cell(2, 3));
  CHECK(title() == "a");
  hand.Drag(cell(4, 2), cell(2, 1));
  hand.Tap(find("clockwiseButton"));
  CHECK(title() == "a*");
  hand.Tap(find("cameraButton"));
  hand.Frames(2);
  std::filesystem::create_directories("build/tours/wagon-editor");
  window.SaveScreenshot("build/tours/wagon-editor/moved.png");

  hand.Tap(find("renameButton"));
  // The typed 2 is added to the name "a", so the save goes to a2.json.
  hand.Type("2");
  hand.Tap(find("okButton"));
  hand.Tap(find("saveButton"));
  CHECK(Saved("a2")["workbenches"][0]["position"].ToText() == "[2,1,0]");
  CHECK(errors == 0);
}

}  // namespace
