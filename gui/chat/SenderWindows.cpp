/*
 * Shows a message sender's name and level and turns button taps into events; it doesn't mute or
 * report anybody itself. The complaint and profile buttons raise their events at once, the mute
 * button only when the window closes.
 */
#include "gui/chat/SenderWindows.h"

#include "engine/input/InputModule.h"
#include "engine/ui/Text.h"
#include "gui/chat/ChatViewItem.h"
#include "gui/controls/ButtonProxy.h"

namespace chat_gui {

void ChatSenderWindow::Init(const std::string& playerName, int64_t playerLvl) {
  _playerName->SetText(ShortName(playerName));
  _playerLevel->SetText(std::to_string(playerLvl));
}

void ChatPlayerWindow::OnCreated() {
  _complainButton->AddClickListener(this, onComplainClicked);
  _profileButton->AddClickListener(this, onProfileClicked);
  _muteButton->AddClickListener(this, [this] {
    InputModule::RenewTapped();
    _mutedMark->SetActive(!_mutedMark->isActive());
  });
  // Only the final state of the mark counts, so a player who taps twice has changed nothing and
  // the event is raised at most once per closing.
  onClosing.Add(this, [this] {
    if (_mutedMark->isActive()) onMuteClicked.Raise();
  });
}

void ChatPlayerWindow::SetReported(ButtonLockReasons reason) { _complainButton->SetLock(reason, true); }

void ChatBanWindow::OnCreated() {
  // The enum value is the index of the button, so the values of BanType must stay within 0 to 2.
  for (BanType reason : EnumValues<BanType>())
    _reasons[size_t(reason)]->AddClickListener(this, [this, reason] {
      Close();
      onReasonClicked.Raise(reason);
    });
}

void ChatBanWindow::SetReported() {
  for (const Ref<ButtonProxy>& button : _reasons) button->SetLock(ButtonLockReasons::already_reported, true);
}

}  // namespace chat_gui
