/*
 * Checks how offers are shown in the bank, in the side bar and in the popup, from the grouped data
 * behind a tab to the page that is in front. Offers come either from Customer::Offer, one by one,
 * or from the demo's own special offers, which are switched on by a line of script. The cases then
 * let time pass, restart the game, or have the server withdraw offers, and check that the windows
 * follow. Popup() reads the popup's state, so its pages can be compared as short strings.
 */
#include "engine/device/services/Store.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/offers/IOffersShowCaseManager.h"
#include "game/offers/OpenBank.h"
#include "game/payments/ISubscriptionManager.h"
#include "gui/common/notifications/INotificationManager.h"
#include "gui/offers/OffersShowCaseResourcesProvider.h"
#include "gui/offers/elements/CompactOffer.h"
#include "gui/offers/elements/SpecialOffers.h"
#include "gui/offers/popup/SpecialOfferWindowContainer.h"
#include "gui/offers/slots/OfferElementsConstructor.h"
#include "tests/play/offers/Customer.h"

namespace offers_gui {
namespace {

using payments::Customer;
const std::string SpecialOffersCome = R"(given {"data": {"specialOffersCome": true}})";

// Returns the popup's visible offers, and the number of its selected page: "smith 1".
std::string Popup() {
  // Both loops find nothing when no popup is open, so the result is then an empty string.
  std::string shown;
  for (const auto& window : SceneObject::FindAll<SpecialOfferWindowBase>())
    shown += window->offerIdent() + " ";
  for (const auto& popup : SceneObject::FindAll<SpecialOfferWindowContainer>())
    shown += std::to_string(popup->pagesControl().currentSelected());
  return shown;
}

TEST_CASE_FIXTURE(Customer,
                  "a tab of the bank shows only groups with offers, and lists active subscriptions last") {
  // Writes each item of a tab as its group, a colon and its products, each followed by a comma.
  // Three groups are left out so that the expected strings hold only what these checks are about.
  auto tab = [&](const char* name) {
    std::string text;
    for (const GroupData& group : Get<IOffersShowCaseManager>().GetOffersData(name)->groups)
      for (const OfferData& item : group.offers) {
        if (group.ident == "gems" || group.ident == "supplies" || group.ident == "free") continue;
        text += group.ident + ":";
        for (const auto& offer : item.allSlotProducts) text += offer->ident() + ",";
        text += " ";
      }
    return text;
  };
  CHECK(tab("default") == "");
  Offer("smith", 60, R"("show_weight": 1,)");
  Offer("outing", 30, R"("show_weight": 2,)");
  // The first "special:" is an item without products. The second holds both offers, and the outing
  // with weight 2 comes before smith with weight 1.
  CHECK(tab("default") == "special: special:outing,smith, ");
  // About 29 of the outing's 30 seconds have passed, and it is gone already, because the client's
  // time limit is a little shorter than the server's.
  Play("jump 28 \n wait 1.1");
  CHECK(tab("default") == "special: special:smith, ");
  CHECK(tab("premium") == "premium:ads_premium_offer, premium:pass_premium, ");
  // The active subscription moves from the premium group to a group of its own at the end of the
  // tab.
  Get<payments::ISubscriptionManager>().Activate(SubscriptionType::ads_premium, 60);
  CHECK(tab("premium") == "premium:pass_premium, activeSubscribtions:ads_premium_offer, ");
}

TEST_CASE_FIXTURE(Customer,
                  "the player's marker decides which template an offer uses, and a missing one is replaced") {
  Play(R"(allow "fallback to default"
          say xclient.markers.add {"marker": "vip", "group": "tests"})");
  // Golden has a component for an offer in the bank. Widget exists too, but holds a view for the
  // side bar, so it can't be used here.
  TheTemplates().Put("GUI/OfferShowCase/SpecialOffers/vip/Golden", R"({"StarterPackOffer": {}})");
  TheTemplates().Put("GUI/OfferShowCase/SpecialOffers/vip/Widget", R"({"OfferWidgetView": {}})");
  // Four choices: the name for the player's marker wins over the default; a template that doesn't
  // exist, or is of the wrong kind, gives way to the default; and a name that leads to another
  // folder is refused even though its target exists. In the last case the default is missing as
  // well, which leaves DefaultSpecialOffer.
  for (auto [names, wanted] :
       {std::pair(R"({"other": "A", "vip": "Golden", "default": "StarterPack"})", "Golden"),
        {R"({"vip": "Lost", "default": "StarterPack"})", "StarterPack"},
        {R"({"vip": "Widget", "default": "StarterPack"})", "StarterPack"},
        {R"({"vip": "../default/StarterPack", "default": "Lost"})", "DefaultSpecialOffer"}}) {
    // Each round sends the same ident again, so the offer takes on the new names. The comma at the
    // end is needed because Offer() puts this text in front of other members.
    Offer("marked", 60, "", Format(R"("bank_prefab_name": {0},)", names));
    CHECK(OffersShowCaseResourcesProvider::GetOfferTemplate(*offers().GetOffer("marked"))->name() == wanted);
  }
}

TEST_CASE_FIXTURE(Customer, "a reduced offer shows its old price") {
  // The old prices fit a price of 0.99. Half off means 0.99 / 0.5 = 1.98, and 200% more value
  // means 0.99 * 3 = 2.97. A multiplier of 400 gives 0.99 * 4 = 3.96 and takes precedence over the
  // additional value. A discount of 100 has no old price, since that would divide by zero, and a
  // discount of 0 shows nothing at all.
  struct {
    const char *client, *expected;
  } cases[] = {{R"("discount": 50,)", R"(expect "-50%" ; expect priceBeforeDiscount/"1.98")"},
               {R"("additional_value": 200,)", R"(expect "+200%" ; expect priceBeforeDiscount/"2.97")"},
               {R"("additional_value": 50, "old_price_multiplier": 400,)",
                R"(expect "+50%" ; expect priceBeforeDiscount/"3.96")"},
               {R"("discount": 100,)", R"(expect "-100%" ; expect no smith/priceBeforeDiscount)"},
               {R"("discount": 0,)", "expect no smith/discount ; expect no smith/priceBeforeDiscount"}};
  Play("tap bankButton");
  for (const auto& one : cases) {
    Offer("smith", 600, one.client);
    // The semicolons stand for line breaks, because a script has one command per line.
    Play(ReplaceAll(one.expected, ";", "\n"));
  }
}

TEST_CASE_FIXTURE(Customer, "only rewards that the player already owns are compensated") {
  // The compensations are powers of two, so the sum tells which rewards were counted: 3 is 1 + 2,
  // the first blueprint and the surface kit. The hat (4) isn't owned, and the resource (8) isn't
  // compensated. Index 4 has no entry in content_map, and 5 and -1 lie outside the contents; all
  // three have to add nothing.
  auto offer = std::make_shared<RKOfferItem>(FromJson<RKOfferItem>(R"({
      "contents": [{"type": "unlock_blueprint", "item": "bread_knife"}, {"type": "surface_kit", "item": "floor_planks"},
                   {"type": "customisation_item", "item": "hat_crown"}, {"item": "soft"}, {"type": "unlock_blueprint", "item": "sandwich"}],
      "client": {"content_map": [{"compensation": 1}, {"compensation": 2}, {"compensation": 4}, {"compensation": 8}]}})"));
  ProductWrapper product(offer);
  CHECK(OfferElementsConstructor::CalculateCompensation(&product,
                                                        {.reward_indexes = {0, 1, 2, 3, 4, 5, -1}}) == 3);
}

TEST_CASE_FIXTURE(Customer, "the bank scrolls to the requested offer, and then reacts to touches again") {
  OpenBank("consumable_pack_exp_2");
  // The tap reaches the button only if the bank has scrolled to it and accepts touches again after
  // the 3 seconds.
  Play("wait 3 \n tap consumable_pack_exp_2/buyButton \n expect StoreSheet");
}

TEST_CASE("the wide offer of a video doesn't cover the button of the pack beside it") {
  // Turns gems_1 into the offer of a video and adds gems_3 beside it. If the wide offer covered
  // its neighbour, the tap would not open the store's sheet.
  Customer game(R"(given {
      "sync": {"xclient.sync.ad.offer": {"ident": "gems_1", "contents": [{"item": "hard", "count": 5}]}},
      "data": {"offers": {"gems_3": {"dollars": 10, "offer": {"contents": [{"item": "hard", "count": 1000}],
        "client": {"layout": {"type": "base_pack", "meta": {"icon": "Content/Offers/gems_3"}}}}}}}})");
  game.Play(R"(tap bankButton
               expect OffersShowCaseWindow/"Watch"
               tap gems_3/buyButton
               expect StoreSheet)");
}

TEST_CASE_FIXTURE(Customer, "an open bank no longer offers a video that the server has withdrawn") {
  // The message arrives while the tab is open, so the offer has to disappear without the bank
  // being opened again.
  Play(R"(tap bankButton
          tap bankTabsWidget/premium
          expect ad_gems
          say xclient.sync.ad_settings {"data": {"home_screen": {"available": false, "ready_at": 9e9}}}
          expect no ad_gems)");
}

TEST_CASE("the bank keeps the page that the player reads when offers are added or removed") {
  Customer game(SpecialOffersCome);
  game.Play(R"(until SpecialOfferWindow
               tap SpecialOfferWindow/closeButton
               tap bankButton
               tap CompactBankSpecialOffer/rightButton
               tap DoubleOfferBankSpecialOffer/switchOfferButton
               wait 1)");
  // Names the offer on the current page, with " second" added if the double offer shows its other
  // half. Both views have to exist, since at(0) throws otherwise.
  auto front = [] {
    auto page = SceneObject::FindAll<CompactBankSpecialOffer>().at(0);
    return page->allOffers().at(page->currentIndex())->ident() +
           (SceneObject::FindAll<DoubleOfferBankSpecialOffer>().at(0)->isSecondInFront() ? " second" : "");
  };
  const std::string before = front();
  // Makes sure that the script has left the initial state. Otherwise a bank that resets itself
  // would pass the comparison below.
  CHECK(before.ends_with(" second"));
  // Announces a change without changing an offer, which makes the bank update its pages.
  game.Get<IOffersShowCaseManager>().offersChanged.Raise();
  game.Play("wait 0.2");
  CHECK(front() == before);
}

TEST_CASE("a special offer has a badge until the bank has shown it, also after a restart") {
  Customer game(SpecialOffersCome);
  auto hasBadge = [&] { return game.Get<INotificationManager>().HasNotification("offers.special.smith"); };
  // Seeing the popup isn't enough to remove the badge, and neither is the restart. Only the visit
  // to the bank below does it, and the last restart checks that this was saved.
  game.Play("until SpecialOfferWindow \n wait 1 \n restart \n wait 1");
  CHECK(hasBadge());
  game.Play("tap bankButton \n wait 1 \n key back \n wait 1");
  CHECK_FALSE(hasBadge());
  game.Play("restart \n wait 1");
  CHECK_FALSE(hasBadge());
}

TEST_CASE("an offer pops up once per session, and after a restart only after a pause") {
  Customer game(SpecialOffersCome);
  // Two hours after the popup is too early for another one, but after four in all it comes again.
  // In the same session it must not return, even when four more hours pass and the bank has been
  // opened and closed.
  game.Play(R"(until SpecialOfferWindow
               tap SpecialOfferWindow/closeButton
               restart 2h
               wait 4
               expect no SpecialOfferWindow
               restart 2h
               until SpecialOfferWindow 5
               tap SpecialOfferWindow/closeButton
               jump 4h
               tap bankButton
               wait 1
               key back
               wait 4
               expect no SpecialOfferWindow)");
}

TEST_CASE("an offer for money appears when the store's prices are known") {
  Customer game(SpecialOffersCome);
  game.Play("until SpecialOfferWindow \n allow \"RequestSKU failed\"");
  // Four hours are long enough for the popup to return, as the case above shows. If it stays away
  // now, the store is the reason.
  game.client().Restart(4 * 3600);
  engine::TheStore().startFailure = engine::StoreStartFailure::PurchasingUnavailable;
  game.Play("until ready 20 \n wait 4 \n expect no SpecialOfferWindow \n expect no OfferWidgetView");
  // The store works again without another restart, so the client has to retry by itself within 60
  // seconds.
  engine::TheStore().startFailure.reset();
  game.Play("until SpecialOfferWindow 60");
}

TEST_CASE("a bought offer's page is removed from the popup when its rewards have been shown") {
  Customer game(SpecialOffersCome);
  game.Play(
      "tap SpecialOfferWindow/closeButton \n tap OfferWidgetView/DefaultWidget \n tap rightButton \n wait 1");
  REQUIRE(Popup() == "smith 1");
  // Cancelling the payment leaves the offer and its page in place, so that the same button can be
  // tapped again.
  game.Play(
      "tap buyButton \n tap StoreSheet/cancel \n expect rightButton \n tap buyButton \n tap StoreSheet/pay");
  // The purchase brings five rewards in turn, and the page has to stay until the last one is
  // confirmed.
  for (int rewards = 5; rewards > 0; --rewards) {
    game.Play("wait 1");
    CHECK(Popup() == "smith 1");
    game.Play("tap commitButton");
  }
  game.Play("wait 1");
  // The offer after smith has moved up into its place, number 1. From there, the last page,
  // rightButton wraps around to number 0.
  CHECK(Popup() == "choice 1");
  game.Play("tap rightButton \n wait 1");
  CHECK(Popup() == "starter 0");

  // The player has bought one of the offer's packs, but the server withdraws the offer before granting it.
  game.Play(R"(tap rightButton
               say xclient.offers.buyed {"ident": "choice_rich"}
               say xclient.offers.despawn {"ident": "choice"}
               say xclient.payment.applied {"data": [{"type": "resource", "item": "soft", "count": 5}]}
               tap commitButton
               wait 1)");
  CHECK(Popup() == "starter 0");
}

TEST_CASE_FIXTURE(Customer,
                  "offers may be removed while their page slides, or while the side bar is hidden") {
  auto despawn = [&](const char* ident) {
    Play(Format(R"(say xclient.offers.despawn {{"ident": "{0}"}})", ident));
  };
  for (const char* ident : {"a", "b", "c", "d"}) Offer(ident, 600);
  Play("wait 13");
  Play("tap OfferWidgetView/DefaultWidget \n wait 1");
  REQUIRE(Popup() == "d 3");
  // Starts the slide from d towards c, and c is withdrawn before the slide ends. The popup has to
  // return to d, whose number drops from 3 to 2.
  Play("tap leftButton");
  despawn("c");
  Play("wait 1");
  CHECK(Popup() == "d 2");
  // Removing a page before the current one changes only the number: d stays in front and becomes
  // 1.
  despawn("a");
  Play("wait 1");
  CHECK(Popup() == "d 1");
  Play("key back \n wait 1 \n tap OfferWidgetView/DefaultWidget \n wait 1");
  CHECK(Popup() == "b 0");
  // Both remaining offers go while the popup is open over the game. The popup has to close, and no
  // widget may be left for them in the side bar.
  despawn("d"), despawn("b");
  Play("wait 1 \n expect no OfferWidgetView");
  CHECK(Popup() == "");
}

}  // namespace
}  // namespace offers_gui
