/*
 * Plays the crafting windows as a player would, and checks both what they show and what they send
 * to the server. Scripts given to Play tap, wait and expect, while direct calls to the game's
 * services set resources and remembered tabs and read back results. Tests that need their own sync
 * data build the game in their body; the others take Veteran as their fixture. Some change the
 * resources while a window is already open, so they also cover its refresh.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/views/ShowCommands.h"
#include "core/settings/ILocalUserSettings.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Text.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/player/resources/IResourceService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/craft/list/BlueprintFilterItemsCountService.h"
#include "gui/craft/list/BlueprintWindow.h"
#include "gui/craft/list/BlueprintWindowPresenter.h"
#include "gui/craft/slots/BuyCraftSlotPresenter.h"
#include "gui/craft/talents/BlueprintTalentTreePresenter.h"
#include "gui/craft/talents/EndlessScrollWidget.h"
#include "tests/support/PlayedGame.h"

using namespace craft_gui;

namespace {

struct Veteran : demo::PlayedGame {
  explicit Veteran(const std::string& setUp = "") : PlayedGame("as veteran \n" + setUp, "craft-windows") {}

  // Stores the tabs before it shows the window, because the window picks its opening tabs from
  // these settings. The wait gives it time to open before the caller looks at it.
  void OpenBlueprints(const std::string& tab, const std::string& subTab) {
    Get<ILocalUserSettings>().bluePrintTab.SetValue(tab);
    Get<ILocalUserSettings>().bluePrintSubTab.SetValue(subTab);
    NewPresenter<BlueprintWindowPresenter>()->ShowWindow();
    Play("wait 0.5");
  }
  // AddResource takes a difference, not a total. To get 5 scrolls when the player has 1, this adds
  // 4; a lower target gives a negative difference.
  void Set(ResourceType type, int64_t amount) {
    auto& resources = Get<player::IResourceService>();
    resources.AddResource(type, amount - resources.GetResourceValue(type));
  }
};

}  // namespace

TEST_CASE("the card of a locked blueprint says why it is locked, and a tap on it sends nothing") {
  Veteran game(R"(given {"sync": {"xclient.sync.workers": {"data": {"smith": {"ident": "smith", "level": 2},
                                                                    "herbalist": {"ident": "herbalist", "level": 4}}}}})");
  game.OpenBlueprints("Weapon", "blade");
  game.Play(R"(expect reqLockText/"Big Anvil Annie"
               shot locked
               tap BlueprintItemLockedByMasterView
               expect no sent xserver.craft_request
               tap "Mantelpiece Sabres"
               expect "Craft more items first"
               expect no sent xserver.open_blueprint
               tap Tool
               tap medkit)");
  // Four scrolls short of the price of five: the card shows "1/5", and a tap must not reach the
  // server.
  game.Set(ResourceType::scroll, 1);
  game.Play(R"(expect blueprintPrice/"1/5"
               tap "Stethoscope"
               expect no sent xserver.open_blueprint)");
  // Exactly the price has to be enough, so this pins the boundary from the other side.
  game.Set(ResourceType::scroll, 5);
  game.Play("tap \"Stethoscope\" \n expect sent xserver.open_blueprint");
}

TEST_CASE_FIXTURE(Veteran, "a price is red while the player lacks it") {
  OpenBlueprints("Tool", "medkit");
  // Finds the texts anew on each call, so the count stays right if the window rebuilds its cards.
  // A price counts as red only if its colour equals the configured one exactly.
  auto redAmounts = [] {
    return std::ranges::count(
        SceneObject::FindByName("BlueprintWindow/board/carouselView")->GetAllInChildren<Text>(),
        GUIConstants::settings().resourceIcons.NoEnoughColor, &Text::color);
  };
  CHECK(redAmounts() == 0);
  Set(ResourceType::plant, 5);  // enough for the plasters, but not for the medkit
  CHECK(redAmounts() == 1);
  // One plant more clears the red, so the medkit needs six. The window isn't reopened in between:
  // it must react to the change of resources by itself.
  Set(ResourceType::plant, 6);
  CHECK(redAmounts() == 0);
}

TEST_CASE_FIXTURE(Veteran, "the blueprints open on existing tabs, even if the device remembers others") {
  // There is no such tab to open. The window must also write its replacement back to the settings,
  // which is where the next check finds "Time" instead of the remembered "medkit".
  OpenBlueprints("Spells", "medkit");
  CHECK(Get<ILocalUserSettings>().bluePrintSubTab.value() == "Time");
  // Closes the first window before the second opens, because the lookup below goes by name alone.
  Play("key back \n wait 0.5");

  // Both names exist, but medkit belongs to Tool, so the remembered pair doesn't fit together. The
  // window has to keep Weapon and choose one of its own subtypes.
  OpenBlueprints("Weapon", "medkit");
  auto targets = SceneObject::FindByName("BlueprintWindow")->Get<BlueprintWindow>()->GetElements();
  CHECK((targets.Find("blade") && targets.Find("machete") && !targets.Find("sabres")));

  BlueprintFilterItemsCountService counts(Get<IBlueprintManager>());
  counts.UpdateItemsCountData();
  CHECK((counts.HasItems("All") && counts.HasItems("Weapon") && !counts.HasItems("biggun")));
}

TEST_CASE_FIXTURE(Veteran,
                  "the row of item types stops at an icon at any frame rate, and the talent tree follows") {
  auto talents = NewPresenter<BlueprintTalentTreePresenter>();
  std::string shown;  // the subtype that was visible when the window closed
  auto listening = talents->onWindowClosed.Add([&](const std::string& subtype) { shown = subtype; });
  talents->Show("blade");
  Play("wait 0.5");
  Ref<SceneObject> window = SceneObject::FindByName("BlueprintTalentTreeWindow");
  Ref<EndlessScrollWidget> strip = window->GetInChildren<EndlessScrollWidget>();
  // Runs about three seconds of game time in frames of the given length: some 15 long steps at
  // 1/5, but about 432 at 1/144. Then the strip must rest within half a unit of its centre, and
  // the blocker must let taps through again; otherwise the next move would have no effect.
  auto settle = [&](double frame) {
    for (double time = 0; time < 3; time += frame) TheFrameLoop().Step(frame);
    CHECK(std::abs(strip->object().GetInChildren<ScrollView>()->content()->anchoredPosition().x) < 0.5f);
    CHECK_FALSE(window->FindDeep("clickBlocker")->Get<Graphic>()->raycastTarget());
  };
  for (double frame : {1 / 5.0, 1 / 30.0, 1 / 144.0}) {
    CAPTURE(frame);
    // The ring is built around the selected subtype, so it is read before the tap changes the
    // selection. Its last but one entry is the target, and the same copy serves for the check
    // afterwards.
    std::vector<std::string> ring = SubtypesScrollHelper::GetData(strip->GetSelectedSubtype());
    Play("tap EndlessScrollWidget/" + ring[ring.size() - 2]);
    settle(frame);
    CHECK(strip->GetSelectedSubtype() == ring[ring.size() - 2]);
    // Two flings in opposite directions and a slow drag. The check only asks that the selection
    // changes, not where it lands.
    for (const char* move : {"fling 380,900 left 280", "fling 150,900 right 200", "drag 270,900 left 50 3"}) {
      CAPTURE(move);
      std::string before = strip->GetSelectedSubtype();
      Play(move);
      settle(frame);
      CHECK(strip->GetSelectedSubtype() != before);
    }
  }
  std::string selected = strip->GetSelectedSubtype();
  Play("drag 270,300 right 100 \n wait 1");  // too short to turn the page
  CHECK(strip->GetSelectedSubtype() == selected);
  // The subtype is reported when the window closes, so the comparison below is only possible after
  // this key.
  Play("key back \n wait 0.5");
  CHECK(shown == selected);
}

TEST_CASE_FIXTURE(Veteran, "the bubble that announces a talent's effect rises and disappears") {
  Get<IRKCommandDispatcher>().DispatchCommand(RKShowMenuBubbleAnimation{
      .title = "A head start!",
      .mainIcon = "Content/Icons/Talents/speed",
      .contentIcon = "Content/MainResources/energy",
      .startPosition = SceneObject::FindByName("ShopGuiWindow")->transform().position()});
  // The two waits bracket the bubble's life: it is there after 0.6 seconds and gone after 2.6.
  Play("wait 0.6 \n expect TalentMechanicBubble \n shot bubble now \n wait 2");
  CHECK_FALSE(SceneObject::FindByName("TalentMechanicBubble"));
}

TEST_CASE("the workbench shortens crafts once per cooldown, and isn't used up if there is no craft") {
  Veteran game(R"(given {"sync": {"xclient.sync.craft_slots": {"data": {
                    "1": {"status": 2, "blueprint": "cap", "started_at": "$time", "duration": 1000}}}}})");
  game.Play("tap WorkBenchBubbleWidget \n wait 1 \n tap WorkBenchBubbleWidget \n expect no completeGO");
  // One tap takes about 200 off the 1000, and the tolerance of about 8 absorbs the time that
  // passes meanwhile. If the second tap counted too, the rest would be below 600.
  CHECK(game.Get<ICraftManager>().GetCraftSlot(1)->timeLeft() == doctest::Approx(795).epsilon(0.01));
  // The jump ends both the craft and the cooldown. The workbench is ready again, and must still be
  // ready after a tap that found nothing to hurry.
  game.Play(R"(jump 1000
               expect completeGO
               tap WorkBenchBubbleWidget
               expect "There is no craft to hurry right now"
               expect no sent xserver.map_items_player_interact
               expect completeGO)");
}

TEST_CASE("the question about a locked good leaves the details and the list of blueprints open") {
  Veteran game(R"(given {"sync": {
    "xclient.sync.craft_slots": {"data": {"1": {"status": 1}}},
    "xclient.sync.blueprints": {"data": {"sabres": {"ident": "sabres", "level": 1, "status": "purchased"}}},
    "xclient.sync.inventory_reagents": {"data": [{"ident": "gold_tooth", "count": 2}]},
    "xclient.sync.inventory_slots": {"data": {}},
    "xclient.sync.inventory_items": {"data": [{"ident": "fire_axe", "rarity": "common", "count": 1, "locked": 1}]}}})");
  // The only fire axe is locked, hence the question that okButton answers. A single "key back"
  // then closes the details. If the question had closed them already, the key would close the list
  // instead, and the last expectation would fail.
  game.Play(R"(tap blueprintButton
               tap clickInfoButton near "Sabres"
               tap BlueprintItemInfoWindow/craftButton
               tap okButton
               expect sent xserver.craft_request "sabres"
               wait 1
               key back
               expect BlueprintWindow)");
}

TEST_CASE("coins buy a craft slot only from its level on, and after the last slot none is sold") {
  demo::PlayedGame game("", "craft-windows");
  NewPresenter<BuyCraftSlotPresenter>()->ShowWindow(true);
  game.Play(R"(expect no openCraft
               shot slot_locked
               tap softBuy
               wait 0.5
               expect no sent xserver.craft_buy_slot)");
  game.Get<player::IResourceService>().AddResource(ResourceType::hard, 1000);
  // Each round buys one slot and reopens the window for the next. The level isn't used in the
  // body; it only makes four rounds, after which nothing is left to buy.
  for (int level = 2; level <= 5; ++level) {
    game.Play("tap hardBuy \n tap hardBuy \n expect no BuyCraftSlotWindow \n expect no BlueprintWindow");
    NewPresenter<BuyCraftSlotPresenter>()->ShowWindow(true);
  }
  game.Play("expect maxContent \n expect no hardBuy \n key back \n wait 0.5");
  // Opened with false, the window offers openCraft, which leads to the blueprints. With true, as
  // above, that button is missing.
  NewPresenter<BuyCraftSlotPresenter>()->ShowWindow(false);
  game.Play("expect maxContent \n shot slot_max \n tap openCraft \n expect BlueprintWindow");
  CHECK(game.Get<ICraftManager>().Slots().size() == 6);
}
