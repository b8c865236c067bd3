#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

class CompactBankSpecialOfferScrollableContent;
class DoubleOfferSwitchWidget;
class OfferCountdown;
class OfferElementsConstructor;
class SpecialOfferDiscountBuyButton;

// One offer on the whole screen: a page of the popup.
class SpecialOfferWindowBase : public GUIDialog {
 public:
  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::HideTutorialCanvas; }

  void Init(const ProductWrapper& offer, const OfferAction& onClick);
  const std::string& offerIdent() const { return _offerIdent; }
  virtual OfferCountdown& countdown() const = 0;
  virtual void PlaySpecialAnimations() {}

  // What slides when the page is turned, and what stays behind it. The pictures there take the colours of the
  // next page's pictures of their names.
  const Ref<CanvasGroup>& contentRoot() const { return _swipeAnimationRoot; }
  const Ref<CanvasGroup>& backRoot() const { return _backRoot; }

 private:
  virtual void Fill(const ProductWrapper& offer, const OfferAction& onClick) = 0;

  AUTHORED(CanvasGroup, _swipeAnimationRoot);
  AUTHORED(CanvasGroup, _backRoot);
  std::string _offerIdent;
};

// With all rewards in a grid, and as high as that needs.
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

// Holds what a page in the bank does.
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

// Null when the offer isn't one for the whole screen.
const SpecialOfferMetaTypeBase* FullScreenMetaOf(const ProductWrapper& offer);

}  // namespace offers_gui
