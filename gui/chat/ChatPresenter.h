#pragma once

#include "engine/motion/Tween.h"
#include "game/chat/IChatManager.h"
#include "gui/core/Presenter.h"

namespace commands {
class IRKCommandDispatcher;
class IServerTimeModel;
}  // namespace commands
namespace guild {
class IGuildManager;
}
namespace gui {
class BaseScrollElement;
class ListCarouselPresenter;
template <class T>
class ListDataSource;
}  // namespace gui
namespace player {
class IUserInfoService;
}

namespace chat_gui {

class BaseChatViewItem;
class ChatSenderPresenter;
class ChatWindow;

// Shows the chat. The newest message has index 0 in the list and is drawn at the bottom. The highlights of
// unread messages fade one after the other, beginning with the oldest visible one. A message counts as viewed
// when its highlight has faded.
class ChatPresenter final : public Presenter {
 public:
  ChatPresenter(IChatManager& chat, guild::IGuildManager& guild, player::IUserInfoService& users,
                IServerTimeModel& serverTime, IRKCommandDispatcher& dispatcher);
  ~ChatPresenter();
  void ShowWindow();

 private:
  static constexpr int ScrollAnimationStartItem = 7, NewMessagesToShow = 3;
  static constexpr float ScrollAnimationDuration = 1.5f;

  bool isOpen() const;
  void CreateList();
  void Start();
  void BeginAnew();

  std::string NameOfChannel(ChannelType kind) const;
  std::vector<ChatMessagePtr> MessagesOf(const std::string& channel) const;
  void SelectChannel(ChannelType kind);
  bool ShowBan();
  void ShowMessages();
  void Send(const std::string& text);

  void Fill(BaseScrollElement& row, int index);
  void ClickMessage(const ChatMessagePtr& message);
  void OnPutNewMessage(const ChatMessagePtr& message);
  void ShowArrived();
  void OnUpdateMessage(const ChatMessagePtr& message);
  void OnUpdateHistory();

  void FollowScrolling();
  void Highlight();
  void MarkViewed(const std::string& messageId);
  void ScrollToLast();

  IChatManager& _chat;
  guild::IGuildManager& _guild;
  IServerTimeModel& _serverTime;
  IRKCommandDispatcher& _dispatcher;
  const int64_t _playerId;

  Ref<ChatWindow> _chatWindow;
  Ref<ChatSenderPresenter> _sender;
  std::shared_ptr<ListDataSource<ChatMessagePtr>> _dataSource;
  std::unique_ptr<ListCarouselPresenter> _carouselPresenter;
  std::vector<ChatMessagePtr> _arrived;  // new messages that aren't in the list yet
  std::optional<ChannelType> _kind;
  std::string _selectedChannel;  // empty if the player has no channel of `_kind`
  bool _isBanned = false;        // whether the player was banned from the channel at the last check
  bool _carouselShowed = false;  // whether the list has scrolled to where the player stopped reading
  Ref<BaseChatViewItem> _highlighted;
  Tween _scrolling;
};

}  // namespace chat_gui
