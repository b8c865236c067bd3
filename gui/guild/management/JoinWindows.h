#pragma once

#include "gui/guild/cells/GuildCells.h"
#include "gui/widgets/lists/Carousel.h"

namespace guild_gui {

// The guilds that have invited the player.
class GuildInvitesWindow final : public GuildDialog {
 public:
  Event<bool /*isAutoIgnore*/> onAutoIgnoreInvites;
  Carousel<GuildPtr, GuildInviteViewItem> invites;
  void Init(bool isEmptyInvites, bool isAutoIgnore);

 private:
  void OnCreated() override;

  AUTHORED(ScrollRectCarouselView, _carousel);
  AUTHORED(SceneObject, _emptyInvites);
  AUTHORED(SceneObject, _autoRejectNotice);
  AUTHORED(SceneObject, _autoRejectTick);
  AUTHORED(ButtonProxy, _autoRejectButton);
};

// A question about one guild, with a button to confirm and one to cancel.
class GuildQuestionWindow : public GuildDialog {
 public:
  void Init(const GuildDataWrapper& data) { _guildName->Show(data); }

 protected:
  void OnCreated() override { _cancelButton->AddClickListener(this, &GuildQuestionWindow::Close); }
  AUTHORED(ButtonProxy, _confirmButton);

 private:
  AUTHORED(GuildNameView, _guildName);
  AUTHORED(ButtonProxy, _cancelButton);
};

class GuildInviteDeleteWindow final : public GuildQuestionWindow {
 public:
  Event<> OnConfirmDelete;

 private:
  void OnCreated() override;
};

// Asks whether the player wants to join a guild, and stays open while the server decides. If the server
// refuses, a new window of this class shows the error.
class GuildJoinConfirmWindow final : public GuildQuestionWindow {
 public:
  Event<> onConfirmJoin;
  void ShowError();

 private:
  void OnCreated() override;

  AUTHORED(SceneObject, _invitationContent);
  AUTHORED(SceneObject, _errorContent);
};

class GuildCongratulationsWindow final : public GuildDialog {
 public:
  MEMBER_ENUM(GuildCongratulationsType, int32_t, create = 0, join)
  void Init(const GuildDataWrapper& data, GuildCongratulationsType type);

 private:
  void OnCreated() override { _acceptButton->AddClickListener(this, &GuildCongratulationsWindow::Close); }

  AUTHORED(Text, _description);
  AUTHORED(GuildNameView, _guildName);
  AUTHORED(ButtonProxy, _acceptButton);
};

}  // namespace guild_gui
