/*
 * Shows a subtype's talent progress and keeps it current. Init loads the icon and subscribes to
 * node upgrades; each upgrade, of whatever node, recounts the levels through RefreshData until
 * OnClearResources drops the subscription.
 */
#include "gui/craft/cards/BlueprintItemTalentView.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Text.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"

namespace craft_gui {

void BlueprintItemTalentView::OnCreated() { _button->AddClickListener(this, onClick); }

void BlueprintItemTalentView::Init(const std::string& subtype) {
  if (subtype.empty()) return;
  _subtype = subtype;
  RefreshData();
  GUIConstants::LoadFilterIcon(_icon, subtype, true);
  // Assigning replaces the subscription of an earlier Init, so a reused card holds one at a time.
  _upgrades =
      LazyInjection<ISkillTreeManager>()->onNodeUpgraded.AddListener([this](uint32_t) { RefreshData(); });
}

void BlueprintItemTalentView::RefreshData() {
  LazyInjection<ISkillTreeManager> trees;
  // Sums the levels of the tree's nodes: nodes with 3 and 5 levels give 8, and with 2 levels taken
  // the text is "<size=48>2</size>/8" at the default size. Without a tree the total stays 0.
  size_t total = 0;
  if (ISkillTreeManager::Tree tree = trees->GetTree(_subtype))
    for (const auto& [name, node] : tree->template_().nodes) total += node.levels.size();
  _progress->SetText(
      Format("<size={0}>{1}</size>/{2}", _bigProgressTextsize, trees->GetSummaryTreeLevels(_subtype), total));
}

Transform& BlueprintItemTalentView::clickButtonTransform() const { return _button->transform(); }

}  // namespace craft_gui
