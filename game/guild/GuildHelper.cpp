/*
 * Answers questions about the player's rights in his guild, about region codes, and about what a
 * change of members would do to the town. It keeps no state: the functions fetch the services when
 * they are called, so their answers follow the current guild. The rights go through HasRight(),
 * and both forecasts for the town pass their new investment totals to AddDiff(), which keeps only
 * the buildings whose level would change.
 */
#include "game/guild/GuildHelper.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "game/data/guild/IGeoDict.h"
#include "game/guild/BuildingDiffModel.h"
#include "game/guild/GuildDataWrapper.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IUserInfoService.h"
#include "game/town/ITownBuildingsService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace guild {
namespace {

GuildPtr OwnGuild() { return LazyInjection<IGuildManager>()->userGuild(); }
int64_t OwnId() { return LazyInjection<player::IUserInfoService>()->currentUserId(); }

// A lower value is a higher rank, so `officer` admits officers and the leader, and `leader` admits
// only the leader. A guild without its list of members gives no rights, but that isn't logged,
// because the server may send a guild that way.
bool HasRight(Rank lowest, std::string_view right) {
  GuildPtr guild = OwnGuild();
  if (!guild || guild->members().empty()) return false;
  if (const Rank* rank = guild->members().Find(OwnId())) return *rank <= lowest;
  CustomLog::LogError(
      Format("GuildHelper.{0}: guild {1} not contains user {2}", right, guild->data().id, OwnId()));
  return false;
}

// Adds the building to `diffs` if its level would change with this total number of investments.
void AddDiff(std::vector<BuildingDiffModel>& diffs, Ref<town::ITownBuilding> building, int32_t investments) {
  int32_t level = LazyInjection<town::ITownBuildingsService>()->CalculateBuildingLevelByInvestmentsCount(
      building->ident(), investments);
  if (level == building->level()) return;
  // Keeps the highest level first. Among buildings of levels 5, 3 and 1, another one of level 3
  // goes between 3 and 1, so equal levels stay in the order in which they were added.
  auto place =
      std::ranges::upper_bound(diffs, building->level(), std::greater(), &BuildingDiffModel::currentLevel);
  diffs.insert(place, {building, building->level(), level});
}

}  // namespace

bool GuildHelper::canInvite() { return HasRight(Rank::officer, "canInvite"); }
bool GuildHelper::canChangeSettings() { return HasRight(Rank::leader, "canChangeSettings"); }

bool GuildHelper::CanKickFromProfile(Rank rank) {
  return GetMyRank() == Rank::officer && rank == Rank::member;
}

bool GuildHelper::IsMyGuild(int64_t id) {
  GuildPtr guild = OwnGuild();
  return guild && guild->data().id == id;
}

std::optional<Rank> GuildHelper::TryGetUserRank(const GuildDataWrapper* data, int64_t userId) {
  const Rank* rank = data ? data->members().Find(userId) : nullptr;
  return rank ? std::optional(*rank) : std::nullopt;
}

// The temporary pointer from OwnGuild() keeps the guild alive until the rank has been copied.
Rank GuildHelper::GetMyRank() { return TryGetUserRank(OwnGuild().get(), OwnId()).value_or(Rank::member); }

std::string GuildHelper::GetGeoCode(std::string_view geo) {
  if (!geo.empty())
    for (const std::string& entry : LazyInjection<IGeoDict>()->template_().code_array) {
      // The first entry that contains the text decides. With an entry "Germany:DE", both "Germany"
      // and "DE" give "DE". If that entry has no second piece, the search stops and the result is
      // "zs".
      if (entry.find(geo) == std::string::npos) continue;
      if (std::vector<std::string> pieces = Split(entry, ':'); pieces.size() > 1) return pieces[1];
      break;
    }
  return "zs";
}

// ---- the town

int32_t GuildHelper::GetBuildingInvestCount(const GuildDataWrapper& guild, const std::string& building) {
  int32_t count = 0;
  if (guild.data().investors)
    for (const auto& [id, buildings] : *guild.data().investors)
      if (const InvestorData* invested = buildings.Find(building)) count += invested->count;
  return count;
}

std::vector<BuildingDiffModel> GuildHelper::GetBuildingsDiffWithoutPlayer(const GuildDataWrapper& guildData,
                                                                          int64_t userId) {
  std::vector<BuildingDiffModel> diffs;
  const auto& investors = guildData.data().investors;
  // Only buildings in which this member has invested can change. If a building has 50 investments
  // and 12 are his, its level is worked out again for 38.
  if (const auto* his = investors ? investors->Find(userId) : nullptr)
    for (const auto& [ident, invested] : *his)
      if (auto building = LazyInjection<town::ITownBuildingsService>()->TryGetBuilding(ident))
        AddDiff(diffs, building, building->totalInvestsCount() - invested.count);
  return diffs;
}

std::vector<BuildingDiffModel> GuildHelper::GetBuildingsDiffChangeGuild(const GuildDataWrapper* newGuild) {
  std::vector<BuildingDiffModel> diffs;
  if (!newGuild) return diffs;
  // The player's own investments move with him: 40 in the new guild and 5 of his own give the
  // level for 45. Locked buildings are left out.
  for (const auto& building : LazyInjection<town::ITownBuildingsService>()->GetBuildings())
    if (building->state() != town::TownBuildingState::Locked)
      AddDiff(diffs, building,
              GetBuildingInvestCount(*newGuild, building->ident()) + building->myInvestmentsCount());
  return diffs;
}

}  // namespace guild
