/*
 * Routes guild commands, manager events and window clicks to the guild's windows, and keeps the
 * open ones in step with the player's guild. Create leads to ShowGuildMenu, which loads the main
 * window, connects its buttons and, for a player without a guild, also opens the search. Changes
 * reported by the managers end in UpdateGuildInfo, which returns at once unless the window is
 * open, so the constructor's listeners can stay for the presenter's whole life. Creating, joining,
 * editing and inviting go to `_management`, which the constructor sets up before a command can
 * arrive. A window that is already closing counts as closed.
 */
#include "gui/guild/hall/GuildPresenter.h"

#include "core/commands/Handlers.h"
#include "game/guild/GuildInvites.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/offers/OpenBank.h"
#include "game/shop/IShopStateManager.h"
#include "gui/chat/ChatPresenter.h"
#include "gui/guild/bounty/GuildBountyBoardPresenter.h"
#include "gui/guild/hall/GuildGuiWindow.h"
#include "gui/guild/hall/PreviewGuildPresenter.h"
#include "gui/guild/help/HelpBoardPresenter.h"
#include "gui/guild/info/GuildInfoPresenter.h"
#include "gui/guild/ladder/GuildLadderPresenter.h"
#include "gui/guild/management/GuildManagementPresenter.h"
#include "gui/guild/search/GuildSearchPresenter.h"

namespace guild_gui {

GuildPresenter::GuildPresenter(IGUIManager& gui, IGuildManager& guild, IGuildHelpManager& help,
                               shop::IShopStateManager& shopState)
    : _gui(gui), _guild(guild), _help(help) {
  guild.onJoinGuildSuccess.Add(this, &GuildPresenter::AfterJoinOrCreateGuild);
  guild.onCreateGuildSuccess.Add(this, &GuildPresenter::AfterJoinOrCreateGuild);
  for (Event<>* change : {&guild.onGuildInfoUpdate, &guild.invites().onChanged, &help.onHelpRequestsChanged})
    change->Add(this, &GuildPresenter::UpdateGuildInfo);
  guild.onKickMember.Add(this, [this] { CloseAtOnce(_window); });
  // These two events carry a member's id. It is dropped, because UpdateGuildInfo reads the whole
  // guild again.
  for (Event<int64_t>* change : {&guild.onGetNewMember, &guild.onLeaveMember})
    change->Add(this, [this](int64_t) { UpdateGuildInfo(); });
  shopState.onStartLoadNeighbor.Add(this, &GuildPresenter::OnStartLoadNeighbor);
  StartManagement();
}

GuildPresenter::~GuildPresenter() = default;

void GuildPresenter::BindHandlers(Handlers& on) {
  on(&GuildPresenter::Create, CreateInstance);
  // Exit copes with an instance that has never shown a window: resetting an empty `_preview` does
  // nothing, and isOpen() tests `_window` for null first.
  on(&GuildPresenter::Exit, CreateInstance);
  on(&GuildPresenter::ChangeMemberSettings);
  on(&GuildPresenter::InviteFromProfile);
  on(&GuildPresenter::OnGuildInfoTrigger);
}

// Replaces the management presenter by a new one. The click listeners capture `this` and read
// `_management` at the moment of the click, so they reach the new one without being added again.
void GuildPresenter::OnReConnect() { StartManagement(); }

// ---- handlers of commands

void GuildPresenter::Create(const CreateGuildPresenterTrigger& trigger) {
  // Without isAutoShowMainPanel the trigger opens nothing. A window that is open already isn't
  // loaded a second time.
  if (trigger.isAutoShowMainPanel && !isOpen()) ShowGuildMenu();
}

void GuildPresenter::Exit(const GuildPresenterExitTrigger&) {
  _preview.reset();
  if (isOpen()) _window->Close();
}

void GuildPresenter::ChangeMemberSettings(const MemberSettingsTrigger& trigger) {
  _management->ShowMemberManagement(trigger.userId, trigger.userInfo);
}

void GuildPresenter::InviteFromProfile(const InviteTrigger& trigger) {
  _management->InviteFromProfile(trigger.userId, trigger.userInfo, trigger.guildDataWrapper);
}

void GuildPresenter::OnGuildInfoTrigger(const GuildInfoTrigger& trigger) {
  if (trigger.guildDataWrapper) ShowGuildInfo(trigger.guildDataWrapper->data().id);
}

// ---- the guild's screen

bool GuildPresenter::isOpen() const { return _window && !_window->isClosing(); }

void GuildPresenter::ShowGuildMenu() {
  _window = _gui.LoadWindow<GuildGuiWindow>();
  _window->onSearchClick.Add(this, &GuildPresenter::ShowGuildSearch);
  _window->onGuildInfoClick.Add(this, &GuildPresenter::ShowGuildInfo);
  _window->onInvitesClick.Add(this, [this] { _management->ShowGuildInvites(); });
  _window->onLadderClicked.Add(this, [] { NewPresenter<GuildLadderPresenter>()->ShowTopWindow(); });
  _window->onClanHelpBoardClicked.Add(this, [] { NewPresenter<HelpBoardPresenter>()->ShowWindow(); });
  _window->onBountyBoardClicked.Add(this, [] { NewPresenter<GuildBountyBoardPresenter>()->ShowWindow(); });
  _window->onChatButtonClicked.Add(this, [] { NewPresenter<chat_gui::ChatPresenter>()->ShowWindow(); });
  _window->onBankButtonClicked.Add(this, [] { offers::OpenBank(); });
  // Must be added before Show(), because this listener builds the hall with the members' figures
  // when the window appears.
  _window->onShow.Add(this, &GuildPresenter::ShowGuildPreview);
  _window->onClosing.Add(this, [this] { _preview.reset(); });
  _window->Show();
  UpdateGuildInfo();
  if (!_guild.IsInGuild()) ShowGuildSearch();
}

// Has three cases. An existing preview is asked to show itself again, without force, so it doesn't
// displace another preview. Without a guild nothing happens, because the constructor of
// PreviewGuildPresenter dereferences the player's guild. Otherwise a new preview is built, and its
// constructor brings up the hall.
void GuildPresenter::ShowGuildPreview() {
  if (_preview) return _preview->Show(false);
  if (!_guild.IsInGuild()) return;
  _preview = std::make_unique<PreviewGuildPresenter>();
  _preview->onMemberClicked.Add(this, [this](int64_t userId) {
    // The guild is fetched at the click and not captured, since the player may have changed or
    // left it after the preview was built.
    if (GuildPtr guild = _guild.userGuild()) ShowProfile(userId, guild->memberIds());
  });
}

void GuildPresenter::UpdateGuildInfo() {
  if (!isOpen()) return;
  _window->Init(_guild.userGuild());
  _window->SetInviteVisible(_guild.invites().haveInvites());
  _window->SetHelpsCount(int32_t(_help.RequestsOfMates().size()));
}

void GuildPresenter::AfterJoinOrCreateGuild(const GuildPtr&) {
  if (_search) _search->CloseGuildSearch();
  if (!isOpen()) return;  // the player may have joined from a profile
  UpdateGuildInfo();
  // If the window was opened without a guild, ShowGuildPreview returned early, so the preview is
  // made up for here. An existing preview listens to the same two events and refills itself.
  if (!_preview) ShowGuildPreview();
}

// `_preview` isn't touched here. Releasing it is left to the window's onClosing listener.
void GuildPresenter::OnStartLoadNeighbor() {
  if (_search) _search->CloseGuildSearch();
  CloseGuildInfo();
  CloseAtOnce(_window);
}

// ---- the search, and the details of a guild

void GuildPresenter::ShowGuildSearch() {
  // Each call makes a new presenter, so the listeners below have to be added each time, before the
  // search is shown.
  _search = NewPresenter<GuildSearchPresenter>();
  _search->OnCreateClan.Add(this, [this] { _management->ShowGuildCreate(); });
  _search->OnInviteListClan.Add(this, [this] { _management->ShowGuildInvites(); });
  _search->OnShowGuildInfo.Add(this, &GuildPresenter::ShowGuildInfo);
  _search->OnCloseGuildSearch.Add(this, &GuildPresenter::OnSearchClosed);
  _search->ShowGuildSearch();
}

// Without a guild, the guild's screen has nothing to show, so it closes together with the search.
void GuildPresenter::OnSearchClosed() {
  if (!_guild.IsInGuild()) CloseAtOnce(_window);
}

void GuildPresenter::ShowGuildInfo(int64_t guildId) {
  CloseAtOnce(_gui.GetWindow("ProfileWindow"));
  // Has to come before `_info` is replaced. Afterwards the earlier details window could no longer
  // be reached from here, and two of them could be open together.
  CloseGuildInfo();
  _info = NewPresenter<GuildInfoPresenter>();
  _info->OnShowEditGuild.Add(this,
                             [this](const GuildPtr& guild) { _management->ShowGuildEditWindow(*guild); });
  _info->OnShowJoinGuild.Add(this,
                             [this](const GuildPtr& guild) { _management->ShowJoinGuildWindow(guild); });
  _info->ShowGuildInfo(guildId);
}

void GuildPresenter::CloseGuildInfo() {
  // `_info` keeps its value after closing, so this may run again for details that are closed
  // already.
  if (_info) _info->CloseGuildInfo();
}

// Called after this class has added its own listeners, so that the search closes before the
// GuildManagementPresenter congratulates the player on his new guild.
void GuildPresenter::StartManagement() {
  _management = IoCUtility::InstantiateWithDependencies<GuildManagementPresenter>(TheGame::ioc());
  _management->onShowGuildInfo.Add(this, &GuildPresenter::ShowGuildInfo);
  _management->onCloseGuildInfo.Add(this, &GuildPresenter::CloseGuildInfo);
}

}  // namespace guild_gui
