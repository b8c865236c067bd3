/*
 * Draws two small parts of blueprint cards, a progress bar with text and a row of stars, purely
 * from the values passed in.
 */
#include "gui/craft/cards/CardWidgets.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"

namespace craft_gui {

void BlueprintMilestoneView::Init(const std::string& iconPath, int32_t currentValue, int32_t maxValue) {
  SetShown(_icon, !iconPath.empty());
  if (!iconPath.empty()) GOUtils::LoadAddressableIcon(_icon, iconPath, {.isPool = true});
  UpdateProgress(currentValue, maxValue);
}

void BlueprintMilestoneView::UpdateProgress(int32_t currentValue, int32_t maxValue) {
  _progressText->SetText(Format("{0}/{1}", currentValue, maxValue));
  // 3 of 12 fills a quarter of the bar. A maximum of 0 gives an empty bar instead of a division by
  // zero.
  _progress->SetProgress(maxValue > 0 ? float(currentValue) / float(maxValue) : 0);
}

void BlueprintUpgradeProgressPresenter::SetGradeLevel(int32_t grade) {
  object().SetActive(grade > 0);
  // With grade 2, stars 0 and 1 are full and star 2 is empty; grades above the number of stars
  // fill the whole row.
  for (int32_t i = 0; const Ref<Image>& star : _stars)
    star->SetSprite(i++ < grade ? _fullSprite : _emptyStar);
}

}  // namespace craft_gui
