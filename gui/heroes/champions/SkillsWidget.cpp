/*
 * Shows a character's skills as a row of icons with levels, and opens a popup or a tooltip when
 * one is tapped. The group's presenter passes it either the skills the character has or skills
 * built from milestone updates. A tap goes from the skill view's button through its onClick event
 * to the group, which chooses what to open. GrantedSkill is the parser that turns an update's text
 * arguments into a name and a level.
 */
#include "gui/heroes/champions/SkillsWidget.h"

#include <charconv>

#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/heroes/ISkillLibrary.h"
#include "game/heroes/Character.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/champions/SkillWindows.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace heroes_gui {

void CharacterSkillView::Created() {
  _button->AddClickListener({this, [this] {
                               // Nothing is raised before the first Show. The skill is copied, so
                               // the reference given to listeners stays valid even if one of them
                               // calls Show on this view.
                               if (auto skill = _data) onClick.Raise(*skill, &_button->object());
                             }});
}

void CharacterSkillView::Show(const CharacterSkill& data, bool isDiff) {
  const TextColors& colors = GUIConstants::settings().text_colors;
  SetVisible(true);
  _data = data;
  GUIConstants::LoadSkillIcon(_icon, data.name());
  _text->SetText(TextValueFormatter::FormatNumerical(data.level()));
  _text->SetColor(isDiff ? colors.positiveText : colors.normalText);
}

// ---- CharacterSkillsGroupView

void CharacterSkillsGroupView::Show(std::span<const CharacterSkill> data, bool isDiff) {
  object().SetActive(true);
  MakeAsMany(_views, data.size());
  // Surplus views are hidden rather than left with old skills: with three views and two skills,
  // the third disappears.
  for (size_t i = 0; i < _views.size(); ++i)
    if (i < data.size())
      _views[i]->Show(data[i], isDiff);
    else
      _views[i]->SetVisible(false);
  for (const auto& view : _views) view->onClick.Add(this, &CharacterSkillsGroupView::OnClick);
}

void CharacterSkillsGroupView::OnClick(const CharacterSkill& skill, const Ref<SceneObject>& button) {
  if (_showPopup)
    NewPresenter<SkillInfoPopupPresenter>()->Show(skill);
  else if (_showTooltip)
    TooltipLibrary::ShowTeamSkillTooltip(button, TooltipLibrary::Skill{skill.name(), skill.level()}, "");
}

void CharacterSkillsGroupPresenter::Show(const CharacterPtr& character) {
  _view->Show(character->skills().skills(), false);
  _view->ShowPopup(true);
}

void CharacterSkillsGroupPresenter::ShowNextLevelDiff(
    const Character& character, const std::vector<UpdateSelfTemplate>* updateSelfTemplates) {
  // Null means that there are no updates to show, so the row is emptied and the tap setting isn't
  // touched.
  if (!updateSelfTemplates) return _view->Show({}, true);
  std::vector<CharacterSkill> skills;
  for (const UpdateSelfTemplate& update : *updateSelfTemplates) {
    GrantedSkill granted(update);
    // A name that the library doesn't know, or a skill that can't be created, is left out without
    // an error. Malformed arguments, in contrast, throw from GrantedSkill.
    if (const SkillTemplate* known = LazyInjection<ISkillLibrary>()->GetEntryByName(granted.name))
      if (auto skill =
              CharacterSkill::Create({character.uid(), SkillScope::Character}, *known, granted.level))
        skills.push_back(*skill);
  }
  _view->Show(skills, true);
  _view->ShowTooltip(true);
}

GrantedSkill::GrantedSkill(const UpdateSelfTemplate& update) {
  const std::string *id = update.args.Find("name"), *number = update.args.Find("level");
  // The level arrives as text: "3" gives 3, while "abc" or a missing argument throws. The name is
  // set only once both have passed.
  if (!id || !number ||
      std::from_chars(number->data(), number->data() + number->size(), level).ec != std::errc())
    throw InvalidOperationError("Incorrect update self");
  name = *id;
}

}  // namespace heroes_gui
