#pragma once

#include <string>

#include "libs/base/Errors.h"

namespace social_sdk {

// Raises errors for mistakes in the SDK's set-up.
struct KinswayVerify {
  [[noreturn]] static void Error(const std::string& objName, const std::string& message);
  [[noreturn]] static void FB_KINSWAY_ON();
  [[noreturn]] static void CopyPluginFolderFailed(const std::string& destinationPath,
                                                  const base::Error& error);
};

}  // namespace social_sdk
