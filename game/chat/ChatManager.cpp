/*
 * Keeps the chat's channels, messages, bans and muted players in step with the chat server.
 * StartChat asks for the chat info, OnChatInfoLoad takes the channel names from the answer and
 * requests the histories, and OnGetHistory merges each history into `_messages`. Later messages
 * arrive singly through OnGetNewMessage and OnUpdateChatMessage. The first letter of a channel
 * name gives its kind ('g' global, 'c' clan, 'l' the guild's log), and much of the filtering
 * relies on it. New messages, read marks and mutes lead to badge checks, and events tell listeners
 * what has changed.
 */
#include "game/chat/ChatManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/settings/IGameSettingsManager.h"
#include "engine/device/Preferences.h"
#include "game/chat/ChatHelper.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IUserInfoService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace chat {
namespace {

// The channel name is appended to this prefix to form the preference key. With a different
// spelling, the read times already saved would no longer be found.
constexpr char LAST_VIEWED_MESSAGE_KEY[] = "last_vieved_message_", RestartTimer[] = "chat_restart";
constexpr double RestartPause = 3, Hour = 3600, Day = 24 * Hour;

// Copies the sender's name, guild, avatar and level to `to`. Returns false if they were equal already.
bool CopySender(const RKChatMessage& from, RKChatMessage& to) {
  // Returns a tuple of references, so the same lambda serves for both the comparison and the
  // assignment. A field added here takes part in both.
  auto sender = [](auto& message) {
    return std::tie(message.nickname, message.guildname, message.avatar_code, message.level);
  };
  if (sender(to) == sender(from)) return false;
  sender(to) = sender(from);
  return true;
}

}  // namespace

ChannelType IChatManager::GetChannelType(std::string_view channel) {
  // Only the first letter counts. An empty or unknown name is logged and then treated as clanlog,
  // so callers always get a kind.
  if (channel.starts_with('g')) return ChannelType::global;
  if (channel.starts_with('c')) return ChannelType::clan;
  if (!channel.starts_with('l'))
    CustomLog::LogError(channel.empty() ? "Empty channel name" : Format("unknown ChannelType: {0}", channel));
  return ChannelType::clanlog;
}

ChatManager::ChatManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                         IServerTimeModel& serverTime, ISchedulerService& scheduler,
                         guild::IGuildManager& guild, player::IUserInfoService& users,
                         IGameSettingsManager& settings)
    : _dispatcher(dispatcher),
      _server(server),
      _serverTime(serverTime),
      _scheduler(scheduler),
      _guild(guild),
      _users(users),
      _settings(settings) {
  guild.onGuildChanged.Add(this, &ChatManager::OnGuildChanged);
}

void ChatManager::BindHandlers(Handlers& on) {
  on(&ChatManager::OnChatInfoLoad);
  on(&ChatManager::OnLocaleChanged);
  on(&ChatManager::OnGetHistory);
  on(&ChatManager::OnGetNewMessage);
  on(&ChatManager::OnUpdateChatMessage);
  on(&ChatManager::OnChannelBanned);
  on(&ChatManager::OnChannelsUpdate);
  on(&ChatManager::OnSpamCheck);
}

// ---- channels

void ChatManager::StartChat() {
  // Makes the next chat info request the clan history again, for example after a new connect.
  _hasAskedForClan = false;
  _server.SendCommandToServer(RKStartChatCommand(), BackName::Chat);
}

void ChatManager::TryReStartChatIfInfoEmpty() {
  if (_hasInfo) return;
  CustomLog::LogWarning("chat info empty - trying to reload chat");
  StartChat();
}

void ChatManager::OnChatInfoLoad(const RKChatInfoCommand& command) {
  _info = command.data;
  // Set even if the answer has no channels: from then on the timer below handles the retry, and
  // TryReStartChatIfInfoEmpty does nothing.
  _hasInfo = true;
  _scheduler.ForceKillTimer(RestartTimer);
  if (!command.data.channels) {
    // The connection may close during the pause, so it is checked when the timer fires, not when
    // it is registered.
    auto restart = [this](const std::string&) {
      if (_server.IsOpen(BackName::Chat)) StartChat();
    };
    _scheduler.Register(RestartTimer, RestartPause, {this, restart});
    return;
  }
  // The names must be emptied first, because the loop fills only empty ones and so keeps the first
  // name of each kind. From "g1", "g2" and "c7" it takes "g1" for global and "c7" for clan, and
  // clanlog stays empty.
  for (ChannelType kind : EnumValues<ChannelType>()) _channels.Set(kind, "");
  for (const std::string& name : *command.data.channels)
    if (std::string& first = _channels[GetChannelType(name)]; first.empty()) first = name;
  onChatInfoLoad.Raise();

  // The flag is already set if a guild change has requested the clan history since StartChat; this
  // avoids a second request.
  if (!_hasAskedForClan) LoadClanHistory();
  // If the server has a different locale, the new locale is sent and the global history is not
  // requested here.
  if (_info.locale == _settings.currentLocale()) return LoadGlobalHistory();
  _server.SendCommandToServer(RKSetLocaleCommand{.locale = _settings.currentLocale()}, BackName::Chat);
}

std::optional<ChannelType> ChatManager::KindOf(const std::string& channel) const {
  // A kind without a channel has an empty name; skipping it keeps an empty argument from matching.
  for (const auto& [kind, name] : _channels)
    if (!name.empty() && name == channel) return kind;
  return std::nullopt;
}

// ---- histories

void ChatManager::LoadGlobalHistory() {
  // The old global messages go even if no request follows because the channel has no name yet. The
  // request carries just the first letter of the name.
  std::erase_if(_messages,
                [](const ChatMessagePtr& message) { return message->channel_name.starts_with('g'); });
  if (const std::string* name = _channels.Find(ChannelType::global); name && !name->empty())
    _server.SendCommandToServer(RKLoadHistoryCommand{.channel_name = name->front()}, BackName::Chat);
}

void ChatManager::LoadClanHistory() {
  if (!_guild.IsInGuild()) return;
  _hasAskedForClan = true;
  ForgetClanMessages();
  // The clan channel and the log are requested separately, so each answer comes to OnGetHistory on
  // its own.
  for (char kind : {'c', 'l'})
    _server.SendCommandToServer(RKLoadHistoryCommand{.channel_name = kind, .recipient = _guild.userGuildId()},
                                BackName::Chat);
}

void ChatManager::ForgetClanMessages() {
  std::erase_if(_messages,
                [](const ChatMessagePtr& message) { return !message->channel_name.starts_with('g'); });
}

// Replaces the former guild's messages. Without a connection, the new ones are loaded after the next connect.
void ChatManager::OnGuildChanged() {
  ForgetClanMessages();
  if (_guild.IsInGuild()) {
    if (_server.IsOpen(BackName::Chat)) LoadClanHistory();
    return;
  }
  // Without these names KindOf no longer recognises the former guild's channels, and SendMessage
  // refuses them.
  for (auto& [kind, name] : _channels)
    if (kind != ChannelType::global) name.clear();
  for (ChannelType each : EnumValues<ChannelType>()) CheckBadge(each);
  onUpdateHistory.Raise();
}

void ChatManager::OnGetHistory(const RKHistoryCommand& command) {
  const ChannelType kind = GetChannelType(command.channel_name);
  // Must come before the messages are checked: ValidateMesage finds the log through KindOf, and
  // without the name, log entries would pass unfiltered. It also comes before the return for an
  // empty history, so that the channel is known even if nobody has written in it.
  _channels.Set(kind, command.channel_name);
  if (command.history.empty()) return;

  // Finds each sender's latest message, including messages that are skipped below. The pointers
  // refer to the command's history, so they are valid only during this call.
  OrderedMap<int64_t, const RKChatMessage*> latestOf;
  for (const RKChatMessage& message : command.history)
    if (const RKChatMessage*& latest = latestOf[message.user_id]; !latest || message.time > latest->time)
      latest = &message;

  std::set<std::string> known;
  for (const ChatMessagePtr& message : _messages) known.insert(message->id);
  for (const RKChatMessage& message : command.history) {
    // The id is inserted last, so only messages that pass the other checks are recorded. A failed
    // insert means that the message is already kept or occurs twice in this history.
    if (_muted.contains(message.user_id) || !ValidateMesage(message) || !known.insert(message.id).second)
      continue;
    RKChatMessage& kept = *_messages.emplace_back(std::make_shared<RKChatMessage>(message));
    double viewed = LastViewedTime(kept.channel_name);
    // With a stored time of 500, a message from 500 is read and one from 501 is unread. A stored
    // time of 0 means that nothing is known to be read. Messages too far ahead count as read,
    // because their times are never stored and they would be unread again after each load.
    kept.isViewed = IsAhead(kept.time) || (viewed > 0 && viewed >= kept.time);
    // Gives older messages the sender's newest details: if the sender had level 3 at time 100 and
    // level 5 at time 200, both messages show level 5. The lookup can't miss, because `latestOf`
    // covers the whole history.
    CopySender(*latestOf.At(kept.user_id), kept);
  }

  for (ChannelType each : EnumValues<ChannelType>()) CheckBadge(each);
  for (const auto& [sender, latest] : latestOf)
    _dispatcher.DispatchCommand(
        SpecialGuildLogTrigger{.channel = kind, .userId = sender, .lastMessageTime = latest->time});
  onUpdateHistory.Raise();
}

// ---- messages

ChatMessagePtr ChatManager::Find(const std::string& id) const {
  auto found = std::ranges::find(_messages, id, &RKChatMessage::id);
  return found == _messages.end() ? nullptr : *found;
}

// Returns false for messages of the guild's log that the chat hides: investments, absences, help for other
// members, and faulty messages.
bool ChatManager::ValidateMesage(const RKChatMessage& message) const {
  if (KindOf(message.channel_name) != ChannelType::clanlog) return true;
  std::optional<GuildLogData> entry = ChatHelper::ParseLog(message.msg);
  if (!entry) return false;
  using enum GuildLogType;
  if (entry->type == help_map_item || entry->type == help_map_extend || entry->type == help_outpost_map_item)
    return entry->user_id == _users.currentUserId();
  return entry->type != invest && entry->type != player_inactivity;
}

bool ChatManager::Accepts(const RKChatMessage& message) const {
  // ValidateMesage comes last because it may parse the text and log an error, which is pointless
  // for a message that is refused anyway.
  return message.isValid && !_muted.contains(message.user_id) && ValidateMesage(message);
}

void ChatManager::OnGetNewMessage(const RKNewMessageCommand& command) {
  const RKChatMessage& message = command.message;
  if (!Accepts(message)) return;
  auto kept = std::make_shared<RKChatMessage>(message);
  _messages.push_back(kept);
  onPutNewMessage.Raise(kept);
  // Comes after the new message is announced, and updates only the sender's older messages: the
  // new one already has these details, so CopySender returns false for it.
  RefreshSender(message);

  // A message from a channel that isn't among the known names is counted as global.
  const ChannelType kind = KindOf(message.channel_name).value_or(ChannelType::global);
  CheckBadge(kind);
  _dispatcher.DispatchCommand(
      SpecialGuildLogTrigger{.channel = kind, .userId = message.user_id, .lastMessageTime = message.time});
}

void ChatManager::OnUpdateChatMessage(const RKUpdateMessageCommand& command) {
  const RKChatMessage& message = command.message;
  if (!Accepts(message)) return;
  // A new object replaces the old one in the list, so whoever holds the old pointer must take the
  // new one from onUpdateMessage. The read mark is carried over from the old object.
  auto updated = std::make_shared<RKChatMessage>(message);
  if (auto old = std::ranges::find(_messages, message.id, &RKChatMessage::id); old != _messages.end()) {
    updated->isViewed = (*old)->isViewed;
    *old = updated;
  } else {
    CustomLog::LogError("Cant find old message for update " + message.id);
  }
  onUpdateMessage.Raise(updated);
  RefreshSender(message);
}

void ChatManager::RefreshSender(const RKChatMessage& latest) {
  // Events are raised only after the loop, so a listener that changes `_messages` can't invalidate
  // the iteration.
  std::vector<ChatMessagePtr> changed;
  for (const ChatMessagePtr& message : _messages)
    if (message->user_id == latest.user_id && CopySender(latest, *message)) changed.push_back(message);
  for (const ChatMessagePtr& message : changed) onUpdateMessage.Raise(message);
}

void ChatManager::SendMessage(const std::string& message, const std::string& channel) {
  if (message.empty()) return CustomLog::LogError("Trying send empty message to channel " + channel);
  if (channel.empty()) return CustomLog::LogError("Trying send message to channel with empty name");
  if (!KindOf(channel)) return CustomLog::LogError("Trying send message to unknown channel " + channel);
  // The server gets just the channel's first letter and the guild's id. front() needs a name that
  // isn't empty, which the checks above ensure.
  _server.SendCommandToServer(
      RKSendMessageCommand{
          .msg = message, .channel_name = channel.front(), .recipient = _guild.userGuildId()},
      BackName::Chat);
}

// ---- read messages

// Returns true if `time` is more than a day in the future. A message has such a time if the server's clock
// was wrong. Don't store such times in `_lastViewed`: new messages with correct times would count as read.
bool ChatManager::IsAhead(double time) const { return time > _serverTime.GetTime() + Day; }

double& ChatManager::LastViewedTime(const std::string& channel) {
  // The preferences are read only on the first request for a channel; missing or unreadable text
  // gives 0. Assigning to the returned reference changes the value in memory only, so the caller
  // has to save it as well.
  auto [kept, isNew] = _lastViewed.try_emplace(channel);
  if (isNew)
    kept->second =
        ParseNumber<double>(ThePreferences().GetText(LAST_VIEWED_MESSAGE_KEY + channel)).value_or(0);
  if (IsAhead(kept->second)) kept->second = 0;
  return kept->second;
}

void ChatManager::SetMessageViewed(const std::string& messageId) {
  ChatMessagePtr seen = Find(messageId);
  if (!seen) return CustomLog::LogError("Can't find message with id " + messageId);
  // Reading a message also marks the earlier ones in its channel: with times 10, 20 and 30,
  // viewing 20 marks 10 and 20.
  for (const ChatMessagePtr& message : _messages)
    if (message->time <= seen->time && message->channel_name == seen->channel_name) message->isViewed = true;
  // The stored time only moves forward, so viewing an older message doesn't make later ones unread
  // after the next load.
  if (double& latest = LastViewedTime(seen->channel_name); seen->time > latest && !IsAhead(seen->time)) {
    latest = seen->time;
    ThePreferences().SetText(LAST_VIEWED_MESSAGE_KEY + seen->channel_name, NumberText(latest));
  }
  if (std::optional<ChannelType> kind = KindOf(seen->channel_name)) CheckBadge(*kind);
}

// The global channel doesn't count for the badge of the whole chat, because it always has new messages.
void ChatManager::CheckBadge(ChannelType kind) {
  auto check = [this](std::string pattern) {
    _dispatcher.DispatchCommand(UpdateNotificationCommand{.pattern = std::move(pattern),
                                                          .checkFunc = GameNotificationCheckFunc::Chat});
  };
  check(NotificationHelper::GetNameForChatType(NameOf(kind)));
  if (kind != ChannelType::global) check(NotificationHelper::GetNameForChat());
}

// ---- bans, muted players and reports

void ChatManager::OnChannelBanned(const RKChatChannelBanCommand& command) {
  // Bans are added, not replaced, so a channel can have several; FindChannelBan chooses among
  // them.
  _info.bans.push_back({.end_time = command.end_time, .channel_name = command.channel});
  onChannelBanned.Raise(command.channel);
}

// Returns the ban that ends last, or null. A ban from one global channel applies to those of all languages.
const BanInfo* ChatManager::FindChannelBan(const std::string& channel) const {
  const ChannelType kind = GetChannelType(channel);
  const BanInfo* found = nullptr;
  for (const BanInfo& ban : _info.bans) {
    // For the guild's log neither condition can hold, so the result is always null.
    bool holds = kind == ChannelType::global ? ban.channel_name.starts_with('g')
                                             : kind == ChannelType::clan && ban.channel_name == channel;
    if (holds && (!found || ban.end_time > found->end_time)) found = &ban;
  }
  return found;
}

bool ChatManager::CheckBan(const std::string& channel) const {
  const BanInfo* ban = FindChannelBan(channel);
  // The ban no longer holds at its end time itself: with an end of 1000, it applies at 999 but not
  // at 1000.
  return ban && _serverTime.GetTime() < double(ban->end_time);
}

double ChatManager::GetBanEndTime(const std::string& channel) const {
  // The time may already be past, because ended bans stay in the list; CheckBan tells whether one
  // still applies.
  if (const BanInfo* ban = FindChannelBan(channel)) return double(ban->end_time);
  CustomLog::LogError("Can't find ban data for channel " + channel);
  return 0;
}

void ChatManager::MuteUser(int64_t userId) {
  // Later messages and histories are checked against this set, so the player's messages don't come
  // back after the removal below.
  _muted.insert(userId);
  std::erase_if(_messages, [&](const ChatMessagePtr& message) { return message->user_id == userId; });
  // If only the muted player's messages were unread, the badges must disappear.
  for (ChannelType each : EnumValues<ChannelType>()) CheckBadge(each);
  onUpdateHistory.Raise();
}

bool ChatManager::CheckReportsOverlimited() const {
  auto within = [&](double seconds) {
    return uint32_t(std::ranges::count_if(_info.report_current, [&](const ReportsInfo& report) {
      return report.date > _serverTime.GetTime() - seconds;
    }));
  };
  // With an hourly limit of 3, the third report within an hour makes this true. An empty list
  // gives false even if a limit is 0.
  return !_info.report_current.empty() &&
         (within(Hour) >= _info.report_limit.hourly || within(Day) >= _info.report_limit.daily);
}

bool ChatManager::ReportMessage(const std::string& id, BanType banType) {
  ChatMessagePtr message = Find(id);
  if (!message) {
    CustomLog::LogError("Can't find reported message with id: " + id);
    return false;
  }
  if (CheckBan(message->channel_name)) {
    CustomLog::LogError(Format("Can't report message {0} to banned channel {1}", id, message->channel_name));
    return false;
  }
  // Measured before this report is added to the list. With an hourly limit of 3, the third report
  // finds two earlier ones and raises no limit event; the fourth finds three and does, but it is
  // still sent.
  const bool isBeyondQuota = CheckReportsOverlimited();
  // Sets the lowest bit and leaves the other flags as they are.
  message->flag |= 1;
  // Counted locally at once, so the next quota check includes this report without waiting for the
  // server.
  _info.report_current.push_back({_serverTime.GetTime()});
  _server.SendCommandToServer(RKReportMessageCommand{.hkey = id, .reason = banType}, BackName::Chat);
  onReportedMessage.Raise(message->id);
  if (isBeyondQuota) onMaxReportsLimitExceeded.Raise();
  return true;
}

}  // namespace chat
