/*
 * Draws the repair screen, turns its buttons into events and animates the outcome that the
 * presenter reports. SetItems comes first: it creates the rows that SetCurrent and Repair address
 * by index, and sets _hasFreeRepairs, which decides about the hint and the help hand. The hint and
 * the result text take turns, so ShowResult hides the one before it shows the other. Animations
 * that can restart are held in fields and killed first, which keeps two tweens from driving the
 * same object.
 */
#include "gui/inventory/repair/RepairItemWindow.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/SetShown.h"
#include "gui/inventory/repair/BrokenInvItemListItem.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace inventory_gui {
namespace {

constexpr std::string_view REPAIR_SUCCESS_KEY = "gui/window/repair/repair_success",
                           REPAIR_FAIL_KEY = "gui/window/repair/repair_failed",
                           REPAIR_FINISH_KEY = "gui/window/repair/repair_finished";

const TextColors& Colors() { return GUIConstants::settings().text_colors; }

}  // namespace

void RepairItemWindow::OnCreated() {
  _arrowLeft->AddClickListener(this, [this] { onScroll.Raise(false); });
  _arrowRight->AddClickListener(this, [this] { onScroll.Raise(true); });
  _freeRepairButton->AddClickListener(this, onRepairSingleForFreeClick);
  _repairForFreeButton->AddClickListener(this, onRepairSingleForFreeClick);
  _freeRepairTooltipButton->AddClickListener(this, [this] {
    TooltipLibrary::ShowFreeRepairTooltip(&_freeRepairTooltipButton->object(),
                                          _freeRepairBuffIndicator->isActive());
  });
  auto tellOfPurchase = [this](BuyButton& button, const Event<>& event) {
    // The event is a member of this window, so the captured reference stays valid after OnCreated
    // has returned.
    button.onBuy.Add(this, [this, &event](const PriceContainer&) {
      StopHelpHand();
      event.Raise();
    });
  };
  tellOfPurchase(*_repairForHardButton, onRepairSingleForHardClick);
  tellOfPurchase(*_repairAllForHardButton, onRepairAllHardForClick);
  tellOfPurchase(*_repairForAdsButton, onAdsButtonClick);
}

// Copies the first row until there is one per item: with one authored row and 4 items, three
// copies are added. Rows from an earlier call are used again.
void RepairItemWindow::SetItems(const std::vector<RepairItem>& items, int32_t freeRepairCount) {
  while (_items.size() < items.size()) _items.push_back(GUIUtils::Dupe(_items.front()));
  for (size_t i = 0; i < items.size(); ++i) _items[i]->Setup(*items[i].item);
  SetFreeRepairCount(freeRepairCount);
}

void RepairItemWindow::SetCurrent(int32_t itemIndex, const InventoryItem& item,
                                  const AllPrice& allRepairPrice) {
  for (size_t i = 0; i < _items.size(); ++i) _items[i]->SetSelectedState(i == size_t(itemIndex));
  EnableControls();
  SetShown(_arrowsGroup, allRepairPrice.has_value());
  _itemTitle->SetText(Localized(item.template_().client.title));
  _rarityText->SetText(Localized(LocalizationUtils::GetRarityNameKey(item.rarity())));
  _rarityText->SetColor(RarityHelpers::GetRarityColor(item.rarity()));
  _freeRepairAnimations.Kill();  // stops showing the result for the previous item
  _freeRepairResult->SetAlpha(0);

  _repairForHardButton->SetPrice(economy::PriceFactories::FromRepair(item), BuyActionType::Repair);
  SetShown(_repairAllForHardButton, allRepairPrice.has_value());
  if (allRepairPrice) {
    _repairAllForHardButton->SetPriceWithDiscount(
        allRepairPrice->price,
        PriceContainer::FromResource(allRepairPrice->withoutDiscount, ResourceType::hard),
        BuyActionType::RepairAll);
    ChangeDiscount(allRepairPrice->usedDiscount);
  }

  const auto& chance = item.freeRepairChance();
  _freeRepairBuffIndicator->SetActive(chance.value() != chance.sourceValue());
  if (_hasFreeRepairs)
    ShowFreeRepairAvailable();
  else
    ResetFreeRepairClickTitle();
  RestartHelpHand();
}

void RepairItemWindow::EnableControls() { _controlsGroup->SetInteractable(true); }

void RepairItemWindow::DisableControls() { _controlsGroup->SetInteractable(false); }

// Changes the number on the discount's badge while the badge is hidden.
void RepairItemWindow::ChangeDiscount(int32_t discount) {
  // _lastDiscount starts at 0, so a discount of 0 at the start leaves the badge untouched.
  if (discount == _lastDiscount) return;
  auto write = [this, discount] { _discountText->SetText(Format("-{0}%", discount)); };
  auto move = [this](float angle, float height, Ease ease) {
    // Append and Join make the turn and the shift run together, so one move takes 0.5 seconds.
    _discountAnimations.Append(TweenLocalRotate(_discountRoot, {0, 0, angle}, 0.5f).SetEase(ease))
        .Join(TweenLocalMove(_discountRoot, Axis::y, height, 0.5f));
  };
  _discountAnimations.Kill();
  _discountAnimations = Sequence(this);
  // A previous 0 takes the second branch, which places the badge in its hidden pose. A change from
  // 20 to 30 takes the first: the badge moves out for 0.5 seconds, the text becomes -30%, and the
  // final move brings it back.
  if (std::exchange(_lastDiscount, discount) != 0) {
    move(_discountRotationFromTo.y, _discountLocalMoveFromTo.y, Ease::outQuad);
    _discountAnimations.Append(write);
  } else {
    write();
    _discountRoot->SetActive(true);
    Transform& badge = _discountRoot->transform();
    badge.SetLocalRotation(Quaternion::FromEuler({0, 0, _discountRotationFromTo.y}));
    badge.SetLocalPosition({badge.localPosition().x, _discountLocalMoveFromTo.y, 0});
    _discountAnimations.AppendInterval(0.25f);
  }
  move(_discountRotationFromTo.x, _discountLocalMoveFromTo.x, Ease::outBack);
}

// ---- free repairs

void RepairItemWindow::SetFreeRepairCount(int32_t count) {
  _hasFreeRepairs = count > 0;
  _freeRepairCount->SetText(std::to_string(count));
  _freeRepairCount->SetColor(_hasFreeRepairs ? Colors().normalText : Colors().warningText);
  _repairForFreeButton->SetGrayScale(!_hasFreeRepairs);
  SetShown(_freeRepairTooltipButton, _hasFreeRepairs);
  RestartHelpHand();
}

void RepairItemWindow::SetAdsButtonVisible(bool isVisible, int32_t tries) {
  SetShown(_repairForAdsButton, isVisible);
  if (isVisible)
    _repairForAdsButton->SetPrice(economy::AdsPriceContainer::FromRepairByAds(tries),
                                  BuyActionType::RepairByAds);
}

void RepairItemWindow::ShowFreeRepairAvailable() { FadeHint(1); }

void RepairItemWindow::ResetFreeRepairClickTitle() { FadeHint(0); }

void RepairItemWindow::FadeHint(float alpha) {
  // Stops a fade that is still running, which would otherwise pull the alpha the other way.
  _hintFade.Kill();
  _hintFade = TweenAlpha(_repairClickTextContainer, alpha, 0.25f);
}

void RepairItemWindow::RestartHelpHand() {
  StopHelpHand();
  if (!_hasFreeRepairs) return;
  _helpHandTween = Sequence(this)
                       .AppendInterval(6)
                       .Append([this] { _helpHand->SetActive(true); })
                       .Append(TweenScale(_helpHand, 1, 0.2f).From(0));
}

void RepairItemWindow::StopHelpHand() {
  _helpHandTween.Kill();
  _helpHand->SetActive(false);
}

// ---- showing the results of repairs

void RepairItemWindow::Repair(int32_t itemIndex) { _items.at(size_t(itemIndex))->Repair(); }

void RepairItemWindow::UpdateFreeRepairs(int32_t freeRepairCount, bool lastWasSuccess) {
  SetFreeRepairCount(freeRepairCount);
  // A success stays on screen until SetCurrent or another result removes it.
  if (lastWasSuccess) return ShowResult(REPAIR_SUCCESS_KEY, Colors().positiveText);
  ShowResult(REPAIR_FAIL_KEY, Colors().warningText);
  // Extends the sequence that ShowResult has just created, so it must come after it. The result
  // takes 1 second to appear, stays for 2 and fades for 0.25, so the hint can return after 3.25
  // seconds. The count is checked at that time, because it may have changed.
  _freeRepairAnimations.AppendInterval(2).Append(TweenAlpha(_freeRepairResult, 0, 0.25f)).Append([this] {
    if (_hasFreeRepairs) ShowFreeRepairAvailable();
  });
}

void RepairItemWindow::ShowSuccessHardRepair() { ShowResult(REPAIR_SUCCESS_KEY, Colors().positiveText); }

void RepairItemWindow::AllItemsRepairedForHard() {
  for (const Ref<BrokenInvItemListItem>& item : _items) item->Repair();
  // Blocks the arrows at once, since the fade still leaves them visible for 0.15 seconds.
  _arrowsGroup->SetInteractable(false);
  TweenAlpha(_arrowsGroup, 0, 0.15f);
}

void RepairItemWindow::ShowFinishRepairsState() {
  StopHelpHand();
  ShowResult(REPAIR_FINISH_KEY, Colors().positiveText);
  TweenAlpha(_controlsGroup, 0, 0.25f);
}

// Shows a repair's result in place of the hint.
void RepairItemWindow::ShowResult(std::string_view key, const Color& color) {
  // The fade is killed first, or it would overwrite the alpha of 0 that follows.
  _hintFade.Kill();
  _repairClickTextContainer->SetAlpha(0);
  // Also drops the waiting callback of a failed repair, so the old hint cannot appear over the new
  // result.
  _freeRepairAnimations.Kill();
  _freeRepairResult->SetText(Localized(key));
  _freeRepairResult->SetColor(color.WithAlpha(0));
  _freeRepairAnimations = Sequence(this)
                              .Append(TweenScale(_freeRepairResult, 1, 1).From(0).SetEase(Ease::outBack))
                              .Join(TweenAlpha(_freeRepairResult, 1, 0.5f));
}

}  // namespace inventory_gui
