#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "game/scene/CharacterLooks.h"
#include "game/scene/photo/PhotoLoadHandle.h"

namespace engine {
class SceneObject;
}

namespace scene {

// Makes portraits and stores them. A portrait's id is a hero's uid, "p_" with a player's id, or the template
// of a champion or worker. A new picture replaces the old one in the same texture. All textures are destroyed
// before the server sends the player's whole state again.
class IPhotoService {
 public:
  virtual ~IPhotoService() = default;

  TavrekEventWrapper<const std::string&, const Ref<Texture>&> onPhotoUpdated;

  // GetHeroPhoto and GetPlayerPhoto return the stored portrait. If there is none, or if the character's looks
  // have changed since it was taken, a new portrait is taken in the background.
  virtual PhotoLoadHandle GetHeroPhoto(const CharacterLooks& hero) = 0;
  virtual PhotoLoadHandle GetPlayerPhoto(int64_t playerId,
                                         const customisation::CustomisationItems& customisations) = 0;

  // Takes a portrait of `target`, the figure that a window shows, within a few frames.
  virtual PhotoLoadHandle UpdatePlayerPhoto(const Ref<SceneObject>& target, int64_t playerId) = 0;
};

}  // namespace scene
