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

// The whole game. The test gives quests, and does what they ask for.
struct QuestGame : demo::PlayedGame {
  using PlayedGame::PlayedGame;

  IQuestService& quests() { return Get<IQuestService>(); }
  // `members` are those of the quest's record, beside the ident. Returns null if the quest is gone at once.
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
  // Loses the session after a report, so that the same client gets a first sync.
  void Reconnect() {
    Play("wait 1.5\n trouble {\"silent\": true}\n until no ready 2m\n trouble {}\n until ready 2m\n wait 1");
  }

  void GainExperience(int32_t amount) {
    Get<economy::IRewardService>().HandleReward({.type = RewardType::player_exp, .count = amount});
  }
  bool HasBadge(std::string_view key) { return Get<gui::INotificationManager>().HasNotification(key); }
};

}  // namespace goals
