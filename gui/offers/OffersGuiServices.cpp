/*
 * Tells the command system and the scene about the classes that make up the offers' interface. One
 * function registers two subscribers on demand, the other adds the view classes, from small parts
 * to whole windows. The split into several `Add` calls just groups related classes, as they go to
 * the same list.
 */
#include "gui/offers/OffersGuiServices.h"

#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "gui/offers/bank/OffersShowCasePresenter.h"
#include "gui/offers/bank/OffersShowCaseWindow.h"
#include "gui/offers/elements/Cells.h"
#include "gui/offers/elements/CompactOffer.h"
#include "gui/offers/elements/Packs.h"
#include "gui/offers/elements/Premiums.h"
#include "gui/offers/elements/SpecialOffers.h"
#include "gui/offers/hud/GlobalOfferPresenter.h"
#include "gui/offers/hud/OfferWidgetView.h"
#include "gui/offers/hud/OfferWidgetViewPreset.h"
#include "gui/offers/parts/DoubleOffer.h"
#include "gui/offers/parts/OfferCountdown.h"
#include "gui/offers/parts/SpecialOfferDiscountBuyButton.h"
#include "gui/offers/popup/SpecialOfferWindowContainer.h"
#include "gui/offers/slots/CompactBankOfferRewardsCarousel.h"
#include "gui/offers/slots/OfferElementsConstructor.h"

namespace offers_gui {

void RegisterOffersGuiSubscribers(SubscriberList& list) {
  list.OnDemand<BankOpener>();
  list.OnDemand<GlobalOfferPresenter>();
}

void RegisterOffersGuiComponents(ComponentList& list) {
  list.Add<OfferCountdown, PageIndicator, OfferHudPageContollWidget, OffersPagesControlWidget>();
  list.Add<SpecialOfferDiscountBuyButton, DoubleOfferChildWidget, DoubleOfferSwitchWidget>();
  list.Add<CompactOfferRewardSlot, SpecialOfferRewardSlot, DoubleOfferSlot>();
  list.Add<OfferElementsConstructor, CompactBankOfferRewardsCarousel>();
  list.Add<OffersShowCaseWindow, BankTabsWidget, OfferGroupCell, OfferLineCell, BlockHeader>();
  list.Add<PromoBonusWidget, HardOffer, AdvOffer, GuildOffer, LootBoxPackOffer>();
  // The resources provider picks the template of one or the other by whether the subscription is
  // active.
  list.Add<AdPremiumOfferNotActivated, AdPremiumOfferActivated>();
  // Here the choice depends on whether the premium pass can be bought.
  list.Add<BattlePassPremiumOfferNotActivated, BattlePassPremiumOfferActivated>();
  // The constructor of the bank's list looks for the first three of these on the templates of
  // special and double offers.
  list.Add<StarterPackOffer, DoubleOfferBankSpecialOffer, CompactBankSpecialOffer,
           CompactBankSpecialOfferScrollableContent>();
  list.Add<SpecialOfferWindowContainer, SpecialOfferWindow, CompactSpecialOfferWindow, DoubleOfferWindow>();
  // A side bar template that an offer names is accepted if it has an `OfferWidgetViewPreset`.
  list.Add<OfferWidgetView, OfferWidgetViewPreset>();
}

}  // namespace offers_gui
