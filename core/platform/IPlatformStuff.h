#pragma once

#include <cstdint>
#include <string>

namespace core {

// What the game wants to know of the device it runs on. Locales are texts like "en_US".
class IPlatformStuff {
 public:
  virtual ~IPlatformStuff() = default;

  virtual std::string persistentPath() const = 0;  // the folder for the game's own files
  virtual int32_t GetScreenWidth() const = 0;      // in pixels
  virtual int32_t GetScreenHeight() const = 0;
  virtual float GetScreenDpi() const = 0;
  virtual std::string GetVersion() const = 0;         // of the game
  virtual int32_t GetAvailableRAM() const = 0;        // all the device has, in megabytes
  virtual std::string GetTypeConnection() const = 0;  // "NotReachable" and the like

  // The locale of the device's language, if the game knows that language.
  virtual std::string GetCurrentLocale() const = 0;
  virtual std::string GetDefaultLocale() const = 0;

  virtual std::string GetDeviceId() const = 0;
  virtual std::string GetDeviceModel() const = 0;
  virtual std::string GetOperatingSystem() const = 0;         // "Android", "IOS", "Linux"
  virtual std::string GetOperatingSystemVersion() const = 0;  // "11"
  virtual std::string GetGraphicsDevice() const = 0;

  // Lets go of assets that nobody shows.
  virtual void UnloadUnusedAssets() = 0;
};

}  // namespace core
