/*
 * Shows one character after a run and builds the animations for the stamina lost, the rest needed
 * and the experience gained. The team's widget calls Init, collects the sequences, calls Prepare,
 * and then plays them in phases. Changes that belong to the card's turn are therefore appended as
 * callbacks, not made while building. These callbacks read _data, so it must stay unchanged until
 * the end.
 */
#include "gui/dungeons/results/DungeonResultCharacterWidget.h"

#include "core/commands/time/TimeUtils.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/heroes/Character.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/heroes/stats/CharacterStatView.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/base/Numbers.h"

namespace dungeons_gui {

namespace {

using Helper = DungeonEndWindowAnimationHelper;
using OldProgressSetup = CustomProgressBar::OldProgressSetup;

constexpr Color InjuredColor = Rgb(0xFF9763);

// Halves go to the even neighbour: 0.125 gives 12, and 0.375 gives 38.
int32_t Percents(float fill) { return ToInt32(RoundToEven(fill * 100)); }

}  // namespace

void DungeonResultCharacterWidget::Init(const Progress& data,
                                        const DungeonEndWindowAnimationSettings& settings) {
  _data = data;
  _how = &settings;
  _face->Init(*data.character);
  _statUp->InitMainStat(data.character->mainStat(), data.statTo, false);
}

bool DungeonResultCharacterWidget::hasLearnt() const {
  const float from = _data.fromLevelValue, to = _data.toLevelValue;
  // A new level counts even if both fractions are equal. Otherwise the difference must exceed a
  // millionth of the larger value, so that rounding noise isn't taken for experience; for 0 and 0
  // the result is false.
  return hasNewLevel() || std::abs(to - from) > 1e-6f * std::max(from, to);
}

void DungeonResultCharacterWidget::Prepare() {
  for (const auto& group :
       {_rootGroup, _selectionShadow, _statUpGroup, _sleepGroup, _expGroup, _sleepBubble, _injuredGroup})
    group->SetAlpha(0);
  // GetShowAnimation slides the card from here to zero. Its tweens have no From and depend on the
  // values set here.
  _content->SetAnchoredPosition({0, 45});
  _staminaBar->SetProgress(1.0f);
  _sleepText->SetText(TimeUtils::ToTimeString(_data.restTime, true));
  _sleepText->SetColor(_data.staminaTo == 0 ? InjuredColor : Color::White());
  _expBar->SetProgress(Percents(_data.fromLevelValue), 100);
  // A capped character who still gained something gets this sprite later, when GetExpBarAnimation
  // has filled the bar.
  _expBar->SetBlockedSprite(_data.isCapped && !hasLearnt());
}

void DungeonResultCharacterWidget::ShowLevel(int32_t level, bool isCapped) {
  _characterLevel->SetText(std::to_string(level));
  _characterLevel->SetColor(isCapped ? GUIConstants::settings().text_colors.warningText : Color::White());
}

Sequence DungeonResultCharacterWidget::GetShowAnimation() {
  return Sequence(this).Append(TweenAlpha(_rootGroup, 1, 0.4f)).Join(TweenAnchored(_content, {}, 0.2f));
}

Sequence DungeonResultCharacterWidget::GetStaminaAnimation() {
  Sequence sequence(this);
  sequence
      .Append([this] {
        // The cards take turns, and the active one is drawn over its neighbours while it is
        // enlarged.
        object().SetAsLastSibling();
        _selectionShadow->SetAlpha(1);
      })
      .Append(Helper::ConstructScale(_content, _how->selectScale))
      .Append(Helper::ConstructPunch(_content, _how->selectPunch))
      .AppendInterval(_how->staminaFillDelay)
      .Append(_staminaBar->SetProgressAnimated(_data.staminaFrom, _data.staminaTo, _data.staminaFrom,
                                               _how->staminaFillDuration))
      .Append(Helper::ConstructFade(_staminaGroup, _how->staminaHideFade));
  if (_data.staminaTo < 1)
    sequence.Join(Helper::ConstructScaleWithFade(_injuredGroup, _how->injuredScaleWithFade));
  return sequence.Append([this] { _sleepBubble->SetAlpha(1); })
      .Append(Helper::ConstructScaleWithFade(_sleepGroup, _how->restShowScaleWithFade))
      .Join(Helper::ConstructScale(_sleepBubble, _how->restBubbleScale))
      .Append(Helper::ConstructScale(_content, _how->unselectScale))
      .Join(Helper::ConstructFade(_selectionShadow, _how->unselectShadowFade));
}

Tween DungeonResultCharacterWidget::HideRestAnimation() {
  return Helper::ConstructFade(_sleepGroup, _how->restHideFade);
}

Sequence DungeonResultCharacterWidget::ShowExpAnimation() {
  return Helper::ConstructScaleWithFade(_expGroup, _how->expShowScaleWithFade);
}

// If the character has gained several levels, those in between aren't shown.
Sequence DungeonResultCharacterWidget::GetExpAnimation() {
  // The pause keeps the card's turn in the team's sequence, though the bar doesn't move.
  if (!hasLearnt()) return Sequence(this).AppendInterval(2 * _how->expFillDelay);
  // From level 3 at 0.7 to level 4 at 0.2, for example, the bar fills from 70 to 100, onLevelUp is
  // raised, and a second run goes from 0 to 20.
  Sequence sequence = GetExpBarAnimation(_data.fromLevelValue, hasNewLevel() ? 1 : _data.toLevelValue,
                                         _data.fromLevel, false);
  if (hasNewLevel())
    sequence.Append([this] { onLevelUp.Raise(_data); })
        .Append(GetExpBarAnimation(0, _data.toLevelValue, _data.toLevel, true));
  return sequence;
}

Sequence DungeonResultCharacterWidget::GetExpBarAnimation(float from, float to, int32_t level,
                                                          bool isLevelUp) {
  const int32_t start = Percents(from), end = Percents(to);
  // The callbacks run after this method has returned, so they hold copies of its parameters.
  return Sequence(this)
      .AppendInterval(_how->expFillDelay)
      .Append([=, this] {
        _expBar->SetupAnimation(OldProgressSetup::SetToStart, from, to);
        // The run after a level-up swaps the normal stat for the raised one. The marks for rest
        // and injury go too, because a character with a new level needn't rest.
        if (!isLevelUp) return;
        _statUpGroup->SetAlpha(1);
        for (const auto& group : {_statGroup, _sleepBubble, _injuredGroup}) group->SetAlpha(0);
      })
      .Append(
          _expBar->SetProgressAnimated(start, end, 100, _how->expFillDuration, OldProgressSetup::SetToStart))
      .Append([=, this] {
        if (_data.isCapped) {
          _expBar->SetProgress(end, 100);
          _expBar->SetBlockedSprite(true);
        }
        // The number is written after the bar has filled: the old level in the first run, the new
        // one in the run after a level-up.
        ShowLevel(level, _data.isCapped);
      });
}

Sequence DungeonResultCharacterWidget::GetResultAnimation() {
  if (hasNewLevel()) return Sequence(this);
  // HideRestAnimation hid the rest time before the experience appeared; now the two change places
  // again.
  return Sequence(this)
      .Append(Helper::ConstructFade(_expGroup, _how->expHideFade))
      .Append(Helper::ConstructScaleWithFade(_sleepGroup, _how->restShowScaleWithFade));
}

}  // namespace dungeons_gui
