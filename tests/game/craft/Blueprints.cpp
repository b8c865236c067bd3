/*
 * Checks blueprints from unlocking and purchase to previews, upgrades and modifiers, then the
 * talent trees that share the same currencies. Fixtures feed server messages as JSON into a game,
 * the tests call the managers directly, and the results are read back from balances, item states
 * and the commands sent. Purchases and upgrades act on the client at once and are confirmed or
 * undone by the server later, so several tests check the state both before and after the answer. A
 * blueprint sync creates new item objects, so items are looked up again by ident after one.
 */
#include "game/buffs/BuffData.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "game/craft/talents/SkillTreeHelper.h"
#include "game/data/craft/BlueprintConstants.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "tests/game/inventory/GoodsGame.h"

using namespace craft;
using inventory::GoodsGame;

namespace {

// Starts with a purchased bread knife at level 2 whose favourite flag, experience and craft count
// all differ from zero, so that a successor which lost one of them would be noticed.
struct Collection : GoodsGame {
  Collection() {
    Sync({{"xclient.sync.blueprints", R"({"data": {
      "bread_knife": {"ident": "bread_knife", "level": 2, "exp": 1, "status": 2, "favorite": true, "crafts_count": 1},
      "sabres": {"ident": "sabres", "level": 1, "status": 0},
      "gone": {"ident": "gone", "level": 1, "status": 2}}})"}});
  }
  IBlueprintManager& blueprints() { return Get<IBlueprintManager>(); }
  // Dereferences the result unchecked, so the ident must be one that the manager returns. Don't
  // keep the reference across a blueprint sync, which replaces the item.
  BlueprintItem& Held(std::string_view ident) { return *blueprints().GetUnlockedBlueprint(ident); }
};

}  // namespace

TEST_CASE_FIXTURE(Collection,
                  "a blueprint is paid with scrolls and usable at once, unless the server refuses") {
  CHECK(blueprints().maxBpTier() == 1);
  blueprints().BlueprintUnlock("machete", false);
  // The template is kept by reference through the sync further down, while the item itself is
  // fetched by Held for each check.
  const BlueprintTemplate& machete = Held("machete").template_();
  int completed = 0;
  auto buy = [&] { blueprints().BlueprintPurchase(machete, false, [&] { ++completed; }); };

  SetAmount(ResourceType::scroll, 0);
  buy();
  CHECK(Sent() == "");
  SetAmount(ResourceType::scroll, 4);
  // The price is 2 scrolls, so 4 would pay for both calls. Just one request goes out and 2 scrolls
  // remain, because the first call has already made the machete Purchased.
  buy();
  buy();
  CHECK(Sent() == "open_blueprint ");
  CHECK(Amount(ResourceType::scroll) == 2);
  CHECK(Held("machete").status() == BluePrintStatus::Purchased);
  // The refusal undoes both effects of the purchase: 2 + 2 = 4 scrolls, and the status falls back
  // to Unlocked.
  Refuse("open_blueprint");
  CHECK(Amount(ResourceType::scroll) == 4);
  CHECK(Held("machete").status() == BluePrintStatus::Unlocked);
  CHECK(blueprints().maxBpPurchasedTier() == 1);

  buy();
  // Before the purchase is answered, a sync replaces all blueprint objects.
  server->Say("xclient.sync.blueprints",
              R"({"data": {"machete": {"ident": "machete", "level": 1, "status": "unlocked"}}})");
  LetTownAnswer();
  CHECK(Held("machete").status() == BluePrintStatus::Purchased);
  CHECK(Amount(ResourceType::scroll) == 2);
  // Four calls were made: one without scrolls, one refused by the server, one repeated and one
  // accepted. The callback runs for the accepted one alone.
  CHECK(completed == 1);
  CHECK(blueprints().maxBpPurchasedTier() == 2);

  blueprints().BlueprintUnlock("cap", false);  // free, so purchased at once
  LetTownAnswer();
  CHECK(Held("cap").status() == BluePrintStatus::Purchased);
}

TEST_CASE_FIXTURE(Collection, "previews show which crafts unlock the next blueprint") {
  // Turns the previews of a subtype into text, such as "machete<bread_knife 5 " for a machete that
  // needs 5 more bread knives. A preview without a blueprint to craft gives the bare ident, and a
  // subtype without previews gives an empty text.
  auto way = [&](std::string_view subtype) {
    std::string text;
    if (const auto* previews = blueprints().previewUnlockedBp().Find(subtype))
      for (const auto& [locked, by, crafts] : *previews)
        text += by ? Format("{0}<{1} {2} ", locked->ident(), by->ident(), crafts) : locked->ident();
    return text;
  };
  CHECK(way("blade") == "machete<bread_knife 5 ");
  // Two crafts lift the bread knife to level 2 and its experience adds one more, so the total is
  // 3, although the synced crafts_count is 1.
  CHECK(Held("bread_knife").GetTotalProductionCount() == 3);
  CHECK(way("lshoes") == "flip_flops<lucky_shirt 2 ");
  CHECK(way("food") == "sandwich");
  CHECK(way("rifle") == "");
  SetAmount(ResourceType::golden_scroll, 1);
  blueprints().UpgradeBlueprint("bread_knife");  // after that, the bread knife can't be crafted
  CHECK(way("blade") == "machete<sunday_carver 5 ");
  // With the machete unlocked, the preview moves one step along the chain, and the machete becomes
  // the blueprint to craft.
  blueprints().BlueprintUnlock("machete", false);
  CHECK(way("blade") == "fire_axe<machete 5 ");
}

TEST_CASE_FIXTURE(Collection, "an upgraded blueprint is hidden, and its successor takes over the progress") {
  std::string told;
  auto upgrade = [&] {
    blueprints().UpgradeBlueprint("bread_knife")->OnResult([&](const auto& successor, bool success) {
      told += success ? successor->ident() + " " : "no ";
    });
  };
  // The first call fails for lack of golden scrolls. Of the two scrolls given next, the second
  // call spends one, and the third fails because the bread knife is already hidden, so one scroll
  // is left.
  upgrade();
  SetAmount(ResourceType::golden_scroll, 2);
  upgrade();
  upgrade();
  CHECK(told == "no sunday_carver no ");
  CHECK(Sent() == "upgrade_blueprint ");
  CHECK(Amount(ResourceType::golden_scroll) == 1);
  CHECK(Held("bread_knife").status() == BluePrintStatus::Hidden);
  // The expected values are those the fixture synced for the bread knife: level 2, experience 1,
  // favourite, one craft.
  BlueprintItem& carver = Held("sunday_carver");
  CHECK(std::tuple(carver.level(), carver.experience(), carver.Favorite(), carver.craftsCount()) ==
        std::tuple(2, 1, true, 1u));
}

TEST_CASE_FIXTURE(Collection, "levels and buffs change a blueprint's numbers, but not the static data") {
  using enum ModFunction;
  BlueprintItem& knife = Held("bread_knife");
  // The modifier is added to the current base: 5 - 2 = 3. The refresh then brings in the longer
  // duration of level 2, and the modifier must survive it: 12 - 2 = 10.
  knife.ModifySelf(action_blueprint_duration, -2, {});
  CHECK(knife.duration().value() == 3);
  knife.AddCraftAmountAndRefreshDuration(1);
  CHECK(knife.duration().value() == 10);

  // The filter picks one price entry: metal falls from 3 to 2, while the other entry is read as 1.
  knife.ModifySelf(action_blueprint_craft_price, -1, {{"type", "resource"}, {"item", "metal"}});
  knife.ModifySelf(action_blueprint_worker_exp, 3, {{"type", "smith"}});
  knife.ModifySelf(action_blueprint_min_rarity_wgt, 8, {{"rarity", "rare"}});
  knife.ModifySelf(action_blueprint_product_price, 250, {});
  CHECK(knife.price()[0].count == 2);
  CHECK(knife.price()[1].count == 1);
  CHECK(knife.workers().value().At("smith").exp == 8);
  CHECK(knife.rarityWgt().At(Rarity::rare)->value() == 28);
  CHECK(goods().GetStackFor("bread_knife", Rarity::common)->item->softPrice() == 62);
  // A preview is built from the static data, so it still shows 5 smith experience while the
  // modified item shows 5 + 3 = 8. If modifiers wrote into shared data, the preview would show 8
  // too.
  CHECK(blueprints().CreateBlueprintPreview("bread_knife")->workers().value().At("smith").exp == 5);

  // The percentage is given in tenths of a percent, so 100 means 10%.
  knife.ModifyBuff(buff_blueprint_supply_value, {.percentageMod = 100});
  CHECK(knife.supplyValue().value() == 2);  // 10% more than 1, rounded up
}

TEST_CASE("a card shows its time in hours, minutes and seconds") {
  // Fractions are cut off, so 59.9 gives 59. Minutes appear above 60 seconds, not at 60, and once
  // there are hours, zero minutes are still written out.
  for (auto [seconds, text] : {std::pair{59.9, "59s."}, {60, "60s."}, {61, "1m.1s."}, {3601, "1h.0m.1s."}})
    CHECK(BlueprintConstants::TimeStringFormat(seconds) == text);
}

TEST_CASE_FIXTURE(GoodsGame, "a talent needs its parent talents, a blueprint level and its price") {
  Sync({{"xclient.sync.skill_trees",
         R"({"data": {"blade": {"nodes": {"speed": {"level": 2}, "price": {"level": 1}}},
                                                 "gone": {}}})"}});
  auto& trees = Get<ISkillTreeManager>();
  SetAmount(ResourceType::bp_talent_coin, 5);
  using enum DealType;
  struct Case {
    std::string_view node;
    DealType deal;
    uint32_t level;
  };
  // The rows share one game, so their order matters: "double" fails in the first row and succeeds
  // in the last, after "speed" and "quality" have risen. The result is the new level, or 0 for a
  // failure, which must send nothing.
  for (Case row : {Case{"double", deal_hard, 0},
                   {"nonsense", deal_hard, 0},
                   {"speed", deal_soft, 0},
                   {"speed", deal_bp_talent_coin, 3},
                   {"speed", deal_hard, 0},
                   {"price", deal_bp_talent_coin, 0},
                   {"quality", deal_hard, 1},
                   {"double", deal_hard, 1}}) {
    CAPTURE(row.node);
    CHECK(trees.UpgradeNode("blade", row.node, row.deal) == row.level);
    CHECK(Sent() == (row.level ? "skill_tree_level_up " : ""));
  }
  CHECK(Amount(ResourceType::bp_talent_coin) == 2);
  CHECK(Amount(ResourceType::hard) == 95);
  // speed 3 + price 1 + quality 1 + double 1 = 6, so the unknown tree "gone" adds nothing.
  CHECK(trees.GetSummaryTreeLevels() == 6);
  CHECK(trees.GetNode("blade", "speed")->IsMaxLevel());
  CHECK(SkillTreeHelper::GetDescInject(*trees.GetNode("blade", "speed")) == "15%");
  CHECK(trees.GetUnlockedTalentsCountForTree("food") == 0);
  CHECK(SkillTreeHelper::CanUnlockTalent(1));
  CHECK_FALSE(SkillTreeHelper::CanUnlockTalent(0));
}
