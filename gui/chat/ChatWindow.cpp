/*
 * Runs the chat's window and turns input into events. The tabs, the send button and the scroll
 * button lead to onChannelChange, onSendMessage and onScrollToLast, and the setters change what is
 * visible or allowed. Init has to run before a text is read or set, because it creates the
 * validator around the message field.
 */
#include "gui/chat/ChatWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/controls/InputField.h"
#include "gui/chat/ChatViewItem.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/switches/ArchetypeWidget.h"
#include "gui/guild/GuildDialog.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/lists/CarouselScrollRect.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "libs/base/Clock.h"

namespace chat_gui {

void ChatShadowWidget::Frame() {
  const float alpha = _shadow->alpha(), way = float(_isShow) - alpha;
  if (way == 0) return;
  // Each frame covers a share of the remaining way: from 0 to 1 with a deltaTime of 0.1, alpha
  // becomes 0.31 and then about 0.52. The limit of 1 prevents overshooting in a long frame. The
  // jump over the last 0.01 ends the approach, which would otherwise only creep closer.
  _shadow->SetAlpha(std::abs(way) < 0.01f ? float(_isShow)
                                          : alpha + way * std::min(1.0f, TheClock().deltaTime() * Speed));
}

void ChatWindow::OnCreated() {
  _tabs->Init();
  _tabs->OnSelectArchetype.Add(this, &ChatWindow::SelectChannel);
  _sendButton->AddClickListener(this, &ChatWindow::Send);
  _scrollToLastButton->AddClickListener(this, [this] {
    // Ends the list's own movement before subscribers react and scroll it.
    carouselView->rawScrollRect()->StopMovement();
    onScrollToLast.Raise();
  });
  _banInfoButton->AddClickListener(this, [this] {
    guild_gui::ShowHint(&_banInfoButton->object(), Localized("gui/window/chat/tooltip/ban_info"));
  });
}

void ChatWindow::Frame() { SetShown(_lockOverlay, _messageField->isFocused()); }

void ChatWindow::Init(ChannelType channel, int32_t messageLengthLimit) {
  _tabs->SelectArchetype(int(channel));
  _validator.emplace(_messageField, ChatMessageValidator(messageLengthLimit));
  _validator->SetEndEditListener({this, &ChatWindow::OnEndEdit});
}

void ChatWindow::SelectChannel(int channelIndex) {
  const auto channel = ChannelType(channelIndex);
  // The same index stands for the tab, the ChannelType and the badge, so all three must keep the
  // same order.
  for (size_t index = 0; index < _badges.size(); ++index)
    SetShown(_badges[index], int(index) == channelIndex);
  onChannelChange.Raise(channel);
}

// ---- display

void ChatWindow::SetChannelTitle(const std::string& title) {
  _title->SetText(ShortName(title));
  _title->object().parent()->SetActive(!title.empty());
}

void ChatWindow::ShowInstead(const std::string& text) {
  _emptyText->SetText(text);
  SetShown(_emptyText, !text.empty());
}

void ChatWindow::SetActiveChannel(bool isOpen, bool isBanned) {
  // Send checks this too, so finishing an edit during a ban sends nothing and keeps the text.
  _canAddMessage = isOpen && !isBanned;
  SetShown(_bottomPanel, isOpen);
  SetShown(_inputGroup, !isBanned);
  SetShown(_banGroup, isBanned);
}

void ChatWindow::UpdateBanTime(const std::string& time) { _banTime->SetText(time); }

void ChatWindow::ShowScrollPosition(bool scrollToLast, bool topVisible, bool bottomVisible, bool unread) {
  SetShown(_scrollToLastButton, scrollToLast);
  SetShown(_scrollToLastText, !unread);
  SetShown(_scrollToUnreadText, unread);
  _topShadow->Show(topVisible);
  _bottomShadow->Show(bottomVisible);
}

void ChatWindow::SetUiBlock(bool isBlocked) { SetShown(_uiBlock, isBlocked); }

// ---- input

void ChatWindow::OnEndEdit(const std::string&) {
  // A result that is neither done nor canceled leaves the draft in the field.
  if (_messageField->editResult() == EditResult::done) Send();
  if (_messageField->editResult() == EditResult::canceled) _validator->SetText("");
}

void ChatWindow::Send() {
  const std::string text = _validator->GetText();
  if (text.empty() || !_canAddMessage) return;
  // Cleared before the event, so that a text which a subscriber puts back with SetMessage isn't
  // erased.
  _validator->SetText("");
  onSendMessage.Raise(text);
}

}  // namespace chat_gui
