/*
 * Writes the owner's data, as given by PlayerShopVisitPresenter, into the window's controls, and
 * turns a click on the return button into an event.
 */
#include "gui/profile/PlayerShopVisitWindow.h"

#include "engine/ui/Text.h"
#include "game/player/PlayerViewData.h"
#include "gui/controls/avatars/UserPortrait.h"
#include "gui/guild/GuildDialog.h"

namespace profile_gui {

void PlayerShopVisitWindow::OnCreated() {
  // The window starts to close before the event is raised, so listeners can change the screen
  // without closing it themselves.
  _returnButton->AddClickListener(this, [this] {
    guild_gui::CloseAtOnce(this);
    onReturnFromNeighbor.Raise();
  });
}

void PlayerShopVisitWindow::SetProfileData(const player::ProfileViewData& data) {
  _playerName->SetText(data.name);
  _level->SetText(std::to_string(data.level));
}

void PlayerShopVisitWindow::SetPlayerAvatar(int64_t userId, const std::string& avatarCode) {
  _avatar->Show(userId, avatarCode);
}

void PlayerShopVisitWindow::SetGuildData(const std::string& guildName, Rank rank, bool isSelf) {
  // SetNoGuild may have hidden the group before.
  _guildGroup->SetActive(true);
  _clanName->SetText(guildName);
  _myClanMark->SetActive(isSelf);
  guild_gui::ShowRank(_rankIcon, _rankName, rank);
}

}  // namespace profile_gui
