/*
 * Fills the elements of three kinds of pack from a product and, for two of them, its meta. Each
 * Init first fetches the product's first reward and returns if there is none, so that call neither
 * changes the element nor binds its button. Pictures come either from an address in the data or
 * from the reward's type and item. HardOffer and AdvOffer also pass the offer to a
 * PromoBonusWidget, which works out the extra gems by itself.
 */
#include "gui/offers/elements/Packs.h"

#include "core/commands/payloads/store/AdPayloads.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ads/IAdManager.h"
#include "game/payments/ISubscriptionManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

namespace {

// The result points into the product's contents, so it must not outlive them. Null means that
// there is no reward and that this is already logged, so callers just return.
const Reward* FirstReward(const ProductWrapper& product) {
  if (!product.contents().empty()) return &product.contents().front();
  CustomLog::LogError("Can't get reward item for product: " + product.ident());
  return nullptr;
}

void LoadIfNamed(const Ref<Image>& image, const std::string& address) {
  if (!address.empty()) GOUtils::LoadAddressableIcon(image, address);
}

}  // namespace

void PromoBonusWidget::SetPromotionData(const RKOfferItem& offer) {
  // Hidden first, so that every early return below leaves it hidden, even if an earlier offer had
  // shown it.
  object().SetActive(false);
  if (!offer.promotion) return;
  // Both lists are searched by item, so the gems need not be the first reward in either of them.
  auto now = std::ranges::find(offer.contents, "hard", &Reward::item);
  auto before = std::ranges::find(offer.promotion->old_reward, "hard", &Reward::item);
  if (now == offer.contents.end() || before == offer.promotion->old_reward.end())
    return CustomLog::LogError("Current hard reward or promotion hard reward is null! Offer id: " +
                               offer.ident);
  // With 550 gems now and 500 in the old reward, this shows "+50".
  _promoBonusText->SetText(Format("+{0}", int64_t(now->count) - before->count));
  object().SetActive(true);
}

void HardOffer::Init(const BasePackMetaType& meta, const ProductWrapper& product, OfferAction onClick) {
  const Reward* reward = FirstReward(product);
  if (!reward) return;
  ShowAmount(meta, product.offerItem());
  // An inactive reward icon is left alone, so no sprite is loaded for it.
  if (_rewardIcon->object().isActive())
    GUIConstants::LoadRewardSprite(_rewardIcon, reward->type, reward->item);
  _price->SetText(PriceText(product));
  LoadIfNamed(_icon, meta.icon);
  BindToOffer(*_buyButton, product.ident(), std::move(onClick));

  const RKOfferItem::ClientData& client = product.clientData();
  // An empty string in the client data hides its label. The root must be set on each call, because
  // the element may have shown another product before.
  SetShown(_labelHot, !client.special_icon.empty());
  LoadIfNamed(_labelHot, client.special_icon);
  SetShown(_labelBonusRoot, !client.bonus_amount.empty());
  _labelBonusText->SetText(client.bonus_amount);
  LoadIfNamed(_labelBonusIcon, client.bonus_amount_icon);
  _promoBonusWidget->SetPromotionData(product.offerItem());
}

// Shows the amount without a promotion's extra gems, which PromoBonusWidget shows.
void HardOffer::ShowAmount(const BasePackMetaType& meta, const RKOfferItem& offer) {
  TextValueFormatter amount(_hardPack);
  const Reward& reward = offer.contents.front();
  // Without a promotion, a count in the meta wins and is shown as it stands. Otherwise 500 gems
  // give "500" and 3 of another item give "x3". With a promotion the meta's count is ignored and
  // the first old reward is shown.
  if (!offer.promotion)
    amount.SetText(!meta.count.empty() ? meta.count
                                       : Format("{0}{1}", reward.item == "hard" ? "" : "x", reward.count));
  else if (!offer.promotion->old_reward.empty())
    amount.SetText(offer.promotion->old_reward.front().count);
  else
    CustomLog::LogError("Can't get oldPrice for offer!");
}

void AdvOffer::Init(const ProductWrapper& product, OfferAction onClick) {
  const Reward* reward = FirstReward(product);
  if (!reward) return;
  BindToOffer(*_button, product.ident(), std::move(onClick));
  TextValueFormatter(_hardCount).SetText(reward->count);
  LoadIfNamed(_rewardIcon, product.clientData().special_icon);
  GUIConstants::LoadRewardSprite(_icon, reward->type, reward->item, IconSize::small);
  _promoBonusWidget->SetPromotionData(product.offerItem());

  // Exactly one of the two price containers is active, depending on the subscription.
  bool skips = LazyInjection<payments::ISubscriptionManager>()->IsActive(SubscriptionType::ads_premium);
  _adsPriceContainer->SetActive(!skips);
  _skipPriceContainer->SetActive(skips);
  if (!skips) return;
  ads::AdPlacementInfo info = LazyInjection<ads::IAdManager>()->GetPlacementInfo(AdActionType::home_screen);
  // Shows the charges left out of the limit: with a limit of 5 and 2 charges counted, the text is
  // "3/5". Without settings the first number is 0 and the limit comes from the placement itself.
  int32_t limit = info.settings ? info.settings->chargesLimit() : info.charge_limits;
  _skipAmountText->SetText(Format("{0}/{1}", info.settings ? limit - info.settings->charges : 0, limit));
}

void GuildOffer::Init(const GuildPackMetaType& meta, const ProductWrapper& product, OfferAction onClick) {
  const Reward* reward = FirstReward(product);
  if (!reward) return;
  _itemCount->SetText(meta.count.empty() ? Format("x{0}", reward->count) : meta.count);
  if (meta.icon.empty())
    GUIConstants::LoadRewardSprite(_icon, reward->type, reward->item);
  else
    LoadIfNamed(_icon, meta.icon);
  const PriceContainer* price = FirstPrice(product.offerItem().price);
  // The price is checked before the button is bound, so an offer without a price gets no click
  // action from this call.
  if (!price) return CustomLog::LogError("Can't get price for product: " + product.ident());
  _priceText->SetText(std::to_string(price->count));
  GUIConstants::LoadRewardSprite(_priceIcon, price->type, price->item, IconSize::small);
  BindToOffer(*_buyButton, product.ident(), std::move(onClick));
}

}  // namespace offers_gui
