/*
 * Keeps what a champion's card shows about his next rank apart from the logic behind it: the view
 * switches between two groups of elements, and the presenter chooses the group and carries out the
 * upgrade.
 */
#pragma once

#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

class CharacterSkillsGroupView;
class StatsDiffWidgetView;
class UpdateRankButton;

// Shows on a champion's card what his next rank brings or, at the highest rank, the number of his tokens.
class RankDiffWidgetView final : public UIElement {
 public:
  Event<> onUpgradeClick;

  void ShowNextRank(const Champion& currentHero);
  void ShowMaxRank(std::string medalName, const std::string& medalIcon, uint32_t medalCount);
  void SetHeader(std::string text);
  // Handed out, like the skills group, so that the presenter can have it filled by a presenter of
  // its own.
  const Ref<StatsDiffWidgetView>& statsDiffView() const { return _statsDiffView; }
  const Ref<CharacterSkillsGroupView>& skillsGroupView() const { return _skillsGroupView; }

 private:
  void Created() override;

  AUTHORED(Text, _header);
  AUTHORED(SceneObject, _nextRankGroup);
  AUTHORED(UpdateRankButton, _updateRankButton);
  AUTHORED(CharacterSkillsGroupView, _skillsGroupView);
  AUTHORED(StatsDiffWidgetView, _statsDiffView);
  AUTHORED(SceneObject, _maxRankGroup);
  AUTHORED(Image, _medalIcon);
  AUTHORED(Text, _medalsName);
  AUTHORED(Text, _medalsCount);
};

class RankDiffWidgetPresenter final : public ICharacterWidgetPresenter {
 public:
  RankDiffWidgetPresenter(ICharacterManager& characterManager, Ref<RankDiffWidgetView> widget);

  // Raised at the end of an upgrade, after the manager has been called.
  Event<> onChampionUpgrade;
  void Show(const CharacterPtr& character) override;

 private:
  void Upgrade();

  ICharacterManager& _characterManager;
  Ref<RankDiffWidgetView> _widget;
  // The champion from the last Show. Upgrade uses him, so Show must come first.
  std::shared_ptr<Champion> _champion;
};

}  // namespace heroes_gui
