// Tests deals without the customers' walk to the counter.
#include "game/shop/items/IMapItemManager.h"
#include "tests/play/customers/BusyShop.h"

namespace customers {
namespace {

using enum CustomerActionType;
using Reason = UnavailabilityReason;

// Makes deals straight from a customer's model, without waiting for his figure to appear or walk.
// Each call uses a new ident, so earlier customers may stay in the shop without getting in the
// way.
struct Counter : BusyShop {
  std::shared_ptr<OfferTransaction> Deal(const std::string& record, int64_t energy) {
    Play(Format(R"(say xclient.customers.spawn {{"data": {0}}})", Record(++last, record)));
    std::shared_ptr<CustomerModel> customer;
    // The assignment inside the condition is intended: it keeps the customer as soon as the
    // manager knows him. The energy is set only afterwards, right before the deal is made.
    REQUIRE(client().Until(
        [&] { return bool(customer = Get<ICustomerManager>().GetCustomer(std::to_string(last))); }, 2));
    SetEnergy(energy);
    return OfferTransaction::For(std::static_pointer_cast<Visitor>(customer));
  }
  int last = 0;
};

// The bread knife sells for 50 coins. A discount brings 8 energy, and a surcharge costs 16.
TEST_CASE_FIXTURE(Counter,
                  "haggling changes price and energy, and cancelling the deal undoes that where possible") {
  const std::string buyer = Wants("bread_knife"), seller = VisitorJson("seller", "bread_knife", 3);
  // All cases start with 25 energy. A surcharge leaves 25 - 16 = 9 and a discount 25 + 8 = 33, and
  // cancelling brings both back to 25. A lost talk (5) and a suggestion (6) stay paid. For a
  // seller the signs turn round: paying more brings energy, paying less costs it. His lower price
  // is cut off per piece: 12.5 becomes 12, and three make 36, while cutting the sum would give 37.
  const struct {
    const char* name;
    std::string record;
    void (OfferTransaction::*action)();
    int64_t price, energy, energyAfterCancel;
    std::vector<CustomerActionType> locked;
  } cases[] = {
      {"surcharge", buyer, &OfferTransaction::IncreasePrice, 100, 9, 25, {surcharge, discount, change_item}},
      {"discount", buyer, &OfferTransaction::ReducePrice, 25, 33, 25, {surcharge, discount, change_item}},
      {"talk won",
       buyer + R"(, "prepared": {"roll_energy": true})",
       &OfferTransaction::SmallTalk,
       50,
       28,
       25,
       {roll_energy}},
      {"talk lost", buyer, &OfferTransaction::SmallTalk, 50, 20, 20, {roll_energy}},
      {"suggestion", buyer, &OfferTransaction::ChangeItem, 50, 19, 19, {}},
      {"pay more", seller, &OfferTransaction::IncreasePrice, 150, 33, 25, {pay_more, pay_less}},
      {"pay less, each piece cut off",
       seller,
       &OfferTransaction::ReducePrice,
       36,
       17,
       25,
       {pay_more, pay_less}},
  };
  for (const auto& test : cases) {
    CAPTURE(std::string(test.name));
    auto deal = Deal(test.record, 25);
    (*deal.*test.action)();
    CHECK(deal->price() == test.price);
    CHECK(Have(ResourceType::energy) == test.energy);
    // Keeps the order of possibleActions, so the lists in the table must follow it too.
    std::vector<CustomerActionType> locked = deal->possibleActions();
    std::erase_if(locked,
                  [&](auto action) { return deal->GetUnavailabilityReason(action) != Reason::AlreadyDone; });
    CHECK(locked == test.locked);
    // Cancelling twice must not refund twice: after a surcharge, a second refund would give 41
    // energy instead of 25.
    deal->Cancel();
    deal->Cancel();
    CHECK(Have(ResourceType::energy) == test.energyAfterCancel);
  }
}

TEST_CASE_FIXTURE(Counter, "only goods from a glass case cost more") {
  Play(R"(say xclient.map_items_new {"map_items": {"id": "case_1", "name": "glass_case", "level": 1,
                                                   "placement": {"map_id": "default", "anchor_id": 459}}})");
  auto buyer = Deal(Wants("bread_knife"), 0)->visitor();
  // The same buyer chooses the same knife again and again. Going back and forth shows that the
  // extra 10 coins neither stick to him nor add up.
  for (auto [stand, price] : {std::pair{"case_1", 60}, {"table_1", 50}, {"case_1", 60}, {"", 50}}) {
    CAPTURE(std::string(stand));
    Get<ICustomerManager>().ExecuteChooseItem(*buyer, buyer->chosenItem(),
                                              Get<shop::IMapItemManager>().GetMapItem(stand).get());
    CHECK(OfferTransaction::For(buyer)->price() == price);
  }
}

TEST_CASE_FIXTURE(Counter, "a deal that can't be made says why, and changes nothing") {
  Play("allow \"can not commit\"");
  const std::tuple<std::string, CustomerActionType, Reason> cases[] = {
      {Wants("machete"), sell_item, Reason::MissingItem},
      {VisitorJson("gambler", "machete"), sell_item, Reason::MissingItem},
      {VisitorJson("seller", "sabres", 3), buy_item, Reason::NotEnoughSoft},
      {VisitorJson("seller", "sandwich", 15), buy_item, Reason::InventoryIsFull}};
  for (const auto& [record, action, reason] : cases) {
    CAPTURE(record);
    auto deal = Deal(record, 5);
    CHECK(deal->GetUnavailabilityReason(action) == reason);
    CHECK_FALSE(deal->TryCommit());
    // A refused commit leaves the deal open and takes neither energy nor coins.
    CHECK((!deal->resolved() && Have(ResourceType::energy) == 5 && Have(ResourceType::soft) == 2500));
  }
  // One energy less than the 16 that a surcharge costs.
  CHECK(Deal(Wants("bread_knife"), 15)->GetUnavailabilityReason(surcharge) == Reason::Energy);
}

TEST_CASE_FIXTURE(Counter,
                  "a buyer is offered the most expensive good for which the player has enough energy") {
  auto& goods = Get<inventory::IInventoryManager>();
  for (const char* ident : {"machete", "fire_axe"})  // the fire axe's tier is too high for him
    goods.AddItemToInventory(ident, 1, inventory::ItemSource::Reward, Rarity::common);
  // The given "meta" replaces the whole member of the record, so class and level are repeated here
  // just to raise the tier.
  auto deal = std::static_pointer_cast<BuyerTransaction>(
      Deal(Wants("bread_knife") +
               R"(, "meta": {"customer": {"class": "scout_class_1", "level": 3, "max_tier": 2}})",
           45));
  CHECK(deal->GetRelevantItemsToChange().size() == 3);
  CHECK(deal->currentDefaultItemToChange()->item->ident() == "machete");
  // Even without energy there must be an item to offer, only a cheaper one.
  for (int64_t energy : {6, 0}) {
    SetEnergy(energy);
    CHECK(deal->currentDefaultItemToChange()->item->tier() == 1);
  }

  SetEnergy(45);
  // Cleared after the energy is back at 45, so that ChangeItem takes the default for that amount,
  // the machete.
  deal->ClearCurrentItemToChange();
  deal->ChangeItem();
  CHECK(deal->visitor()->chosenItem()->ident == "machete");
  CHECK(deal->price() == 170);
  // A discount also rules out another change of item, so no default remains, and the locked
  // surcharge names the discount as its cause.
  deal->ReducePrice();
  CHECK_FALSE(deal->currentDefaultItemToChange());
  CHECK(deal->GetAlreadyDoneLockReasonAction(surcharge) == discount);
}

}  // namespace
}  // namespace customers
