/*
 * Turns a level and its experience into a sliding bar with up to three markers. A change of
 * progress goes through the container's UpdateProgress: FakeDataBar computes the positions, the
 * markers are bound from them, and then RealDataBar draws the visible part. Old and new progress
 * share one start position, so the latest update decides how far both have slid. Initialize must
 * come first, because the positions need the dungeon's levels.
 */
#include "gui/dungeons/results/ExperienceProgressBar.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/SetShown.h"
#include "gui/dungeons/DungeonLevel.h"
#include "gui/dungeons/levelup/DungeonLevelUpWidgets.h"
#include "gui/dungeons/milestones/DungeonLevelUpViewModel.h"

namespace dungeons_gui {

namespace {

// Refresh runs at each step of an animation, so a shadow that already has the wanted state is left
// alone. Otherwise its fade would start from 0 again each time.
void ShowShadow(const Ref<CanvasGroup>& shadow, bool isShown) {
  if (shadow->object().isActive() == isShown) return;
  shadow->object().SetActive(isShown);
  if (isShown) TweenAlpha(shadow, 1, 0.1f).From(0);
}

}  // namespace

// ---- FakeDataBar

float FakeDataBar::PreCalculateUIDeltaFor(int32_t level, int32_t deltaExp) const {
  // The next level's goal fills one whole gap between markers: with a goal of 200, 50 experience
  // is 279 * 50 / 200 = 69.75 long.
  const MilestoneData* next = _dungeon->GetByLevel(level + 1);
  return next && next->goal != 0 ? MarkersSpacing * float(deltaExp) / float(next->goal) : 0;
}

void FakeDataBar::UpdateProgress(int32_t level, int32_t deltaExp, bool isNewProgress) {
  constexpr float Middle = WindowSize / 2 - MaxContentOffsetFromBorders;
  const float fullWidth = MarkersSpacing * float(markersCount() - 1);
  const float width = MarkersSpacing * float(level - 1) + PreCalculateUIDeltaFor(level, deltaExp);
  (isNewProgress ? _newWidth : _oldWidth) = width;
  // Middle is 432 - 27 = 405. Beyond that width the bar slides left by the surplus, so the filled
  // end stays at 417. With 10 levels, halfway from level 3 to 4, the width is 697.5 and the start
  // 12 - 292.5 = -280.5. Near the end the last marker is fixed at 864 - 12 - 27 = 825.
  _state = width > fullWidth - Middle ? State::End : width > Middle ? State::Middle : State::Start;
  _start = _state == State::End ? WindowSize - fullWidth - AwayFromBorder - MaxContentOffsetFromBorders
                                : AwayFromBorder - std::max(width - Middle, 0.0f);
}

// ---- RealDataBar

void RealDataBar::Refresh(const FakeDataBar& bar) {
  const float width = rectTransform().width();
  const bool atEnd = bar.state() == FakeDataBar::State::End;
  // Fill amounts count from this shift, not from the bar's start. At the end the shift makes a
  // fill of 1 reach exactly the last marker: with a width of 864 it is 825 - 864 = -39.
  const float shift = atEnd ? bar.end() - width : std::max(bar.start(), 0.0f);
  ShowShadow(_leftShadow, atEnd || bar.start() < 0);
  ShowShadow(_rightShadow, !atEnd);
  _progressBarShiftRoot->SetAnchoredPosition({shift, _progressBarShiftRoot->anchoredPosition().y});
  _newProgress->SetFillAmount((bar.newProgressEnd() - shift) / width);
  _oldProgress->SetFillAmount((bar.oldProgressEnd() - shift) / width);
}

void RealDataBar::SetNewProgressColor(const Color& color) { _newProgress->SetColor(color); }

// ---- ExperienceProgressBarMarker

void ExperienceProgressBarMarker::Init(const DungeonLevelUpViewModel& data, State state) {
  SetIconOrDisable(_icon, data.rewardIconFullPath);
  SetIconOrDisable(_subIcon, data.rewardSubIconFullPath);
  _levelText->SetText(DungeonLevel::Wording(data.newLevel));
  UpdateState(state);
}

void ExperienceProgressBarMarker::UpdateState(State state) {
  const bool isAchieved = state == State::Achieved;
  _achievedMark->SetActive(isAchieved);
  SetShown(_levelText, !isAchieved);
  _iconRoot->SetAlpha(isAchieved ? 1 : 0.5f);
  const auto prefs = std::ranges::find(_prefs, state, &Prefs::state);
  // Without settings for the state, the back sprite and the sizes stay as they were.
  if (prefs == _prefs.end()) return;
  _back->SetSprite(prefs->backSprite);
  _icon->rectTransform().SetSize({prefs->iconSize, prefs->iconSize});
  rectTransform().SetHeight(prefs->rootHeight);
}

void ExperienceProgressBarMarker::SetVisible(bool isVisible) { _root->SetAlpha(isVisible); }

void ExperienceProgressBarMarker::UpdatePosition(float x) {
  rectTransform().SetAnchoredPosition({x, rectTransform().anchoredPosition().y});
}

// ---- ExperienceProgressBarMarkerContainer

void ExperienceProgressBarMarkerContainer::Initialize(DungeonPtr dungeon) {
  _dungeon = std::move(dungeon);
  _fakeDataBar = FakeDataBar(_dungeon->template_());
}

void ExperienceProgressBarMarkerContainer::UpdateProgress(int32_t level, int32_t delta, bool isOld) {
  _fakeDataBar.UpdateProgress(level, delta, !isOld);
  BindMarkers(level);
  _realDataBar->Refresh(_fakeDataBar);
}

// Binds the markers to the levels near `level`. Levels that have slid out of sight to the left get no marker.
void ExperienceProgressBarMarkerContainer::BindMarkers(int32_t level) {
  auto marker = _markers.begin();
  const int32_t last = std::min(level + 2, _fakeDataBar.markersCount());
  // At the start of level 5 of 10, level 3 would be at -141 and is skipped, so the markers go to
  // levels 4, 5 and 6, at 138, 417 and 696.
  for (int32_t near = std::max(level - 2, 1); near <= last && marker != _markers.end(); ++near) {
    const float x = _fakeDataBar.MarkerAt(near);
    if (x < 0) continue;
    // A marker that keeps its level only moves. Its state isn't computed again, so a level reached
    // during the animation needs LightUp.
    if ((*marker)->Bind(near)) InitMarker(**marker, level);
    (*marker++)->UpdatePosition(x);
  }
}

void ExperienceProgressBarMarkerContainer::InitMarker(ExperienceProgressBarMarker& marker,
                                                      int32_t reached) const {
  DungeonLevelUpViewModel milestone;
  if (marker.level() > 1)
    milestone = LazyInjection<DungeonLevelUpViewModelService>()->CreateViewModel(*_dungeon, marker.level());
  marker.SetVisible(milestone.levelInfo != nullptr);
  if (milestone.levelInfo)
    marker.Init(milestone, marker.level() <= reached ? ExperienceProgressBarMarker::State::Achieved
                                                     : ExperienceProgressBarMarker::State::NotAchieved);
}

Ref<ExperienceProgressBarMarker> ExperienceProgressBarMarkerContainer::GetMarker(int32_t level) const {
  const auto found = std::ranges::find(_markers, level, [](const auto& marker) { return marker->level(); });
  return found == _markers.end() ? nullptr : *found;
}

Sequence ExperienceProgressBarMarkerContainer::AnimateDungeonProgress(const LevelSegment& segment,
                                                                      Delegate<int32_t> onProgressUpdated) {
  const int32_t level = segment.currentLevel;
  UpdateProgress(level, segment.fromExp, false);
  const float levels = _fakeDataBar.PreCalculateUIDeltaFor(level, std::abs(segment.toExp - segment.fromExp)) /
                       FakeDataBar::MarkersSpacing;
  // With the default settings a whole level takes 2 seconds and half a level 1. The minimum also
  // covers the last level, where the length is 0.
  const float seconds = std::max(_progressAnimationSettings.baseDuration * levels / 4, 0.1f);
  Sequence sequence(this);
  sequence.Append(TweenValue(this, segment.fromExp, segment.toExp, seconds, [=, this](int32_t exp) {
    UpdateProgress(level, exp, false);
    onProgressUpdated(exp);
  }));
  // The punch isn't part of this sequence, so the pause (0.25 + 0.3 seconds by default) lets it
  // finish before whatever follows.
  if (segment.isNewLevel)
    sequence.Append([=, this] { LightUp(level + 1); })
        .AppendInterval(_levelUpAnimationSettings.punchDuration + 0.3f);
  return sequence;
}

void ExperienceProgressBarMarkerContainer::LightUp(int32_t level) {
  const Ref<ExperienceProgressBarMarker> marker = GetMarker(level);
  if (!marker) return;
  marker->UpdateState(ExperienceProgressBarMarker::State::Achieved);
  const auto [power, duration, ease] = _levelUpAnimationSettings;
  TweenPunchScale(marker, Vector3::One() * power, duration).SetEase(ease);
}

}  // namespace dungeons_gui
