#pragma once

#include <string_view>

#include "core/platform/IPlatformStuff.h"
#include "engine/device/Device.h"

namespace core {

class PlatformStuff final : public IPlatformStuff {
 public:
  std::string persistentPath() const override;
  int32_t GetScreenWidth() const override;
  int32_t GetScreenHeight() const override;
  float GetScreenDpi() const override;
  std::string GetVersion() const override { return engine::TheDevice().version; }
  int32_t GetAvailableRAM() const override { return engine::TheDevice().memoryMegabytes; }
  std::string GetTypeConnection() const override { return NameOf(engine::TheDevice().reachability); }

  std::string GetCurrentLocale() const override { return LanguageToLocale(_systemLanguage); }
  std::string GetDefaultLocale() const override { return DefaultLocale; }
  std::string GetCurrentCultureCode() const;  // for example "pt-BR"
  static std::string LanguageToLocale(engine::SystemLanguage language);

  std::string GetDeviceId() const override { return engine::TheDevice().deviceId; }
  std::string GetDeviceModel() const override { return engine::TheDevice().deviceModel; }
  std::string GetOperatingSystem() const override;
  std::string GetOperatingSystemVersion() const override;
  // Returns the system's name: "Android" for the description "Android OS 11 / API-30".
  static std::string GetOperatingSystem(std::string_view description, std::string_view deviceModel);
  // The system's version: "11" for "Android OS 11 / API-30".
  static std::string GetOperatingSystemVersion(std::string_view description);
  std::string GetGraphicsDevice() const override { return engine::TheDevice().graphicsDevice; }

  void UnloadUnusedAssets() override;

 private:
  static constexpr const char* DefaultLocale = "en_US";
  // The device's language when the game was started. Later changes have no effect.
  const engine::SystemLanguage _systemLanguage = engine::TheDevice().language;
};

}  // namespace core
