#pragma once

#include <string>
#include <vector>

#include "game/customisation/CustomisationItem.h"
#include "game/data/CharacterType.h"
#include "game/data/heroes/PatternName.h"
#include "game/inventory/InventoryItemInfo.h"

namespace scene {

// All that previews and portraits need to know of a hero, a champion or a worker.
struct CharacterLooks {
  uint32_t uid = 0;
  CharacterType characterType = CharacterType::hero;
  std::string name;
  std::string skeleton;  // the template of a champion's or worker's figure; empty for heroes
  std::vector<inventory::InventoryItemInfo> inventory;
  customisation::CustomisationItems customisations;
  std::string mainColor;  // the colour of a hero's gear; may be empty
  // The colours of the portrait's background. `none` makes the background transparent.
  PatternName portraitColors = PatternName::gray;
  std::string picture;  // the address of a picture to use as the portrait, if it exists
};

}  // namespace scene
