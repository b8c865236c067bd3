/*
 * Opens the popup in the state that fits the talent and hands a purchase to the skill tree
 * manager. Show stores the names of the tree and the node, because Buy runs later, from the
 * window's events.
 */
#include "gui/craft/talents/SkillTreeTalentPopupWindowPresenter.h"

#include "game/craft/talents/ISkillTreeManager.h"
#include "game/data/PriceContainer.h"
#include "gui/craft/talents/SkillTreeTalentPopupWindow.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

void SkillTreeTalentPopupWindowPresenter::Show(const SkillTreeItem& skillTree, const std::string& nodeName) {
  _treeName = skillTree.template_().name;
  _nodeName = nodeName;
  std::optional<SkillTreeNodeItem> node = _skillTreeManager.GetNode(_treeName, nodeName);
  if (!node) return CustomLog::LogError("can nor find node " + nodeName + " for tree: " + _treeName);
  const SkillTreeNodeTemplate::Level* next = node->GetByLevel(node->level + 1);
  // Only a talent at its highest level may lack data for a next one. This check comes before the
  // window is loaded, and it allows the last branch below to dereference `next`.
  if (!next && !node->IsMaxLevel())
    return CustomLog::LogError(
        Format("Unexpected: no level data for level {0} node: {1}", node->level + 1, nodeName));

  _window = LoadWindow<SkillTreeTalentPopupWindow>();
  if (node->IsMaxLevel())
    _window->InitAsMax(*node);
  else if (!skillTree.CanSetLevel(nodeName, node->level + 1))
    _window->InitAsLocked(*node);
  else
    _window->Init(*node, PriceContainer::FromResource(next->hard_value, ResourceType::hard),
                  PriceContainer::FromResource(next->bp_talent_coin_value, ResourceType::bp_talent_coin));
  _window->onBuyHard.Add(this, [this] { Buy(DealType::deal_hard); });
  _window->onBuyTalentCoin.Add(this, [this] { Buy(DealType::deal_bp_talent_coin); });
  _window->Show();
}

void SkillTreeTalentPopupWindowPresenter::Buy(DealType dealType) {
  // Listeners get the result while the popup is still open. It closes even if nothing was bought.
  onUpgraded.Raise(_skillTreeManager.UpgradeNode(_treeName, _nodeName, dealType));
  _window->Close();
}

}  // namespace craft_gui
