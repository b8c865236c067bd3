/*
 * Shows the rolled perks as cards and reports what the player does with them, without deciding
 * anything itself. A tap on a card goes out through onPerkSelectedClick with the perk's id, and
 * the presenter answers with SelectPerk; the reroll and accept buttons have events of their own.
 * New perks come in through Refresh, both for the first showing and after a reroll. While a
 * request is under way the presenter keeps _uiBlocker up through SetBlocked.
 */
#pragma once

#include <span>

#include "engine/motion/Tween.h"
#include "gui/core/GUIDialog.h"
#include "gui/heroes/perks/PerkViewModel.h"

namespace data {
struct PriceContainer;
}
namespace gui {
class BuyButton;
}

namespace heroes_gui {

// The card of a perk that the player can choose.
class PerkChooseButton final : public UIElement {
 public:
  Event<const std::string&> onButtonClick;

  void Init(const PerkViewModel& model);
  void SetSelectedState(bool isSelected);
  // Returns a reference into the card, so a caller that wants to keep the id needs a copy.
  const std::string& perkId() const { return _perkId; }

 private:
  void Created() override;

  AUTHORED(Text, _perkName);
  AUTHORED(Text, _charsWithPerkCount);
  AUTHORED(Image, _perkTypeIcon);
  AUTHORED(SceneObject, _iconEffect);
  AUTHORED(SceneObject, _selector);
  AUTHORED(SceneObject, _fader);
  AUTHORED(ButtonProxy, _buttonProxy);
  std::string _perkId;
};

// Offers some perks as cards, which fly in. The player takes one, or pays for other perks.
class HeroChooseRerollPerkWindow final : public GUIDialog {
 public:
  struct AnimationSettings {
    float perkRootOffset = 500, initialScaleFactor = 2;
    float perkRootFlyInTime = 2, perkRootFadeInTime = 2, scaleInTime = 1, perksOpenTime = 1,
          descFadeInTime = 1;
    // The times of the way out default to 0, those of the way in to 1 or 2, so by default the old
    // cards take no time to leave.
    float perkRootFlyOutTime = 0, perksCloseTime = 0, perkRootFadeOutTime = 0, descFadeOutTime = 0;
    Easing perkRootFlyInEase = Ease::inOutQuad, perkRootFadeInEase = Ease::inOutQuad,
           scaleInEase = Ease::inOutQuad, perksOpenEase = Ease::inOutQuad, descFadeInEase = Ease::inOutQuad,
           perkRootFlyOutEase = Ease::inOutQuad, perksCloseEase = Ease::inOutQuad,
           perkRootFadeOutEase = Ease::inOutQuad, descFadeOutEase = Ease::inOutQuad;
    // Names every field above, the times and the easings alike, so a new setting has to be added
    // here as well.
    FIELDS(perkRootOffset, initialScaleFactor, perkRootFlyInTime, perkRootFadeInTime, scaleInTime,
           perksOpenTime, descFadeInTime, perkRootFlyOutTime, perksCloseTime, perkRootFadeOutTime,
           descFadeOutTime, perkRootFlyInEase, perkRootFadeInEase, scaleInEase, perksOpenEase, descFadeInEase,
           perkRootFlyOutEase, perksCloseEase, perkRootFadeOutEase, descFadeOutEase)
  };

  Event<const std::string&> onPerkSelectedClick;
  Event<> onRerollByHardClicked, onAcceptPerkClicked;

  // Shows these perks, with none selected. The window takes no taps until the cards are in their places.
  void Refresh(const PriceContainer& firstRollPrice, const PriceContainer& nextRollPrice,
               std::span<const PerkViewModel> perkViewModels, bool isFirstAppear);
  void SelectPerk(const PerkViewModel& perk);
  void SetRerollPerksButtonLocked(bool isLocked);
  void PlayRefreshAnimationFirstAppear() { PlayRefreshAnimation(true); }
  void PlayRefreshAnimationFull() { PlayRefreshAnimation(false); }  // the cards fly out, then in again
  void SetBlocked(bool isBlocked) { _uiBlocker->SetActive(isBlocked); }
  // Back is swallowed while the blocker is up, so the player can't leave by it in the middle of a
  // request.
  void OnBackButton() override {
    if (!_uiBlocker->isActive()) GUIDialog::OnBackButton();
  }
  TopBarMode uiTopBarMode() const override { return TopBarMode::hard; }

 private:
  void OnCreated() override;
  // Only passes the id on; the presenter looks it up among the offered perks and then calls
  // SelectPerk.
  void OnCardClick(const std::string& perkId) { onPerkSelectedClick.Raise(perkId); }
  void SetHazardDescActive(bool isActive);
  void PlayRefreshAnimation(bool isFirstAppear);
  void PlayCardsAppearAnimation();
  void FlyCards(bool apart, float seconds, const Easing& ease);

  // The cards and their _anchors are two lists of the same length, 3, and _places starts with that
  // number too.
  AUTHORED_LIST(PerkChooseButton, _chooseButtons, 3);
  AUTHORED_LIST(RectTransform, _anchors, 3);  // the places of the cards
  AUTHORED(RectTransform, _perksRoot);
  AUTHORED(CanvasGroup, _perksCanvasGroup);
  AUTHORED(CanvasGroup, _descAndBtnsCanvasGroup);
  AUTHORED(SceneObject, _choosePerkRoot);
  AUTHORED(SceneObject, _perkDescriptionRoot);
  AUTHORED(HazardPanel, _hazardPanel);
  AUTHORED(Text, _hasCharactersText);
  AUTHORED(BuyButton, _rerollByHardButton);
  AUTHORED(ButtonProxy, _acceptButton);
  AUTHORED(SceneObject, _uiBlocker);
  SETTING(AnimationSettings, _animationSettings);

  Sequence _animation;
  float _defaultPos = 0;
  size_t _places = 3;
};

}  // namespace heroes_gui
