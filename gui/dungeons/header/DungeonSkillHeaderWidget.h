#pragma once

#include "gui/dungeons/DungeonForward.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace dungeons_gui {

// The skill that a team has from its champion. A tap explains the skill or, without a champion, what the
// empty slot is for.
class DungeonSkillHeaderWidget final : public UIElement {
 public:
  void SetSkillInfo(const heroes::CharacterSkill& skill, std::string reagent);
  void RemoveSkillInfo();

 private:
  void Created() override;

  AUTHORED(SceneObject, _emptyState);
  AUTHORED(Image, _skillIcon);
  OPTIONAL(ButtonProxy, _button);

  std::optional<TooltipLibrary::Skill> _skill;
  std::string _reagent;
};

// Shows a champion's first skill. A tap explains the skill.
class SkillInfoButton final : public UIElement {
 public:
  void Init();
  void SetSkillFrom(const heroes::Character& champion, std::string reagenItem);
  void SetNoSkill();

 private:
  void ShowContent(bool hasSkill);

  AUTHORED(ButtonProxy, _button);
  AUTHORED(Image, _skillIcon);
  AUTHORED(CanvasGroup, _skillContent);
  AUTHORED(CanvasGroup, _noSkillContent);

  std::optional<TooltipLibrary::Skill> _skill;
  std::string _reagenItem;
};

}  // namespace dungeons_gui
