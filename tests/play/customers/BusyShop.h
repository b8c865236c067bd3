#pragma once

#include "game/customers/ICustomerManager.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/deals/Transactions.h"
#include "game/customers/models/CustomerModels.h"
#include "game/customers/spawn/CustomerSpawnManager.h"
#include "game/customers/states/CounterStates.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/player/resources/IResourceService.h"
#include "libs/base/Text.h"
#include "tests/support/Have.h"
#include "tests/support/PlayedGame.h"

namespace customers {

// A new player's shop. The test decides which customers come.
struct BusyShop : demo::PlayedGame {
  using PlayedGame::PlayedGame;

  // Returns the record of a buyer who would take any of the shop's three goods. `more` adds members to the
  // record, or replaces them.
  static std::string Record(int ident, const std::string& more = "") {
    Json record = Json::Parse(R"({"type": "buyer", "stamina": 4, "speed": 2300,
      "meta": {"customer": {"class": "scout_class_1", "level": 3, "max_tier": 1}},
      "target": {"item": {"filters": [{"subtype": ["blade"]}, {"subtype": ["ctorso", "food"]}]}}})");
    record.Member("ident") = ident;
    for (Json given = Json::Parse("{" + more + "}"); const auto& [key, value] : given.members())
      record.Member(key) = value;
    return record.ToText();
  }
  // Wants and VisitorJson return members for `more` in Record and Send. With these, the customer has chosen a
  // good, and goes straight to the counter.
  static std::string Wants(const std::string& good, int count = 1) {
    return Format(R"("item": {{"ident": "{0}", "rarity": "common", "count": {1}}})", good, count);
  }
  static std::string VisitorJson(const char* type, const std::string& good, int count = 1) {
    return Format(R"("type": "{0}", "target": {{"item": {{"ident": "{1}"}}}}, {2})", type, good,
                  Wants(good, count));
  }

  void Send(int ident, const std::string& more = "") {
    Play(R"(say xclient.customers.spawn {"data": )" + Record(ident, more) + "}");
    REQUIRE(client().Until([&] { return bool(View(ident)); }, 5));
  }
  const CustomerViews& Everybody() { return CustomerSpawnManager::instance()->aliveCustomers(); }
  Ref<CustomerView> View(int ident) {
    const Ref<CustomerView>* view = Everybody().Find(std::to_string(ident));
    return view ? *view : nullptr;
  }
  static std::string StateOf(const CustomerView& view) {
    return view.fsm()->currentState() ? view.fsm()->currentState()->ToString() : "";
  }
  bool Reaches(int ident, const std::string& state, double seconds = 60) {
    return client().Until([&] { return View(ident) && StateOf(*View(ident)) == state; }, seconds);
  }
  bool Leaves(int ident) {
    return client().Until([&] { return !View(ident); }, 60);
  }

  // Returns null unless the customer waits at the counter.
  std::shared_ptr<OfferTransaction> DealOf(const CustomerView& view) {
    for (const auto& bubble : Get<CustomersTransactionBubbles>().customersBubbles())
      if (bubble->transaction()->visitor() == view.model()) return bubble->transaction();
    return nullptr;
  }
  std::shared_ptr<OfferTransaction> AwaitDeal(int ident) {
    REQUIRE(Reaches(ident, "InteractWithCounterState"));
    return DealOf(*View(ident));
  }
  // Accepts or refuses the customer's deal, as the counter's window does.
  void Close(CustomerView& view, bool agrees) {
    auto& state = dynamic_cast<InteractWithCounterState&>(*view.fsm()->currentState());
    if (agrees) {
      REQUIRE(DealOf(view)->TryCommit());
      state.OnConfirm();
    } else {
      DealOf(view)->Cancel();
      state.OnCancel();
    }
  }

  void SetEnergy(int64_t energy) {
    Get<player::IResourceService>().AddResource(ResourceType::energy, energy - Have(ResourceType::energy));
  }
  int32_t Goods(std::string_view ident) { return Get<inventory::IInventoryManager>().GetItemsCount(ident); }
};

}  // namespace customers
