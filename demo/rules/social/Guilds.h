#pragma once

#include "core/commands/payloads/social/GuildData.h"
#include "demo/rules/Messages.h"

// What the rules of guilds, their boards and the chat share.
namespace demo {

using namespace payloads;

std::optional<GuildData> OwnGuild(Turn& turn);
// The others in it.
std::vector<int64_t> Mates(Turn& turn);
void AddGuildToUserInfo(Turn& turn, int64_t userId, Json& info);
// For the ladder: "guild_helps" or "bb_tasks".
void CountDeed(Turn& turn, const char* deed);

// Somebody writes in the world's chat ('g'), the guild's ('c') or its log ('l'), so many seconds from now.
// What lies in the past is only in the history.
void Post(Turn& turn, char kind, int64_t userId, const std::string& text, double after = 0);
void SendBountyBoard(Turn& turn);
// The player has left his guild, and all that was on its boards.
void LeaveBountyBoard(Turn& turn);
void LeaveHelpBoard(Turn& turn);

}  // namespace demo
