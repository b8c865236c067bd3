/*
 * Fills the loot box screen and passes clicks on as events, so the listeners decide what to buy or
 * which box comes next. SetBooster and SetNoBoosters switch between the two states of the screen
 * through SetHasBoosterState. SetUIHiddenState fades the controls and reports the new top bar
 * mode.
 */
#include "gui/rewards/lootboxes/BoostersWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/data/items/MiscItemTemplate.h"
#include "gui/controls/PreviewConnector.h"
#include "gui/controls/SetShown.h"
#include "gui/core/GUITriggers.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"

namespace rewards_gui {

void BoostersWindow::OnCreated() {
  _openByKey->onBuy.Add(this, [this](const PriceContainer&) { onBuyForKey.Raise(); });
  _openByHard->onBuy.Add(this, [this](const PriceContainer&) { onBuyForHard.Raise(); });
  _nextButton->AddClickListener(this, [this] { onChangeBooster.Raise(1); });
  _prevButton->AddClickListener(this, [this] { onChangeBooster.Raise(-1); });
  _toTeamSelectButton->AddClickListener(this, onTeamSelect);
}

void BoostersWindow::SetBooster(const MiscItemTemplate& booster, int32_t boxCount, int32_t keyCount,
                                bool hasAnotherBoosters) {
  // The whole group is switched first, so that the calls below have the last word on single
  // buttons.
  SetHasBoosterState(true);
  const auto& extra = booster.boosterExtra;
  const PriceContainer* hardPrice = extra ? FirstPrice(extra->hard_price) : nullptr;
  bool takesKeys = extra && !extra->keys.empty();
  SetShown(_openByKey, takesKeys);
  SetShown(_openByHard, hardPrice);
  if (hardPrice) _openByHard->SetPrice(*hardPrice, BuyActionType::OpenBooster);
  if (takesKeys) {
    // The price is one key of the first kind in the list. Other kinds aren't considered here.
    PriceContainer key = PriceContainer::FromConsumable(1, extra->keys.front());
    if (keyCount < 1) {
      _openByKey->SetLock(key, "gui/window/booster_open/button/open", nullptr, ButtonLockReasons::no_keys);
    } else {
      // The window is filled again for each box, so a lock from an earlier call without keys must
      // go.
      _openByKey->RemoveLock(ButtonLockReasons::no_keys);
      _openByKey->SetPrice(key, BuyActionType::OpenBooster);
    }
  }
  _boosterTitle->SetText(Localized(booster.client.title));
  _arrowGroup->SetActive(hasAnotherBoosters);
  _count->SetText(std::to_string(boxCount));
}

void BoostersWindow::SetNoBoosters(bool hasSlots) {
  SetHasBoosterState(false);
  SetShown(_toTeamSelectButton, hasSlots);
}

void BoostersWindow::SetHasBoosterState(bool hasBooster) {
  for (const Ref<SceneObject>& part : _hasBoosterObjects) part->SetActive(hasBooster);
  for (const Ref<SceneObject>& part : _hasNoBoosterObjects) part->SetActive(!hasBooster);
}

void BoostersWindow::SetUIHiddenState(bool isHidden) {
  // Set before the command below, because uiTopBarMode() reads it.
  _isUIHidden = isHidden;
  // Stops an earlier fade, which would otherwise change the alpha at the same time as the new one.
  KillTweensOf(_hideUIGroup);
  TweenAlpha(_hideUIGroup, isHidden ? 0 : 1, 0.25f);
  // Clicks are blocked at once, without waiting for the fade to end.
  _hideUIGroup->SetInteractable(!isHidden);
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      OpenWindowTrigger{.topBarMode = uiTopBarMode(), .uiMode = uiMode()});
}

Vector3 BoostersWindow::GetWorldUIPosition(const Vector3& onStage) const {
  return _previewConnector->GetWorldUIPosition(onStage);
}

// Only the title avoids the screen's notch. The loot box's 3D scene fills the whole screen.
void BoostersWindow::RefreshSafeZone(int indentSize) {
  Vector2 place = _titleContent->anchoredPosition();
  // The first height is kept, so repeated calls don't add up. From -100 with an indent of 20, each
  // call gives -80; starting from the current height, the second would give -60.
  if (!_titleContentDefaultHeight) _titleContentDefaultHeight = place.y;
  _titleContent->SetAnchoredPosition({place.x, *_titleContentDefaultHeight + float(indentSize)});
}

}  // namespace rewards_gui
