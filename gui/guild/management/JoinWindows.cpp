/*
 * Connects the buttons of the invitation and joining windows to their events and switches their
 * content; the decisions and requests are left to the listeners.
 */
#include "gui/guild/management/JoinWindows.h"

#include "engine/ui/Text.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"

namespace guild_gui {

void GuildInvitesWindow::OnCreated() {
  invites.Init(_carousel);
  // Raises the opposite of what the tick shows. The tick itself changes only when Init runs again
  // with the new state.
  _autoRejectButton->AddClickListener(this,
                                      [this] { onAutoIgnoreInvites.Raise(!_autoRejectTick->isActive()); });
}

void GuildInvitesWindow::Init(bool isEmptyInvites, bool isAutoIgnore) {
  SetShown(_autoRejectTick, isAutoIgnore);
  SetShown(_autoRejectNotice, isAutoIgnore);
  // While invitations are rejected automatically, that notice takes the place of the empty one.
  SetShown(_emptyInvites, isEmptyInvites && !isAutoIgnore);
}

void GuildInviteDeleteWindow::OnCreated() {
  GuildQuestionWindow::OnCreated();
  ConfirmWith(_confirmButton, OnConfirmDelete);
}

void GuildJoinConfirmWindow::OnCreated() {
  GuildQuestionWindow::OnCreated();
  // A plain click listener keeps the window open while the server decides.
  _confirmButton->AddClickListener(this, onConfirmJoin);
}

void GuildJoinConfirmWindow::ShowError() {
  SetShown(_invitationContent, false);
  SetShown(_errorContent, true);
}

void GuildCongratulationsWindow::Init(const GuildDataWrapper& data, GuildCongratulationsType type) {
  _guildName->Show(data);
  _description->SetText(Localized(Format("gui/window/guild_join_congratulations/{0}", type)));
}

}  // namespace guild_gui
