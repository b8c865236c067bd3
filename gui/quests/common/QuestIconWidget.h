#pragma once

#include "engine/ui/UIElement.h"
#include "game/goals/quests/display/QuestInfo.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine

namespace quests_gui {

// The icon of a quest: a picture, the level that the player must reach, or a tick if the quest is complete.
// In templates it is `questIcon`.
class QuestIconWidget final : public UIElement {
 public:
  // For quests, Init also shows a tick if complete, and an outline in the colour of the required rarity.
  void Init(const Quest& quest);
  void Init(const QuestInfo& questInfo);
  void Init(const QuestData::ClientData& clientData, const QuestObjective* questObjective);
  void InitIconOverride(const std::string& iconName);
  // Restores the template's state. The Init functions call this first.
  void Dispose();

 private:
  void Show(bool isComplete, const QuestData::ClientData& clientData, const QuestObjective* objective,
            std::optional<Rarity> rarity);
  void SetObjectiveIcon(const QuestData::ClientData& clientData, const QuestObjective* objective);
  void SetIcon(const Ref<Sprite>& sprite);
  void AdjustIconSize();

  AUTHORED(Image, _icon);
  OPTIONAL(SceneObject, _checkIcon);
  SETTING(Ref<Sprite>, _defaultIcon);
  SETTING(Ref<Sprite>, _completedIcon);  // used if the template has no `checkIcon`
  AUTHORED(SceneObject, _levelRoot);
  AUTHORED(Text, _level);
  std::optional<Vector2> _initialSize;
  Vector2 _initialAnchorMax;
};

// A quest's reward with its count. In templates it is `questReward`.
class QuestRewardWidget final : public UIElement {
 public:
  static constexpr float ItemIconSize = 120, ResourceIconSize = 72;

  void Init(const Reward& reward);
  // Unlike Init, keeps the template's icon size, text colour and alignment.
  void InitLight(const Reward& reward, bool useSmallIcon = false);
  void Dispose();

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _count);
};

}  // namespace quests_gui
