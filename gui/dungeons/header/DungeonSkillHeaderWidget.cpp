/*
 * Shows a team's or champion's skill as an icon, with a tooltip on tap. Both widgets keep the
 * skill's name and level with a reagent, and their click handlers read these fields at the time of
 * the tap. A listener added once therefore explains whichever skill was set last, or receives an
 * empty optional when there is none.
 */
#include "gui/dungeons/header/DungeonSkillHeaderWidget.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/heroes/Character.h"
#include "game/heroes/skills/SkillContainer.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"

namespace dungeons_gui {

void DungeonSkillHeaderWidget::Created() {
  if (_button)
    _button->AddClickListener(this,
                              [this] { TooltipLibrary::ShowTeamSkillTooltip(&object(), _skill, _reagent); });
}

void DungeonSkillHeaderWidget::SetSkillInfo(const heroes::CharacterSkill& skill, std::string reagent) {
  // Compared before `_skill` is overwritten below. Going from level 3 to level 4 of one skill
  // counts as new, and so does any skill after RemoveSkillInfo, which empties `_skill`.
  const bool isNew = !_skill || _skill->name != skill.name() || _skill->level != skill.level();
  _skill = {skill.name(), skill.level()};
  _reagent = std::move(reagent);
  SetShown(_skillIcon, true);
  _emptyState->SetActive(false);
  // Setting the same skill again still updates the reagent, but doesn't reload the icon or replay
  // the scale animation.
  if (!isNew) return;
  GUIConstants::LoadSkillIcon(_skillIcon, skill.name());
  const DungeonRunPrepare& how = GUIConstants::settings().dungeonRunPrepare;
  TweenScale(this, 1, how.dungeonCheckSetCharacterTime).From(how.skillIconPunchStartScale);
}

void DungeonSkillHeaderWidget::RemoveSkillInfo() {
  _skill.reset();
  _reagent.clear();
  SetShown(_skillIcon, false);
  _emptyState->SetActive(true);
}

void SkillInfoButton::Init() {
  // Clearing first lets Init be called repeatedly without a tap opening several tooltips. It also
  // drops listeners that others have added to this button.
  _button->ClearAllListners();
  _button->AddClickListener(
      this, [this] { TooltipLibrary::ShowTeamSkillTooltip(&_button->object(), _skill, _reagenItem); });
}

void SkillInfoButton::SetSkillFrom(const heroes::Character& champion, std::string reagenItem) {
  // front() on an empty list would be undefined behaviour, so a champion without skills gets the
  // empty state.
  if (champion.skills().skills().empty()) return SetNoSkill();
  const heroes::CharacterSkill& skill = champion.skills().skills().front();
  _skill = {skill.name(), skill.level()};
  _reagenItem = std::move(reagenItem);
  GUIConstants::LoadSkillIcon(_skillIcon, skill.name());
  ShowContent(true);
}

void SkillInfoButton::SetNoSkill() {
  _skill.reset();
  ShowContent(false);
}

void SkillInfoButton::ShowContent(bool hasSkill) {
  // The two groups get opposite values, so exactly one of them is asked to show.
  CanvasGroupExtension::Show(_skillContent, hasSkill);
  CanvasGroupExtension::Show(_noSkillContent, !hasSkill);
}

}  // namespace dungeons_gui
