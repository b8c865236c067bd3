#pragma once

#include "core/commands/payloads/social/ChatEnums.h"
#include "gui/controls/ButtonLockReasons.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Text;
}

namespace chat_gui {

// A small window over the chat, about the sender of a message.
class ChatSenderWindow : public GUIDialog {
 public:
  bool hidePrevious() const override { return false; }
  void Init(const std::string& playerName, int64_t playerLvl);

 private:
  AUTHORED(Text, _playerName);
  AUTHORED(Text, _playerLevel);
};

// Lists what the player can do about the sender of a message. The mute button switches a mark on and off. If
// it is on when the window closes, the sender is muted.
class ChatPlayerWindow final : public ChatSenderWindow {
 public:
  Event<> onComplainClicked, onProfileClicked, onMuteClicked;
  void SetReported(ButtonLockReasons reason);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _complainButton);
  AUTHORED(ButtonProxy, _profileButton);
  AUTHORED(ButtonProxy, _muteButton);
  AUTHORED(SceneObject, _mutedMark);
};

// Asks for the reason of a complaint, and closes when the player has chosen one.
class ChatBanWindow final : public ChatSenderWindow {
 public:
  Event<BanType> onReasonClicked;
  void SetReported();

 private:
  void OnCreated() override;
  AUTHORED_LIST(ButtonProxy, _reasons, 3);  // in the order of BanType
};

}  // namespace chat_gui
