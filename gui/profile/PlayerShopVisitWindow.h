/*
 * Declares the window that PlayerShopVisitPresenter fills during a visit. After loading it, the
 * presenter calls the setters, with either SetGuildData or SetNoGuild for the guild, and then
 * shows it.
 */
#pragma once

#include "core/commands/payloads/social/GuildEnums.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class UserPortrait;
}
namespace player {
struct ProfileViewData;
}

namespace profile_gui {

// Open while the player visits another player's shop. Shows the owner, and a button to return home.
class PlayerShopVisitWindow final : public GUIDialog {
 public:
  Event<> onReturnFromNeighbor;

  UIMode uiMode() const override { return UIMode::Shop | UIMode::ShowScreenAnimation; }

  void SetProfileData(const player::ProfileViewData& data);
  void SetPlayerAvatar(int64_t userId, const std::string& avatarCode);
  // `isSelf` tells whether the guild is also the visiting player's own. It doesn't mean that the
  // owner is the player.
  void SetGuildData(const std::string& guildName, Rank rank, bool isSelf);
  // Leaves the guild's texts and mark as they were. SetGuildData writes them anew when it shows
  // the group again.
  void SetNoGuild() { _guildGroup->SetActive(false); }

 private:
  void OnCreated() override;
  bool animateChangeVisible() const override { return true; }

  AUTHORED(Text, _playerName);
  AUTHORED(Text, _level);
  AUTHORED(UserPortrait, _avatar);
  AUTHORED(SceneObject, _guildGroup);
  AUTHORED(SceneObject, _myClanMark);
  AUTHORED(Text, _clanName);
  AUTHORED(Image, _rankIcon);
  AUTHORED(Text, _rankName);
  AUTHORED(ButtonProxy, _returnButton);
};

}  // namespace profile_gui
