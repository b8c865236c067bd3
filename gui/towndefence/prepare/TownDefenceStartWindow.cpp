/*
 * Fills the window with the state of the town's forces and passes the player's choice on as
 * events, without starting a battle itself. OnCreated connects the buttons once, while Init writes
 * the numbers and decides by the supplies which buttons are offered. Init leaves the supply part
 * to SetSupplies, which applies the same minimum.
 */
#include "gui/towndefence/prepare/TownDefenceStartWindow.h"

#include "core/container/LazyInjection.h"
#include "core/utils/StringExtensions.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/town/ITownDefenceLibrary.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace towndefence_gui {

void TownDefenceStartWindow::OnCreated() {
  closeButton()->AddClickListener(this, onButtonClose);
  _cancelButton->AddClickListener(this, onCancel);
  _startBattleButton->AddClickListener(this, onStart);
  _autoBattleButton->onBuy.Add(this, [this](const PriceContainer&) { onAutoBattle.Raise(); });
  // The inner lambda keeps its own copy of the reference to the button, but only the pointer to
  // the key. Keys must therefore outlive the window, as string literals do.
  auto explain = [this](const Ref<ButtonProxy>& button, const char* key) {
    button->AddClickListener(
        this, [button, key] { Tooltip::ShowTooltip(&button->object(), {TooltipTextData(Localized(key))}); });
  };
  explain(_populationTooltipButton, "tooltip/siege_prepare/population");
  explain(_supplyTooltipButton, "tooltip/siege_prepare/supplies");
}

void TownDefenceStartWindow::Init(Difficulty difficulty, const Forces& forces) {
  const GUISettings& settings = GUIConstants::settings();
  // Supplies equal to the minimum are enough. Cancel and the two battle buttons exclude each
  // other.
  const bool isEnough = forces.supply >= forces.minSupply;
  SetShown(_cancelButton, !isEnough);
  SetShown(_startBattleButton, isEnough);
  SetShown(_autoBattleButton, isEnough);

  _difficultyText->SetText(Localized(LocalizationUtils::GetDifficultyDefenceKey(difficulty)));
  _difficultyText->SetColor(settings.defenceDifficultyColors.GetColor(difficulty));
  GUIConstants::LoadDifficultyIcon(_difficultyIcon, difficulty);

  std::string ready = std::to_string(forces.battleHeroes);
  // Only the number of ready heroes turns negative in color; the total beside it keeps the color
  // of the text.
  if (forces.battleHeroes == 0)
    ready = WrapWithColorTag(ready,
                             "#" + GUIUtils::ColorToHexWithoutAlpha(settings.resourceColors.negativeColor));
  _heroCountText->SetText(Localized("gui/window/siege_prepare/population_count", ready, forces.allHeroes));
  _populationCountText->SetText(std::to_string(forces.population));
  SetSupplies(forces);

  const PriceContainer* price =
      FirstPrice(LazyInjection<ITownDefenceLibrary>()->template_().meta.autobattle_price);
  // Without a price in the library, the button gets an empty one instead of a dereferenced null.
  _autoBattleButton->SetPrice(price ? BuyButton::Price(*price) : std::nullopt, BuyActionType::Autobattle);
}

// There are three cases. With a minimum of 100 and a maximum of 300, 80 shows a colored number and
// the text about the minimum, 100 to 299 show no text, and 300 or more shows the text about the
// maximum.
void TownDefenceStartWindow::SetSupplies(const Forces& forces) {
  const bool isEnough = forces.supply >= forces.minSupply, isFull = forces.supply >= forces.maxSupply;
  _suppliesCountText->SetText(
      isEnough ? Format("{0}<size=32> / {1}</size>", forces.supply, forces.maxSupply)
               : Format("<color=#FF6332>{0}</color><size=32> / {1}</size>", forces.supply, forces.maxSupply));
  std::string text = !isEnough ? Localized("gui/window/siege_prepare/supplies_min", forces.minSupply)
                     : isFull  ? Localized("gui/window/siege_prepare/supplies_max")
                               : "";
  _supplyBar->SetProgress(forces.supply, forces.maxSupply, forces.minSupply, text);
  _supplyBar->SetTextColor(!isEnough ? _emptyBarColor : _fullBarColor);
  // The label is hidden between the two limits, where there is nothing to say.
  SetShown(_supplyBar->progressText(), !text.empty());
}

}  // namespace towndefence_gui
