/*
 * Fills the windows about members and turns their buttons into events; the requests are sent by
 * the listeners. In the rank window, Init sets the current and the selected rank, OnSelectRank
 * moves only the selected one, and ShowSelection redraws the widgets from both. Nothing leaves
 * that window until the assign button raises the selected rank.
 */
#include "gui/guild/management/MemberWindows.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/guild/management/GuildWarningsHelper.h"
#include "gui/localisation/Texts.h"

namespace guild_gui {

// ---- ranks

void GuildMemberInfoWidget::Init(bool isSelect, bool isLocked) {
  // Locked wins over selected: in a guild with all officer places taken, an officer's own rank has
  // the locked background but still the tick.
  _background->SetSprite(isLocked ? _lockedSprite : isSelect ? _selectedSprite : _otherSprite);
  SetShown(_tick, isSelect);
}

void GuildMemberManagementWindow::OnCreated() {
  _infoButton->AddClickListener(this, onInfo);
  _kickButton->AddClickListener(this, onKick);
  _assignButton->AddClickListener(this, [this] { onChangeRank.Raise(_selectedRank); });
  // The widget's event carries no argument, so each handler remembers the rank of its widget.
  for (const Ref<GuildMemberInfoWidget>& widget : _ranks)
    widget->onChangeRank.Add(this, [this, rank = widget->currentRank] { OnSelectRank(rank); });
}

void GuildMemberManagementWindow::Init(Rank selectRank, int32_t officerCount, int32_t maxOfficerCount) {
  // Reaching the maximum already counts: 5 of 5 is the limit, 4 of 5 isn't.
  _isOfficerLimit = officerCount >= maxOfficerCount;
  _currentRank = _selectedRank = selectRank;
  const auto& colors = GUIConstants::settings().text_colors;
  _officerCounter->SetText(Format("({0}/{1})", officerCount, maxOfficerCount));
  _officerCounter->SetColor(_isOfficerLimit ? colors.warningText : colors.normalText);
  ShowSelection();
}

void GuildMemberManagementWindow::OnSelectRank(Rank rank) {
  if (rank == _selectedRank) return;
  if (rank == Rank::officer && _isOfficerLimit) return GuildWarningsHelper::OfficerLimit();
  _selectedRank = rank;
  ShowSelection();
}

void GuildMemberManagementWindow::ShowSelection() {
  for (const Ref<GuildMemberInfoWidget>& widget : _ranks)
    widget->Init(widget->currentRank == _selectedRank,
                 widget->currentRank == Rank::officer && _isOfficerLimit);
  // The assign button appears only when there is a change to send.
  SetShown(_assignButton, _selectedRank != _currentRank);
}

void GuildChangeRankWindow::OnCreated() {
  ConfirmWith(_acceptButton, onAccept);
  _cancelButton->AddClickListener(this, &GuildChangeRankWindow::Close);
}

void GuildChangeRankWindow::Init(const std::string& name, Rank from, Rank to) {
  _memberName->SetText(name);
  ShowRank(_oldRankIcon, _oldRankName, from);
  ShowRank(_newRankIcon, _newRankName, to);
  _description->SetText(Localized(to == Rank::leader
                                      ? "gui/window/guild_change_rank/description/leader_change"
                                      : "gui/window/guild_change_rank/description"));
  // If the new rank is the leader's, the two buttons change places, so that the player doesn't give his guild
  // away by mistake.
  if (to == Rank::leader) _acceptButton->object().SetSiblingIndex(0);
}

// ---- UserShotGuildInfoWindow

void UserShotGuildInfoWindow::OnCreated() {
  _clanInfoButton->AddClickListener(this, onGetClanInfo);
  _inviteButton->AddClickListener(this, [this] {
    // Locked before the event is raised, so a second tap can't send the invitation twice.
    _inviteButton->SetLock(ButtonLockReasons::guild_exist_invite, true);
    onInviteUserOnClan.Raise();
  });
}

void UserShotGuildInfoWindow::Init(const std::string& user_name) { _userName->SetText(user_name); }

void UserShotGuildInfoWindow::SetClanData(const GuildPtr& data, bool existInvite, bool isVacant) {
  _description->SetText(
      Localized(data ? "gui/window/guild_short_info/desc" : "gui/window/guild_short_info/no_guild"));
  SetShown(_guildName, data != nullptr);
  if (data) _guildName->Show(*data);
  _clanInfoButton->SetLock(ButtonLockReasons::guild_empty, !data);
  // The two reasons are set separately, because an invitation already sent and a lack of room can
  // each lock the button without the other.
  _inviteButton->SetLock(ButtonLockReasons::guild_exist_invite, existInvite);
  _inviteButton->SetLock(ButtonLockReasons::guild_full, !isVacant);
}

}  // namespace guild_gui
