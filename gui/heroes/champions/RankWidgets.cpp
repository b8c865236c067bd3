/*
 * Turns a champion's rank, tokens and milestones into what the rank widgets display. The free
 * functions answer the basic questions, such as which skill he has and how many tokens the next
 * rank costs, and the widgets build their texts, locks and fading on them. ChampionSkillWidget
 * also looks ahead through the milestones and keeps the upgrade it finds, so that a later tap can
 * open the window that describes it.
 */
#include "gui/heroes/champions/RankWidgets.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/heroes/Champion.h"
#include "gui/common/SkillHelpers.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/champions/SkillsWidget.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {
namespace {

// Looks for the nearest higher rank that grants a skill, and stops at the first rank without
// milestone data. For a champion of rank 2 whose milestone 3 changes only stats and whose
// milestone 4 adds a skill, nextRank is 4. Only the first granted skill of a milestone is read.
std::optional<SkillUpgrade> NextUpgradeOf(const Champion& champion, const CharacterSkill& skill) {
  for (int32_t rank = champion.rank() + 1; const MilestoneData* data = champion.GetRankMilestoneData(rank);
       ++rank) {
    const auto* updates = data->update_self.Find(ModFunction::action_add_skill);
    if (!updates || updates->empty()) continue;
    GrantedSkill next(updates->front());
    return SkillUpgrade{champion.rank(), rank, skill.name(), skill.level(), next.name, next.level};
  }
  return std::nullopt;
}

}  // namespace

std::string RankText(int32_t rank) { return Localized("gui/window/character_info/rank", rank); }

const CharacterSkill* FirstSkillOf(const Champion& champion) {
  // The pointer leads into the champion's own list, so don't keep it beyond the champion or a
  // change of his skills.
  if (!champion.skills().skills().empty()) return &champion.skills().skills().front();
  CustomLog::LogError(Format("Skill not found for champion {0}", champion.uid()));
  return nullptr;
}

int32_t NextRankGoal(const Champion& champion) {
  const MilestoneData* next = champion.GetRankMilestoneData(champion.rank() + 1);
  return next ? next->goal : INT32_MAX;
}

// ---- UpdateRankButton

void UpdateRankButton::Init(const Champion& currentHero) {
  const int32_t goal = NextRankGoal(currentHero);
  // Without a next rank the goal is INT32_MAX, so the button normally stays locked as lacking
  // tokens. With 30 tokens and a goal of 50 it is locked too; with 50 it isn't.
  const bool lacking = int64_t(currentHero.rankExp()) < goal;
  // Counts only when there are enough tokens, so at most one of the two lock reasons is on.
  const bool away = !lacking && currentHero.status().state == CharacterState::InDungeon;

  GUIConstants::LoadRankExpIcon(_icon, currentHero.archtype(), IconSize::small);
  _text->SetText(Format("<color=#{0}>{1}</color>/{2}", lacking ? "EB5B2E" : "FFFFFF",
                        TextValueFormatter::FormatNumerical(currentHero.rankExp()),
                        TextValueFormatter::FormatNumerical(goal)));
  _title->SetText(Localized(lacking ? "window/characters/champions/button/cannot_hire"
                                    : "gui/window/character_info/button/rank_up"));
  // Both reasons are set on each Init, whether true or false, because the widget can be filled
  // again for another champion or state.
  _greenButton->SetLock(ButtonLockReasons::not_enouh_champ_exp, lacking);
  _greenButton->SetLock(ButtonLockReasons::character_in_dungeon, away);
  // Missing tokens fade only the title and leave the count at full strength; a stay in a dungeon
  // fades title, count and icon.
  _title->SetAlpha(lacking || away ? 0.5f : 1);
  _text->SetAlpha(away ? 0.5f : 1);
  _icon->SetAlpha(away ? 0.5f : 1);
}

// ---- NextRankWidget

void NextRankWidget::Created() {
  if (_skillTooltip) _skillTooltip->AddClickListener(this, &NextRankWidget::ShowTooltip);
}

void NextRankWidget::Init(const std::vector<UpdateSelfTemplate>& value, std::shared_ptr<Champion> champion) {
  GrantedSkill skill(value.empty() ? UpdateSelfTemplate() : value.front());
  _champion = std::move(champion);
  _skillName->SetText(SkillHelpers::GetTitle(skill.name, skill.level));
  // These ranks are derived from the granted skill's level, not from the champion's rank: level 3
  // shows ranks 2 and 3.
  _prevRank->SetText(RankText(skill.level - 1));
  _nextRank->SetText(RankText(skill.level));
  _skillEffect->SetText(SkillHelpers::GetEffectText(skill.name, skill.level));
  GUIConstants::LoadSkillIcon(_image, skill.name);
}

void NextRankWidget::ShowTooltip() {
  if (!_champion || _champion->skills().skills().empty()) return;
  // The tooltip describes the skill at the level the champion has now, not the granted one shown
  // by the widget.
  const CharacterSkill& skill = _champion->skills().skills().front();
  TooltipLibrary::ShowChampionSkillTooltip(&_skillTooltip->object(),
                                           TooltipLibrary::Skill{skill.name(), skill.level()});
}

// ---- ChampionSkillWidget

void ChampionSkillWidget::Created() {
  _nextRankInfo->AddClickListener(this, &ChampionSkillWidget::OpenNextRank);
}

void ChampionSkillWidget::Init(const Champion& champion) {
  // Cleared before the early return, so that a champion without a skill can't leave the previous
  // champion's upgrade behind the button.
  _upgrade.reset();
  const CharacterSkill* skill = FirstSkillOf(champion);
  if (!skill) return;
  GUIConstants::LoadSkillIcon(_skilIcon, skill->name());
  _skilTitle->SetText(Localized(skill->skillClient().title));
  _skillDescription->SetText(Localized(skill->skillClient().description));
  _skill->SetText(SkillHelpers::GetEffectText(skill->name(), skill->level()));

  _upgrade = NextUpgradeOf(champion, *skill);
  SetShown(_nextRankInfo, _upgrade.has_value());
  SetShown(_nextRankDescription, _upgrade.has_value());
  if (_upgrade) _nextRankDescription->SetText(Localized(NextRankDescriptionWindow::key, _upgrade->nextRank));
}

void ChampionSkillWidget::OpenNextRank() {
  if (_upgrade) NewPresenter<NextRankDescriptionWindowPresenter>()->ShowWindow(*_upgrade);
}

}  // namespace heroes_gui
