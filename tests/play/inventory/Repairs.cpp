// Tests the window for repairing gear. Pictures go to build/tours/repairs/.
#include "game/heroes/Character.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/repair/IRepairItemManager.h"
#include "gui/inventory/repair/RepairItemWindowPresenter.h"
#include "libs/base/Text.h"
#include "tests/support/Have.h"
#include "tests/support/PlayedGame.h"

using namespace inventory_gui;

namespace {

// Big Norman comes home with his axe, his vest and his helmet broken.
struct BrokenGear : demo::PlayedGame {
  // Describes a finished run 7 in which hero 1 has broken gear in slots 0, 1 and 2. `tries` is
  // pasted into the JSON as repair_count, the number of free repairs: with 2, one is left after
  // the first attempt. The run also allows one video for repairs.
  explicit BrokenGear(int tries)
      : PlayedGame(R"(as veteran
          given {"sync": {"xclient.sync.dungeon_runs": {"data": {"7": {"ident": 7, "status": "finished",
            "dungeon": "mall", "room": "duct_tape_normal", "started_at": "$time-60", "ad_limits": {"repair": 1},
            "team": {"characters": {"1": {"uid": 1, "broken_gear": {"0": 1, "1": 1, "2": 1}}}},
            "repair_count": )" +
                       std::to_string(tries) + "}}}}}",
                   "repairs") {}

  // The manager has to prepare the run's broken pieces before the window is shown for the same
  // run. After a restart this has to be done again.
  void Open() {
    Get<IRepairItemManager>().InitRepairItems(7);
    NewPresenter<RepairItemWindowPresenter>()->ShowWindow(7);
  }
  // Changes one member but sends the complete rules, so that the others keep their values. With 0
  // a free repair fails, with 1 it succeeds.
  void SetLuck(int chance) {
    Json rules = demo::ReadDataFile("demo/town/dungeons/runs.json").content["data"]["dungeonRuns"];
    rules.Member("freeRepairChance") = chance;
    Play(R"(given {"data": {"dungeonRuns": )" + rules.ToText() + "}}");
  }
  bool Wears(uint32_t slot) {
    return Get<heroes::ICharacterManager>().GetHero(1)->GetItemInSlot(slot) != nullptr;
  }
  int64_t gems() { return Have(ResourceType::hard); }
};

}  // namespace

TEST_CASE("gear can be repaired by luck or for gems, and is lost only if the player wants that") {
  BrokenGear game(2);
  game.Open();
  game.SetLuck(0);
  // While the answer is delayed, the back key and the arrow must do nothing: the window stays, and
  // the axe is still the current piece when the failure is told. Later arrowLeft leads from this
  // first piece around to the last.
  game.Play(R"(expect discountText/"-20%"
          wait 6.5
          expect helpHand
          shot broken
          trouble {"delay": 2}
          tap freeRepairButton
          wait 0.2
          shot hammering now
          key back
          tap arrowRight
          expect no Repair4ItemsWindow 0
          until "That didn't hold"
          trouble {}
          expect itemTitle/"Fire Axe"
          expect freeRepairCount/"1"
          tap arrowLeft
          expect itemTitle/"Bucket")");
  game.SetLuck(1);
  // Three broken pieces gave 20% off, the two that remain after this repair give 10%. The failed
  // and the successful attempt have used up both tries, so the next one is turned down. With only
  // the vest left, the arrows and the button for repairing all have to disappear. The back key
  // asks before leaving, and showButton returns to the repair.
  game.Play(R"(tap repairForFreeButton
          expect sent xserver.try_repair_broken_gear_free "\"slot\":2"
          wait 1
          shot repaired
          expect itemTitle/"Fire Axe" 3
          expect discountText/"-10%"
          tap repairForFreeButton
          expect "No free repairs left"
          tap repairForHardButton
          tap repairForHardButton
          expect sent xserver.repair_broken_gear "\"slot\":0"
          expect itemTitle/"Vest" 3
          expect no arrowLeft 0
          expect no repairAllForHardButton 0
          key back
          shot leave
          tap showButton)");
  // As long as the player hasn't decided, the broken vest is still worn.
  CHECK(game.Wears(1));
  // Only the piece that is still broken is destroyed; the two repaired ones, in slots 0 and 2,
  // stay on the hero.
  game.Play("wait 1 \n key back \n tap destroyButton \n expect no RepairItemWindow");
  CHECK(game.Wears(0));
  CHECK_FALSE(game.Wears(1));
  CHECK(game.Wears(2));
}

TEST_CASE("a video gives more tries up to the run's limit, and repairing all pieces ends the repair") {
  BrokenGear game(0);
  game.Open();
  game.Play("shot video \n tap repairForAdsButton \n expect no repairForAdsButton");
  // Waits for the server's confirmation before the restart, since the three new tries have to
  // survive it.
  game.Play("until log \"completed by server\" \n expect freeRepairCount/\"3\" \n restart");
  game.Open();
  game.SetLuck(0);
  // With a chance of 0, each attempt fails and costs one try: 3, 2 and 1 are shown before the
  // taps, and 0 after the last. The run's only video has been used, so no other is offered.
  for (int left = 3; left > 0; --left)
    game.Play(Format("expect freeRepairCount/\"{0}\" \n tap repairForFreeButton", left));
  game.Play("expect freeRepairCount/\"0\" \n expect no repairForAdsButton 0");

  // The price is read before the repair, while all three pieces are still broken. With 500 gems
  // and a price of 120, 380 have to be left.
  int64_t left = game.gems() - game.Get<IRepairItemManager>().GetRepairAllPrice().price.count;
  game.Play(R"(tap repairAllForHardButton
          tap repairAllForHardButton
          expect sent xserver.repair_broken_gear_all
          wait 1
          shot finished
          expect no RepairItemWindow 3)");
  CHECK(game.gems() == left);
  CHECK(game.Wears(1));
}

TEST_CASE("a new session during a repair closes its window, and loses nothing") {
  BrokenGear game(1);
  game.Open();
  // A refused attempt costs nothing, so the count is still 1. The second attempt gets no answer
  // until the session is lost; the silence has to end before the client can be ready again.
  game.Play(R"(refuse
          tap repairForFreeButton
          wait 1
          expect freeRepairCount/"1"
          trouble {"silent": true}
          tap repairForFreeButton
          until no ready 2m
          trouble {}
          until ready
          expect no RepairItemWindow)");
  CHECK(game.Wears(0));
}
