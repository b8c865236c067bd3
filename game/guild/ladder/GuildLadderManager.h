/*
 * Declares the ladder manager, which holds the last ratings received, a cache of members' names
 * and the list of names still awaited.
 */
#pragma once

#include <map>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/social/GuildPayloads.h"
#include "game/guild/ladder/IGuildLadderManager.h"

namespace commands {
class IRKCommandServer;
}
namespace payloads {
struct RKUserInfo;
}
namespace player {
class IUserInfoService;
}

namespace guild {

class IGuildManager;

class GuildLadderManager final : public IGuildLadderManager, public BaseRKCommandSubscriber {
 public:
  GuildLadderManager(IRKCommandServer& server, IGuildManager& guild, player::IUserInfoService& users);
  static void BindHandlers(Handlers& on);
  // An answer to a request made before the connection broke may not come. With the list cleared,
  // OnUsers raises no event until the next ratings fill it again.
  void OnReConnect() override { _asked.clear(); }

  void RefreshLadder() override;
  OrderedMap<GuildRatingType, LadderItemData> GetTop() const override;
  std::vector<LadderItemData> GetRating(GuildRatingType type) const override;

 private:
  void OnLadderRequest(const RKGuildGetLadderCommand& command);
  void OnUsers(const OrderedMap<int64_t, RKUserInfo>& users);
  // The result points into _ladderData, so it must not be kept until the next ratings replace
  // them.
  const std::vector<LadderPlaceData>* GetRatingList(GuildRatingType type) const;
  LadderItemData RowOf(GuildRatingType type, const LadderPlaceData& place) const;

  IRKCommandServer& _server;
  IGuildManager& _guild;
  player::IUserInfoService& _users;

  std::optional<GuildLadderData> _ladderData;
  // Kept from one refresh to the next, so that only missing names are requested.
  std::map<int64_t, std::string> _userNames;
  std::vector<int64_t> _asked;  // members whose names the server hasn't sent yet
};

}  // namespace guild
