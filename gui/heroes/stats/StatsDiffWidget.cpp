/*
 * Works out how much each stat changes and shows the changes as signed numbers. The presenter
 * turns two characters, or a ready map of differences, into a list with the main stat in front,
 * and the view passes it to its stats group. ShowAnimateStats is a separate step that hides the
 * numbers and returns the sequence that brings them back.
 */
#include "gui/heroes/stats/StatsDiffWidget.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Text.h"
#include "game/economy/values/StatsHelper.h"
#include "game/heroes/Character.h"
#include "gui/heroes/widgets/CharacterLevelUpAnimation.h"

namespace heroes_gui {

void StatsDiffWidgetView::Show(std::span<const CharacterStatData> data) {
  _statsGroupView.SetViews(_stats);
  _statsGroupView.Show(data, true);
}

Sequence StatsDiffWidgetView::ShowAnimateStats(const CharacterLevelUpAnimationSettings& animSettings) {
  const auto& s = animSettings;
  // If scaleOutDur is 0.2 and statsDelay is 0.1, the numbers appear at 0.3 seconds and the jump
  // starts at 0.47.
  const float numbersAt = s.scaleOutDur + s.statsDelay, jumpAt = numbersAt + 0.17f;
  Sequence reveal(this);
  for (const auto& view : _stats) {
    Ref<Text> number = view->value();
    Ref<RectTransform> back = view->back();
    // The starting look is set right away, outside the sequence, so nothing flashes at full size
    // before it plays. The number's object is switched on again by the sequence, so the sequence
    // has to run.
    number->object().SetActive(false);
    number->transform().SetLocalScale(Vector3::One() * s.statStartScale);
    back->transform().SetLocalScale(Vector3::One() * s.statBackStartScale);
    back->SetAnchoredPosition({0, float(_backY)});

    // The two yoyo loops move the back by jumpDistance and return it, for 2 * jumpDur in total.
    // From -18 with a distance of 10, it goes to -8 and back to -18.
    reveal.Insert(0, TweenScale(back, 1, s.scaleOutDur).SetEase(Ease::inQuad))
        .Insert(numbersAt, [number] { number->object().SetActive(true); })
        .Insert(numbersAt, TweenScale(number, 1, s.scaleInDur).SetEase(s.statBounceCurve))
        .Insert(jumpAt, TweenAnchored(back, Axis::y, float(_backY) + s.jumpDistance, s.jumpDur)
                            .SetEase(Ease::outQuad)
                            .SetLoops(2, LoopType::yoyo));
  }
  return reveal;
}

// ---- StatsDiffWidgetPresenter

void StatsDiffWidgetPresenter::ShowDiff(const Character& character, const Character& nextLevel) {
  OrderedMap<Stats, int32_t> diff;
  for (Stats stat : economy::StatsHelper::GetAllStats())
    diff[stat] = nextLevel.GetStatValue(stat) - character.GetStatValue(stat);
  Show(diff, character.mainStat(), false);
}

void StatsDiffWidgetPresenter::Show(const OrderedMap<Stats, int32_t>& statsDiff, Stats mainStat,
                                    bool alwaysMain) {
  // A stat that is missing from the map counts as unchanged.
  auto diffOf = [&](Stats stat) { return statsDiff.Contains(stat) ? statsDiff.At(stat) : 0; };
  std::vector<CharacterStatData> data;
  // Without alwaysMain, a main stat that doesn't change is left out like the others. A stat going
  // from 40 to 46 is listed as 6.
  if (alwaysMain || diffOf(mainStat)) data.push_back({mainStat, diffOf(mainStat)});
  for (Stats stat : economy::StatsHelper::GetAllStats())
    if (stat != mainStat && diffOf(stat)) data.push_back({stat, diffOf(stat)});
  _view->Show(data);
  // Must come after Show, which clears the main-stat marks of the views it shows.
  _view->SetMainStat(mainStat);
}

}  // namespace heroes_gui
