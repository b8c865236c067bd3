/*
 * Checks how the customisation manager keeps the player's owned and worn items, buys and rewards
 * new ones, and makes up random looks. Looks are written as short texts, "item:colour" separated
 * by spaces, and events are collected the same way, so a comparison covers their order too.
 * Changing clothes and sending them are separate steps: the first raises events locally, the
 * second produces the server message. Commands are looked for after a Frame, and complaints are
 * taken from the log by the checks that expect them.
 */
#include <doctest/doctest.h>

#include "core/commands/Handlers.h"
#include "core/commands/badges/NotificationCommands.h"
#include "game/economy/prices/IPriceService.h"
#include "game/scene/render/ReColorPalette.h"
#include "libs/base/Random.h"
#include "tests/game/customisation/Wardrobes.h"

using namespace customisation;

namespace {

// A purse that adds up the counts of all prices, whatever their resource, and pays the sum or
// nothing. CanPay and Pay always fail, so a purchase can succeed through TryPay alone.
struct Purse final : economy::IPriceService, Tracked {
  Refund TryPay(std::span<const PriceContainer> prices, const OnError& onError,
                const std::shared_ptr<economy::PaymentContext>&) override {
    int64_t sum = 0;
    for (const PriceContainer& price : prices) sum += price.count;
    // The comma runs the error callback first and then returns an empty Refund, with the coins
    // untouched.
    if (sum > coins) return onError("Not enough soft"), Refund();
    coins -= sum;
    // The refund gives back exactly this payment. It holds a pointer to the purse, so it must not
    // be called after the purse is gone.
    return [this, sum] { coins += sum; };
  }
  bool CanPay(Prices) const override { return false; }
  bool Pay(Prices) override { return false; }
  int64_t CountByPlayer(const PriceContainer&) const override { return coins; }
  int64_t coins = 1500;
};

std::string Idents(const CustomisationItems& items) {
  std::string text;
  for (const auto& item : items)
    text += Format("{0}{1} ", item->ident(), item->color.empty() ? "" : ":" + item->color);
  return text;
}

}  // namespace

TEST_CASE_FIXTURE(Wardrobes, "the server's sync sets the avatar's clothes, and unknown items are left out") {
  CHECK(manager().IsItemBought("torso_apron"));
  std::string told;
  Subscription hearing =
      manager().onAvatarChanged.AddListener([&](const CustomisationItems& worn) { told = Idents(worn); });
  Connect();
  CHECK(manager().avatarItems().empty());
  // The key alone makes an item bought: "male" counts although its value is 0. The unknown "gone"
  // is dropped from this list and from the avatar below.
  server->Say("xclient.sync.customisation", R"({"data": {"hat_top": 1, "gone": 1, "male": 0}})");
  server->Say("xclient.sync.player_avatar", R"({"avatarItems": [
    {"item": "hat_top", "color": "dye_red", "last_use": 7, "hidden": true}, {"item": "gone"}, {"item": "male", "color": null}]})");
  server->Say("xclient.sync.end");
  CHECK(Idents(manager().boughtItems()) == "hat_top male ");
  // The avatar is sorted by slot, so "male" comes first although the server sent it last.
  CHECK(told == "male hat_top:dye_red ");
  CHECK(manager().avatarItems()[1]->lastUse == 7);
  // The hidden flag in the sync was true but isn't taken over, unlike the colour and the last use.
  CHECK(!manager().avatarItems()[1]->hidden);
}

TEST_CASE_FIXTURE(Wardrobes, "the player pays once for all items that he lacks, or for none") {
  ioc.Register<economy::IPriceService, Purse>();
  // The two together cost more than the 1500 coins, so neither is bought and nothing is sent, even
  // though the vest alone would be affordable.
  manager().BuyCustomisationItems({"torso_vest", "torso_robe"});
  Frame();
  CHECK(TakeComplaints() == "Not enough soft\n");
  CHECK(!manager().IsItemBought("torso_vest"));
  CHECK(server->sent.empty());

  // The apron is already owned and the vest is named twice, so one vest is paid for: 1500 - 1000 =
  // 500. The message still lists the apron, but the vest just once.
  manager().BuyCustomisationItems({"torso_apron", "torso_vest", "torso_vest"});
  Frame();
  CHECK(TakeComplaints() == "item torso_apron already bought\n");
  CHECK(manager().IsItemBought("torso_vest"));
  CHECK(Get<economy::IPriceService>().CountByPlayer({}) == 500);
  CHECK(server->sent.at(0)->args.text == R"({"items":["torso_apron","torso_vest"]})");
}

TEST_CASE("a reward belongs to the player, and gets a badge the first time") {
  // Gathers the patterns of new badges, so that the text shows both how many were raised and under
  // which menu path.
  struct Badges : BaseRKCommandSubscriber {
    static void BindHandlers(Handlers& on) { on(&Badges::OnNew); }
    void OnNew(const NewNotificationCommand& command) { keys += command.pattern + " "; }
    std::string keys;
  };
  Wardrobes game([](SubscriberList& list) { list.OnDemand<Badges>(); });
  game.ioc.Register<Badges, Badges>();
  Badges& badges = game.Get<Badges>();
  // The repeated crown and the unknown "gone" raise no badge, which leaves two for four calls.
  for (const char* ident : {"hat_crown", "hat_crown", "beard_long", "gone"})
    game.manager().AddCustomisationItemToAvailable(ident);
  CHECK(game.manager().IsItemBought("hat_crown"));
  CHECK(badges.keys ==
        "red_menu.customization.Clothes.Hat.hat_crown red_menu.customization.Appearance.Shave.beard_long ");
}

TEST_CASE_FIXTURE(Wardrobes,
                  "a change of clothes raises an event for each item, and is sent only on request") {
  // Puts on the first look before anyone listens, so its events don't show up in told.
  manager().SetCustomisationItems(Items("male torso_apron:dye_green feet_shoes"));
  std::string told;
  auto tell = [&](const char* what) {
    return [&told, what](CustomisationItemPtr item) { told += Format("{0}{1} ", what, item->ident()); };
  };
  Subscription hearing[] = {
      manager().onItemAdd.Add(tell("+")), manager().onItemRemoved.Add(tell("-")),
      manager().onItemChanged.Add(tell("~")),
      manager().onItemColorChanged.Add([&](CustomisationItemPtr item, CustomisationItemPtr color) {
        told += Format("{0}:{1} ", item->ident(), color ? color->ident() : "none");
      })};
  // Rows build on each other, as each starts from the look before it. Colour changes are told
  // first, then removals, then the worn items in slot order, whatever the order of the request. An
  // item that stays on gets "~" even if nothing about it changed, and a swap within a slot gives
  // "-" for the old item and "+" for the new one.
  const std::pair<const char*, const char*> changes[] = {
      {"feet_shoes torso_apron:dye_red male", "torso_apron:dye_red ~male ~torso_apron ~feet_shoes "},
      {"male torso_apron feet_boots", "torso_apron:none -feet_shoes ~male ~torso_apron +feet_boots "},
      {"male torso_apron feet_boots glasses_round hat_crown haircut_long",
       // The player doesn't own hat_crown, so it and the items in later slots are ignored.
       "~male +haircut_long ~torso_apron "}};
  for (const auto& [items, events] : changes) {
    manager().SetCustomisationItems(Items(items));
    CHECK(std::exchange(told, "") == events);
  }
  CHECK(TakeComplaints() == "item hat_crown is not bought\n");

  // The boots are still removed here, which shows that the rejected part of the last row had left
  // them on.
  CustomisationItems look = Items("male haircut_long");
  look[1]->hidden = true;
  manager().SetCustomisationItems(look);
  CHECK(told == "-torso_apron -feet_boots ~male ~haircut_long ");
  // Four changes of clothes have been made by now, and none of them may have produced a message.
  Frame();
  CHECK(server->sent.empty());
  look[1]->lastUse = 99;
  // Passes on the item with its new last use. The hidden flag set on the client is sent and kept,
  // in contrast to the one in a sync.
  manager().SendCustomisationItems({{"haircut_long", look[1]}});
  Frame();
  CHECK(server->sent.at(0)->args.text.ends_with(
      R"({"item":"haircut_long","color":null,"last_use":99.0,"hidden":true}]})"));
  CHECK(manager().avatarItems()[1]->hidden);
}

TEST_CASE_FIXTURE(Wardrobes, "random looks keep the requested gender, and give women no beards") {
  // A fixed seed makes the 200 looks the same in every run, so the checks below can't fail by
  // chance from one run to the next.
  Chance().Seed(1);
  // Index 0 collects the male looks and index 1 the female ones. Both item idents and slot names
  // go in, so "Shave" stands for any item in that slot.
  Tags seen[2];
  std::set<const scene::ReColorPaletteColor*> colors;
  for (int i = 0; i < 200; ++i) {
    for (const auto& item :
         manager().GetRandomCustomisationFor(CustomizationObjectType::customers, i % 2 ? "female" : "male"))
      seen[i % 2].insert({std::string(item->ident()), NameOf(item->slot())});
    colors.insert(manager().GetRandomColorFor(CustomizationObjectType::customers));
  }
  CHECK((seen[0].contains("Shave") && seen[0].contains("hat_straw") && !seen[0].contains("female")));
  CHECK((!seen[1].contains("Shave") && seen[1].contains("female") && !seen[1].contains("male")));
  // All colours of the clothes palette turn up, plus the null pointer, which means no colour.
  CHECK(colors.size() == manager().GetColorsForPalette("clothes").size() + 1);
  CHECK(colors.contains(nullptr));
}

TEST_CASE_FIXTURE(Wardrobes, "a colour is found in every palette, and is always the same object") {
  CustomisationItems leather = manager().GetColorsForPalette("leather");
  // dye_red and dye_tan are found without naming a palette. The next check compares pointers, so
  // an equal copy of the colour would not pass.
  REQUIRE(manager().GetColor("dye_red"));
  CHECK(manager().GetColor("dye_tan") == leather.at(0));
  CHECK(!manager().GetColor(""));
  // An unknown palette gives an empty list and a complaint in the log instead of an error.
  CHECK(manager().GetColorsForPalette("rust").empty());
  CHECK(TakeComplaints() == "can not find pallete rust\n");
}
