#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/offers/OpenBank.h"
#include "gui/core/Presenter.h"
#include "gui/offers/ProductRewardsQueue.h"
#include "gui/offers/bank/OfferShowCaseConstructor.h"

namespace offers_gui {

class OffersShowCaseWindow;

// Shows the bank, and makes the purchases: for money, for the guild's coins, or for watching a video.
class OffersShowCasePresenter final : public Presenter {
 public:
  OffersShowCasePresenter(IOffersShowCaseManager& showCaseManager, payments::IPaymentManager& paymentManager);

  // `onShown` is called each time the window has appeared.
  void Show(std::string layoutType, Delegate<> onShown = {});
  void ScrollTo(const std::string& ident);

 private:
  void OnShowFirstime();
  void Rebuild();
  void SetTab(const std::string& ident);
  void OnOffersChanged();
  void OnClosing();

  void BuyProduct(const std::string& ident);
  void BuyGuildOffer(const std::string& offerId);
  void ShowAd(const std::string& ident);

  IOffersShowCaseManager& _showCaseManager;
  payments::IPaymentManager& _paymentManager;
  OfferShowCaseConstructor _offersConstructor;
  ProductRewardsQueue _productRewardsQueue;
  Ref<OffersShowCaseWindow> _window;
  std::string _layoutType;
};

// Opens the bank when other code dispatches a ShowBankCommand.
class BankOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

 private:
  void Open(const ShowBankCommand& command);
};

}  // namespace offers_gui
