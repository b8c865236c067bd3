#pragma once

#include "core/commands/payloads/social/GuildEnums.h"
#include "gui/core/GUIDialog.h"
#include "gui/profile/ProfileWidgets.h"

namespace engine {
class CanvasGroup;
}
namespace gui {
class CustomProgressBar;
}
namespace guild {
class GuildDataWrapper;
}

namespace profile_gui {

// A player's profile: his character, guild and numbers, and buttons, for example to visit his shop.
class ProfileWindow final : public GUIDialog {
 public:
  Event<> onGoToShop, onGetClanInfo, onShowMemberSettings, onKickMember, onLeft, onRight;
  AUTHORED(PlayerInfoWidget, playerInfo);

  // Must be called first for each new profile, because it resets the buttons.
  void SetUserState(bool isCurrentUser);
  // Shows the player's experience, only in his own profile.
  void SetPlayerData(const player::PlayerViewData& data);

  void SetProfileData(const ProfileViewData& data);
  // `data` is null if the profile's owner has no guild, or if it isn't known yet.
  void SetGuildData(const guild::GuildDataWrapper* data, int64_t userId, bool canInvite);
  // If `active`, says that the other player's game is newer, so that his shop and character can't be shown.
  void ShowLowVersion(bool active);
  void SetPreviewFrameVisibility(bool isVisible);
  void SetArrowsEnabled(bool isEnabled) { _arrowsRoot->SetActive(isEnabled); }

 private:
  void OnCreated() override;
  void SetGuildState(bool isMyClan, Rank userRank, bool noGuild, bool canInvite);

  AUTHORED(CanvasGroup, _previewFrame);
  AUTHORED_LIST(ProfileStatWidget, _stats, 6);
  AUTHORED(SceneObject, _clanGroup);
  AUTHORED(SceneObject, _noClanGroup);
  AUTHORED(SceneObject, _myClanMark);
  AUTHORED(Text, _clanName);
  AUTHORED(Text, _clanBuildingLevel);
  AUTHORED(Text, _rankName);
  AUTHORED(Image, _rankIcon);
  AUTHORED(ProfileButtonsView, _buttonsView);
  AUTHORED(SceneObject, _experience);
  AUTHORED(Text, _nextLevelText);
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(SceneObject, _arrowsRoot);
  AUTHORED(ButtonProxy, _leftArrow);
  AUTHORED(ButtonProxy, _rightArrow);
  AUTHORED(Text, _lowVersionText);
};

}  // namespace profile_gui
