/*
 * Shows a hero's run game ability and stats in small widgets. For an ability, a check supplies the
 * cooldown timer and the party state, and the widget then listens to that timer until it completes
 * or is replaced. For stats, the hero's values are converted by the run game's formulas and handed
 * to the widgets by stat.
 */
#include "gui/rungame/RunGameHeroWidgets.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/games/RunGameSettingsTemplate.h"
#include "game/heroes/Character.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/RunGameTimerComponent.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame_gui {

AbilityStatus RunGameAbilityStatusHelper::CheckAbilityStatus(
    const IRunGameManager& runGameManager, const IRunGameFacadeManager& runGameFacadeManager, uint32_t uid) {
  return {runGameManager.GetAbilityCoolDownTimer(uid), runGameFacadeManager.IsInParty(uid)};
}

void RunGameAbilityWidget::UpdateAbility(const AbilityCheck& check, uint32_t uid) {
  const AbilityStatus status = check(uid);
  // With a timer the shade follows the cooldown. In the party without a timer the ability is shown
  // clear, as ready. With neither it is fully shaded.
  if (status.timer || status.inParty)
    Init(uid, status.timer);
  else
    InitAsNotReady(uid);
}

void RunGameAbilityWidget::Init(uint32_t uid, const Ref<RunGameTimerComponent>& timer) {
  _abilityRoot->SetActive(true);
  Follow(timer);
  // If `uid` has no ability, the icon keeps its previous sprite.
  if (const AbilityTemplate* ability = RunGameHelpers::GetAbility(uid))
    GUIConstants::LoadRunGameAbilitySprite(_icon, ability->type);
}

void RunGameAbilityWidget::InitAsNotReady(uint32_t uid) {
  Init(uid, {});
  // This must come after `Init`, which clears the shade when it gets no timer.
  _timerIcon->SetFillAmount(1);
}

void RunGameAbilityWidget::SetEmpty() {
  Follow({});
  _abilityRoot->SetActive(false);
}

// Moves the listeners from the old timer to the new one. Otherwise a reused widget would still
// react to the previous hero's timer. Passing none detaches it and clears the shade, which is also
// how a completed cooldown ends.
void RunGameAbilityWidget::Follow(const Ref<RunGameTimerComponent>& timer) {
  if (_timer) {
    _timer->tick.RemoveListener(this, &RunGameAbilityWidget::RefreshFill);
    _timer->complete.RemoveListener(this, &RunGameAbilityWidget::OnComplete);
  }
  _timer = timer;
  if (_timer) {
    _timer->tick.AddListener(this, &RunGameAbilityWidget::RefreshFill);
    _timer->complete.AddListener(this, &RunGameAbilityWidget::OnComplete);
  }
  RefreshFill();
}

void RunGameAbilityWidget::RefreshFill() {
  // With 3 of 12 seconds left the fill is 0.25. A start time of zero gives 0 instead of a division
  // by zero.
  _timerIcon->SetFillAmount(_timer && _timer->startTime > 0 ? _timer->timeLeft / _timer->startTime : 0);
}

void RunGameStatWidget::Init(std::string_view value, bool isPercent, bool isShortVal) {
  SetActive(true);
  _statText->SetText(
      TextValueFormatter::FormatNumerical(value, {.shortValue = isShortVal, .percents = isPercent}));
}

void RunGameStatWidget::InitIcon(Stats stat) { GUIConstants::LoadStatIcon(_statIcon, stat); }

void RunGameStatWidget::SetActive(bool isActive) {
  SetShown(_statIcon, isActive);
  SetShown(_statText, isActive);
}

float RunGameAttackOf(const heroes::Character& hero) {
  return RunGameHelpers::GetCharacterAttackPower(float(hero.GetStatValue(hero.mainStat())));
}

void ShowRunGameStats(const std::vector<Ref<RunGameStatWidget>>& widgets, const heroes::Character& hero) {
  auto show = [&](Stats stat, float value, bool isPercent) {
    auto widget = std::ranges::find(widgets, stat, [](const auto& candidate) { return candidate->stat(); });
    // A missing widget is logged and skipped, and the other stats are still shown.
    if (widget == widgets.end()) return CustomLog::LogError(Format("Can't get stat with id: {0}", stat));
    (*widget)->Init(std::to_string(std::llround(value)), isPercent, isPercent);
    (*widget)->InitIcon(stat);
  };
  show(Stats::hp, RunGameHelpers::GetCharacterHp(float(hero.stamina())), false);
  show(Stats::attack, RunGameAttackOf(hero), false);
  // The chance is a fraction: 0.253 becomes 25.3 and is rounded to 25 before it is formatted as a
  // percentage.
  show(Stats::crit, RunGameHelpers::GetCharacterCritChance(float(hero.luck())) * 100, true);
}

}  // namespace rungame_gui
