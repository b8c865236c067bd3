/*
 * Fills the dialogs about a single champion: the shared introduction, the hire dialog built on it,
 * and the rank-up dialog. Hiring and introducing read their skill through FirstSkillOf, while the
 * rank-up dialog reads the milestone of the next rank. That milestone decides which content is
 * shown and which animation waits in _toCelebrate until the window is on screen.
 */
#include "gui/heroes/champions/ChampionWindows.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/heroes/Champion.h"
#include "gui/common/SkillHelpers.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/heroes/champions/RankWidgets.h"
#include "gui/heroes/stats/StatsWidget.h"
#include "gui/heroes/widgets/CharacterLevelUpAnimation.h"
#include "gui/heroes/widgets/NameWidget.h"

namespace heroes_gui {
namespace {

void ShowNameAndLevel(const Ref<NameWidgetView>& view, const CharacterPtr& champion) {
  CharacterNameWidgetPresenter name(view);
  name.Show(champion);
  name.ShowLevel();
}

}  // namespace

// Name, level and stats come from `champion`, the skill from `withSkill`, so the hire window can
// pair the real champion with a preview's skill. Without a skill, the icon and both skill texts
// stay as they were.
void ChampionIntroductionWindow::Introduce(const std::shared_ptr<Champion>& champion,
                                           const Champion& withSkill) {
  ShowNameAndLevel(_nameWidget, champion);
  StatsWidgetPresenter(_statWidget).Show(champion);
  const CharacterSkill* skill = FirstSkillOf(withSkill);
  if (!skill) return;
  GUIConstants::LoadSkillIcon(_championSkillIcon, skill->name());
  _skillLevel->SetText(std::to_string(skill->level()));
  _skillEffectsDescription->SetText(SkillHelpers::GetEffectText(skill->name(), skill->level()));
}

void ChampionHireWindow::OnCreated() { _updateRankButton->button()->AddClickListener(this, OnRankUp); }

void ChampionHireWindow::Init(const std::shared_ptr<Champion>& currentChampion,
                              const Champion& previewChampion) {
  _updateRankButton->Init(*currentChampion);
  Introduce(currentChampion, previewChampion);
}

// ---- ChampionRankUpWindow

void ChampionRankUpWindow::OnCreated() {
  _nextButton->AddClickListener({this, [this] { Close(); }});
  onShow.Add(this, &ChampionRankUpWindow::Celebrate);
}

void ChampionRankUpWindow::Init(const std::shared_ptr<Champion>& champion) {
  // Call this while the champion still has his old rank. At rank 2 the texts show ranks 2 and 3,
  // and milestone 3 is read below.
  _currentRank->SetText(RankText(champion->rank()));
  _nextRank->SetText(RankText(champion->rank() + 1));
  ShowNameAndLevel(_champNameWidget, champion);

  if (const MilestoneData* next = champion->GetRankMilestoneData(champion->rank() + 1))
    for (const auto& [function, updates] : next->update_self) {
      if (function != ModFunction::action_add_skill && function != ModFunction::action_change_stats) continue;
      if (function == ModFunction::action_add_skill) _nextRankWidget->Init(updates, champion);
      _toCelebrate = function;
      // The first skill or stats entry wins; later entries of the milestone are ignored.
      break;
    }
  _nextSkillContent->SetActive(_toCelebrate == ModFunction::action_add_skill);
  _nextStatContent->SetActive(_toCelebrate == ModFunction::action_change_stats);
  // onShow has already been raised for a visible window, so the animation must be started here.
  if (isShowed()) Celebrate();
}

void ChampionRankUpWindow::Celebrate() {
  // Taking the value out leaves _toCelebrate empty, so showing the window again doesn't replay the
  // animation.
  if (auto function = std::exchange(_toCelebrate, std::nullopt))
    _characterLevelUpAnimation->PlayAnimation(*function);
}

}  // namespace heroes_gui
