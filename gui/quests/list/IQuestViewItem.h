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
  // Set only for tasks of the battle pass: a copy of the quest's data. The card needs it, because the quest
  // itself is deleted as soon as the task is complete.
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
  // Raised when the card of a claimed quest has disappeared. The arguments are the quest and the position
  // from which its rewards fly away.
  Event<const QuestPtr&, const Vector3&> animationFinished;

  virtual void Init(const QuestViewModel& viewModel) = 0;
  virtual void StartAnimation() {}
};

}  // namespace quests_gui
