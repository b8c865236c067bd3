/*
 * Reads the newest portrait version from the game's settings and keeps the device's own version in
 * a local user setting.
 */
#pragma once

#include "core/settings/ILocalUserSettings.h"
#include "game/customisation/IPhotoCacheVersionHandlerService.h"
#include "game/data/settings/ISettingsDict.h"

namespace customisation {

class PhotoCacheVersionHandlerService final : public IPhotoCacheVersionHandlerService {
 public:
  PhotoCacheVersionHandlerService(ISettingsDict& settings, ILocalUserSettings& localSettings)
      : _settings(settings), _localVersion(localSettings.photoCacheVersion) {}

  int32_t actualVersion() const override { return _settings.template_().photo_cache_version; }
  int32_t localVersion() const override { return _localVersion.value(); }
  // The value must be set before Save, or the old version would be written.
  void SetNewCacheVersionAndSave(int32_t version) override {
    _localVersion.SetValue(version);
    _localVersion.Save();
  }

 private:
  ISettingsDict& _settings;
  // Refers to the setting itself, so localVersion returns a new version at once.
  UserLocalIntSetting& _localVersion;
};

}  // namespace customisation
