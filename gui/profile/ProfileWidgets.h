#pragma once

#include <map>

#include "game/player/PlayerViewData.h"
#include "gui/controls/ButtonProxy.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class UserPortrait;
}
namespace payloads {
struct RKUserInfo;
}

namespace profile_gui {

using player::ProfileViewData;

ENUM(StatType, int32_t, NetWorth = 0, MaxCustomers, Blueprints, TownProgress, Prestige, Help)
ENUM(ProfileButtonType, int32_t, GotoShop = 0, ClanInfo, ClanSettings, KickMember)

// `now` is the server's time.
ProfileViewData ProfileOf(int64_t userId, const RKUserInfo& info, double now);

// Shows a player's portrait, name, level and last visit. The player's own profile also has his id, and two
// buttons to change his avatar and name.
class PlayerInfoWidget final : public Component {
 public:
  Event<> onEditAvatarClick, onEditNameClick;

  void SetProfileData(const ProfileViewData& data);
  void SetPlayerAvatar(int64_t userId, const std::string& avatarCode);
  void SetControlsEnabled(bool isAllowed);
  void Clear();

 private:
  static constexpr std::string_view UserIdPrefix = "#QV";

  void Created() override;

  AUTHORED(Text, _playerName);
  AUTHORED(Text, _level);
  AUTHORED(Text, _status);
  AUTHORED(Text, _userId);
  AUTHORED(UserPortrait, _avatar);
  AUTHORED(ButtonProxy, _editAvatarButton);
  AUTHORED(ButtonProxy, _changeNameButton);
};

struct StatSettings {
  StatType statType = StatType::NetWorth;
  std::string titleLocale, tooltipTitleLocale, tooltipDescriptionLocale, tooltipIconPath;
  bool isShortValue = true;
  FIELDS(statType, titleLocale, tooltipTitleLocale, tooltipDescriptionLocale, tooltipIconPath, isShortValue)
};

// Shows one number of a profile, for example the prestige. A tap explains it.
class ProfileStatWidget final : public Component {
 public:
  void SetProfileData(const ProfileViewData& data);

 private:
  void Created() override;
  void ShowTooltip();

  SETTING(StatSettings, _settings);
  AUTHORED(Image, _icon);
  AUTHORED(Text, _statTitle);
  AUTHORED(Text, _value);
  AUTHORED(ButtonProxy, _tooltipButton);
};

// The buttons for another player's profile. They are all hidden until SetVisible has been called for each
// type.
class ProfileButtonsView final : public Component {
 public:
  static constexpr size_t ButtonsCount = 4;

  ButtonProxy& operator[](ProfileButtonType type) const { return *_buttons.at(size_t(type)); }
  void SetVisible(ProfileButtonType type, bool visible);
  void HideAll() { Forget(true); }  // the buttons stay hidden until Clear is called
  void Clear() { Forget(false); }

 private:
  void Created() override { Refresh(); }
  void Forget(bool isAllHidden);
  void Refresh();

  AUTHORED_LIST(ButtonProxy, _buttons, ButtonsCount);  // in the order of ProfileButtonType
  std::map<ProfileButtonType, bool> _visible;
  bool _isAllHidden = false;
};

}  // namespace profile_gui
