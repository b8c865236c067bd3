/*
 * Answers questions about the device from the engine's device and screen objects, and turns the
 * engine's values into the names that the game uses. The operating system's name and version are
 * both cut out of one descriptive text, by the overloads that take that text as an argument.
 */
#include "core/platform/PlatformStuff.h"

#include "core/storage/FileUtility.h"
#include "engine/assets/Assets.h"
#include "engine/device/Screen.h"
#include "libs/base/Text.h"

namespace core {

std::string PlatformStuff::persistentPath() const {
  return FileUtility::appendToPath(engine::TheDevice().persistentFolder, "data");
}

int32_t PlatformStuff::GetScreenWidth() const { return engine::TheScreen().width(); }
int32_t PlatformStuff::GetScreenHeight() const { return engine::TheScreen().height(); }
float PlatformStuff::GetScreenDpi() const { return engine::TheScreen().dpi(); }

// Chinese without a stated script counts as simplified, and Portuguese as Brazilian. A language
// without a case here gets DefaultLocale.
std::string PlatformStuff::LanguageToLocale(engine::SystemLanguage language) {
  using enum engine::SystemLanguage;
  switch (language) {
    case Chinese:
    case ChineseSimplified:
      return "zh_CN";
    case ChineseTraditional:
      return "zh_TW";
    case French:
      return "fr_FR";
    case German:
      return "de_DE";
    case Italian:
      return "it_IT";
    case Japanese:
      return "ja_JP";
    case Korean:
      return "ko_KR";
    case Portuguese:
      return "pt_BR";
    case Russian:
      return "ru_RU";
    case Spanish:
      return "es_ES";
    default:
      return DefaultLocale;
  }
}

// Turns "zh_CN" into "zh-CN".
std::string PlatformStuff::GetCurrentCultureCode() const { return ReplaceAll(GetCurrentLocale(), "_", "-"); }

std::string PlatformStuff::GetOperatingSystem() const {
  return GetOperatingSystem(engine::TheDevice().operatingSystem, engine::TheDevice().deviceModel);
}

std::string PlatformStuff::GetOperatingSystemVersion() const {
  return GetOperatingSystemVersion(engine::TheDevice().operatingSystem);
}

std::string PlatformStuff::GetOperatingSystem(std::string_view description, std::string_view deviceModel) {
  static constexpr struct {
    std::string_view part, name;
  } systems[] = {{"android", "Android"}, {"ios", "IOS"},
                 {"iphone", "IOS"},      {"ipad", "IOS"},
                 {"osx", "OSX"},         {"max", "OSX"},
                 {"windows", "Windows"}, {"linux", "Linux"},
                 {"tvos", "tvOS"},       {"blackberry", "Blackberry"}};
  // The parts in the table are lower case, so the text must be too. The first entry found anywhere
  // in it wins, so the table's order matters.
  std::string text = ToLower(description);
  for (const auto& [part, name] : systems) {
    if (text.find(part) == std::string::npos) continue;
    // "Android OS 11" gives "Android", but "FireOs" if the device model contains "amazon" in any
    // case.
    bool ofAmazon = part == "android" && ToLower(deviceModel).find("amazon") != std::string::npos;
    return std::string(ofAmazon ? "FireOs" : name);
  }
  return "unknown";
}

std::string PlatformStuff::GetOperatingSystemVersion(std::string_view description) {
  constexpr std::string_view VersionLetters = "0123456789.|";
  // Takes the first run of version letters: "Windows 10 (10.0.19041)" gives "10". Without any,
  // begin becomes the text's size and the result is empty; substr would throw if it got npos as
  // its start.
  size_t begin = std::min(description.find_first_of(VersionLetters), description.size());
  size_t end = description.find_first_not_of(VersionLetters, begin);
  // If the version ends the text, `end` is npos and the length is far too large, but substr stops
  // at the end of the text.
  return std::string(description.substr(begin, end - begin));
}

// Releases nothing itself; that is left to the event's listeners.
void PlatformStuff::UnloadUnusedAssets() { engine::TheAssets().onUnloadUnused.Raise(); }

}  // namespace core
