#include "libs/account/payment/BramblePaymentItem.h"

#include <cmath>

#include "libs/account/BrambleExternalComponentsHelper.h"
#include "libs/account/BrambleHelper.h"
#include "libs/account/IBrambleManager.h"
#include "libs/base/Numbers.h"
#include "social_sdk/IKinswaySDK.h"

namespace account {

namespace {

constexpr char pricesDictionary[] = "Virelm-client";

Ref<social_sdk::IKinswaySDK> LiveKinsway() {
  Ref<IBrambleManager> manager = BrambleHelper::Instance();
  return manager ? manager->Kinsway() : nullptr;
}

std::string NameOfNetwork() {
  Ref<social_sdk::IKinswaySDK> kinsway = LiveKinsway();
  return kinsway && kinsway->application() ? kinsway->application()->provider->name() : "";
}

}  // namespace

double BramblePaymentPriceRounder::RoundPrice(double price) { return std::nearbyint(price * 100) / 100; }

std::string TextOfStructure(const L10NStructure& structure, std::span<const TextArg> args) {
  if (structure.size() < 2) return {};
  auto words = BrambleExternalComponentsHelper::Get<IBrambleLocalizationManager>();
  return words ? words->Make(structure[0], structure[1], args) : structure[0] + ":" + structure[1];
}

double BramblePaymentItem::LocalPrice() const {
  return _localPrice != 0 ? _localPrice : Ratio(Price(), Currency ? Currency->ExchangeRate : 1);
}

std::string BramblePaymentItem::GetDisplayLocalPrice() const {
  double price = BramblePaymentPriceRounder::RoundPrice(LocalPrice());
  if (!Currency) return NumberText(price);
  bool isVirtual = Currency->IsVirualSocialCurrency();
  std::string key = "payment.price." + (isVirtual ? NameOfNetwork() : Currency->Id);
  auto words = BrambleExternalComponentsHelper::Get<IBrambleLocalizationManager>();
  if (words && words->Has(pricesDictionary, key))
    return words->Make(pricesDictionary, key, std::array{TextArg(price)});
  return NumberText(price) + " " + (isVirtual ? key : Currency->Id);
}

double BramblePaymentItem::ProductPrice() const { return Ratio(ProductBasePrice, ProductDiscount); }

int64_t BramblePaymentItem::BaseQuantity() const {
  return ToInt64(RoundToEven(FixedBaseQuantity ? double(*FixedBaseQuantity) * ProductDiscount
                                               : Ratio(Price(), ProductPrice())));
}

int64_t BramblePaymentItem::BonusQuantity() const {
  return ToInt64(RoundToEven(Bonus * ProductDiscount * Price() / (InitPrice != 0 ? InitPrice : 1)));
}

int64_t BramblePaymentItem::Quantity() const { return AddSaturating(BaseQuantity(), BonusQuantity()); }

std::string BramblePaymentItem::Title() const {
  return _title
             ? *_title
             : TextOfStructure(TitleL10NStructure, std::array{TextArg(Quantity()), TextArg(BonusQuantity())});
}

std::string BramblePaymentItem::Descr() const {
  return _descr ? *_descr : TextOfStructure(DescrL10NStructure);
}
std::string BramblePaymentItem::ToString() const { return BrambleHelper::Serialize(*this); }

bool BramblePaymentExtensions::IsAvailableToPurchase(const BramblePaymentItem* paymentItem) {
  if (!paymentItem) return false;
  Ref<social_sdk::IKinswaySDK> kinsway = LiveKinsway();
  if (!kinsway || !paymentItem->SKUInfo || paymentItem->SKUInfo->productId().empty()) return true;
  auto store = std::dynamic_pointer_cast<social_sdk::IMobilePaymentProvider>(kinsway->payment());
  return !store || store->IsProductAvailableToPurchase(paymentItem->SKUInfo->productId());
}

}  // namespace account
