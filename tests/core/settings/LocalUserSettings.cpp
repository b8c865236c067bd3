/*
 * Saves values through one LocalUserSettings object and reads them back through another after
 * ResetRun(), under two different users. The later cases go round the object: they write raw texts
 * or numbers to the preferences and check what a setting makes of them, or whether saving it
 * overwrites them. What links the two sides is the preference key, such as Boost for miscSort,
 * which an account's settings carry with the user's id in front.
 */
#include "core/settings/LocalUserSettings.h"

#include <doctest/doctest.h>

#include "engine/device/Preferences.h"
#include "libs/base/Console.h"
#include "libs/base/ResettableSingleton.h"

using namespace core;
using engine::ThePreferences;

namespace {

// Each number has an exact float value, so comparing for equality still works after the trip
// through text. The fractions in 2.5 and 6.25 are needed to test decimal points and commas.
const SavedCameraSettings Camera{{1, 2.5f, -3}, {4, 5}, 6.25f};

}  // namespace

TEST_CASE("settings survive a restart; those of an account apply only to that account") {
  int errors = 0;
  // Counts console lines of any kind but plain. It is a lambda because the test subscribes again
  // after ResetRun(), while the count in errors runs on.
  auto listen = [&] {
    return TheConsole().onLine.Add(
        [&](const ConsoleLine& line) { errors += line.kind != ConsoleKind::plain; });
  };
  Subscription listening = listen();
  {
    // The block ends this object's life before the reset, so its values can reach the second
    // object only through the preferences.
    LocalUserSettings fresh;
    CHECK(fresh.socialProvider.value() == -1);
    CHECK(fresh.bluePrintTab.value() == "All");
    CHECK_FALSE(fresh.cameraSettings.value());
    CHECK(fresh.resourcesSettings.value().resources.empty());
    CHECK(fresh.bluePrintLastSubTabs.value().empty());

    fresh.SetUser("42");
    fresh.cameraSettings.SetValue(Camera);
    fresh.cameraSettings.Save();
    fresh.lastShownDefence.SetValue("siege");  // before it was ever read
    fresh.lastShownDefence.Save();
    fresh.miscSort.SetValue(3);
    fresh.resourcesSettings.SetValue({{data::ResourceType::soft}, {"dust"}});
    // miscSort and resourcesSettings are not saved one by one above, so this call has to store
    // both.
    fresh.SaveCommonSettings();
    fresh.bluePrintLastSubTabs.SetValue({{"All", "Time"}, {"Axes", "Price"}});
    fresh.bluePrintLastSubTabs.Save();
    fresh.dungeonRoomBookmark.SaveRoom("crypt", "2", "altar");
  }
  ResetRun();
  TheConsole().HoldBack();
  listening = listen();

  LocalUserSettings settings;
  // User 43 is read first. Switching the same object to 42 then shows that values read for one
  // account don't stay behind for the next.
  settings.SetUser("43");
  CHECK_FALSE(settings.cameraSettings.value());
  CHECK(settings.lastShownDefence.value() == "");
  settings.SetUser("42");
  CHECK(settings.cameraSettings.value() == Camera);
  CHECK(settings.lastShownDefence.value() == "siege");
  CHECK(settings.miscSort.value() == 3);
  CHECK(settings.resourcesSettings.value().resources == std::vector{data::ResourceType::soft});
  CHECK(settings.resourcesSettings.value().reagents == std::vector<std::string>{"dust"});
  CHECK(settings.bluePrintLastSubTabs.value().At("Axes") == "Price");
  CHECK(settings.dungeonRoomBookmark.GetRoom("crypt", "2") == "altar");
  CHECK(settings.dungeonRoomBookmark.GetRoom("crypt", "3") == "");
  CHECK(ThePreferences().GetInt("Boost") == 3);
  CHECK(ThePreferences().GetText("42_SHOP_CAMERA_SETTINGS") == "1;2.5;-3;4;5;6.25");
  settings.ClearCommonData();
  CHECK_FALSE(ThePreferences().Has("Boost"));
  CHECK(ThePreferences().Has("42_SHOP_CAMERA_SETTINGS"));
  CHECK(errors == 0);
}

TEST_CASE("settings of older versions and damaged ones are read") {
  // Six numbers are needed, with a decimal comma or point. A seventh is ignored, while "1;2;3;4;5"
  // has too few and an x in third place spoils the whole text: both give no camera.
  struct {
    const char* text;
    std::optional<SavedCameraSettings> camera;
  } const cameras[] = {{"1;2,5;-3;4;5;6,25", Camera}, {"1;2.5;-3;4;5;6.25;7", Camera},
                       {"1;2;x;4;5;6;7", {}},         {"1;2;3;4;5", {}},
                       {"1;2;x;4;5;6", {}},           {"", {}}};
  for (const auto& [text, camera] : cameras) {
    CAPTURE(text);
    ThePreferences().SetText("SHOP_CAMERA_SETTINGS", text);
    CHECK(LocalUserSettings().cameraSettings.value() == camera);
  }

  // JSON that breaks off gives an empty setting, and reading it also removes the key, as the last
  // check shows.
  ThePreferences().SetText("RESOURCES_TO_SHOW", "{\"resources\": [");
  ThePreferences().SetText("BluePrintLastSubTabs", "[]");
  LocalUserSettings settings;
  CHECK(settings.resourcesSettings.value().resources.empty());
  CHECK(settings.bluePrintLastSubTabs.value().empty());
  CHECK_FALSE(ThePreferences().Has("RESOURCES_TO_SHOW"));
}

TEST_CASE("only settings that have changed are written") {
  LocalUserSettings settings;
  settings.miscSort.SetValue(1);
  settings.miscSort.Save();
  // Changes the stored number behind the setting's back. If the next Save() wrote without a
  // change, the 7 would become 1 again; Save(true) does write.
  ThePreferences().SetInt("Boost", 7);
  settings.miscSort.Save();
  CHECK(ThePreferences().GetInt("Boost") == 7);
  settings.miscSort.Save(true);
  CHECK(ThePreferences().GetInt("Boost") == 1);
  // Delete() removes the stored number but leaves the 1 in memory; it takes Reset() to return to
  // 0.
  settings.miscSort.Delete();
  CHECK_FALSE(ThePreferences().Has("Boost"));
  CHECK(settings.miscSort.value() == 1);
  settings.miscSort.Reset();
  CHECK(settings.miscSort.value() == 0);
}
