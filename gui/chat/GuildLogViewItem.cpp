/*
 * Shows entries of the guild's log, whose details are packed into the text of a chat message.
 * GuildLogViewItem parses this text, picks one of five layouts by the entry's type and lets it
 * write the localised texts. The layouts rely on PatternOf to send them only the types they can
 * describe, so a new type needs a case there and usually a branch in its layout.
 */
#include "gui/chat/GuildLogViewItem.h"

#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Text.h"
#include "game/chat/ChatHelper.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "gui/controls/SetShown.h"
#include "gui/guild/GuildDialog.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace chat_gui {
namespace {

using enum GuildLogType;

template <class... Args>
std::string LogText(std::string_view name, const Args&... args) {
  // LogText("new_member") looks up gui/window/chat/guild_log/new_member. The arguments fill
  // placeholders such as {0}.
  return Localized(Format("gui/window/chat/guild_log/{0}", name), args...);
}

std::string BuildingOf(const GuildLogData& data) {
  return Localized(LocalizationUtils::GetBuildingTitleKey(data.building_ident));
}

// The localised name of the log entry's item. Empty if the library doesn't have it.
template <class Library>
std::string ItemOf(const GuildLogData& data) {
  const auto* item = LazyInjection<Library>()->GetEntryByName(data.item_ident);
  return item ? Localized(item->client.title) : "";
}

void Describe(Text& label, const GuildLogData& data, std::string text) {
  label.SetColor(ChatHelper::GetLogDescColor(data.type));
  label.SetText(std::move(text));
}

}  // namespace

// ---- the layouts of log entries

void EasyPatternGuildLog::Init(const GuildLogData& data) {
  // The last branch takes whatever remains, which is guild_leave as long as PatternOf sends no
  // further type here. A type added there without a branch here would read as a departure.
  Describe(*_text, data,
           data.type == building_levelup
               ? LogText("building_lvl_up", BuildingOf(data), ShortName(data.new_level))
           : data.type == join                 ? LogText("new_member")
           : data.type == GuildLogType::rename ? LogText("guild_rename", ShortName(data.guild_name))
           : data.type == help_map_extend      ? LogText("extend_help")
                                               : LogText("leave_guild"));
}

void EasyMultiLinePatternGuildLog::Init(const GuildLogData& data) {
  const bool isCraft = data.type == GuildLogType::craft;
  _title->SetText(LogText(isCraft ? "craft_title" : "help_furniture_title"));
  // The text for a crafted item depends on its rarity and names the item from the inventory
  // library. Both kinds of help show only the name from the map library, so the description is
  // empty if the item isn't found there.
  Describe(*_description, data,
           isCraft ? LogText("craft_desc/" + NameOf(data.rarity), ItemOf<IInventoryLibrary>(data))
                   : ItemOf<IMapItemLibrary>(data));
}

void IconPatternGuildLog::Init(const GuildLogData& data) {
  const bool isGoal = data.type == goal;
  SetShown(_goalPicture, isGoal);
  SetShown(_milestonePicture, !isGoal);
  _title->SetText(LogText(isGoal ? "goal_title" : "milestone_title"));
  Describe(*_description, data, isGoal ? BuildingOf(data) : LogText("milestone_desk"));
}

void RankPatternGuildLog::Init(const GuildLogData& data) {
  // Doesn't go through Describe, so this text doesn't get the colour of its log type.
  _text->SetText(LogText("new_rank"));
  guild_gui::ShowRank(_rankIcon, _rankName, data.rank);
}

void KickPatternGuildLog::Init(const GuildLogData& data) {
  // The result is put into a text with markup, so tags in a nickname are escaped. Shortening comes
  // first, because a cut after escaping could split an escape sequence.
  auto plain = [](const std::string& text) { return EscapeTags(ShortName(text)); };
  // A rank that can't be parsed is shown as member.
  const Rank his = ParseEnum<Rank>(data.objective_rank).value_or(Rank::member);
  const std::string who = Format("<color=#FFFFFF><sprite name=Guild/{0}> {1} ({2})</color>", his,
                                 plain(data.objective_nickname), plain(data.objective_level));
  // Looks at the translation before its placeholder is filled. One with {0} gets the player at
  // that place; one without it, such as "Removed:", gets him appended after a space.
  const bool hasPlace = Localized("gui/window/chat/guild_log/kicked").find("{0}") != std::string::npos;
  Describe(*_kickedText, data, LogText("kicked", who) + (hasPlace ? "" : " " + who));
}

// ---- GuildLogViewItem

PatternGuildLog* GuildLogViewItem::PatternOf(GuildLogType type) const {
  switch (type) {
    case GuildLogType::craft:
    case help_map_item:
    case help_outpost_map_item:
      return _multiLinePattern.get();
    case rank:
      return _rankPattern.get();
    case goal:
    case milestone:
      return _iconPattern.get();
    case guild_kick:
      return _kickPattern.get();
    case building_levelup:
    case join:
    case GuildLogType::rename:
    case help_map_extend:
    case guild_leave:
      return _easyPattern.get();
    default:
      // Init then shows no layout, only the common parts of the row.
      CustomLog::LogError(Format("Unexpected guild log type{0}", int32_t(type)));
      return nullptr;
  }
}

void GuildLogViewItem::Init(const RKChatMessage& message, double now, bool isMine, int32_t clanLevel,
                            std::optional<Rank> senderRank) {
  BaseChatViewItem::Init(message, now, isMine);
  // A text that can't be parsed gives a default entry, so nothing of the row's previous entry
  // remains.
  _entry = ChatHelper::ParseLog(message.msg).value_or(GuildLogData());
  // An entry about a rank shows one in its layout, so the sender's own rank icon is hidden.
  ShowRank(_entry.type == rank ? std::nullopt : senderRank);

  const bool isOfGuild = _entry.type == milestone || _entry.type == GuildLogType::rename;
  SetShown(_guildLevelBack, isOfGuild);
  SetShown(_characterLevelBack, !isOfGuild);
  // These entries are about the guild as a whole. Its level and a general title replace the
  // sender's, which the base Init has written, so this has to come later.
  if (isOfGuild) {
    _levelText->SetText(std::to_string(clanLevel));
    _nameText->SetText(LogText("guild_log_title"));
  }

  // The old layout is hidden before _pattern changes; otherwise two could be visible at once.
  // _pattern is empty before the first Init and after an unexpected type, so SetShown has to
  // accept an empty reference.
  SetShown(_pattern, false);
  _pattern = PatternOf(_entry.type);
  SetShown(_pattern, true);
  if (_pattern) _pattern->Init(_entry);
}

}  // namespace chat_gui
