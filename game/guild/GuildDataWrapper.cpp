/*
 * Wraps the data of one guild and gives access to its settings, members and investors. The member
 * list and the investors are optional: readers treat a missing map as empty, while EditableMembers
 * and AddInvestorCount create it when they need it. Changes are made in the wrapped copy.
 */
#include "game/guild/GuildDataWrapper.h"

#include <algorithm>

#include "game/guild/GuildHelper.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace guild {

GuildDataWrapper::GuildDataWrapper(GuildData data)
    : geo_code(GuildHelper::GetGeoCode(data.geo)), _data(std::move(data)) {
  if (const int32_t* level = _data.town ? _data.town->Find(GuildHelper::ClanHouse) : nullptr)
    guildLvl = *level;
}

GuildDataWrapper::GuildDataWrapper(std::string_view guild_id, GuildData data)
    : GuildDataWrapper(std::move(data)) {
  std::optional<int64_t> id = ParseNumber<int64_t>(guild_id);
  if (!id) throw FormatError(Format("{0} is no id of a guild", guild_id));
  _data.id = *id;
}

void GuildDataWrapper::ReplaceSettings(int32_t type, uint32_t minLvl) {
  _data.private_ = type;
  _data.min_level = minLvl;
}

// Copies only the fields that carry news: 0 means unchanged for the level and the counts, a
// negative number for private_, where 0 is a real value. A minimum level of 0 can therefore be set
// only through ReplaceSettings.
void GuildDataWrapper::ReplaceDataDiff(const GuildData& updData) {
  if (updData.min_level != 0) _data.min_level = updData.min_level;
  if (updData.private_ >= 0) _data.private_ = updData.private_;
  if (updData.members_count > 0) _data.members_count = updData.members_count;
  if (updData.members_max_count > 0) _data.members_max_count = updData.members_max_count;
  if (updData.target_building) _data.target_building = updData.target_building;
}

// ---- members

const OrderedMap<int64_t, Rank>& GuildDataWrapper::members() const {
  static const OrderedMap<int64_t, Rank> nobody;
  return _data.members ? *_data.members : nobody;
}

OrderedMap<int64_t, Rank>& GuildDataWrapper::EditableMembers() {
  return _data.members ? *_data.members : _data.members.emplace();
}

std::vector<int64_t> GuildDataWrapper::memberIds() const {
  std::vector<int64_t> ids;
  for (const auto& [id, rank] : members()) ids.push_back(id);
  return ids;
}

// Without a member list, the count that came with the data is used.
int32_t GuildDataWrapper::memberCount() const {
  return _data.members ? int32_t(_data.members->size()) : _data.members_count;
}

int32_t GuildDataWrapper::CountOf(Rank rank) const {
  return int32_t(std::ranges::count_if(members(), [&](const auto& member) { return member.value == rank; }));
}

void GuildDataWrapper::RemoveMember(int64_t user_id) {
  if (_data.members) _data.members->Remove(user_id);
}

// Adds step to the rank's number, so step -1 turns 3 into 2. A member who already has the rank
// last stays unchanged, and the result is empty.
std::optional<Rank> GuildDataWrapper::MoveRank(int64_t user_id, Rank last, int32_t step) {
  Rank& rank = EditableMembers().At(user_id);
  if (rank == last) return std::nullopt;
  return rank = Rank(int32_t(rank) + step);
}

OrderedMap<int64_t, InvestorData> GuildDataWrapper::GetInvestorsByBuilding(
    const std::string& townBuildingIdent) const {
  OrderedMap<int64_t, InvestorData> found;
  std::string line = "[investors]: ";
  if (_data.investors)
    for (const auto& [id, buildings] : *_data.investors)
      if (const InvestorData* invested = buildings.Find(townBuildingIdent)) {
        found.Set(id, *invested);
        line += Format("\n {0}: {1}", id, invested->ToString());
      }
  CustomLog::Log(line);
  return found;
}

void GuildDataWrapper::AddInvestorCount(int64_t userId, const std::string& buildingIdent, int64_t value,
                                        int32_t count) {
  if (!_data.investors) _data.investors.emplace();
  InvestorData& invested = (*_data.investors)[userId][buildingIdent];
  // Both numbers are added to what is there: a count of 3 and a value of 100 become 5 and 150
  // after a call with 50 and 2.
  invested.count += count;
  invested.value.number += value;
}

}  // namespace guild
