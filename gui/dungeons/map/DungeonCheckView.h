#pragma once

#include "engine/motion/Tween.h"
#include "game/dungeons/CheckDifficulty.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/map/CheckView.h"

namespace dungeons_gui {

class DungeonCheckPosition;

ENUM(CheckStatus, int32_t, empty = 0, pending, in_progress, finished, canceled)

// The card of a check on a room's map. A check tests one stat of a character. Before a run, the player
// chooses this character with the card's buttons. In the replay, the card shows the check's status.
class DungeonCheckView final : public CheckView {
 public:
  MEMBER_ENUM(Mode, int32_t, prepare = 0, run_in_progress)
  // Parts of the card that are shown and hidden together.
  struct ModeGroupElement {
    Ref<CanvasGroup> canvasGroup;
    Ref<SceneObject> sceneObject;
    // When these parts appear, `_statusRoot` moves to this position. Zero leaves it where it is.
    Vector2 statPosition;
    FIELDS(canvasGroup, sceneObject, statPosition)
  };

  Event<> onSetCharactersButtonClick, onDeselectCharactersButtonClick;

  SETTING(Vector3, checkAnimationOffset);
  // Effects over the card appear at this object.
  AUTHORED(RectTransform, checkAnimationRoot);

  void Setup(const DungeonCheckPosition& checkPosition, Ref<TweenAnimationWatcher> animationWatcher);
  void SetCheckData(const RKDungeonRunCheck& check, const std::string& group, Mode mode, int32_t checkIndex);
  // Shows the card. For the tutorial, also adds the check's number to the names of the card and of its
  // buttons. Later calls do nothing.
  void Show(float delay);

  void SetCharacter(const heroes::Character& character, CheckDifficulty checkDifficulty, bool animate);
  void ClearCharacter() override;
  void SetHasCharacter(bool hasCharacter);
  void UpdateCheckDiffuculty(CheckDifficulty checkDifficulty) override;

  // ---- replay
  CheckStatus currentStatus() const { return _currentStatus; }
  void SetStatus(CheckStatus status);
  static std::string GetStatusName(CheckStatus status);
  // Shows that the injured character's check is cancelled: a bandage flies from `iconSpawnPos` to the card.
  Sequence SetDied(const Vector3& iconSpawnPos);
  // Destroys all parts of the card, and shows only the check's name.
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
  // The width of `_statBackRect` without the required value (`x`) and with it (`y`).
  SETTING(Vector2, _statMinMaxCheckBackPosition);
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

// Replaces the card of a check without a chosen character.
class DungeonNoCheckView final : public UIElement {
 public:
  void Setup(std::string checkName);

 private:
  AUTHORED(Text, _checkName);
};

}  // namespace dungeons_gui
