#pragma once

#include "game/guild/GuildDataWrapper.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/guild/IGuildManager.h"
#include "tests/play/quests/QuestGame.h"

namespace guild {

// The game of an advanced player. If `rank` isn't empty, he has this rank in guild 11, "Night Shift".
struct SocialGame : goals::QuestGame {
  explicit SocialGame(std::string_view rank = "", const std::string& pictures = "")
      : QuestGame(Format(R"(as veteran
                            given {{"data": {{"beginsInGuild": {{"id": {0}, "rank": "{1}"}}}}}})",
                         rank.empty() ? 0 : 11, rank),
                  pictures) {
    Answers();
  }

  IGuildManager& guilds() { return Get<IGuildManager>(); }
  IGuildHelpManager& helps() { return Get<IGuildHelpManager>(); }
  void Answers() { Play("wait 0.5"); }
  void Say(std::string_view name, std::string_view args) { Play(Format("say xclient.{0} {1}", name, args)); }
  void Restart() { Play("wait 1.5 \n restart \n wait 0.5"); }
};

}  // namespace guild
