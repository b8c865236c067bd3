#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

namespace engine {
class RawImage;
class Texture;
}  // namespace engine

namespace gui {

// The face of any player; a shadow until the portrait has come, and for a player who has none. The kit has it
// as `userPortrait`.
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
