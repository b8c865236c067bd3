#pragma once

#include <optional>

#include "engine/Math.h"
#include "game/goals/quests/Quest.h"
#include "game/goals/quests/display/QuestInfo.h"

namespace engine {
class Sprite;
}

namespace quests_gui {

struct QuestViewModel {
  QuestPtr quest;
  // A copy of the quest's data, only for tasks of the battle pass: their quests are deleted on completion.
  std::optional<QuestInfo> questInfo;
};

// Backgrounds for the cards of quests. Each card chooses one at random.
struct QuestBackgroundVariants {
  std::vector<Ref<Sprite>> PaperBackgroundVariants, SubstrateBackgroundVariants, BattlePassBackVariants;
  FIELDS(PaperBackgroundVariants, SubstrateBackgroundVariants, BattlePassBackVariants)
};

// A card of the quests window.
class IQuestViewItem {
 public:
  virtual ~IQuestViewItem() = default;

  Event<> onClick;
  // Raised when a claimed quest's card has disappeared, with the position from which the rewards fly away.
  Event<const QuestPtr&, const Vector3&> animationFinished;

  virtual void Init(const QuestViewModel& viewModel) = 0;
  virtual void StartAnimation() {}
};

}  // namespace quests_gui
