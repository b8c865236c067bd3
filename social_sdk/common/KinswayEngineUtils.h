#pragma once

#include <optional>
#include <string>

#include "libs/base/Cancellation.h"
#include "libs/base/Text.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/Platform.h"
#include "social_sdk/common/Tools.h"

namespace social_sdk {

// What the SDK needs from the engine: the text files in its resources, and the platform.
struct KinswayEngineUtils {
  // "Assets/Resources/features/features.json" becomes "features/features".
  static std::string PrepareFilenameForResourcesLoad(std::string_view fileName);
  // Removes only lines that begin with "//".
  static std::string RemoveCommentsFromFileContent(std::string_view text);

  // Returns an empty text when there is no such file.
  static std::string ReadFromResources(std::string_view fileName);
  static IBrambleTask<std::string> ReadFromResourcesAsync(std::string fileName, CancellationToken token);
  static std::string ReadJsonStringFromResources(std::string_view fileName);
  static IBrambleTask<std::string> ReadJsonStringFromResourcesAsync(std::string fileName,
                                                                    CancellationToken token);

  // Returns nullopt if the content has nothing but comments and blanks.
  template <class T>
  static std::optional<T> ConvertFileContent(std::string_view fileContent) {
    std::string json = RemoveCommentsFromFileContent(fileContent);
    return Tools::JSONDeserialize<std::optional<T>>(Trim(json));
  }
  template <class T>
  static std::optional<T> ReadFromResources(std::string_view fileName) {
    return ConvertFileContent<T>(ReadFromResources(fileName));
  }
  template <class T>
  static IBrambleTask<std::optional<T>> ReadFromResourcesAsync(std::string fileName,
                                                               CancellationToken token) {
    co_return ConvertFileContent<T>(co_await ReadFromResourcesAsync(fileName, token));
  }

  // The SDK behaves as on this platform, whatever the device. ANDROID until SetPlatform is called.
  static Platform GetPlatform();
  static void SetPlatform(Platform platform);
  static bool GetPlatformIsAndroid() { return GetPlatform() == Platform::ANDROID; }
  static bool GetPlatformIsIos() { return GetPlatform() == Platform::IOS; }
  static bool GetPlatformIsMobile() { return IsMobile(GetPlatform()); }
  static bool GetPlatformIsDesktop() { return GetPlatform() == Platform::DESKTOP; }
  static bool GetPlatformIsWeb() {
    return GetPlatform() == Platform::CANVAS || GetPlatform() == Platform::EXTCANVAS;
  }
};

}  // namespace social_sdk
