#pragma once

#include "engine/motion/Tween.h"
#include "game/dungeons/CheckDifficulty.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/map/CheckView.h"

namespace dungeons_gui {

class DungeonCheckPosition;

ENUM(CheckStatus, int32_t, empty = 0, pending, in_progress, finished, canceled)

// The card of a check on a room's map. Before a run its buttons open the picker. In the replay it shows the
// state of the check.
class DungeonCheckView final : public CheckView {
 public:
  MEMBER_ENUM(Mode, int32_t, prepare = 0, run_in_progress)
  struct ModeGroupElement {
    Ref<CanvasGroup> canvasGroup;
    Ref<SceneObject> sceneObject;
    Vector2 statPosition;  // the position of the status while this group is shown; zero keeps it unchanged
    FIELDS(canvasGroup, sceneObject, statPosition)
  };

  Event<> onSetCharactersButtonClick, onDeselectCharactersButtonClick;

  // The place of effects over the card.
  SETTING(Vector3, checkAnimationOffset);
  AUTHORED(RectTransform, checkAnimationRoot);

  void Setup(const DungeonCheckPosition& checkPosition, Ref<TweenAnimationWatcher> animationWatcher);
  void SetCheckData(const RKDungeonRunCheck& check, const std::string& group, Mode mode, int32_t checkIndex);
  // Only the first call shows the card. It also adds the check's number to the names of the card and of its
  // buttons, for the tutorial.
  void Show(float delay);

  void SetCharacter(const heroes::Character& character, CheckDifficulty checkDifficulty, bool animate);
  void ClearCharacter() override;
  void SetHasCharacter(bool hasCharacter);
  void UpdateCheckDiffuculty(CheckDifficulty checkDifficulty) override;

  // ---- replay
  CheckStatus currentStatus() const { return _currentStatus; }
  void SetStatus(CheckStatus status);
  static std::string GetStatusName(CheckStatus status);
  // A bandage flies from `iconSpawnPos` to the card. Then the check is shown as cancelled.
  Sequence SetDied(const Vector3& iconSpawnPos);
  // Replaces the card by the check's name. The card's parts don't exist afterwards.
  void ReplaceWithEmptyCheck(IGUILoader& guiLoader);
  bool isReplaced() const { return !_checkName; }

  void SetStatValueAnimationProgress(float progress);
  float GetStatValueAnimationProgress() const { return _statValueAnimationProgress; }

 private:
  void Created() override;

  void SetElementGroupVisibility(const ModeGroupElement& group, bool isVisible);
  void SetTutorialNames();
  Sequence NewSequence();
  Tween TweenProgress(float from, float to, float seconds);
  Sequence ChangeToTextAnimation(CheckStatus status);
  void PunchCheckIcon(Sequence sequence, bool useColorAnimation);

  AUTHORED(Text, _status);
  AUTHORED(Text, _checkName);
  AUTHORED(RectTransform, _statusRoot);
  AUTHORED(RectTransform, _statBackRect);
  SETTING(Vector2, _statMinMaxCheckBackPosition);  // the background's width without the number, and with it
  SETTING(ModeGroupElement, _noCharacterElements);
  SETTING(ModeGroupElement, _hasCharacterElements);
  SETTING(ModeGroupElement, _walkthroughElements);
  AUTHORED(ButtonProxy, _setCharacterButton);
  AUTHORED(ButtonProxy, _deselectCharacterButton);
  SETTING(Color, _canceledCheckColor);
  SETTING(Ref<Sprite>, _checkFinishedIcon);
  AUTHORED(CanvasGroup, _rootGroup);
  AUTHORED(SceneObject, _contentRoot);
  AUTHORED(GUIAnimationSetter, _showAnimation);

  Ref<TweenAnimationWatcher> _watcher;
  Mode _mode = Mode::prepare;
  CheckStatus _currentStatus = CheckStatus::empty;
  int32_t _positionIndex = 0;
  float _statValueAnimationProgress = 1;
};

// Shown instead of a check that nobody takes.
class DungeonNoCheckView final : public UIElement {
 public:
  void Setup(std::string checkName);

 private:
  AUTHORED(Text, _checkName);
};

}  // namespace dungeons_gui
