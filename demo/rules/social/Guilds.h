#pragma once

#include "core/commands/payloads/social/GuildData.h"
#include "demo/rules/Messages.h"

// Functions that the rules of guilds, their boards and the chat share.
namespace demo {

using namespace payloads;

std::optional<GuildData> OwnGuild(RuleContext& context);
// The other members of the player's guild.
std::vector<int64_t> Mates(RuleContext& context);
void AddGuildToUserInfo(RuleContext& context, int64_t userId, Json& info);
// Counts something for the ladder: "guild_helps" or "bb_tasks".
void CountDeed(RuleContext& context, const char* deed);

// Writes a message of this user into the world's chat ('g'), the guild's ('c') or its log ('l'), `after`
// seconds from now. With a time in the past it is only added to the history.
void Post(RuleContext& context, char kind, int64_t userId, const std::string& text, double after = 0);
void SendBountyBoard(RuleContext& context);
// Called when the player has left his guild, and with it everything on its boards.
void LeaveBountyBoard(RuleContext& context);
void LeaveHelpBoard(RuleContext& context);

}  // namespace demo
