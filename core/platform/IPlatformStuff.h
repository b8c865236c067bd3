#pragma once

#include <cstdint>
#include <string>

namespace core {

// Information about the device. Locales are texts like "en_US".
class IPlatformStuff {
 public:
  virtual ~IPlatformStuff() = default;

  virtual std::string persistentPath() const = 0;  // the folder for the game's own files
  virtual int32_t GetScreenWidth() const = 0;      // in pixels
  virtual int32_t GetScreenHeight() const = 0;
  virtual float GetScreenDpi() const = 0;
  virtual std::string GetVersion() const = 0;         // the game's version
  virtual int32_t GetAvailableRAM() const = 0;        // the device's total memory, in megabytes
  virtual std::string GetTypeConnection() const = 0;  // for example "NotReachable"

  // The locale of the device's language, or the default one if the game doesn't support it.
  virtual std::string GetCurrentLocale() const = 0;
  virtual std::string GetDefaultLocale() const = 0;

  virtual std::string GetDeviceId() const = 0;
  virtual std::string GetDeviceModel() const = 0;
  virtual std::string GetOperatingSystem() const = 0;         // for example "Android"
  virtual std::string GetOperatingSystemVersion() const = 0;  // for example "11"
  virtual std::string GetGraphicsDevice() const = 0;

  virtual void UnloadUnusedAssets() = 0;
};

}  // namespace core
