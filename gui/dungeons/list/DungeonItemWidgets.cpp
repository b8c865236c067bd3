/*
 * Switches the small widgets on a dungeon card between their states. DungeonRewardWidget shows
 * either a reward or a requirement, and DungeonBottomLineWidget shows or hides the stock bar. Each
 * entry method sets the visibility again, so a reused card can go from one state to another.
 */
#include "gui/dungeons/list/DungeonItemWidgets.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/panels/SimpleProgressBar.h"
#include "gui/localisation/Texts.h"

namespace dungeons_gui {

void DungeonRewardWidget::Init(bool isReward, bool isRequirement) {
  SetShown(_rewardState, isReward);
  SetShown(_requirementState, isRequirement);
  // The background is optional, and its colour follows the requirement flag alone.
  if (_back) _back->SetColor(isRequirement ? _requirementBackColor : _rewardBackColor);
}

void DungeonRewardWidget::InitAsRequirement(std::string localizedReq) {
  Init(false, true);
  _reqText->SetText(std::move(localizedReq));
}

void DungeonRewardWidget::InitAsReagentReward(const std::string& reagentIdent, bool useSmallIcons) {
  Init(true, false);
  _rewardText->SetText(Localized(LocalizationUtils::GetReagentNameKey(reagentIdent)));
  RectTransform& box = _rewardText->rectTransform();
  // Widens the box to the maximum before measuring, so that a narrow width left from an earlier
  // text can't affect the result. The next line then shrinks it to the measured width, with the
  // maximum as the upper limit.
  box.SetWidth(RewardTextMaxWidth);
  box.SetWidth(std::min(RewardTextMaxWidth, GUIUtils::CalculateRichTextLineWidth(_rewardText, 3)));
  // The cast turns false into the enum value 0 and true into 1, so it depends on the numeric
  // values of IconSize. Reordering that enum would change the icons here.
  GUIConstants::LoadReagentIcon(_icon, reagentIdent, IconSize(useSmallIcons));
}

void DungeonBottomLineWidget::InitAsStockProgress(int32_t currentValue, int32_t maxValue) {
  SetShown(_stockProgress, true);
  _stockProgress->SetProgressWithText(currentValue, maxValue);
}

// Leaves the bar's numbers as they are. InitAsStockProgress shows the bar again and sets them
// anew.
void DungeonBottomLineWidget::InitAsReqProgress() { SetShown(_stockProgress, false); }

}  // namespace dungeons_gui
