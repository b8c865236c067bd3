#pragma once

#include "game/chat/IChatManager.h"
#include "gui/core/Presenter.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace chat_gui {

class ChatBanWindow;
class ChatPlayerWindow;

// Opens when the player taps a message of somebody else. He may look at the sender's profile, mute him, or
// complain.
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
