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
  // A copy of the quest's data, set only for tasks of the battle pass. The quest of such a task is deleted as
  // soon as it is complete.
  std::optional<QuestInfo> questInfo;
};

// The backgrounds for cards. Each card chooses one at random.
struct QuestBackgroundVariants {
  std::vector<Ref<Sprite>> PaperBackgroundVariants, SubstrateBackgroundVariants, BattlePassBackVariants;
  FIELDS(PaperBackgroundVariants, SubstrateBackgroundVariants, BattlePassBackVariants)
};

// A card of the quests window.
class IQuestViewItem {
 public:
  virtual ~IQuestViewItem() = default;

  Event<> onClick;
  // Raised with the claimed quest, and the place from which its rewards fly.
  Event<const QuestPtr&, const Vector3&> animationFinished;

  virtual void Init(const QuestViewModel& viewModel) = 0;
  virtual void StartAnimation() {}
};

}  // namespace quests_gui
