/*
 * Connects the buttons of the guild screen to its events and shows the guild's card. Init stores
 * the guild's id, which taps for information pass on, and reveals the hall and the card. The
 * counter of help requests depends on both the stored count and the visibility of its
 * notification, so a change in either runs RefreshHelpsCounter.
 */
#include "gui/guild/hall/GuildGuiWindow.h"

#include "engine/ui/Text.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/SetShown.h"
#include "gui/guild/cells/GuildCells.h"

namespace guild_gui {

TopBarMode GuildGuiWindow::uiTopBarMode() const {
  using enum TopBarMode;
  return hard | soft | allowNavigation | menu | playerLevelIntreactive | playerLevel | guildcoin;
}

void GuildGuiWindow::OnCreated() {
  auto showInfo = [this] {
    // Until Init has received a guild the id is 0, and a tap does nothing.
    if (_guildId != 0) onGuildInfoClick.Raise(_guildId);
  };
  _infoButton->AddClickListener(this, showInfo);
  _guildCard->onInfoClick.Add(this, showInfo);
  _searchButton->AddClickListener(this, onSearchClick);
  _invitesButton->AddClickListener(this, onInvitesClick);
  _ladderButton->AddClickListener(this, onLadderClicked);
  _bountyBoardButton->AddClickListener(this, onBountyBoardClicked);
  _helpBoardButton->AddClickListener(this, onClanHelpBoardClicked);
  _chatButton->AddClickListener(this, onChatButtonClicked);
  _bankButton->AddClickListener(this, onBankButtonClicked);
  _helpNotification->onStateChanged.Add(this, &GuildGuiWindow::RefreshHelpsCounter);
}

void GuildGuiWindow::Init(const GuildPtr& guild) {
  if (!guild) return;
  _guildId = guild->data().id;
  // Must come before SetModel, which reads the flag to choose the public or private mark.
  guild->isShowPrivateLabel = true;
  SetShown(_hall, true);
  SetShown(_guildCard, true);
  _guildCard->SetModel(guild);
}

void GuildGuiWindow::SetInviteVisible(bool isVisible) { SetShown(_invitesButton, isVisible); }

void GuildGuiWindow::SetHelpsCount(int32_t count) {
  _helpsCount = count;
  RefreshHelpsCounter();
}

void GuildGuiWindow::RefreshHelpsCounter() {
  SetShown(_helpsCounter, _helpsCount > 0 && _helpNotification->isVisible());
  // 99 is shown as it is, and 100 becomes "99+".
  _helpsCounter->SetText(_helpsCount > 99 ? "99+" : std::to_string(_helpsCount));
}

}  // namespace guild_gui
