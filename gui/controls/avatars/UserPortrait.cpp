#include "gui/controls/avatars/UserPortrait.h"

#include "engine/ui/Image.h"
#include "gui/controls/avatars/AvatarHelper.h"

namespace gui {

void UserPortrait::Show(int64_t userId, const std::string& avatarCode) {
  // If the same player is shown again, the old portrait stays until the new one is loaded.
  if (std::exchange(_userId, userId) != userId || !_face->texture()) {
    _stub->SetActive(true);
    _face->object().SetActive(false);
  }
  AvatarHelper::LoadAvatar(userId, avatarCode, {this, &UserPortrait::OnLoaded});
}

void UserPortrait::OnLoaded(int64_t userId, const Ref<Texture>& texture) {
  if (userId != _userId) return;  // Show was called for another player in the meantime
  _stub->SetActive(false);
  _face->SetTexture(texture);
  _face->SetUvRect({0.17f, 0.3f, 0.7f, 0.7f});
  _face->object().SetActive(true);
}

}  // namespace gui
