#pragma once

#include <optional>
#include <span>

#include "game/data/MilestoneData.h"
#include "game/heroes/skills/SkillContainer.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

// A skill's icon and level.
class CharacterSkillView final : public UIElement {
 public:
  Event<const CharacterSkill&, const Ref<SceneObject>&> onClick;

  void Show(const CharacterSkill& data, bool isDiff);
  void SetVisible(bool active) { object().SetActive(active); }

 private:
  void Created() override;

  AUTHORED(Image, _icon);
  AUTHORED(Text, _text);
  AUTHORED(ButtonProxy, _button);
  std::optional<CharacterSkill> _data;
};

// A row of skills. In templates it is `heroSkills`.
class CharacterSkillsGroupView final : public UIElement {
 public:
  void Show(std::span<const CharacterSkill> data, bool isDiff);
  // ShowPopup and ShowTooltip choose what a tap on a skill opens. If both are on, the popup opens.
  void ShowPopup(bool show) { _showPopup = show; }
  void ShowTooltip(bool show) { _showTooltip = show; }

 private:
  void OnClick(const CharacterSkill& skill, const Ref<SceneObject>& button);

  AUTHORED_LIST(CharacterSkillView, _views, 3);
  bool _showPopup = false, _showTooltip = false;
};

// Shows the skills that a character has, or those that his next rank gives him.
class CharacterSkillsGroupPresenter final : public ICharacterWidgetPresenter {
 public:
  explicit CharacterSkillsGroupPresenter(Ref<CharacterSkillsGroupView> view) : _view(std::move(view)) {}

  void Show(const CharacterPtr& character) override;
  void ShowNextLevelDiff(const Character& character,
                         const std::vector<UpdateSelfTemplate>* updateSelfTemplates);

 private:
  Ref<CharacterSkillsGroupView> _view;
};

using SkillsWidgetView = CharacterSkillsGroupView;
using SkillsWidgetPresenter = CharacterSkillsGroupPresenter;

// The skill that a champion gets by `update`, which must be an `action_add_skill`.
struct GrantedSkill {
  // Throws an InvalidOperationError if `update` doesn't contain the skill's name and level.
  explicit GrantedSkill(const UpdateSelfTemplate& update);
  std::string name;
  int32_t level = 0;
};

}  // namespace heroes_gui
