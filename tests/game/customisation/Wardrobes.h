#pragma once

#include "core/commands/payloads/player/CustomisationPayloads.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/CustomisationManager.h"
#include "game/data/customisation/ICustomisationItemsLibrary.h"
#include "game/data/customisation/ICustomisationLibrary.h"
#include "tests/support/OfflineGame.h"

namespace customisation {

// A game with a new player's avatar and the fake servers' wardrobes.
struct Wardrobes : demo::OfflineGame {
  explicit Wardrobes(void (*addListeners)(SubscriberList&) = nullptr) {
    if (addListeners) addListeners(subscriberList);
    RegisterCustomisationPayloads(commandList);
    AddService<ICustomisationManager, CustomisationManager>();
    Start();
    server->TakeNames();
  }

  ICustomisationManager& manager() { return Get<ICustomisationManager>(); }
  // Reads items such as "hat_cap torso_robe:dye_red". Each has a later `lastUse` than the one before.
  CustomisationItems Items(std::string_view words) {
    CustomisationItems items;
    for (const std::string& word : Split(words, ' ')) {
      std::vector<std::string> parts = Split(word + ":", ':');
      items.push_back(
          std::make_shared<CustomisationItem>(Get<ICustomisationItemsLibrary>()[parts[0]], parts[1], ++uses));
    }
    return items;
  }
  double uses = 0;
};

}  // namespace customisation
