#pragma once

#include "game/guild/IGuildManager.h"
#include "gui/guild/management/EditWindows.h"
#include "gui/guild/management/JoinWindows.h"
#include "gui/guild/management/MemberWindows.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace core {
class DefaultCancellable;
}
namespace gui {
class IGUIManager;
}
namespace player {
class IPlayerManager;
}

namespace guild_gui {

// Founds, changes and joins guilds, and manages members. The GuildPresenter owns this object, because the
// server may answer after the windows have closed. The callers and the server check the player's rank.
class GuildManagementPresenter final : public Tracked {
 public:
  GuildManagementPresenter(IGUIManager& gui, IGuildManager& guild, player::IPlayerManager& player,
                           IRKCommandDispatcher& dispatcher);
  ~GuildManagementPresenter();

  Event<int64_t> onShowGuildInfo;
  Event<> onCloseGuildInfo;

  void ShowGuildCreate();
  void ShowGuildEditWindow(const GuildDataWrapper& data);
  void ShowGuildInvites();
  void ShowJoinGuildWindow(const GuildPtr& data);
  void ShowMemberManagement(int64_t userId, const RKUserInfo& userInfo);
  // Opens the window for inviting another player. `hisGuild` may be null.
  void InviteFromProfile(int64_t userId, const RKUserInfo& userInfo, const GuildPtr& hisGuild);

 private:
  using Success = GuildCongratulationsWindow::GuildCongratulationsType;

  int32_t maxLevel() const;
  void CreateClan(const GuildSettings& settings, std::optional<DealType> dealType);
  void EditGuild(const GuildSettings& settings);
  void ShowNameFailed();
  void ShowSuccessdWindow(const GuildDataWrapper& data, Success type);

  void ShowInvites();
  void ShowAutoReject(bool isReject);
  void GuildInviteDelete(const GuildPtr& data);
  void JoinGuild(int64_t id);
  void ShowJoinFailedWindow(int64_t id);
  void BlockScreen();
  void UnblockScreen();

  void ChangeRank(int64_t userId, const std::string& nickname, Rank newRank);
  void KickUser(int64_t userId, const RKUserInfo& userInfo);

  IGUIManager& _gui;
  IGuildManager& _guild;
  player::IPlayerManager& _player;
  IRKCommandDispatcher& _dispatcher;

  Ref<GuildCreateWindow> _createWindow;
  Ref<GuildEditWindow> _editWindow;
  Ref<GuildInvitesWindow> _invitesWindow;
  Ref<GuildJoinConfirmWindow> _joinWindow;
  Ref<GuildMemberManagementWindow> _memberWindow;
  std::shared_ptr<DefaultCancellable> _blocker;
};

}  // namespace guild_gui
