/*
 * Writes the data from ProfilePresenter into the window and forwards clicks as events. For each
 * page SetUserState comes first and decides whether the buttons can appear at all. The guild and
 * version setters then each supply part of the button flags, in either order, and may be called
 * again when newer data arrives.
 */
#include "gui/profile/ProfileWindow.h"

#include "core/utils/StringExtensions.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/guild/GuildDataWrapper.h"
#include "game/guild/GuildHelper.h"
#include "gui/controls/SetShown.h"
#include "gui/guild/GuildDialog.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/logging/CustomLog.h"

namespace profile_gui {

using guild::GuildHelper;
using enum ProfileButtonType;

void ProfileWindow::OnCreated() {
  _leftArrow->AddClickListener(this, onLeft);
  _rightArrow->AddClickListener(this, onRight);
  ProfileButtonsView& buttons = *_buttonsView;
  buttons[GotoShop].AddClickListener(this, onGoToShop);
  buttons[ClanInfo].AddClickListener(this, onGetClanInfo);
  buttons[ClanSettings].AddClickListener(this, onShowMemberSettings);
  buttons[KickMember].AddClickListener(this, onKickMember);
  // Both groups start hidden, so the window doesn't claim that a player has or lacks a guild
  // before SetGuildData is called.
  _clanGroup->SetActive(false);
  _noClanGroup->SetActive(false);
}

void ProfileWindow::SetUserState(bool isCurrentUser) {
  _experience->SetActive(isCurrentUser);
  playerInfo->SetControlsEnabled(isCurrentUser);
  // HideAll makes the buttons view ignore later SetVisible calls, while Clear makes it wait for a
  // fresh set of flags.
  if (isCurrentUser)
    _buttonsView->HideAll();
  else
    _buttonsView->Clear();
}

void ProfileWindow::SetPlayerData(const player::PlayerViewData& data) {
  // The presenter passes -1 when there is no next level. The bar is then full and has no text.
  bool hasNext = data.nextLevel >= 1;
  SetShown(_nextLevelText, hasNext);
  if (!hasNext) {
    _progressBar->SetProgress(1.f);
    return _progressBar->SetText("");
  }
  // With 150 of 600 points, the text passed to the formatter is "150 / 600".
  _progressBar->SetProgress(
      data.currentExp, data.lvlExp,
      TextValueFormatter::FormatNumerical(Format("{0} / {1}", data.currentExp, data.lvlExp)));
  _nextLevelText->SetText(Localized("gui/window/player_profile/exp_progress",
                                    WrapWithColorTag(std::to_string(data.nextLevel), "#FFFFFFFF")));
}

void ProfileWindow::SetProfileData(const ProfileViewData& data) {
  playerInfo->SetProfileData(data);
  // Each widget gets the whole data and picks its own figure.
  for (const Ref<ProfileStatWidget>& stat : _stats) stat->SetProfileData(data);
}

void ProfileWindow::SetGuildData(const guild::GuildDataWrapper* data, int64_t userId, bool canInvite) {
  std::optional<Rank> rank = GuildHelper::TryGetUserRank(data, userId);
  // A guild that doesn't list the user is logged and then treated like no guild, because there is
  // no rank to show.
  if (data && !rank)
    CustomLog::LogError(Format("SetGuildData: guild {0} not contains user {1}", data->data().id, userId));
  _clanGroup->SetActive(rank.has_value());
  _noClanGroup->SetActive(!rank);
  // The rank is just a filler here: with `isMyClan` false, SetGuildState never reads it.
  if (!rank) return SetGuildState(false, Rank::member, true, canInvite);

  // `data` can't be null from here on, since a rank was found in it.
  bool isMyClan = GuildHelper::IsMyGuild(data->data().id);
  _clanName->SetText(data->data().name);
  _clanBuildingLevel->SetText(std::to_string(data->guildLvl));
  guild_gui::ShowRank(_rankIcon, _rankName, *rank);
  _myClanMark->SetActive(isMyClan);
  SetGuildState(isMyClan, *rank, false, canInvite);
}

// Fellow members get ClanSettings and KickMember, as far as the player's rights allow, and no
// ClanInfo. Everyone else gets only ClanInfo. It is locked if the other has no guild and the
// player can't invite, because there is nothing to open.
void ProfileWindow::SetGuildState(bool isMyClan, Rank userRank, bool noGuild, bool canInvite) {
  (*_buttonsView)[ClanInfo].SetLock(ButtonLockReasons::guild_empty, noGuild && !canInvite);
  _buttonsView->SetVisible(ClanSettings, isMyClan && GuildHelper::canChangeSettings());
  _buttonsView->SetVisible(ClanInfo, !isMyClan);
  _buttonsView->SetVisible(KickMember, isMyClan && GuildHelper::CanKickFromProfile(userRank));
}

void ProfileWindow::ShowLowVersion(bool active) {
  (*_buttonsView)[GotoShop].SetLock(ButtonLockReasons::other_shop_profile_virsion_lock, active);
  // The button is set visible in both cases, as `active` only locks it. Without this call, the
  // view would lack its fourth flag and show no buttons.
  _buttonsView->SetVisible(GotoShop, true);
  SetShown(_lowVersionText, active);
}

// Changes only the opacity, so the frame's object stays active.
void ProfileWindow::SetPreviewFrameVisibility(bool isVisible) { _previewFrame->SetAlpha(isVisible ? 1 : 0); }

}  // namespace profile_gui
