#pragma once

#include "gui/guild/GuildDialog.h"
#include "gui/hud/navigation/AreaWindow.h"

namespace guild {
class GuildDataWrapper;
}
namespace gui {
class NotificationView;
}  // namespace gui

namespace guild_gui {

class GuildViewItem;

// The screen of the player's guild: its card, buttons for its windows, and the hall with its members.
class GuildGuiWindow final : public AreaWindow {
 public:
  Event<int64_t> onGuildInfoClick;
  Event<> onSearchClick, onInvitesClick, onLadderClicked, onBountyBoardClicked, onClanHelpBoardClicked,
      onChatButtonClicked, onBankButtonClicked;

  UIMode uiMode() const override { return UIMode::City | UIMode::ShowScreenAnimation; }
  TopBarMode uiTopBarMode() const override;

  // Shows the guild's card and hall, which are hidden until then. `guild` may be null.
  void Init(const std::shared_ptr<GuildDataWrapper>& guild);
  void SetHelpsCount(int32_t count);
  void SetInviteVisible(bool isVisible);

 private:
  NavigationAreaType area() const override { return NavigationAreaType::Guild; }
  void OnCreated() override;
  bool animateChangeVisible() const override { return true; }
  void RefreshHelpsCounter();

  AUTHORED(SceneObject, _hall);
  AUTHORED(GuildViewItem, _guildCard);
  AUTHORED(ButtonProxy, _infoButton);
  AUTHORED(ButtonProxy, _searchButton);
  AUTHORED(ButtonProxy, _invitesButton);
  AUTHORED(ButtonProxy, _ladderButton);
  AUTHORED(ButtonProxy, _bountyBoardButton);
  AUTHORED(ButtonProxy, _helpBoardButton);
  AUTHORED(ButtonProxy, _chatButton);
  AUTHORED(ButtonProxy, _bankButton);
  AUTHORED(NotificationView, _helpNotification);
  AUTHORED(Text, _helpsCounter);

  int64_t _guildId = 0;
  int32_t _helpsCount = 0;
};

}  // namespace guild_gui
