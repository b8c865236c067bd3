#pragma once

#include "game/chat/IChatManager.h"
#include "gui/core/Presenter.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace chat_gui {

class ChatBanWindow;
class ChatPlayerWindow;

// Shows what the player can do about the sender of a message: look at his profile, mute him, or complain
// about the message.
class ChatSenderPresenter final : public Presenter {
 public:
  ChatSenderPresenter(IChatManager& chat, IRKCommandDispatcher& dispatcher)
      : _chat(chat), _dispatcher(dispatcher) {}
  void Show(ChatMessagePtr message, ChannelType channel);
  void Close();

 private:
  void LockComplaint();
  void OnUpdateMessage(const ChatMessagePtr& message);
  void OnChannelBanned(const std::string& channel);
  void OnMaxReportsLimitExceeded();

  void OnProfileClicked();
  void OnMuteClicked();
  void OnComplainClicked();
  void BanMessage(BanType reason);

  IChatManager& _chat;
  IRKCommandDispatcher& _dispatcher;
  ChatMessagePtr _selectedMessage;
  ChannelType _channel = ChannelType::global;
  Ref<ChatPlayerWindow> _chatPlayerWindow;
  Ref<ChatBanWindow> _chatBanWindow;
};

}  // namespace chat_gui
