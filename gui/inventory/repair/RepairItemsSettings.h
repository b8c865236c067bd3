#pragma once

#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "gui/controls/GUIConstants.h"

namespace inventory_gui {

// The place of one item's model on the repair bench.
struct RepairItemSettings {
  std::string ident;
  Vector3 localPosition, localRotation, localScale = Vector3::One();
  FIELDS(ident, localPosition, localRotation, localScale)
};

struct RepairItemsSettings : SettingsAsset {
  std::vector<RepairItemSettings> packs;
  FIELDS(packs)

  // Null if the item's model needs no adjustment.
  const RepairItemSettings* GetSettingForItem(std::string_view itemName) const {
    for (const RepairItemSettings& pack : packs)
      if (pack.ident == itemName) return &pack;
    return nullptr;
  }
};

struct RepairItemsConstants {
  static const RepairItemsSettings& settings() {
    return SettingsAt<RepairItemsSettings>("Settings/RepairItemsSettings");
  }
  static const RepairItemSettings* GetSettingForItem(std::string_view presetName) {
    return settings().GetSettingForItem(presetName);
  }
};

}  // namespace inventory_gui
