#pragma once

#include <optional>

#include "core/commands/payloads/social/ChatEnums.h"
#include "gui/controls/input/InputFieldValidator.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class ArchetypeWidget;
class ScrollRectCarouselView;
}  // namespace gui

namespace chat_gui {

// The shadow at the upper or lower edge of the list. It shows that there are more messages in this direction.
class ChatShadowWidget final : public Component {
 public:
  static constexpr float Speed = 3.1f;
  void Show(bool isShow) { _isShow = isShow; }

 private:
  void Frame() override;
  AUTHORED(Image, _shadow);
  bool _isShow = false;
};

// Shows one channel at a time, with the newest message at the bottom.
class ChatWindow final : public GUIDialog {
 public:
  Event<const std::string&> onSendMessage;
  Event<ChannelType> onChannelChange;
  Event<> onScrollToLast;
  AUTHORED(ScrollRectCarouselView, carouselView);

  void Init(ChannelType channel, int32_t messageLengthLimit);
  void SetChannelTitle(const std::string& title);
  // Shows a text in place of the messages. An empty string removes it.
  void ShowInstead(const std::string& text);
  // `isOpen`: players can write in this channel. `isBanned`: this player can't.
  void SetActiveChannel(bool isOpen, bool isBanned);
  void UpdateBanTime(const std::string& time);
  void ShowScrollPosition(bool scrollToLast, bool topVisible, bool bottomVisible, bool unread);
  void SetUiBlock(bool isBlocked);
  // Replaces the text that the player is writing.
  void SetMessage(const std::string& text) { _validator->SetText(text); }

 private:
  void OnCreated() override;
  void Frame() override;
  void SelectChannel(int channelIndex);
  void OnEndEdit(const std::string&);
  void Send();

  AUTHORED(ArchetypeWidget, _tabs);
  AUTHORED(Text, _title);
  AUTHORED(Text, _emptyText);
  AUTHORED(SceneObject, _lockOverlay);  // covers the list while the player writes
  AUTHORED(SceneObject, _uiBlock);
  AUTHORED(ChatShadowWidget, _topShadow);
  AUTHORED(ChatShadowWidget, _bottomShadow);
  AUTHORED(ButtonProxy, _scrollToLastButton);
  AUTHORED(SceneObject, _scrollToLastText);
  AUTHORED(SceneObject, _scrollToUnreadText);
  AUTHORED_LIST(SceneObject, _badges, 3);  // on _scrollToLastButton; one for each ChannelType
  AUTHORED(SceneObject, _bottomPanel);
  AUTHORED(SceneObject, _inputGroup);
  AUTHORED(InputField, _messageField);
  AUTHORED(ButtonProxy, _sendButton);
  AUTHORED(SceneObject, _banGroup);
  AUTHORED(Text, _banTime);
  AUTHORED(ButtonProxy, _banInfoButton);

  std::optional<InputFieldValidator> _validator;
  bool _canAddMessage = true;
};

}  // namespace chat_gui
