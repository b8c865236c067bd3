#pragma once

#include "core/commands/IRKCommandDispatcher.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/economy/rewards/RewardCommands.h"
#include "game/goals/quests/IQuestService.h"
#include "gui/common/notifications/INotificationManager.h"
#include "libs/base/Text.h"
#include "tests/support/Have.h"
#include "tests/support/PlayedGame.h"

namespace goals {

// The whole game, for tests that give the player quests and fulfil them.
struct QuestGame : demo::PlayedGame {
  using PlayedGame::PlayedGame;

  IQuestService& quests() { return Get<IQuestService>(); }
  // Activates a quest. `members` are all members of its record except the ident. Returns null if the quest
  // ends at once.
  QuestPtr Give(const std::string& ident, const std::string& members) {
    Play(Format(R"(say xclient.activate_quest {{"quests": {{"{0}": {{"ident": "{0}", {1}}}}}}})", ident,
                members));
    return quests().GetQuest(ident);
  }
  bool Claim(const std::string& ident) {
    QuestCompletionError error;
    return quests().TryCompleteQuest(ident, error);
  }
  template <class Trigger>
  void Happen(Trigger trigger, int times = 1) {
    while (times-- > 0) Get<IRKCommandDispatcher>().DispatchCommand(trigger);
  }
  // Lets the client report its state, and breaks the connection until the client must begin a new session.
  void Reconnect() {
    Play("wait 1.5\n trouble {\"silent\": true}\n until no ready 2m\n trouble {}\n until ready 2m\n wait 1");
  }

  void GainExperience(int32_t amount) {
    Get<economy::IRewardService>().HandleReward({.type = RewardType::player_exp, .count = amount});
  }
  bool HasBadge(std::string_view key) { return Get<gui::INotificationManager>().HasNotification(key); }
};

}  // namespace goals
