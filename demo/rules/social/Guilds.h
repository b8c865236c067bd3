#pragma once

#include "core/commands/payloads/social/GuildData.h"
#include "demo/rules/Messages.h"

// Functions that the rules of guilds, their boards and the chat share.
namespace demo {

using namespace payloads;

std::optional<GuildData> OwnGuild(RuleContext& context);
// The ids of the other members of the player's guild.
std::vector<int64_t> Mates(RuleContext& context);
void AddGuildToUserInfo(RuleContext& context, int64_t userId, Json& info);
// Adds 1 to the player's count of "guild_helps" or "bb_tasks", which the ranking shows.
void CountDeed(RuleContext& context, const char* deed);

// Writes a message of this user into the world's chat ('g'), the guild's ('c') or the guild's log ('l'),
// `after` seconds from now. If `after` is negative, the message is only added to the history.
void Post(RuleContext& context, char kind, int64_t userId, const std::string& text, double after = 0);
void SendBountyBoard(RuleContext& context);
// Call both when the player leaves his guild. They remove taken tasks and requests for help.
void LeaveBountyBoard(RuleContext& context);
void LeaveHelpBoard(RuleContext& context);

}  // namespace demo
