/*
 * Fills the popup for one talent. Each of the three Init functions calls InitBase for the common
 * parts and then adds what its state needs: prices, or a note that says why there is nothing to
 * buy. Clicks on the buy buttons are only passed on as events.
 */
#include "gui/craft/talents/SkillTreeTalentPopupWindow.h"

#include "engine/ui/Text.h"
#include "game/craft/talents/SkillTreeItem.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/craft/talents/TalentDescription.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

namespace {

// Returns an empty text if the level or its client data doesn't exist. InitFull then logs an
// error.
std::string EffectAt(const SkillTreeNodeItem& node, uint32_t level) {
  const SkillTreeNodeTemplate::Level* record = node.GetByLevel(level);
  return record && record->client ? record->client->node_tier_desc : "";
}

}  // namespace

void TierDescriptionWidget::InitFull(const std::string& from, const std::string& to,
                                     std::string description) {
  // An empty text is logged and its label keeps what it had, while the rest is still filled in.
  if (from.empty())
    CustomLog::LogError("From string is empty!");
  else
    _fromLevel->SetText(from);
  if (to.empty())
    CustomLog::LogError("To string is empty!");
  else
    _toLevel->SetText(to);
  _description->SetText(std::move(description));
}

void SkillTreeTalentPopupWindow::OnCreated() {
  _hardBuy->onBuy.Add(this, [this](const PriceContainer&) { onBuyHard.Raise(); });
  _talentCoinsBuy->onBuy.Add(this, [this](const PriceContainer&) { onBuyTalentCoin.Raise(); });
}

void SkillTreeTalentPopupWindow::Init(const SkillTreeNodeItem& node, const PriceContainer& hardPrice,
                                      const PriceContainer& talentCoinPrice) {
  InitBase(node, true);
  // The first level is offered as an unlock, later ones as an upgrade. Both buttons sell the same
  // level, each for its own currency.
  BuyActionType action = node.IsNewNode() ? BuyActionType::Unlock : BuyActionType::Upgrade;
  _hardBuy->SetPrice(hardPrice, action);
  _talentCoinsBuy->SetPrice(talentCoinPrice, action);
}

void SkillTreeTalentPopupWindow::InitAsLocked(const SkillTreeNodeItem& node) {
  InitBase(node, false);
  // A locked talent that has no level yet doesn't show its rank.
  SetShown(_subTitle, !node.IsNewNode());
  SetShown(_maxTitle, false);
  _note->SetText(Localized(LockedDescription));
}

void SkillTreeTalentPopupWindow::InitAsMax(const SkillTreeNodeItem& node) {
  InitBase(node, false);
  _maxTitle->SetText(Localized(MaxLevelTitle));
  _note->SetText(Localized(MaxLevelDescription));
}

void SkillTreeTalentPopupWindow::InitBase(const SkillTreeNodeItem& node, bool showButtons) {
  GOUtils::LoadAddressableIcon(_icon, node.template_->client.icon);
  _title->SetText(Localized(node.template_->client.name));
  _description->SetText(TalentDescription(node));
  // Level 2 of 5 gives the localised title followed by 2/5, with the part from the slash on at 80%
  // size.
  _subTitle->SetText(Format("{0} <color=#E2CBC4>{1}</color><size={2}%>/{3}", Localized(RankSubTitle),
                            node.level, SubtitleSize, node.template_->levels.size()));
  _buttonsRoot->SetActive(showButtons);
  _bottomDescriptionRoot->SetActive(!showButtons);
  // The comparison needs an effect now and one at the next level: at level 2 it shows those of
  // levels 2 and 3. A new talent lacks the first, one at its highest level the second.
  bool isBetweenLevels = !node.IsNewNode() && !node.IsMaxLevel();
  SetShown(_tierDescriptionWidget, isBetweenLevels);
  if (isBetweenLevels)
    _tierDescriptionWidget->InitFull(EffectAt(node, node.level), EffectAt(node, node.level + 1),
                                     Localized(TierDescription));
}

}  // namespace craft_gui
