#pragma once

#include "game/customisation/CustomisationItem.h"
#include "libs/tasks/IBrambleTask.h"

namespace engine {
class Texture;
}

namespace customisation {

// Uploads the player's portrait to the web service from which other players load it.
class IAvatarUploader {
 public:
  virtual ~IAvatarUploader() = default;
  // `cache` is a hash of what the avatar wears. Each look is uploaded only once until the game is restarted.
  virtual IBrambleTask<> Upload(Ref<Texture> texture2D, CustomisationItems customisations, int32_t cache) = 0;
};

}  // namespace customisation
