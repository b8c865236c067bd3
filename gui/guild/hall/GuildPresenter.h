/*
 * Declares the presenter behind the guild's screen. Other code reaches it through the triggers
 * that BindHandlers connects to the private handlers, and through the manager events that the
 * constructor listens to, which is why the public part is so small.
 */
#pragma once

#include <memory>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/guild/GuildPresenterTriggers.h"
#include "game/guild/IGuildManager.h"

namespace gui {
class IGUIManager;
}
namespace guild {
class IGuildHelpManager;
}
namespace shop {
class IShopStateManager;
}

namespace guild_gui {

class GuildGuiWindow;
class GuildInfoPresenter;
class GuildManagementPresenter;
class GuildSearchPresenter;
class PreviewGuildPresenter;

// Opens the guild's screen and the windows that belong to it. The first CreateGuildPresenterTrigger creates
// this presenter. It stays alive when its windows close.
class GuildPresenter final : public BaseRKCommandSubscriber {
 public:
  GuildPresenter(IGUIManager& gui, IGuildManager& guild, IGuildHelpManager& help,
                 shop::IShopStateManager& shopState);
  // Defined in the .cpp file, because the unique_ptr needs the complete PreviewGuildPresenter to
  // delete it, and here that type is only declared.
  ~GuildPresenter() override;
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

 private:
  void Create(const CreateGuildPresenterTrigger& trigger);
  void Exit(const GuildPresenterExitTrigger&);
  void ChangeMemberSettings(const MemberSettingsTrigger& trigger);
  void InviteFromProfile(const InviteTrigger& trigger);
  void OnGuildInfoTrigger(const GuildInfoTrigger& trigger);

  void ShowGuildMenu();
  void ShowGuildPreview();
  void UpdateGuildInfo();
  void AfterJoinOrCreateGuild(const GuildPtr&);
  void OnStartLoadNeighbor();

  void ShowGuildSearch();
  void OnSearchClosed();
  void ShowGuildInfo(int64_t guildId);
  void CloseGuildInfo();
  void StartManagement();
  bool isOpen() const;

  // These are references, not owners, so the three objects must outlive this presenter.
  IGUIManager& _gui;
  IGuildManager& _guild;
  IGuildHelpManager& _help;

  Ref<GuildGuiWindow> _window;
  // Exists while the hall is in use. Resetting it hides the hall.
  std::unique_ptr<PreviewGuildPresenter> _preview;
  // Replaced on each OnReConnect, so don't keep a copy of it in a listener.
  std::shared_ptr<GuildManagementPresenter> _management;
  Ref<GuildInfoPresenter> _info;
  Ref<GuildSearchPresenter> _search;
};

}  // namespace guild_gui
