/*
 * Shows the talents that belong to a product's subtype, and opens the full talent tree on a click.
 * Init looks up the tree, pairs each of its nodes with the player's level, and fills one reused
 * BlueprintTalentNodeView per node.
 */
#include "gui/craft/info/TalentsPanel.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/craft/cards/BlueprintItemTalentView.h"
#include "gui/craft/talents/BlueprintTalentTreePresenter.h"
#include "gui/craft/talents/TalentDescription.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace craft_gui {

void BlueprintTalentNodeView::Created() {
  _button->AddClickListener(this, &BlueprintTalentNodeView::ShowTooltip);
}

void BlueprintTalentNodeView::Init(const SkillTreeNodeItem& node) {
  GOUtils::LoadAddressableIcon(_image, node.template_->client.icon);
  // The description is made once here, so the tooltip shows the talent as it was at the last Init.
  _description = TalentDescription(node);
  // Level 0 means that the talent isn't learned yet, and gets the opacity for closed talents.
  _canvasGroup->SetAlpha(node.level > 0 ? OpenTalentOpacity : CloseTalentOpacity);
}

void BlueprintTalentNodeView::ShowTooltip() {
  Tooltip::ShowTooltip(&object(), {TooltipTextData(_description)});
}

void TalentsPanel::Created() { _talentView->onClick.Add(this, &TalentsPanel::OpenTree); }

void TalentsPanel::Init(const std::string& subtype) {
  SetShown(_talentView, !subtype.empty());
  _talentView->Init(subtype);
  std::vector<SkillTreeNodeItem> nodes;
  // An empty subtype or a missing tree leaves the list empty, and Show then hides the nodes of the
  // previous blueprint.
  if (auto tree = subtype.empty() ? nullptr : LazyInjection<ISkillTreeManager>()->GetTree(subtype))
    for (const auto& [name, node] : tree->template_().nodes)
      nodes.push_back({&node, name, tree->GetNodeLevel(name)});
  _talentNodes.Show(_talentNodeTemplate, *_talentsRoot, nodes, std::mem_fn(&BlueprintTalentNodeView::Init));
}

// The subtype is read from the talent view at the click, so the tree matches the latest Init.
void TalentsPanel::OpenTree() { NewPresenter<BlueprintTalentTreePresenter>()->Show(_talentView->subtype()); }

}  // namespace craft_gui
