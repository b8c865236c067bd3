#pragma once

#include "game/customisation/CustomisationItem.h"
#include "libs/tasks/IBrambleTask.h"

namespace engine {
class Texture;
}

namespace customisation {

// Sends the player's portrait to where other players get it from.
class IAvatarUploader {
 public:
  virtual ~IAvatarUploader() = default;
  // `cache` stands for what the avatar wears: each look is sent once in a run.
  virtual IBrambleTask<> Upload(Ref<Texture> texture2D, CustomisationItems customisations, int32_t cache) = 0;
};

}  // namespace customisation
