/*
 * Registers the guild messages and converts the ranking of members from raw JSON pairs into typed
 * entries. Only the ladder's answer needs this extra step: ParseLadder passes each of its lists to
 * ParseList, which calls ParsePlace for every pair. One bad entry raises an error that ends the
 * whole conversion.
 */
#include "core/commands/payloads/social/GuildPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"

namespace payloads {
namespace {

// Both ["42", 7] and [42, 7] give id 42 and the value 7, held as int64_t for Long and as double
// for Double.
LadderPlaceData ParsePlace(const Json& pair, LadderValueType type) {
  const Json &user = pair[0], &value = pair[1];
  std::optional<int64_t> id = ParseNumber<int64_t>(user.isText() ? user.AsText() : user.ToText());
  // The explicit type selects the variant's alternative, from which LadderPlaceData::type() is
  // derived. A whole number in a Double ranking must therefore still be stored as a double.
  if (id && type == LadderValueType::Double) return {*id, FromJson<double>(value)};
  // A fraction such as 7.5 isn't rounded in a Long ranking; it leads to the error below.
  if (id && value.kind() == JsonKind::whole) return {*id, FromJson<int64_t>(value)};
  throw FormatError(Format("{0} is not a valid entry of a ladder", pair.ToText()));
}

std::vector<LadderPlaceData> ParseList(const std::vector<Json>& pairs,
                                       LadderValueType type = LadderValueType::Long) {
  std::vector<LadderPlaceData> places;
  for (const Json& pair : pairs) places.push_back(ParsePlace(pair, type));
  return places;
}

void ParseLadder(RKGuildGetLadderCommand& command) {
  // Empties `data`, so the raw JSON is freed when this function returns. If an entry is invalid,
  // `data` is already empty and `parsed_data` is unchanged.
  RKLadderCommandData raw = std::exchange(command.data, {});
  // Town progress is the one ranking with real numbers; the others use ParseList's default, Long.
  command.parsed_data = {.blueprints_count = ParseList(raw.blueprints_count),
                         .helps = ParseList(raw.helps),
                         .bb_tasks = ParseList(raw.bb_tasks),
                         .town_progress = ParseList(raw.town_progress, LadderValueType::Double),
                         .networth = ParseList(raw.networth),
                         .prestige = ParseList(raw.prestige)};
}

}  // namespace

void RegisterGuildPayloads(CommandList& list) {
  list.Add<RKGuildStartCommand>();
  list.Add<RKGuildGetStartCommand>();
  list.Add<RKGuildCreateCommand>();
  list.Add<RKGuildNewCommand>();
  list.Add<RKGuildChangeCommand>();
  list.Add<RKGuildInfoUpdateCommand>();
  list.Add<RKGuildRenameCommand>();
  list.Add<RKGuildGetRenameCommand>();
  list.Add<RKGuildInfoCommand>();
  list.Add<RKGuildGetInfoCommand>();
  list.Add<RKGuildRecommendationCommand>();
  list.Add<RKGuildGetRecommendationCommand>();
  list.Add<RKGuildSearchCommand>();
  list.Add<RKGuildGetSearchCommand>();
  list.Add<RKGuildInviteCommand>();
  list.Add<RKGuildGetInviteCommand>();
  list.Add<RKGuildInvitesUpdatedCommand>();
  list.Add<RKGuildInvRejectCommand>();
  list.Add<RKGuildInvAutoRejectCommand>();
  list.Add<RKGuildJoinCommand>();
  list.Add<RKGuildGetJoinCommand>();
  list.Add<RKGuildLeaveCommand>();
  list.Add<RKGuildGetKickCommand>();
  list.Add<RKGuildGetNewMemberCommand>();
  list.Add<RKGuildKickCommand>();
  list.Add<RKGuildMemberLeaveCommand>();
  list.Add<RKGuildPromoteCommand>();
  list.Add<RKGuildDemoteCommand>();
  list.Add<RKGuildGetPromoteCommand>();
  list.Add<RKGuildGetDemoteCommand>();
  list.Add<RKGuildChooseGoalCommand>();
  list.Add<RKGuildGoalUpdatedCommand>();
  list.Add<RKGuildLadderCommand>();
  // Without ParseLadder here, `parsed_data` would stay empty, as it isn't among the command's
  // FIELDS.
  list.Add<RKGuildGetLadderCommand>(ParseLadder);
}

}  // namespace payloads
