/*
 * Shows the levels of a blueprint as rows, and the crafters that it requires.
 * MilestonePanelController combines the level data, the visual data and the icons from
 * MileStoneHelper into one Model per row, and MilestoneWidget draws it. RequirementContainer does
 * the same more simply, straight from the requirements. Both take their widgets from
 * ReusedWidgets, so a widget may still show an earlier blueprint and must have each part set
 * again.
 */
#include "gui/craft/info/MilestonePanel.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "game/data/craft/IBlueprintMilestoneVisual.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/craft/common/MileStoneHelper.h"
#include "gui/craft/common/ProductLook.h"
#include "gui/localisation/Texts.h"

namespace craft_gui {

void MilestoneWidget::Init(const Model& model) {
  _bpBack->SetActive(model.isBp);
  SetShown(_icon, !model.mileStoneIcon.empty());
  // Without an address nothing is loaded; the icon was hidden above, so an old picture in a reused
  // widget doesn't show.
  if (!model.mileStoneIcon.empty()) GOUtils::LoadAddressableIcon(_icon, model.mileStoneIcon);
  _localizeText->SetText(model.localize);
  _localizeText->SetColor(model.reached ? _reached : _inReached);
  _value->SetText(model.value);
  _goal->SetText(std::to_string(model.goal));
  GOUtils::LoadAddressableIcon(_itemIcon, model.itemIcon);
  SetReached(model.reached);
}

// A reached level swaps the product icon and the number of crafts for a check mark, and is fully
// opaque instead of half transparent.
void MilestoneWidget::SetReached(bool reached) {
  _check->SetActive(reached);
  _activeBack->SetActive(reached);
  _inactiveBack->SetActive(!reached);
  SetShown(_itemIcon, !reached);
  SetShown(_goal, !reached);
  _canvasGroup->SetAlpha(reached ? 1 : 0.5f);
}

void MilestonePanelController::Init(const BlueprintItem& blueprint) {
  std::string productIcon = ProductLook::Of(blueprint.template_()).icon;
  std::vector<MilestoneWidget::Model> rows;
  int32_t crafts = 0;
  for (int32_t number = 2; number < blueprint.levels().count(); ++number) {
    const MilestoneData* level = blueprint.levels().TryGetLevelData(number);
    if (!level) continue;
    // Goals are per level, but a row shows the total so far: goals of 5 and 10 give 5 and 15. The
    // sum grows before the visual check below, so a level without a row still counts in the later
    // totals.
    crafts += level->goal;
    MileStoneHelper::Icon icon = MileStoneHelper::GetMilestoneIcon(*level, blueprint.product().item, false);
    const BlueprintVisualTemplate* visual =
        LazyInjection<IBlueprintMilestoneVisual>()->TryGetValue(level->milestone_info);
    // GetMilestoneIcon has already logged the missing visual, so the level is left out without
    // another message.
    if (!visual) continue;
    // A count_override in the visual data replaces the computed value. For a blueprint at level 3,
    // the rows for levels 2 and 3 are marked as reached.
    rows.push_back({productIcon, icon.path, icon.isUnlockBp, Localized(visual->l10n),
                    visual->count_override.empty() ? MileStoneHelper::GetMilestoneStringValue(*level)
                                                   : visual->count_override,
                    crafts, number <= blueprint.level()});
  }
  _items.Show(_template, object(), rows, std::mem_fn(&MilestoneWidget::Init));
}

void RequirementWidgetView::SetValue(const std::string& workerId, int32_t level) {
  GUIConstants::LoadWorkerIcon(_icon, workerId);
  _value->SetText(Localized("gui/window/blueprint/requirement/crafter/level", level));
}

void RequirementContainer::Init(const std::vector<Requirement>& requirements) {
  _widgets.Show(_template, object(), requirements,
                [](RequirementWidgetView& widget, const Requirement& crafter) {
                  // For a crafter, the requirement's item is the worker's id and its goal is the
                  // level he needs.
                  widget.SetValue(crafter.item, crafter.goal);
                });
}

}  // namespace craft_gui
