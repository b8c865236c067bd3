/*
 * Runs the window where the player picks one of several perk cards or pays to roll new ones.
 * Refresh deals the cards, clears the selection and locks the accept button; SelectPerk marks the
 * chosen card, shows its description and unlocks the button. Each refresh plays an animation: the
 * cards gather and fly out, except at the first appearance, and then spread to their places. The
 * window is blocked from the start of the animation until its last step.
 */
#include "gui/heroes/perks/HeroChooseRerollPerkWindow.h"

#include <algorithm>

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {

void PerkChooseButton::Created() {
  // Passes a copy, so a listener that causes this card to get a new perk doesn't change the id it
  // is reading.
  _buttonProxy->AddClickListener(this, [this] { onButtonClick.Raise(std::string(_perkId)); });
}

void PerkChooseButton::Init(const PerkViewModel& model) {
  _perkId = model.perkId;
  GUIConstants::LoadCharacterPerkIcon(_perkTypeIcon, model.perkIcon);
  _perkName->SetText(model.perkName);
  _charsWithPerkCount->SetText(std::to_string(model.perkCount));
}

void PerkChooseButton::SetSelectedState(bool isSelected) {
  transform().SetLocalScale(Vector3::One() * (isSelected ? 1.1f : 1.0f));
  _selector->SetActive(isSelected);
  _iconEffect->SetActive(isSelected);
  _fader->SetActive(!isSelected);
}

// ---- HeroChooseRerollPerkWindow

void HeroChooseRerollPerkWindow::OnCreated() {
  // The resting height, taken before an animation moves the root; both animations work from it.
  _defaultPos = _perksRoot->anchoredPosition().y;
  _rerollByHardButton->onBuy.Add(this, [this](const PriceContainer&) { onRerollByHardClicked.Raise(); });
  _acceptButton->AddClickListener(this, onAcceptPerkClicked);
}

// If there are fewer perks than places for cards, this logs an error, but the player can still choose a perk.
void HeroChooseRerollPerkWindow::Refresh(const PriceContainer& firstRollPrice,
                                         const PriceContainer& nextRollPrice,
                                         std::span<const PerkViewModel> perkViewModels, bool isFirstAppear) {
  MakeAsMany(_chooseButtons, perkViewModels.size());
  // Never below the anchor count, which keeps the step in FlyCards at 1 or less: 2 perks on 3
  // anchors still use step 1.
  _places = std::max(perkViewModels.size(), _anchors.size());
  if (perkViewModels.size() < _anchors.size())
    CustomLog::LogError("Count of perk templates doesn't equal to choose perk buttons");
  PlayRefreshAnimation(isFirstAppear);
  for (size_t i = 0; i < _chooseButtons.size(); ++i) {
    SetShown(_chooseButtons[i], i < perkViewModels.size());
    if (i < perkViewModels.size()) _chooseButtons[i]->Init(perkViewModels[i]);
    _chooseButtons[i]->SetSelectedState(false);
    _chooseButtons[i]->onButtonClick.Add(this, &HeroChooseRerollPerkWindow::OnCardClick);
  }
  SetHazardDescActive(false);
  _acceptButton->SetLock(ButtonLockReasons::select_perk, true);
  // A free first roll gives no price to compare with, so the next price stands alone.
  if (firstRollPrice.IsFree())
    _rerollByHardButton->SetPrice(nextRollPrice, BuyActionType::RerollPerk);
  else
    _rerollByHardButton->SetPriceWithDiscount(nextRollPrice, firstRollPrice, BuyActionType::RerollPerk);
}

void HeroChooseRerollPerkWindow::SelectPerk(const PerkViewModel& perk) {
  SetHazardDescActive(true);
  _hasCharactersText->SetText(perk.countText());
  SetShown(_hasCharactersText, perk.perkCount > 0);
  _hazardPanel->SetHazardData(perk.hazard);
  for (const auto& card : _chooseButtons) card->SetSelectedState(card->perkId() == perk.perkId);
  _acceptButton->SetLock(ButtonLockReasons::select_perk, false);
}

void HeroChooseRerollPerkWindow::SetRerollPerksButtonLocked(bool isLocked) {
  _rerollByHardButton->SetLock(ButtonLockReasons::perk_reroll_lock, isLocked);
}

void HeroChooseRerollPerkWindow::SetHazardDescActive(bool isActive) {
  _perkDescriptionRoot->SetActive(isActive);
  _choosePerkRoot->SetActive(!isActive);
}

// ---- animation of the cards

void HeroChooseRerollPerkWindow::FlyCards(bool apart, float seconds, const Easing& ease) {
  // The cards gather at the second anchor; the code below needs at least two anchors.
  const Vector2 middle = _anchors[1]->anchoredPosition();
  // If there are more cards than anchors, the cards are drawn smaller and closer together.
  const float step = float(_anchors.size() - 1) / float(_places - 1);
  for (size_t i = 0; i < _chooseButtons.size(); ++i) {
    RectTransform& card = _chooseButtons[i]->rectTransform();
    const float at = float(i) * step;
    // With 3 anchors and 5 cards the step is 0.5. Counted from 0, card 3 is at 1.5, halfway
    // between anchors 1 and 2. Card 4 is at 2.0; the limit makes its anchor 1, so that anchor + 1
    // stays in the list, and Lerp with 1.0 gives anchor 2.
    const size_t anchor = std::min(size_t(at), _anchors.size() - 2);
    const Vector2 place = Lerp(_anchors[anchor]->anchoredPosition(), _anchors[anchor + 1]->anchoredPosition(),
                               at - float(anchor));
    card.SetShrink(step);
    // To spread, the cards must start in the middle; to gather, they start from where they are.
    if (apart) card.SetAnchoredPosition(middle);
    _animation.Join(TweenAnchored(&card, apart ? place : middle, seconds).SetEase(ease));
  }
}

void HeroChooseRerollPerkWindow::PlayRefreshAnimation(bool isFirstAppear) {
  SetBlocked(true);
  if (isFirstAppear) return PlayCardsAppearAnimation();
  const AnimationSettings& s = _animationSettings;
  // Ends a sequence that is still running, which would otherwise move the same objects.
  _animation.Kill();
  _animation = Sequence(this);
  _animation
      .Append(TweenAnchored(_perksRoot, Axis::y, _defaultPos + s.perkRootOffset, s.perkRootFlyOutTime)
                  .SetEase(s.perkRootFlyOutEase))
      .Join(TweenAlpha(_perksCanvasGroup, 0, s.perkRootFadeOutTime).SetEase(s.perkRootFadeOutEase))
      .Join(TweenAlpha(_descAndBtnsCanvasGroup, 0, s.descFadeOutTime).SetEase(s.descFadeOutEase));
  FlyCards(false, s.perksCloseTime, s.perksCloseEase);
  _animation.Append([this] { PlayCardsAppearAnimation(); });
}

void HeroChooseRerollPerkWindow::PlayCardsAppearAnimation() {
  const AnimationSettings& s = _animationSettings;
  // Sets the start state at once: root offset and scaled, everything transparent. The tweens below
  // lead back to the resting height, scale 1 and full opacity.
  _perksRoot->SetAnchoredPosition({_perksRoot->anchoredPosition().x, _defaultPos + s.perkRootOffset});
  _perksRoot->transform().SetLocalScale(Vector3::One() * s.initialScaleFactor);
  _perksCanvasGroup->SetAlpha(0);
  _descAndBtnsCanvasGroup->SetAlpha(0);

  _animation.Kill();
  _animation = Sequence(this);
  _animation
      .Append(
          TweenAnchored(_perksRoot, Axis::y, _defaultPos, s.perkRootFlyInTime).SetEase(s.perkRootFlyInEase))
      .Join(TweenAlpha(_perksCanvasGroup, 1, s.perkRootFadeInTime).SetEase(s.perkRootFadeInEase))
      .Join(TweenScale(_perksRoot, 1, s.scaleInTime).SetEase(s.scaleInEase))
      .Append(TweenAlpha(_descAndBtnsCanvasGroup, 1, s.descFadeInTime).SetEase(s.descFadeInEase));
  FlyCards(true, s.perksOpenTime, s.perksOpenEase);
  // Ends the block that PlayRefreshAnimation set, on both of its paths.
  _animation.Append([this] { SetBlocked(false); });
}

}  // namespace heroes_gui
