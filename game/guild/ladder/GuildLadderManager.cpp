/*
 * Fetches the guild's ratings and joins them with the members' names, which come separately.
 * RefreshLadder sends the request, and OnLadderRequest stores the answer and asks the user service
 * for the names that aren't known yet. OnUsers collects those names and raises onRefreshFinished.
 * GetRating and GetTop build their rows anew at each call from the stored ratings and names, so
 * listeners should call them again after each event.
 */
#include "game/guild/ladder/GuildLadderManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "game/guild/GuildDataWrapper.h"
#include "game/guild/GuildHelper.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IUserInfoService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace guild {

std::string LadderItemData::ToString() const {
  auto text = [&](auto number) {
    // The variant's index is 0 for int64_t and 1 for double, so LadderValueType must list its
    // values in the same order as the variant's alternatives.
    return Format("{0} {1} {2} {3}", name, number, isSelf, LadderValueType(value.index()));
  };
  return std::visit(text, value);
}

GuildLadderManager::GuildLadderManager(IRKCommandServer& server, IGuildManager& guild,
                                       player::IUserInfoService& users)
    : _server(server), _guild(guild), _users(users) {
  users.onCustomUsersUpdated.AddListener(this, &GuildLadderManager::OnUsers,
                                         TavrekEventListenerStrategy::Persistent);
  // A new guild has other members, so the whole cache of names is dropped. When one member leaves,
  // the other names are still good and only his is erased.
  auto forgetNames = [this](const GuildPtr&) { _userNames.clear(); };
  guild.onCreateGuildSuccess.Add(this, forgetNames);
  guild.onJoinGuildSuccess.Add(this, forgetNames);
  guild.onLeaveMember.Add(this, [this](int64_t userId) { _userNames.erase(userId); });
}

void GuildLadderManager::BindHandlers(Handlers& on) { on(&GuildLadderManager::OnLadderRequest); }

// ---- requesting the ratings

void GuildLadderManager::RefreshLadder() {
  if (_guild.IsInGuild())
    _server.SendCommandToServer(RKGuildLadderCommand{.guild_id = _guild.userGuildId()}, BackName::Clan);
}

void GuildLadderManager::OnLadderRequest(const RKGuildGetLadderCommand& command) {
  _ladderData = command.parsed_data;
  // Outside a guild nobody is asked about, and the event is raised at once below. userGuild() is
  // dereferenced only after the IsInGuild check.
  _asked = _guild.IsInGuild() ? _guild.userGuild()->memberIds() : std::vector<int64_t>();
  // With members 5, 7 and 9, and the name of 7 already known, 5 and 9 remain to be asked.
  std::erase_if(_asked, [&](int64_t id) { return _userNames.contains(id); });
  // With no names to wait for, no request is sent, so the event has to be raised here instead of
  // in OnUsers.
  if (_asked.empty()) return onRefreshFinished.Raise();
  _users.UpdateCustomUsersInfo(_asked);
}

// Called whenever the server sends users, also for other services. Members whom the server doesn't know are
// missing, and their names stay empty.
void GuildLadderManager::OnUsers(const OrderedMap<int64_t, RKUserInfo>& users) {
  GuildPtr guild = _guild.userGuild();
  // Names of guild members are stored even if this class didn't ask for them, which also picks up
  // changed nicknames. Strangers are skipped.
  for (const auto& [id, user] : users)
    if (guild && guild->members().Contains(id)) _userNames[id] = user.nickname;
  auto wasAsked = [&](const auto& user) { return std::ranges::count(_asked, user.key) > 0; };
  // An empty answer counts too, or listeners would wait in vain when the server knows none of the
  // members. If 5 and 9 were asked and 9 and 12 arrive, 5 stays in the list and the event is
  // raised. While nothing is asked, users sent for others raise no event.
  if (!_asked.empty() && (users.empty() || std::ranges::any_of(users, wasAsked))) {
    // If these users were sent for another service, some members' names may still be missing. They come with
    // the answer to this class's own request, and onRefreshFinished is raised again.
    std::erase_if(_asked, [&](int64_t id) { return users.Contains(id); });
    onRefreshFinished.Raise();
  }
}

// ---- the ratings

const std::vector<LadderPlaceData>* GuildLadderManager::GetRatingList(GuildRatingType type) const {
  // Until the first answer, GetRating therefore returns no rows, and GetTop returns an empty entry
  // for each type.
  if (!_ladderData) {
    CustomLog::LogWarning("GetRatingList: data == null");
    return nullptr;
  }
  switch (type) {
    case GuildRatingType::BlueprintsCount:
      return &_ladderData->blueprints_count;
    case GuildRatingType::Helps:
      return &_ladderData->helps;
    case GuildRatingType::Tasks:
      return &_ladderData->bb_tasks;
    case GuildRatingType::TownProgress:
      return &_ladderData->town_progress;
    case GuildRatingType::NetWorth:
      return &_ladderData->networth;
    case GuildRatingType::Prestige:
      return &_ladderData->prestige;
  }
  // The switch has no default, so a compiler can warn when a new type has no case. The throw is
  // for values outside the enum.
  throw InvalidOperationError(Format("unknown rating type {0}", type));
}

// Joins a place with what is known locally about its member. If no rank is found for him, he gets
// Rank::leader, which is also the default in LadderItemData.
LadderItemData GuildLadderManager::RowOf(GuildRatingType type, const LadderPlaceData& place) const {
  auto name = _userNames.find(place.id);
  return {.name = name == _userNames.end() ? "" : name->second,
          .value = place.value,
          .isSelf = place.id == _users.currentUserId(),
          .rank = GuildHelper::TryGetUserRank(_guild.userGuild().get(), place.id).value_or(Rank::leader),
          .isPercent = type == GuildRatingType::TownProgress};
}

std::vector<LadderItemData> GuildLadderManager::GetRating(GuildRatingType type) const {
  std::vector<LadderItemData> rows;
  if (const auto* places = GetRatingList(type))
    for (const LadderPlaceData& place : *places) rows.push_back(RowOf(type, place));
  return rows;
}

OrderedMap<GuildRatingType, LadderItemData> GuildLadderManager::GetTop() const {
  OrderedMap<GuildRatingType, LadderItemData> top;
  for (GuildRatingType type : EnumValues<GuildRatingType>()) {
    const auto* places = GetRatingList(type);
    // The check for null must come before empty(), and the key is set in either case, so callers
    // find an entry for each type.
    top.Set(type, places && !places->empty() ? RowOf(type, places->front()) : LadderItemData());
  }
  return top;
}

}  // namespace guild
