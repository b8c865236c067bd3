/*
 * Opens a popup about the sender of one chat message and carries out what the player chooses
 * there. Show stores the message, then connects the popup's buttons and the chat's events to
 * handlers that work on this stored message. A complaint opens a second window for the reason,
 * which then goes to the chat manager. Closing the first window closes the second one too.
 */
#include "gui/chat/ChatSenderPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/social/ChatPayloads.h"
#include "game/chat/ChatStatFlow.h"
#include "gui/chat/SenderWindows.h"
#include "gui/core/GUITriggers.h"
#include "gui/guild/GuildDialog.h"

namespace chat_gui {
namespace {

void CloseIfOpen(const Ref<GUIDialog>& window) {
  if (window && !window->isClosing()) window->Close();
}

}  // namespace

void ChatSenderPresenter::Show(ChatMessagePtr message, ChannelType channel) {
  // Stored before the handlers are connected, because the buttons and the chat's events
  // dereference it.
  _selectedMessage = std::move(message);
  _channel = channel;
  _chatPlayerWindow = EnqueueMessageWindow<ChatPlayerWindow>(MessagePriority::high);
  _chatPlayerWindow->onProfileClicked.Add(this, &ChatSenderPresenter::OnProfileClicked);
  _chatPlayerWindow->onComplainClicked.Add(this, &ChatSenderPresenter::OnComplainClicked);
  _chatPlayerWindow->onMuteClicked.Add(this, &ChatSenderPresenter::OnMuteClicked);
  _chatPlayerWindow->onClosing.Add(this, [this] { CloseIfOpen(_chatBanWindow); });
  _chat.onUpdateMessage.Add(this, &ChatSenderPresenter::OnUpdateMessage);
  _chat.onChannelBanned.Add(this, &ChatSenderPresenter::OnChannelBanned);
  _chat.onMaxReportsLimitExceeded.Add(this, &ChatSenderPresenter::OnMaxReportsLimitExceeded);
  _chatPlayerWindow->Init(_selectedMessage->nickname, _selectedMessage->level);
  // This popup is shown here. If the queue of popups showed it, the chat behind it would disappear.
  _chatPlayerWindow->Show();
  LockComplaint();
}

void ChatSenderPresenter::Close() { CloseIfOpen(_chatPlayerWindow); }

// ---- lock of the complaint button

void ChatSenderPresenter::LockComplaint() {
  // The first matching reason wins: a ban in the channel hides the limit of reports, and the limit
  // hides an earlier report of this message. No branch unlocks the button.
  if (!_chatPlayerWindow) return;
  if (_chat.CheckBan(_selectedMessage->channel_name))
    _chatPlayerWindow->SetReported(ButtonLockReasons::channel_banned_lock);
  else if (_chat.CheckReportsOverlimited())
    _chatPlayerWindow->SetReported(ButtonLockReasons::max_reports_limit_exceeded);
  else if (_selectedMessage->flag & 1)
    _chatPlayerWindow->SetReported(ButtonLockReasons::already_reported);
}

void ChatSenderPresenter::OnUpdateMessage(const ChatMessagePtr& message) {
  // Bit 0 of flag marks a reported message. Updates are matched by id, and the new object replaces
  // the stored one, so that LockComplaint sees the bit.
  if (message->id != _selectedMessage->id || !(message->flag & 1)) return;
  _selectedMessage = message;
  LockComplaint();
  if (_chatBanWindow) _chatBanWindow->SetReported();
}

void ChatSenderPresenter::OnChannelBanned(const std::string& channel) {
  if (channel != _selectedMessage->channel_name) return;
  LockComplaint();
  if (_chatPlayerWindow) _chatPlayerWindow->SetReported(ButtonLockReasons::already_reported);
  CloseIfOpen(_chatBanWindow);
}

void ChatSenderPresenter::OnMaxReportsLimitExceeded() {
  LockComplaint();
  _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::max_reports_limit_exceeded));
}

// ---- buttons

void ChatSenderPresenter::OnProfileClicked() {
  guild_gui::ShowProfile(_selectedMessage->user_id);
  // Closing doesn't reset _selectedMessage, so the statistics can still read it afterwards.
  Close();
  ChatStats().SendViewProfile(_channel, _selectedMessage->user_id);
}

void ChatSenderPresenter::OnMuteClicked() {
  _chat.MuteUser(_selectedMessage->user_id);
  ChatStats().SendMutePlayer(_channel, _selectedMessage->user_id);
}

void ChatSenderPresenter::OnComplainClicked() {
  _chatBanWindow = guiManager().LoadSubDialog<ChatBanWindow>(&_chatPlayerWindow->object(), _chatPlayerWindow);
  _chatBanWindow->onReasonClicked.Add(this, &ChatSenderPresenter::BanMessage);
  _chatBanWindow->Init(_selectedMessage->nickname, _selectedMessage->level);
  _chatBanWindow->Show();
  ChatStats().SendReportMessage(_channel, _selectedMessage->user_id);
}

void ChatSenderPresenter::BanMessage(BanType reason) {
  if (_chat.ReportMessage(_selectedMessage->id, reason))
    _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::report_sent));
  // Runs whether or not ReportMessage returned true; only the confirmation depends on that. The
  // popup's onClosing then closes the window with the reasons.
  Close();
}

}  // namespace chat_gui
