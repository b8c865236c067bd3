#pragma once

#include <string>

#include "core/settings/ISettings.h"

// What the support desk asks a player for. The splash screen and the settings show both.
namespace gui {

inline std::string ShownUserId(const std::string& userId) { return "QV" + userId; }
inline std::string ShownVersion(const ISettings& settings) {
  return "V " + settings.clientVersion() + "-" + settings.clientVersionCode();
}

}  // namespace gui
