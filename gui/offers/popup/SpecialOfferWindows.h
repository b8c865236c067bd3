#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

class CompactBankSpecialOfferScrollableContent;
class DoubleOfferSwitchWidget;
class OfferCountdown;
class OfferElementsConstructor;
class SpecialOfferDiscountBuyButton;

// The full-screen window of one offer: a page of SpecialOfferWindowContainer.
class SpecialOfferWindowBase : public GUIDialog {
 public:
  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::HideTutorialCanvas; }

  void Init(const ProductWrapper& offer, const OfferAction& onClick);
  const std::string& offerIdent() const { return _offerIdent; }
  virtual OfferCountdown& countdown() const = 0;
  virtual void PlaySpecialAnimations() {}

  // When the player turns the page, contentRoot slides away. backRoot stays in its place, and the colours of
  // its pictures change to the colours of the next page.
  const Ref<CanvasGroup>& contentRoot() const { return _swipeAnimationRoot; }
  const Ref<CanvasGroup>& backRoot() const { return _backRoot; }

 private:
  virtual void Fill(const ProductWrapper& offer, const OfferAction& onClick) = 0;

  AUTHORED(CanvasGroup, _swipeAnimationRoot);
  AUTHORED(CanvasGroup, _backRoot);
  std::string _offerIdent;
};

// Shows an offer with all its rewards in a grid. The window is taller if there are more rewards.
class SpecialOfferWindow final : public SpecialOfferWindowBase {
 public:
  OfferCountdown& countdown() const override { return *_countdown; }

 private:
  void Fill(const ProductWrapper& offer, const OfferAction& onClick) override;

  AUTHORED(Text, _title);
  AUTHORED(RectTransform, _headerRoot);
  AUTHORED(RectTransform, _headerAnchorWithoutTimer);
  AUTHORED(OfferCountdown, _countdown);
  AUTHORED(SpecialOfferDiscountBuyButton, _buyButton);
  AUTHORED(OfferElementsConstructor, _elementsConstructor);
  AUTHORED(RectTransform, _mainRoot);
  AUTHORED(RectTransform, _topGroup);
  AUTHORED(RectTransform, _botGroup);
};

// Shows an offer in the same compact form as the bank.
class CompactSpecialOfferWindow final : public SpecialOfferWindowBase {
 public:
  OfferCountdown& countdown() const override;

 private:
  void Fill(const ProductWrapper& offer, const OfferAction& onClick) override;
  AUTHORED(CompactBankSpecialOfferScrollableContent, _innerOffer);
};

class DoubleOfferWindow final : public SpecialOfferWindowBase {
 public:
  OfferCountdown& countdown() const override { return *_countdown; }
  void PlaySpecialAnimations() override;

 private:
  void Fill(const ProductWrapper& offer, const OfferAction& onClick) override;

  AUTHORED(Text, _title);
  AUTHORED(OfferCountdown, _countdown);
  AUTHORED(DoubleOfferSwitchWidget, _doubleOfferSwitchWidget);
};

// The data for the offer's full-screen window, or null.
const SpecialOfferMetaTypeBase* FullScreenMetaOf(const ProductWrapper& offer);

}  // namespace offers_gui
