/*
 * Runs the dialogs for founding, editing and joining guilds and for managing members. A window
 * raises an event, a handler here calls the guild manager, and the manager's own events,
 * subscribed once in the constructor, later close or replace the windows. Founding, renaming and
 * joining block the screen until such an event arrives; invitations, rank changes and kicks don't.
 * Windows that a later handler has to reach are kept in members, while questions used only once
 * stay in local variables.
 */
#include "gui/guild/management/GuildManagementPresenter.h"

#include "game/data/PriceContainer.h"
#include "game/guild/GuildHelper.h"
#include "game/guild/GuildInvites.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "gui/controls/GUIUtils.h"
#include "gui/guild/management/GuildKickMemberPresenter.h"
#include "gui/guild/management/GuildWarningsHelper.h"
#include "gui/localisation/Texts.h"

namespace guild_gui {

GuildManagementPresenter::GuildManagementPresenter(IGUIManager& gui, IGuildManager& guild,
                                                   player::IPlayerManager& player,
                                                   IRKCommandDispatcher& dispatcher)
    : _gui(gui), _guild(guild), _player(player), _dispatcher(dispatcher) {
  guild.onCreateGuildSuccess.Add(this,
                                 [this](const GuildPtr& own) { ShowSuccessdWindow(*own, Success::create); });
  guild.onJoinGuildSuccess.Add(this,
                               [this](const GuildPtr& own) { ShowSuccessdWindow(*own, Success::join); });
  // Founding and renaming share one failure handler, which finds out from the window members where
  // the wrong name was typed.
  guild.onCreateGuildFailed.Add(this, &GuildManagementPresenter::ShowNameFailed);
  guild.onChangeNameFailed.Add(this, &GuildManagementPresenter::ShowNameFailed);
  guild.onChangeNameSuccess.Add(this, [this] {
    UnblockScreen();
    CloseAtOnce(_editWindow);
  });
  guild.onJoinGuildFailed.Add(this, &GuildManagementPresenter::ShowJoinFailedWindow);
  guild.invites().onChanged.Add(this, &GuildManagementPresenter::ShowInvites);
  // A request still unanswered when a login starts could otherwise leave the screen blocked.
  dispatcher.onPreLogin.Add(this, &GuildManagementPresenter::UnblockScreen);
}

GuildManagementPresenter::~GuildManagementPresenter() = default;

// Blocks the screen until the server has answered, because a second tap would join or pay twice.
void GuildManagementPresenter::BlockScreen() {
  // An earlier blocker is cancelled first, because the next line overwrites the only handle kept
  // here for removing it.
  UnblockScreen();
  _blocker = std::make_shared<DefaultCancellable>();
  _dispatcher.DispatchCommand(SplashScreenShowScreenBlockerTrigger{.cancelHandler = _blocker});
}

void GuildManagementPresenter::UnblockScreen() {
  // The member is emptied before Cancel runs, so a second call finds null and does nothing.
  // Handlers can therefore call this without knowing whether the screen is blocked.
  if (auto blocker = std::exchange(_blocker, nullptr)) blocker->Cancel();
}

// Ends both founding and joining. It closes each window that may have led here, and the event asks
// the listener to close the guild info, which this class doesn't own.
void GuildManagementPresenter::ShowSuccessdWindow(const GuildDataWrapper& data, Success type) {
  UnblockScreen();
  CloseAtOnce(_createWindow);
  CloseAtOnce(_joinWindow);
  CloseAtOnce(_invitesWindow);
  onCloseGuildInfo.Raise();
  auto window = _gui.LoadWindow<GuildCongratulationsWindow>();
  window->Init(data, type);
  window->Show();
}

// ---- founding a guild, and editing its settings

int32_t GuildManagementPresenter::maxLevel() const {
  // The limit given to the create and edit windows moves with the player's own level: level 30 and
  // a margin of 5 give 35.
  return _player.GetPlayer().level() + _guild.createLvlMargin();
}

void GuildManagementPresenter::ShowGuildCreate() {
  _createWindow = _gui.LoadWindow<GuildCreateWindow>();
  _createWindow->onCreate.Add(this, &GuildManagementPresenter::CreateClan);
  _createWindow->Init(_guild.currentGeo(), maxLevel(), _guild.createSoftPrice(), _guild.createHardPrice());
  _createWindow->Show();
}

void GuildManagementPresenter::CreateClan(const GuildSettings& settings, std::optional<DealType> dealType) {
  const GuildData data{
      .name = settings.name, .private_ = settings.type, .min_level = uint32_t(settings.minLevel)};
  // Blocking comes before the request. If the answer came during the call, blocking afterwards
  // would leave the screen blocked with nothing left to free it.
  BlockScreen();
  // False means that the request has failed at once, so the screen is freed here. Otherwise
  // onCreateGuildSuccess or onCreateGuildFailed frees it.
  if (!_guild.CreateGuild(data, dealType)) UnblockScreen();
}

void GuildManagementPresenter::ShowGuildEditWindow(const GuildDataWrapper& guild) {
  const GuildData& data = guild.data();
  _editWindow = _gui.LoadWindow<GuildEditWindow>();
  _editWindow->onEdit.Add(this, &GuildManagementPresenter::EditGuild);
  _editWindow->Init({data.name, data.private_, int32_t(data.min_level)}, maxLevel());
  _editWindow->Show();
}

void GuildManagementPresenter::EditGuild(const GuildSettings& settings) {
  GuildPtr own = _guild.userGuild();
  // With the same name there is nothing to pay or confirm, so the settings are sent and the window
  // closes at once. A new name goes through the question below, and the edit window stays open
  // until onChangeNameSuccess, so that a refused name can be corrected there.
  if (!own || settings.name == own->data().name) {
    _guild.ChangeGuildInfo(settings.type, uint32_t(settings.minLevel));
    return CloseAtOnce(_editWindow);
  }
  auto question = _gui.LoadWindow<GuildRenameConfirmWindow>();
  question->Init(settings.name, _guild.renameSoftPrice());
  // The settings are captured by value, because the player answers after this method has returned
  // and its reference may be gone.
  question->onChangeNameConfirm.Add(this, [this, settings] {
    BlockScreen();
    if (!_guild.RenameGuild(settings.name)) UnblockScreen();
    // Type and minimum level travel in a request of their own, apart from the name.
    _guild.ChangeGuildInfo(settings.type, uint32_t(settings.minLevel));
  });
  question->Show();
}

void GuildManagementPresenter::ShowNameFailed() {
  UnblockScreen();
  GuildWarningsHelper::NameExist();
  // The create or edit window is still open at this point, so the player can type another name
  // without starting again.
  if (_createWindow) _createWindow->guildEdit->WrongNameAnim();
  if (_editWindow) _editWindow->guildEdit->WrongNameAnim();
}

// ---- invitations and joining

void GuildManagementPresenter::ShowGuildInvites() {
  _invitesWindow = _gui.LoadWindow<GuildInvitesWindow>();
  auto& rows = _invitesWindow->invites;
  rows.On(&GuildInviteViewItem::onGuildInviteAccept, {this, &GuildManagementPresenter::ShowJoinGuildWindow});
  rows.On(&GuildInviteViewItem::onGuildInviteDelete, {this, &GuildManagementPresenter::GuildInviteDelete});
  rows.On(&GuildInviteViewItem::onGuildGetInfo,
          {this, [this](const GuildPtr& guild) { onShowGuildInfo.Raise(guild->data().id); }});
  _invitesWindow->onAutoIgnoreInvites.Add(this, &GuildManagementPresenter::ShowAutoReject);
  // The window first shows the invitations already held, so it isn't blank while GetGuildInvites
  // runs. When the invitations change, onChanged calls ShowInvites again.
  ShowInvites();
  _guild.invites().GetGuildInvites();
  _guild.invites().InvitesListSee();
  _invitesWindow->Show();
}

void GuildManagementPresenter::ShowInvites() {
  // onChanged is subscribed for this object's whole life, so it can also come before the
  // invitations window has been opened.
  if (!_invitesWindow) return;
  const GuildInvites& invites = _guild.invites();
  _invitesWindow->invites.Show(invites.guilds());
  _invitesWindow->Init(!invites.haveInvites(), invites.isAutoReject());
}

void GuildManagementPresenter::ShowAutoReject(bool isReject) {
  // isReject is the state the player wants, not the present one. Switching off happens without a
  // question; switching on asks first. Both ways make the same AutoRejectGuild call, which takes
  // no target state.
  if (!isReject) {
    _guild.invites().AutoRejectGuild();
    return GuildWarningsHelper::AutoRejectOff();
  }
  auto rejectAll = [this] {
    _guild.invites().AutoRejectGuild();
    GuildWarningsHelper::AutoRejectOn();
  };
  // Rejecting sits on the cancel button, and the OK button has no handler. cancelOnClose is false
  // so that merely closing the popup doesn't count as cancel and turn rejection on.
  GUIUtils::ShowTwoButtonsPopup({.title = Localized("gui/window/guild_auto_reject/title"),
                                 .message = Localized("gui/window/guild_auto_reject/description"),
                                 .okButton = Localized("gui/window/guild_auto_reject/button/reject_off"),
                                 .cancelButton = Localized("gui/window/guild_auto_reject/button/reject_all"),
                                 .onCancel = {this, rejectAll},
                                 .cancelOnClose = false});
}

void GuildManagementPresenter::GuildInviteDelete(const GuildPtr& data) {
  auto question = _gui.LoadWindow<GuildInviteDeleteWindow>();
  // Only the id is captured, since the request needs nothing else from the guild.
  question->OnConfirmDelete.Add(this, [this, id = data->data().id] { _guild.invites().RejectGuild(id); });
  question->Init(*data);
  question->Show();
}

void GuildManagementPresenter::ShowJoinGuildWindow(const GuildPtr& data) {
  // Kept in a member because the server's answer, good or bad, has to close this window.
  _joinWindow = _gui.LoadWindow<GuildJoinConfirmWindow>();
  _joinWindow->onConfirmJoin.Add(this, [this, id = data->data().id] { JoinGuild(id); });
  _joinWindow->Init(*data);
  _joinWindow->Show();
}

void GuildManagementPresenter::JoinGuild(int64_t id) {
  BlockScreen();
  // No result is checked here: the success and failure events free the screen.
  _guild.JoinGuild(id);
}

void GuildManagementPresenter::ShowJoinFailedWindow(int64_t) {
  UnblockScreen();
  CloseAtOnce(_joinWindow);
  onCloseGuildInfo.Raise();
  // The new window gets no Init and no onConfirmJoin handler, so it names no guild and can't send
  // another join request. It replaces the closed one in the member, so a later success closes it
  // too.
  _joinWindow = _gui.LoadWindow<GuildJoinConfirmWindow>();
  _joinWindow->ShowError();
  _joinWindow->Show();
}

// ---- members

void GuildManagementPresenter::ShowMemberManagement(int64_t userId, const RKUserInfo& userInfo) {
  GuildPtr own = _guild.userGuild();
  if (!own) return;
  _memberWindow = _gui.LoadWindow<GuildMemberManagementWindow>();
  // The nickname and, for the kick, the whole user info are copied into the handlers, which run
  // long after userInfo's reference was passed in.
  _memberWindow->onChangeRank.Add(
      this, [this, userId, nickname = userInfo.nickname](Rank rank) { ChangeRank(userId, nickname, rank); });
  _memberWindow->onKick.Add(this, [this, userId, userInfo] { KickUser(userId, userInfo); });
  _memberWindow->onInfo.Add(this, [this] { _gui.LoadWindow<GuildMemberInfoWindow>()->Show(); });
  _memberWindow->Init(GuildHelper::TryGetUserRank(own.get(), userId).value_or(Rank::member),
                      own->CountOf(Rank::officer), _guild.maxOfficerCount());
  _memberWindow->Show();
}

void GuildManagementPresenter::ChangeRank(int64_t userId, const std::string& nickname, Rank newRank) {
  GuildPtr own = _guild.userGuild();
  const Rank rank = GuildHelper::TryGetUserRank(own.get(), userId).value_or(Rank::member);
  // Choosing the rank the member already has sends nothing.
  if (!own || rank == newRank) return;
  auto change = [this, userId, newRank] {
    _guild.ChangeGuildRank(userId, newRank);
    if (_memberWindow) _memberWindow->Close();
  };
  // Making someone a plain member needs no further question and isn't bound by the officer limit,
  // so the change is sent directly.
  if (newRank == Rank::member) return change();
  // The window checks this limit too, but with the count from when it was opened; this check uses
  // the present one. With a limit of 5, a guild with 4 officers goes on to the question and one
  // with 5 gets the warning.
  if (newRank == Rank::officer && own->CountOf(Rank::officer) >= _guild.maxOfficerCount())
    return GuildWarningsHelper::OfficerLimit();
  auto question = _gui.LoadWindow<GuildChangeRankWindow>();
  question->Init(nickname, rank, newRank);
  question->onAccept.Add(this, change);
  question->Show();
}

void GuildManagementPresenter::KickUser(int64_t userId, const RKUserInfo& userInfo) {
  auto question = NewPresenter<GuildKickMemberPresenter>();
  question->Init(userId, userInfo, _guild.userGuild());
  // Init has already opened the window, but onKick is raised only after the player confirms, so
  // subscribing now is early enough.
  question->onKick.Add(this, [this](int64_t id) {
    CloseAtOnce(_memberWindow);
    _guild.KickGuild(id);
  });
}

void GuildManagementPresenter::InviteFromProfile(int64_t userId, const RKUserInfo& userInfo,
                                                 const GuildPtr& hisGuild) {
  GuildPtr own = _guild.userGuild();
  auto card = _gui.LoadWindow<UserShotGuildInfoWindow>();
  card->Init(userInfo.nickname);
  // A player without a guild has no place to offer, so the last argument is false and the invite
  // button gets locked.
  card->SetClanData(hisGuild, _guild.HaveExistSendInvite(userId), own && !own->isFull());
  card->onInviteUserOnClan.Add(this, [this, userId] {
    // The message appears as soon as the player taps, without waiting for an answer to the
    // invitation.
    GuildWarningsHelper::SendInvite();
    _guild.InviteGuild(userId);
  });
  card->onGetClanInfo.Add(this, [this, card, hisGuild] {
    CloseAtOnce(card);
    // For a player without a guild, the card closes and nothing else is shown.
    if (hisGuild) onShowGuildInfo.Raise(hisGuild->data().id);
  });
  card->Show();
}

}  // namespace guild_gui
