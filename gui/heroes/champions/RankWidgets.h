#pragma once

#include <optional>

#include "game/data/MilestoneData.h"
#include "gui/heroes/champions/SkillWindows.h"

namespace heroes_gui {

// For example "Rank 2".
std::string RankText(int32_t rank);
// If the champion has no skill, an error is logged and the result is null.
const CharacterSkill* FirstSkillOf(const Champion& champion);
// The number of tokens that the champion needs for his next rank; INT32_MAX if there is no next rank.
int32_t NextRankGoal(const Champion& champion);

// The button that raises a champion's rank. Locked while tokens are missing or the champion is in a dungeon.
// In templates it is `heroRankButton`.
class UpdateRankButton final : public UIElement {
 public:
  void Init(const Champion& currentHero);
  const Ref<ButtonProxy>& button() const { return _greenButton; }

 private:
  AUTHORED(Text, _title);
  AUTHORED(Text, _text);
  AUTHORED(ButtonProxy, _greenButton);
  AUTHORED(Image, _icon);
};

// Shows a skill that a champion gets or improves with a new rank.
class NextRankWidget final : public UIElement {
 public:
  void Init(const std::vector<UpdateSelfTemplate>& value, std::shared_ptr<Champion> champion);

 private:
  void Created() override;
  void ShowTooltip();

  AUTHORED(Text, _skillName);
  AUTHORED(Text, _prevRank);
  AUTHORED(Text, _nextRank);
  AUTHORED(Text, _skillEffect);
  AUTHORED(Image, _image);
  OPTIONAL(ButtonProxy, _skillTooltip);
  std::shared_ptr<Champion> _champion;
};

// A champion's skill with its description. A button shows how a later rank changes it. In templates it is
// `heroSkillInFull`.
class ChampionSkillWidget final : public UIElement {
 public:
  void Init(const Champion& champion);

 private:
  void Created() override;
  void OpenNextRank();

  AUTHORED(Image, _skilIcon);
  AUTHORED(Text, _skilTitle);
  AUTHORED(Text, _skillDescription);
  AUTHORED(Text, _skill);
  AUTHORED(Text, _nextRankDescription);
  AUTHORED(ButtonProxy, _nextRankInfo);
  std::optional<SkillUpgrade> _upgrade;
};

}  // namespace heroes_gui
