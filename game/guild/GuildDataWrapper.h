#pragma once

#include <memory>
#include <optional>
#include <string>

#include "core/commands/payloads/social/GuildData.h"

namespace guild {

// A guild as the client knows it: the server's record, and values that managers and windows add to it.
class GuildDataWrapper {
 public:
  explicit GuildDataWrapper(GuildData data);
  // For records that the server sends in a map from guild ids to guilds. Throws a FormatError if `guild_id`
  // isn't a number.
  GuildDataWrapper(std::string_view guild_id, GuildData data);

  const GuildData& data() const { return _data; }
  GuildType guildType() const { return GuildType(_data.private_); }
  // Empty if the server has sent the guild without its members. Even then, memberCount() is correct.
  const OrderedMap<int64_t, Rank>& members() const;
  std::vector<int64_t> memberIds() const;
  int32_t memberCount() const;
  bool isFull() const { return memberCount() >= _data.members_max_count; }
  int32_t CountOf(Rank rank) const;

  std::string geo_code;
  int32_t guildLvl = 0;  // the level of the guild's hall
  bool isShowPrivateLabel = false;
  std::string searchPart;   // the part of the guild's name to highlight
  float endInviteTime = 0;  // in fact, when the guild invited the player

  void ReplaceName(std::string name) { _data.name = std::move(name); }
  void ReplaceSettings(int32_t type, uint32_t minLvl);
  // Copies the minimum level, type, member counts and target building if `updData` has them.
  void ReplaceDataDiff(const GuildData& updData);
  void UpdateGuildTargetBuilding(GuildTargetBuilding target) { _data.target_building = std::move(target); }

  void AddNewMember(int64_t user_id) { EditableMembers().TryAdd(user_id, Rank::member); }
  void RemoveMember(int64_t user_id);
  void ChangeMemberRank(int64_t user_id, Rank new_rank) { EditableMembers().Set(user_id, new_rank); }

  // These return the new rank, or nullopt if the member already has the highest or the lowest one. The user
  // must be a member.
  std::optional<Rank> PromoteMember(int64_t user_id) { return MoveRank(user_id, Rank::leader, -1); }
  std::optional<Rank> DemoteMember(int64_t user_id) { return MoveRank(user_id, Rank::member, 1); }
  OrderedMap<int64_t, InvestorData> GetInvestorsByBuilding(const std::string& townBuildingIdent) const;
  void AddInvestorCount(int64_t userId, const std::string& buildingIdent, int64_t value, int32_t count);

 private:
  OrderedMap<int64_t, Rank>& EditableMembers();
  std::optional<Rank> MoveRank(int64_t user_id, Rank last, int32_t step);

  GuildData _data;
};

using GuildPtr = std::shared_ptr<GuildDataWrapper>;

}  // namespace guild
