/*
 * Fills the part of a champion's card that is about his next rank. Show looks up the milestone one
 * rank above the present one and, depending on whether it exists, fills the group for the next
 * rank or the one for the highest rank. The comparison of stats and skills is left to presenters
 * made for a single call. A tap on the upgrade button ends in Upgrade, which opens the rank-up
 * window, calls the manager and raises onChampionUpgrade.
 */
#include "gui/heroes/card/RankDiffWidget.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/champions/ChampionPresenters.h"
#include "gui/heroes/champions/RankWidgets.h"
#include "gui/heroes/champions/SkillsWidget.h"
#include "gui/heroes/stats/StatsDiffWidget.h"
#include "gui/localisation/Texts.h"

namespace heroes_gui {

void RankDiffWidgetView::Created() { _updateRankButton->button()->AddClickListener(this, onUpgradeClick); }

// Like ShowMaxRank, this switches both groups, so the view can go from one champion to another in
// either order.
void RankDiffWidgetView::ShowNextRank(const Champion& currentHero) {
  _nextRankGroup->SetActive(true);
  _maxRankGroup->SetActive(false);
  _updateRankButton->Init(currentHero);
}

void RankDiffWidgetView::ShowMaxRank(std::string medalName, const std::string& medalIcon,
                                     uint32_t medalCount) {
  _nextRankGroup->SetActive(false);
  _maxRankGroup->SetActive(true);
  _medalsName->SetText(std::move(medalName));
  GUIConstants::LoadRankExpIcon(_medalIcon, medalIcon);
  _medalsCount->SetText(std::to_string(medalCount));
}

void RankDiffWidgetView::SetHeader(std::string text) { _header->SetText(std::move(text)); }

// ---- RankDiffWidgetPresenter

RankDiffWidgetPresenter::RankDiffWidgetPresenter(ICharacterManager& characterManager,
                                                 Ref<RankDiffWidgetView> widget)
    : _characterManager(characterManager), _widget(std::move(widget)) {
  _widget->onUpgradeClick.Add(this, &RankDiffWidgetPresenter::Upgrade);
}

void RankDiffWidgetPresenter::Show(const CharacterPtr& character) {
  _champion = std::static_pointer_cast<Champion>(character);
  SetShown(_widget, true);
  // No milestone for the following rank means that this rank is the highest. If a champion of rank
  // 5 has none for rank 6, the header shows rank 5 and his rankExp is shown as the count.
  const MilestoneData* next = _champion->GetRankMilestoneData(_champion->rank() + 1);
  if (!next) {
    // Serves both as part of the localisation key and as the name of the icon.
    const std::string& archtype = _champion->archtype();
    _widget->ShowMaxRank(Localized("champion_rank_exp/" + archtype + "/name"), archtype,
                         _champion->rankExp());
    return _widget->SetHeader(RankText(_champion->rank()));
  }

  _widget->ShowNextRank(*_champion);
  StatsDiffWidgetPresenter(_widget->statsDiffView())
      .ShowDiff(*_champion, *AtNextRank(_characterManager, *_champion));
  CharacterSkillsGroupPresenter(_widget->skillsGroupView())
      .ShowNextLevelDiff(*_champion, next->update_self.Find(ModFunction::action_add_skill));
  _widget->SetHeader(
      Format("{0} <color=#{1}>{2}</color>", Localized("gui/window/character_info/skill_next"),
             GUIUtils::ColorToHexWithoutAlpha(GUIConstants::settings().text_colors.positiveText),
             RankText(next->levelNum)));
}

void RankDiffWidgetPresenter::Upgrade() {
  // Opened first, because the window needs the champion's old rank.
  NewPresenter<ChampionRankUpWindowPresenter>()->Show(_champion, true);
  _characterManager.RankUpChampion(_champion->uid());
  // Comes after the call to the manager, so that a listener who redraws the card doesn't do it too
  // early.
  onChampionUpgrade.Raise();
}

}  // namespace heroes_gui
