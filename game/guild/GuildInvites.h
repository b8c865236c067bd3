#pragma once

#include <memory>
#include <string>
#include <vector>

#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"
#include "libs/base/OrderedMap.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
class IServerTimeModel;
}  // namespace commands

namespace guild {

class GuildDataWrapper;
using GuildPtr = std::shared_ptr<GuildDataWrapper>;

// The guilds that have invited the player, and the badge for new invitations. GuildManager owns this object
// and passes the server's messages on to it.
class GuildInvites final : public Tracked {
 public:
  using Stamps = OrderedMap<std::string, float>;
  GuildInvites(IRKCommandDispatcher& dispatcher, IRKCommandServer& server, IServerTimeModel& serverTime)
      : _dispatcher(dispatcher), _server(server), _serverTime(serverTime) {}

  Event<> onChanged;

  bool haveInvites() const { return !_stamps.empty(); }
  bool haveNewInvite() const;  // whether there is an invitation that the player hasn't seen
  bool HaveExistGuildInvite(int64_t guildId) const { return _stamps.Contains(std::to_string(guildId)); }
  // The inviting guilds whose data the server has sent.
  const std::vector<GuildPtr>& guilds() const { return _guilds; }
  void GetGuildInvites();  // asks the server for the data of all inviting guilds

  void InvitesListSee();  // marks all invitations as seen
  void RejectGuild(int64_t id);
  bool isAutoReject() const { return _isAutoReject; }
  void AutoRejectGuild();  // switches automatic rejection on or off, and drops all invitations

  // ---- for the GuildManager
  void Replace(const Stamps& stamps);  // `stamps`: the time of each invitation, by the guild's id
  void SetAutoReject(bool isOn) { _isAutoReject = isOn; }
  bool Add(int64_t guildId);  // returns false if the guild has already invited the player
  void Describe(const GuildPtr& guild);
  void Drop(int64_t guildId);

 private:
  float Latest() const;
  void CheckBadge();

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  IServerTimeModel& _serverTime;
  Stamps _stamps;
  std::vector<GuildPtr> _guilds;
  bool _isAutoReject = false;
};

}  // namespace guild
