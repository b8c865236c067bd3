#pragma once

#include <algorithm>

#include "engine/assets/Assets.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The windows that are only hidden when they close, to be used again.
struct HighPriorityGuiCatalogue : SettingsAsset {
  static constexpr std::string_view LoadPath = "Settings/HighPriorityGuiCatalogue";

  std::vector<std::string> names;
  FIELDS(names)

  bool Contains(std::string_view name) const { return std::ranges::count(names, name) > 0; }
};

}  // namespace gui
