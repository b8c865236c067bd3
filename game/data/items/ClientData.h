#pragma once

#include <string>
#include <vector>

#include "game/data/CustomisationSlot.h"
#include "libs/base/Records.h"

namespace data {

// The appearance of a good, a worker, a garment or a weapon. Other records have their own nested ClientData.
struct ClientData {
  std::string description, icon, sound, title;
  // Templates for the preview, for wearing the item, and for displaying it in a slot.
  std::string preview_template, equipped_template, slot_template;
  int32_t hidden = 0;
  int32_t color_column = 0;
  float preview_scale_factor = 1;
  std::string color_palette;  // empty: the item can't be dyed
  std::string animation_pack;
  CustomisationSlot slot = CustomisationSlot::None;
  std::vector<CustomisationSlot> variantSlots;  // the item's look depends on what is worn in these slots
  int32_t sort_weight = 0;
  // Of two worn items that conflict by these tags, only one is shown.
  std::vector<std::string> tags, conflicting_tags;
  FIELDS(description, icon, sound, title, Also("preview_prefab", preview_template),
         Also("equipped_prefab", equipped_template), Also("slot_prefab", slot_template), hidden, color_column,
         preview_scale_factor, color_palette, animation_pack, slot, variantSlots, sort_weight, tags,
         conflicting_tags)
};

}  // namespace data
