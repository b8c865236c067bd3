/*
 * Tests how the device's description and model are turned into the names and versions that the
 * game uses, and how its language becomes a locale.
 */
#include "core/platform/PlatformStuff.h"

#include <doctest/doctest.h>

using namespace core;

TEST_CASE("the device's operating system and version are recognised") {
  // A model that contains "amazon" in any case turns Android into FireOs, but leaves Linux alone.
  // The version ends before a blank or hyphen, so "6.1.0-13" gives "6.1.0".
  struct {
    const char *description, *model, *system, *version;
  } const cases[] = {{"Android OS 11 / API-30", "Pixel", "Android", "11"},
                     {"Android OS 7.1.2", "aMaZon KF", "FireOs", "7.1.2"},
                     {"iPhone OS 16.4", "iPhone14,2", "IOS", "16.4"},
                     {"Linux 6.1.0-13", "amazon", "Linux", "6.1.0"},
                     {"Windows", "", "Windows", ""},
                     {"", "", "unknown", ""}};
  for (const auto& [description, model, system, version] : cases) {
    CAPTURE(description);
    CHECK(PlatformStuff::GetOperatingSystem(description, model) == system);
    CHECK(PlatformStuff::GetOperatingSystemVersion(description) == version);
  }
}

TEST_CASE("the locale depends on the device's language at the start of the game") {
  engine::TheDevice().language = engine::SystemLanguage::Portuguese;
  PlatformStuff platform;
  // This change comes after the constructor, so the locale stays Portuguese.
  engine::TheDevice().language = engine::SystemLanguage::German;
  CHECK(platform.GetCurrentLocale() == "pt_BR");
  CHECK(PlatformStuff::LanguageToLocale(engine::SystemLanguage::Unknown) == "en_US");
}
