#pragma once

#include "engine/motion/Tween.h"
#include "game/dungeons/DungeonEndFlowViewModel.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

struct DungeonLevelUpViewModel;
using LevelSegment = DungeonEndFlowViewModel::LevelupProgressData;

// Calculates positions on the bar with all levels of a dungeon, of which only a part is visible. The bar
// slides to the left while it fills, so that the end of the filled part stays visible. Positions count from
// the left edge of the visible part.
class FakeDataBar {
 public:
  MEMBER_ENUM(State, int32_t, Start = 0, Middle, End)
  static constexpr float WindowSize = 864, MarkersSpacing = 279, MaxContentOffsetFromBorders = 27;
  static constexpr float AwayFromBorder = 12;

  FakeDataBar() = default;
  explicit FakeDataBar(const DungeonTemplate& dungeon) : _dungeon(&dungeon) {}

  void UpdateProgress(int32_t level, int32_t deltaExp, bool isNewProgress);
  // Returns the length of `deltaExp` on the bar; 0 at the last level.
  float PreCalculateUIDeltaFor(int32_t level, int32_t deltaExp) const;

  State state() const { return _state; }
  int32_t markersCount() const { return int32_t(_dungeon->levels.size()); }
  float MarkerAt(int32_t level) const { return _start + MarkersSpacing * float(level - 1); }
  float start() const { return _start; }
  float end() const { return MarkerAt(markersCount()); }
  float oldProgressEnd() const { return _start + _oldWidth; }
  float newProgressEnd() const { return _start + _newWidth; }

 private:
  const DungeonTemplate* _dungeon = nullptr;
  State _state = State::Start;
  float _start = AwayFromBorder, _oldWidth = 0, _newWidth = 0;
};

// The visible part of the bar of levels, with a shadow at each edge where the bar continues.
class RealDataBar final : public UIElement {
 public:
  void Refresh(const FakeDataBar& bar);
  void SetNewProgressColor(const Color& color);

 private:
  AUTHORED(RectTransform, _progressBarShiftRoot);
  AUTHORED(Image, _newProgress);
  AUTHORED(Image, _oldProgress);
  AUTHORED(CanvasGroup, _leftShadow);
  AUTHORED(CanvasGroup, _rightShadow);
};

// Marks a level on the bar of a dungeon's experience, and shows its reward.
class ExperienceProgressBarMarker final : public UIElement {
 public:
  MEMBER_ENUM(State, int32_t, NotAchieved = 0, Achieved)
  struct Prefs {
    State state = State::NotAchieved;
    Ref<Sprite> backSprite;
    float iconSize = 0, rootHeight = 0;
    FIELDS(state, backSprite, iconSize, rootHeight)
  };

  int32_t level() const { return _level; }
  // Returns false if the marker already had this level.
  bool Bind(int32_t level) { return std::exchange(_level, level) != level; }
  void Init(const DungeonLevelUpViewModel& data, State state);
  void UpdateState(State state);
  void SetVisible(bool isVisible);
  void UpdatePosition(float x);

 private:
  AUTHORED(CanvasGroup, _root);
  AUTHORED(CanvasGroup, _iconRoot);
  AUTHORED(Image, _icon);
  AUTHORED(Image, _subIcon);
  AUTHORED(Text, _levelText);
  AUTHORED(SceneObject, _achievedMark);
  AUTHORED(Image, _back);
  SETTING(std::vector<Prefs>, _prefs);

  int32_t _level = 0;
};

// Shows a dungeon's experience before and after a run, with markers for the levels near the present one.
class ExperienceProgressBarMarkerContainer final : public UIElement {
 public:
  static constexpr int MaxMarkersCount = 3;
  struct ProgressAnimationSettings {
    float baseDuration = 8;  // seconds for four levels
    FIELDS(baseDuration)
  };
  struct LevelUpAnimationSettings {
    float punchPower = 0.3f, punchDuration = 0.25f;
    Ease punchEase = Ease::inOutElastic;
    FIELDS(punchPower, punchDuration, punchEase)
  };

  void Initialize(DungeonPtr dungeon);
  void UpdateProgress(int32_t level, int32_t delta, bool isOld);
  void SetNewProgressBarColor(const Color& color) { _realDataBar->SetNewProgressColor(color); }
  // Fills the bar from the old to the new experience. If a new level is reached, its marker lights up.
  // `onProgressUpdated` gets each value on the way.
  Sequence AnimateDungeonProgress(const LevelSegment& segment, Delegate<int32_t> onProgressUpdated);
  Ref<ExperienceProgressBarMarker> GetMarker(int32_t level) const;  // empty if the level has none now

 private:
  void BindMarkers(int32_t level);
  void InitMarker(ExperienceProgressBarMarker& marker, int32_t reached) const;
  void LightUp(int32_t level);

  AUTHORED(RealDataBar, _realDataBar);
  AUTHORED_LIST(ExperienceProgressBarMarker, _markers, MaxMarkersCount);
  SETTING(ProgressAnimationSettings, _progressAnimationSettings);
  SETTING(LevelUpAnimationSettings, _levelUpAnimationSettings);

  DungeonPtr _dungeon;
  FakeDataBar _fakeDataBar;
};

}  // namespace dungeons_gui
