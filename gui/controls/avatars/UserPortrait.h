#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

namespace engine {
class RawImage;
class Texture;
}  // namespace engine

namespace gui {

// The portrait of any player. A silhouette is shown while it loads, and for a player without a portrait. In
// templates it is `userPortrait`.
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
