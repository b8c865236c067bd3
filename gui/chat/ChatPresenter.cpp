#include "gui/chat/ChatPresenter.h"

#include <algorithm>
#include <ranges>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "engine/input/Input.h"
#include "engine/motion/Tweens.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/ChatStatFlow.h"
#include "game/guild/GuildDataWrapper.h"
#include "game/guild/GuildHelper.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IUserInfoService.h"
#include "gui/chat/ChatSenderPresenter.h"
#include "gui/chat/ChatWindow.h"
#include "gui/chat/GuildLogViewItem.h"
#include "gui/core/GUITriggers.h"
#include "gui/guild/bounty/GuildBountyBoardPresenter.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/lists/CarouselPresenter.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "libs/logging/CustomLog.h"

namespace chat_gui {
namespace {

constexpr float Spacing = 12;

// The assumed height of a message that wasn't shown yet.
float EstimatedSizeOf(ChannelType kind) {
  return kind == ChannelType::global ? 227 : kind == ChannelType::clan ? 176 : 180;
}

// Whether a finger is on the screen or has just left it.
bool IsTouched() {
  const Input& input = TheInput();
  return input.isMouseHeld() || input.mouseWentUp() || !input.touches().empty();
}

}  // namespace

ChatPresenter::ChatPresenter(IChatManager& chat, guild::IGuildManager& guild, player::IUserInfoService& users,
                             IServerTimeModel& serverTime, IRKCommandDispatcher& dispatcher)
    : _chat(chat),
      _guild(guild),
      _serverTime(serverTime),
      _dispatcher(dispatcher),
      _playerId(users.currentUserId()) {}

ChatPresenter::~ChatPresenter() = default;

void ChatPresenter::ShowWindow() {
  _chatWindow = LoadWindow<ChatWindow>();
  CreateList();
  _chatWindow->onSendMessage.Add(this, &ChatPresenter::Send);
  _chatWindow->onChannelChange.Add(this, &ChatPresenter::SelectChannel);
  _chatWindow->onScrollToLast.Add(this, &ChatPresenter::ScrollToLast);
  _chatWindow->onClosing.Add(this, [this] {
    if (_sender) _sender->Close();
  });

  _chat.onChatInfoLoad.Add(this, &ChatPresenter::Start);
  _chat.onPutNewMessage.Add(this, &ChatPresenter::OnPutNewMessage);
  _chat.onUpdateMessage.Add(this, &ChatPresenter::OnUpdateMessage);
  _chat.onUpdateHistory.Add(this, &ChatPresenter::OnUpdateHistory);
  _chat.onReportedMessage.Add(this, [this](const std::string&) {
    if (isOpen()) _carouselPresenter->ReloadData();
  });
  _chat.onChannelBanned.Add(this, [this](const std::string&) {
    if (isOpen()) ShowBan();
  });

  _guild.onKickMember.Add(this, &ChatPresenter::BeginAnew);

  _chat.TryReStartChatIfInfoEmpty();
  _chatWindow->Show();
  Start();
}

// Called when the player was removed from his guild. Reopens the chat without the guild's messages.
void ChatPresenter::BeginAnew() {
  if (!isOpen()) return;
  _chatWindow->Close();
  NewPresenter<ChatPresenter>()->ShowWindow();
}

bool ChatPresenter::isOpen() const { return _chatWindow && !_chatWindow->isClosing(); }

// Not a Carousel, because the list must not move when a new message comes while the player reads old ones.
void ChatPresenter::CreateList() {
  const Ref<ScrollRectCarouselView>& view = _chatWindow->carouselView;
  _dataSource = std::make_shared<ListDataSource<ChatMessagePtr>>(
      std::make_unique<CarouselDynamicSizeElementsHolder>(EstimatedSizeOf(ChannelType::global), 0, Spacing));
  auto templateOf = [this](int) -> std::string {
    return _kind == ChannelType::clanlog ? ChatHelper::GuildLogPath : ChatHelper::ChatPath;
  };
  _carouselPresenter = std::make_unique<ListCarouselPresenter>(
      _dataSource,
      SimpleScrollElementFactory::CreateMultiCell({}, templateOf, view, {this, &ChatPresenter::Fill}, {}));
  _carouselPresenter->Attach(view);
  view->onUpdate.Add(this, &ChatPresenter::ShowArrived);  // early: the new rows are still to be measured
  view->onAfterLateUpdate.Add(this, &ChatPresenter::FollowScrolling);
}

// Selects the guild's chat or log if it has unread messages, otherwise the world's chat. After a reconnect,
// the player stays in his channel.
void ChatPresenter::Start() {
  if (!isOpen()) return;
  if (!_selectedChannel.empty()) return SelectChannel(*_kind);
  auto hasNew = [this](ChannelType kind) {
    return !std::ranges::all_of(MessagesOf(NameOfChannel(kind)), &RKChatMessage::isViewed);
  };
  _chatWindow->Init(hasNew(ChannelType::clan)      ? ChannelType::clan
                    : hasNew(ChannelType::clanlog) ? ChannelType::clanlog
                                                   : ChannelType::global,
                    _chat.GetMessageLengthLimit());
}

// ---- channels

std::string ChatPresenter::NameOfChannel(ChannelType kind) const {
  const std::string* name = _chat.channels().Find(kind);
  return name ? *name : "";
}

std::vector<ChatMessagePtr> ChatPresenter::MessagesOf(const std::string& channel) const {
  std::vector<ChatMessagePtr> messages;
  for (const ChatMessagePtr& message : _chat.messages() | std::views::reverse)
    if (message->channel_name == channel) messages.push_back(message);
  std::ranges::stable_sort(messages, std::greater(), &RKChatMessage::time);
  return messages;
}

void ChatPresenter::SelectChannel(ChannelType kind) {
  CustomLog::Log("Select chat channel " + NameOf(kind));
  if (!_chat.channels().Contains(kind)) CustomLog::LogError("Don't exist channel " + NameOf(kind));
  if (_kind == kind && _selectedChannel == NameOfChannel(kind)) return;
  _kind = kind;
  _selectedChannel = NameOfChannel(kind);
  _carouselShowed = false;

  // If no message here was ever viewed, the player is new to the channel, and all its messages count as
  // viewed. Marking the newest message also marks all older ones.
  std::vector<ChatMessagePtr> messages = MessagesOf(_selectedChannel);
  if (!messages.empty() && std::ranges::none_of(messages, &RKChatMessage::isViewed))
    _chat.SetMessageViewed(messages.front()->id);

  const guild::GuildPtr guild = _guild.userGuild();
  _chatWindow->SetChannelTitle(kind != ChannelType::clan ? Localized("gui/window/chat/title/" + NameOf(kind))
                               : guild                   ? guild->data().name
                                                         : "");
  if (ShowBan()) _dispatcher.DispatchCommand(ShowWarningTrigger::Of(ButtonLockReasons::channel_banned_lock));
  ShowMessages();
}

// Shows whether the player may write. Returns whether he is banned.
bool ChatPresenter::ShowBan() {
  // After a reconnect the guild's channel is known before the guild itself.
  const bool isWritable = !_selectedChannel.empty() && (_kind == ChannelType::global ||
                                                        (_kind == ChannelType::clan && _guild.IsInGuild()));
  _isBanned = isWritable && _chat.CheckBan(_selectedChannel);
  _chatWindow->SetActiveChannel(isWritable, _isBanned);
  if (_isBanned)
    _chatWindow->UpdateBanTime(
        TimeUtils::ToTimeStringDaysHours(_chat.GetBanEndTime(_selectedChannel) - _serverTime.GetTime()));
  return _isBanned;
}

// Shows the channel's messages. Scrolls to where the player stopped reading, with the first few unread
// messages in sight.
void ChatPresenter::ShowMessages() {
  _arrived.clear();  // they are among the channel's messages
  std::vector<ChatMessagePtr> messages = MessagesOf(_selectedChannel);
  auto oldest = std::find_if_not(messages.rbegin(), messages.rend(), [](auto& it) { return it->isViewed; });
  const int unviewed = int(messages.rend() - oldest);
  const int lastViewed = std::max(unviewed - NewMessagesToShow, 0);
  _scrolling.Kill();
  _chatWindow->SetUiBlock(false);
  _chatWindow->ShowInstead(messages.empty() ? Localized(LocalizationUtils::GetEmptyChatChannelKey(*_kind))
                                            : "");
  _dataSource->UpdateData(std::move(messages), EstimatedSizeOf(*_kind));
  _carouselPresenter->Reset({this, [this, lastViewed] {
                               Delegate<> showed(this, [this] { _carouselShowed = true; });
                               if (_dataSource->GetDataCount() < ScrollAnimationStartItem)
                                 showed();
                               else
                                 _carouselPresenter->InstantScrollToLine(lastViewed, showed);
                               _carouselPresenter->RefreshCarouselView();
                             }});
}

void ChatPresenter::Send(const std::string& text) {
  // Without a connection to the chat's server, the player gets a warning and keeps his text.
  if (LazyInjection<IRKCommandServer> server; !server->IsOpen(BackName::Chat)) {
    server->TellIfClosed(BackName::Chat);
    return _chatWindow->SetMessage(text);
  }
  _chat.SendMessage(text, _selectedChannel);
  ChatStats().SendNewMessage(*_kind);
}

// ---- messages

void ChatPresenter::Fill(BaseScrollElement& row, int index) {
  const ChatMessagePtr message = _dataSource->GetData(index);
  const guild::GuildPtr guild = _guild.userGuild();
  const std::optional<Rank> rank = guild::GuildHelper::TryGetUserRank(guild.get(), message->user_id);
  const bool isMine = message->user_id == _playerId;

  if (auto* item = dynamic_cast<GuildLogViewItem*>(&row)) {
    item->Init(*message, _serverTime.GetTime(), isMine, guild ? guild->guildLvl : 0,
               rank.value_or(Rank::member));
    if (item->entry().type == GuildLogType::milestone)
      item->onClick = [] { NewPresenter<guild_gui::GuildBountyBoardPresenter>()->ShowWindow(); };
    return;
  }
  auto& item = dynamic_cast<ChatViewItem&>(row);
  item.Init(*message, _serverTime.GetTime(), isMine);
  if (_kind == ChannelType::clan)
    item.SetClanState(rank);
  else
    item.SetGlobalState(message->guildname);
  item.onClick = {this, [this, message] { ClickMessage(message); }};
}

void ChatPresenter::ClickMessage(const ChatMessagePtr& message) {
  if (message->user_id == _playerId) return;
  _sender = NewPresenter<ChatSenderPresenter>();
  _sender->Show(message, *_kind);
}

void ChatPresenter::OnPutNewMessage(const ChatMessagePtr& message) {
  if (!isOpen() || message->channel_name != _selectedChannel) return;
  _arrived.push_back(message);
  ShowArrived();
}

// New messages wait while the player touches the screen. Otherwise the message that he taps would move away
// from his finger. They also wait while the list springs back from beyond its end: otherwise it would stop
// above them.
void ChatPresenter::ShowArrived() {
  if (_arrived.empty() || IsTouched() || _carouselPresenter->GetScrollControllerPosition() < -0.1f) return;
  const auto& visible = _carouselPresenter->visibleViews();
  const bool isAtNewest = visible.empty() || visible.contains(0);
  for (const ChatMessagePtr& message : std::exchange(_arrived, {})) {
    if (isAtNewest) MarkViewed(message->id);
    _dataSource->InsertData(message, 0);
  }
  _chatWindow->ShowInstead("");
  _carouselPresenter->ReloadData();
  _carouselPresenter->RefreshCarouselView();
}

void ChatPresenter::OnUpdateMessage(const ChatMessagePtr& message) {
  if (!isOpen() || message->channel_name != _selectedChannel) return;
  if (auto waiting = std::ranges::find(_arrived, message->id, &RKChatMessage::id);
      waiting != _arrived.end()) {
    *waiting = message;
    return;
  }
  // When a player changes his name, this is called for all his messages, which may be thousands. They are
  // already in the list, so it isn't copied.
  const std::vector<ChatMessagePtr>& shown = _dataSource->data();
  auto old = std::ranges::find(shown, message);
  if (old == shown.end()) old = std::ranges::find(shown, message->id, &RKChatMessage::id);
  if (old == shown.end()) return CustomLog::LogError("Can't update message with id " + message->id);
  const int index = int(old - shown.begin());
  if (*old != message) {
    std::vector<ChatMessagePtr> messages = shown;
    messages[size_t(index)] = message;
    _dataSource->ReplaceData(std::move(messages));
  }
  if (_carouselPresenter->visibleViews().contains(index)) _carouselPresenter->ReloadData();
}

// The name of the guild's channel may arrive with its messages. The channel must then be selected again.
void ChatPresenter::OnUpdateHistory() {
  if (isOpen()) {
    if (_selectedChannel == NameOfChannel(*_kind))
      ShowMessages();
    else
      SelectChannel(*_kind);
  }
}

// ---- scrolling and highlights

void ChatPresenter::FollowScrolling() {
  if (_isBanned) ShowBan();  // updates the remaining time of the ban, and ends it
  const auto& visible = _carouselPresenter->visibleViews();
  if (visible.empty()) return _chatWindow->ShowScrollPosition(false, false, false, false);
  const ScrollRectCarouselView& view = *_chatWindow->carouselView;
  const bool hidesNewest = !visible.contains(0);
  _chatWindow->ShowScrollPosition(
      hidesNewest && view.contentSize() > view.minContentSize(),
      !visible.contains(_dataSource->GetDataCount() - 1), hidesNewest,
      !_arrived.empty() || !std::ranges::all_of(_dataSource->data(), &RKChatMessage::isViewed));
  if (_carouselShowed) Highlight();
}

// Fades one highlight at a time, beginning with the oldest visible message. Newer messages have to wait.
void ChatPresenter::Highlight() {
  for (const auto& [index, row] : _carouselPresenter->visibleViews() | std::views::reverse) {
    Ref<BaseChatViewItem> item = row.As<BaseChatViewItem>();
    if (!_dataSource->HasData(index) || !item->isLit()) continue;
    if (item->isAnimating()) return;
    if (_highlighted) _highlighted->StopAnimation();
    _highlighted = item;
    return item->PlayAnimation({this, [this, id = _dataSource->GetData(index)->id] { MarkViewed(id); }});
  }
}

// Does nothing if the message was removed because the player has muted its sender.
void ChatPresenter::MarkViewed(const std::string& messageId) {
  if (std::ranges::count(_chat.messages(), messageId, &RKChatMessage::id)) _chat.SetMessageViewed(messageId);
}

void ChatPresenter::ScrollToLast() {
  const int first = std::min(_carouselPresenter->startActiveItem, ScrollAnimationStartItem);
  const float from = _carouselPresenter->GetElementPosition(first);
  _carouselPresenter->SetScrollPosition(from);
  _chatWindow->SetUiBlock(true);
  _scrolling.Kill();
  _scrolling = TweenValue(_chatWindow.get(), from, 0.0f, ScrollAnimationDuration,
                          [view = _chatWindow->carouselView](float at) { view->SetScrollPosition(at); })
                   .SetEase(Ease::outQuint)
                   .OnComplete([window = _chatWindow] { window->SetUiBlock(false); });
}

}  // namespace chat_gui
