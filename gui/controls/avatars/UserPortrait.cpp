#include "gui/controls/avatars/UserPortrait.h"

#include "engine/ui/Image.h"
#include "gui/controls/avatars/AvatarHelper.h"

namespace gui {

void UserPortrait::Show(int64_t userId, const std::string& avatarCode) {
  // The same player may have a new look: the old face stays until the new one has come.
  if (std::exchange(_userId, userId) != userId || !_face->texture()) {
    _stub->SetActive(true);
    _face->object().SetActive(false);
  }
  AvatarHelper::LoadAvatar(userId, avatarCode, {this, &UserPortrait::OnLoaded});
}

void UserPortrait::OnLoaded(int64_t userId, const Ref<Texture>& texture) {
  if (userId != _userId) return;  // the row shows somebody else by now
  _stub->SetActive(false);
  _face->SetTexture(texture);
  _face->SetUvRect({0.17f, 0.3f, 0.7f, 0.7f});
  _face->object().SetActive(true);
}

}  // namespace gui
