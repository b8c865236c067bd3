#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "game/scene/CharacterLooks.h"
#include "game/scene/photo/PhotoLoadHandle.h"

namespace engine {
class SceneObject;
}

namespace scene {

// Makes and keeps portraits. A portrait's id is a hero's uid, "p_" with a player's id, or the template of a
// champion or worker. Its texture lasts until the next sync, and always shows the latest shot.
class IPhotoService {
 public:
  virtual ~IPhotoService() = default;

  TavrekEventWrapper<const std::string&, const Ref<Texture>&> onPhotoUpdated;

  // These take the portrait from memory or from the device. If there is none, or if a hero looks different by
  // now, it is shot in the background.
  virtual PhotoLoadHandle GetHeroPhoto(const CharacterLooks& hero) = 0;
  virtual PhotoLoadHandle GetPlayerPhoto(int64_t playerId,
                                         const customisation::CustomisationItems& customisations) = 0;

  // Takes a portrait of the figure that a window shows, within a few frames.
  virtual PhotoLoadHandle UpdatePlayerPhoto(const Ref<SceneObject>& target, int64_t playerId) = 0;
};

}  // namespace scene
