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

// A player's profile. It shows his character, his guild and some numbers, such as his prestige. Buttons let
// the player visit another player's shop, for example.
class ProfileWindow final : public GUIDialog {
 public:
  Event<> onGoToShop, onGetClanInfo, onShowMemberSettings, onKickMember, onLeft, onRight;
  AUTHORED(PlayerInfoWidget, playerInfo);

  // Must be called first for each new profile, because it resets the buttons.
  void SetUserState(bool isCurrentUser);
  // Shows how much experience the player has. This is visible only in his own profile.
  void SetPlayerData(const player::PlayerViewData& data);

  void SetProfileData(const ProfileViewData& data);
  // `data` is null if the profile's owner is in no guild, or if his guild isn't known yet.
  void SetGuildData(const guild::GuildDataWrapper* data, int64_t userId, bool canInvite);
  // If `active`, tells the player that the other player has a newer version of the game. The other player's
  // shop and character can't be shown then.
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
