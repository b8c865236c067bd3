#pragma once

#include "core/commands/payloads/player/CustomisationPayloads.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/CustomisationManager.h"
#include "game/data/customisation/ICustomisationItemsLibrary.h"
#include "game/data/customisation/ICustomisationLibrary.h"
#include "tests/support/OfflineGame.h"

namespace customisation {

// A game with the avatar of a new player, and with the fake servers' wardrobes.
struct Wardrobes : demo::OfflineGame {
  explicit Wardrobes(void (*addListeners)(SubscriberList&) = nullptr) {
    if (addListeners) addListeners(subscriberList);
    RegisterCustomisationPayloads(commandList);
    AddService<ICustomisationManager, CustomisationManager>();
    Start();
    server->TakeNames();
  }

  ICustomisationManager& manager() { return Get<ICustomisationManager>(); }
  // Returns the items in a text such as "hat_cap torso_robe:dye_red", where dye_red is the robe's colour. An
  // item has a later `lastUse` than the items before it.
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
