#include "game/guild/GuildInvites.h"

#include <algorithm>
#include <cmath>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/social/GuildPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/utils/PreferredRecords.h"
#include "engine/device/Preferences.h"
#include "game/guild/GuildDataWrapper.h"
#include "libs/base/Text.h"

namespace guild {
namespace {

constexpr char LastSeen[] = "invite.", SeenGuilds[] = "invite.guilds";  // keys of the device's preferences

}  // namespace

// ---- changes from the server

void GuildInvites::Replace(const Stamps& stamps) {
  _stamps = stamps;
  std::erase_if(_guilds, [this](const GuildPtr& guild) { return !HaveExistGuildInvite(guild->data().id); });
  CheckBadge();
  onChanged.Raise();
}

// The server sends no time with an invitation, so the client uses the current time. It must be later than
// that of all earlier invitations, so that this one counts as new.
bool GuildInvites::Add(int64_t guildId) {
  const float latest = std::max(Latest(), ThePreferences().GetFloat(LastSeen));
  const float stamp = std::max(std::nextafter(latest, HUGE_VALF), float(_serverTime.GetTime()));
  if (!_stamps.TryAdd(std::to_string(guildId), stamp)) return false;
  CheckBadge();
  onChanged.Raise();
  return true;
}

void GuildInvites::Describe(const GuildPtr& guild) {
  const int64_t id = guild->data().id;
  const float* stamp = _stamps.Find(std::to_string(id));
  if (!stamp) return;
  guild->endInviteTime = *stamp;
  auto known = std::ranges::find(_guilds, id, [](const GuildPtr& each) { return each->data().id; });
  if (known == _guilds.end())
    _guilds.push_back(guild);
  else
    *known = guild;
  onChanged.Raise();
}

void GuildInvites::GetGuildInvites() {
  RKGuildInfoCommand request;
  for (const auto& [key, stamp] : _stamps)
    if (std::optional<int64_t> id = ParseNumber<int64_t>(key)) request.guild_ids.push_back(*id);
  if (!request.guild_ids.empty()) _server.SendCommandToServer(std::move(request), BackName::Clan);
}

// ---- the player's actions

float GuildInvites::Latest() const {
  float latest = 0;
  for (const auto& [id, stamp] : _stamps) latest = std::max(latest, stamp);
  return latest;
}

void GuildInvites::InvitesListSee() {
  ThePreferences().SetFloat(LastSeen, Latest());
  std::vector<std::string> guilds;
  for (const auto& [id, stamp] : _stamps) guilds.push_back(id);
  SavePreferred(SeenGuilds, guilds);
  CheckBadge();
}

// An invitation is new if it is later than the last one that the player has seen, or if its guild wasn't in
// the list that he saw last. The second check finds new invitations even if the server's clock was set back.
bool GuildInvites::haveNewInvite() const {
  const float seen = ThePreferences().GetFloat(LastSeen);
  const auto guilds = ReadPreferred<std::vector<std::string>>(SeenGuilds);
  return std::ranges::any_of(_stamps, [&](const auto& invite) {
    return invite.value > seen || std::ranges::find(guilds, invite.key) == guilds.end();
  });
}

void GuildInvites::CheckBadge() {
  if (haveNewInvite())
    return _dispatcher.DispatchCommand(NewNotificationCommand{.pattern = NotificationHelper::INVITE});
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = NotificationHelper::INVITE});
}

void GuildInvites::Drop(int64_t guildId) {
  _stamps.Remove(std::to_string(guildId));
  Replace(Stamps(_stamps));
}

void GuildInvites::RejectGuild(int64_t id) {
  _server.SendCommandToServer(RKGuildInvRejectCommand{.guild_id = id}, BackName::Clan);
  Drop(id);
}

void GuildInvites::AutoRejectGuild() {
  _isAutoReject = !_isAutoReject;
  _server.SendCommandToServer(RKGuildInvAutoRejectCommand{.is_on = _isAutoReject}, BackName::Clan);
  Replace({});
}

}  // namespace guild
