/*
 * Turns a line of the guild's log into a GuildLogData entry and picks a text colour for each entry
 * type. ParseLog splits the line at '|', takes the type from the first field, and lets Fill read
 * the others in the order which that type requires. Fill reports a missing or invalid field by
 * throwing FormatError; ParseLog catches it, so its callers see nullopt instead.
 */
#include "game/chat/ChatHelper.h"

#include "libs/base/Errors.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace chat {
namespace {

// Returns the value with exactly this name, or with this number.
template <class E>
std::optional<E> ParseExactly(const std::string& text) {
  std::optional<E> value = ParseEnum<E>(text);
  return value && (NameOf(*value) == text || ParseNumber<int32_t>(text)) ? value : std::nullopt;
}

void Fill(GuildLogData& entry, const std::vector<std::string>& fields) {
  // This is the index of the last field taken; 0 is the type. For "join|2001" the first next()
  // raises it to 1 and returns "2001"; for "join" alone, 1 reaches the field count and next()
  // throws. Surplus fields are ignored.
  size_t read = 0;
  auto next = [&]() -> const std::string& {
    if (++read >= fields.size()) throw FormatError("it has too few fields");
    return fields[read];
  };
  auto need = [&](auto value) {
    if (!value) throw FormatError(Format("field {0} has an invalid value", read));
    return *value;
  };
  auto user = [&] { entry.user_id = need(ParseNumber<int64_t>(next())); };

  using enum GuildLogType;
  switch (entry.type) {
    case invest:
      entry.building_ident = next();
      entry.invest_count = next();
      entry.invest_sum = next();
      return;
    case craft:
      entry.item_ident = next();
      entry.rarity = need(ParseExactly<Rarity>(next()));
      return;
    case building_levelup:
      entry.building_ident = next();
      entry.new_level = next();
      return;
    case join:
    case help_map_extend:
      return user();
    case rank:
      entry.rank = need(ParseExactly<Rank>(next()));
      return;
    case rename:
      entry.guild_name = next();
      return;
    case goal:
      entry.building_ident = next();
      return;
    case help_map_item:
    case help_outpost_map_item:
      user();
      entry.item_ident = next();
      return;
    case milestone:
      entry.milestone_id = next();
      return;
    case guild_kick:
      user();
      entry.objective_nickname = next();
      entry.objective_level = next();
      entry.objective_rank = next();
      return;
    case guild_leave:
      user();
      // An unknown rank becomes leader instead of making the entry invalid, as it does for `rank`.
      // The field itself must still be there, or next() throws.
      entry.rank = ParseExactly<Rank>(next()).value_or(Rank::leader);
      return;
    case player_inactivity:
      return;
  }
  // A type without a case is logged, but nothing is thrown, so ParseLog still returns an entry
  // with just its type.
  CustomLog::LogError(Format("Unexpected guild log type{0}", int32_t(entry.type)));
}

}  // namespace

std::optional<GuildLogData> ChatHelper::ParseLog(std::string_view message) {
  std::vector<std::string> fields = Split(message, '|');
  // Ensures that fields[0] exists even if the split yields nothing.
  if (fields.empty()) fields.emplace_back();
  std::optional<GuildLogType> type = ParseExactly<GuildLogType>(fields[0]);
  if (!type) {
    CustomLog::LogError("Can't parse GuildLog type: " + fields[0]);
    return std::nullopt;
  }
  try {
    GuildLogData entry{.type = *type};
    Fill(entry, fields);
    return entry;
  } catch (const FormatError& error) {
    CustomLog::LogError(Format("Can't parse GuildLog {0}: {1}", message, error.what()));
    return std::nullopt;
  }
}

Color ChatHelper::GetLogDescColor(GuildLogType logType) {
  // Converts components from 0–255 to 0–1, so 255 becomes 1 and 99 about 0.39; alpha is always 1.
  auto rgb = [](float r, float g, float b) { return Color{r / 255, g / 255, b / 255, 1}; };
  using enum GuildLogType;
  switch (logType) {
    case milestone:
      return rgb(184, 255, 114);
    case join:
      return rgb(165, 255, 122);
    case goal:
      return rgb(255, 151, 99);
    case rename:
      return rgb(184, 163, 157);
    case help_map_item:
    case help_outpost_map_item:
      return rgb(255, 150, 99);
    case guild_leave:
    case guild_kick:
      return rgb(255, 99, 50);
    default:
      return rgb(255, 249, 238);
  }
}

}  // namespace chat
