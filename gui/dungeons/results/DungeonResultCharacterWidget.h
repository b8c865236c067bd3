#pragma once

#include "game/dungeons/DungeonEndFlowViewModel.h"
#include "gui/dungeons/results/DungeonEndWindowAnimationSettings.h"
namespace heroes_gui {
class CharacterCardFace;
class CharacterCardStatView;
}  // namespace heroes_gui

namespace dungeons_gui {

// The card of a character who is back from a run. DungeonRunResultsCharactersWidget plays the animations.
class DungeonResultCharacterWidget final : public UIElement {
 public:
  using Progress = DungeonEndFlowViewModel::CharacterLevelUpProgressData;

  Event<const Progress&> onLevelUp;  // raised when the experience bar is full

  // The settings must live longer than the card.
  void Init(const Progress& data, const DungeonEndWindowAnimationSettings& settings);
  // Gives the card the look with which the animations begin. Call Prepare after building the animations,
  // because building them changes the card.
  void Prepare();

  Sequence GetShowAnimation();
  // The card grows for a moment, the stamina bar falls, and then the card shows how long the character has to
  // rest.
  Sequence GetStaminaAnimation();
  Tween HideRestAnimation();
  Sequence ShowExpAnimation();
  Sequence GetExpAnimation();
  // Empty if the character has gained a level, because he needn't rest then.
  Sequence GetResultAnimation();

 private:
  Sequence GetExpBarAnimation(float from, float to, int32_t level, bool isLevelUp);
  void ShowLevel(int32_t level, bool isCapped);
  bool hasNewLevel() const { return _data.toLevel != _data.fromLevel; }
  bool hasLearnt() const;

  AUTHORED(heroes_gui::CharacterCardFace, _face);
  AUTHORED(CanvasGroup, _rootGroup);
  AUTHORED(RectTransform, _content);
  AUTHORED(CanvasGroup, _selectionShadow);
  AUTHORED(Text, _characterLevel);
  AUTHORED(CanvasGroup, _injuredGroup);
  AUTHORED(CanvasGroup, _statGroup);
  AUTHORED(CanvasGroup, _statUpGroup);
  AUTHORED(heroes_gui::CharacterCardStatView, _statUp);
  AUTHORED(CanvasGroup, _sleepBubble);
  AUTHORED(CanvasGroup, _sleepGroup);
  AUTHORED(Text, _sleepText);
  AUTHORED(CanvasGroup, _staminaGroup);
  AUTHORED(CustomProgressBar, _staminaBar);
  AUTHORED(CanvasGroup, _expGroup);
  AUTHORED(CustomProgressBar, _expBar);

  Progress _data;
  const DungeonEndWindowAnimationSettings* _how = nullptr;
};

}  // namespace dungeons_gui
