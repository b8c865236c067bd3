#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

namespace engine {
class RawImage;
class Texture;
}  // namespace engine

namespace gui {

// Shows a player's portrait. While the portrait loads, or if the player has no portrait, a silhouette is
// shown. In templates it is `userPortrait`.
class UserPortrait final : public Component {
 public:
  void Show(int64_t userId, const std::string& avatarCode);

 private:
  void OnLoaded(int64_t userId, const Ref<Texture>& texture);

  AUTHORED(RawImage, _face);
  AUTHORED(SceneObject, _stub);
  int64_t _userId = 0;
};

}  // namespace gui
