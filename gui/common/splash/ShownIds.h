#pragma once

#include <string>

#include "core/settings/ISettings.h"

// The user's id and the version as the player sees them, on the splash screen and in the settings. The
// support desk asks for them.
namespace gui {

inline std::string ShownUserId(const std::string& userId) { return "QV" + userId; }
inline std::string ShownVersion(const ISettings& settings) {
  return "V " + settings.clientVersion() + "-" + settings.clientVersionCode();
}

}  // namespace gui
