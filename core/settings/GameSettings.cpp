/*
 * Reads the settings once on construction and writes them back in save. Until valid settings
 * exist, created returns false.
 */
#include "core/settings/GameSettings.h"

#include "engine/device/Preferences.h"

namespace core {

namespace {
constexpr std::string_view QualityKey = "GRAPHICS_QUALITY", LocaleKey = "DEVICE_LOCALE";
}

GameSettings::GameSettings() {
  int quality = ThePreferences().GetInt(QualityKey, -1);
  // A missing or unknown quality counts as no settings at all, so the stored language is ignored
  // too.
  _created = EnumTableFor<Quality>().Find(quality) != nullptr;
  if (_created) settings = {Quality(quality), ThePreferences().GetText(LocaleKey)};
}

void GameSettings::save() {
  ThePreferences().SetInt(QualityKey, int(settings.graphics_quality));
  ThePreferences().SetText(LocaleKey, settings.locale);
  ThePreferences().Save();
  _created = true;
}

}  // namespace core
