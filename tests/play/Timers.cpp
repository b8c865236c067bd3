/*
 * Plays short scripts against a running game to test the windows and widgets for countdowns,
 * refills and finished upgrades. Each test brings the game's services into a known state, fills in
 * a window or widget and shows it; a script then moves the clock, taps and checks texts. Event
 * handlers append to one string of the fixture, which a test compares with what it expects to have
 * heard.
 */
#include <doctest/doctest.h>

#include "core/commands/time/ISchedulerService.h"
#include "engine/ui/Image.h"
#include "game/inventory/stock/IStockService.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/core/IGUIManager.h"
#include "gui/widgets/timers/CompleteWindows.h"
#include "gui/widgets/timers/FurnitureButtons.h"
#include "gui/widgets/timers/RefillTimerWindow.h"
#include "gui/widgets/timers/UpgradeTimerWindow.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace gui;

namespace {

struct Timers : demo::PlayedGame {
  // The first argument is a script that is played at the start, empty here. The second names the
  // folder under build/tours for the pictures that `shot` takes.
  Timers() : PlayedGame("", "timers") {}
  template <class Window>
  Ref<Window> Load() {
    return Get<IGUIManager>().LoadWindow<Window>();
  }
  // The id must belong to a piece in the shop, since the found item is used without a test for
  // null.
  shop::MapItemWrapperPtr Piece(const std::string& id) {
    return Get<shop::IMapItemManager>().GetMapItem(id)->wrapper;
  }

  // Opens the window for finishing a job of 100 seconds early.
  Ref<UpgradeTimerWindow> OpenSpeedUp(const std::string& timer) {
    // InitTimer gets just the name of the timer, so the job's length is registered under that name
    // first.
    Get<ISchedulerService>().Register(timer, 100, {});
    Ref<UpgradeTimerWindow> window = Load<UpgradeTimerWindow>();
    window->InitItem("furniture/weapon_rack/title", "weapon_rack", 2, 3);
    // Both prices are for the whole 100 seconds; the window lowers them as time passes.
    window->SetHardPrice(PriceContainer::FromResource(10, ResourceType::hard));
    window->SetPrice(PriceContainer::FromResource(20, ResourceType::energy));
    window->InitTimer(timer, false);
    window->SetAdvertisementSkipFunc([] { return 30; }, AdActionType::skip_map_item_upgrade);
    // No variable holds these two subscriptions, so Keep() lets them outlive this method.
    window->onHardSpeedUp
        .Add([this](const PriceContainer& price) { heard += Format("{0} gems", price.count); })
        .Keep();
    window->onComplete.Add([this] { heard += "complete"; }).Keep();
    window->Show();
    return window;
  }
  std::string heard;
};

}  // namespace

TEST_CASE_FIXTURE(Timers, "finishing a job costs less as time passes, until it is complete") {
  Ref<UpgradeTimerWindow> window = OpenSpeedUp("first");
  // After the jump, 29 of 100 seconds are left. So 10 gems come down to 2.9 and 20 energy to 5.8,
  // which are rounded to 3 and 6.
  Play(R"(expect timeWidget/"1m 40s"
    expect hardBtn/"10"
    jump 71
    expect speedUpBtn/"6"
    shot speed_up
    tap hardBtn
    wait 0.7
    tap 400,640
    wait 0.5)");
  // Emptying the string lets the second half compare its own events alone. The Ref turns false
  // once its window is gone.
  CHECK(std::exchange(heard, "") == "3 gems");
  CHECK(!window);

  window = OpenSpeedUp("second");
  Play(R"(jump 101
    expect timeWidget/"Done"
    expect no BuyButton
    shot speed_up_done
    tap completeBtn
    wait 0.5)");
  CHECK(heard == "complete");
  CHECK(!window);
}

TEST_CASE_FIXTURE(Timers,
                  "a bubble shows the countdown of an upgrade; when it ends, an arrow points to the bubble") {
  // The upgrade has to be running before the button gets its piece, or there would be no countdown
  // to show.
  Get<shop::IShopItemsManager>().UpgradeShopItem("counter_1", false);
  Play(R"(show { "use": "screen", "/board": { "use": "well fit", "at": ["top", 0, -260],
      "/upgrade": "upgradeButton", "/bin": "refillGauge", "/rack": "refillGauge" } })");
  auto shown = [](const char* name) { return SceneObject::FindByName("Showcase")->FindDeep(name); };
  shown("upgrade")->Get<UpgradeMapItemButton>()->Init(Piece("counter_1"));
  shown("bin")->Get<RefillButtonViewContainer>()->InitBucket(*Piece("metal_bin_1"));
  shown("rack")->Get<RefillButtonViewContainer>()->InitShowcase(
      Piece("weapon_rack_1"), core::TheGame::ioc().TryGetClass<inventory::IStockService>());
  // The jump is longer than the 9 seconds left. A tap on the arrow must not finish the upgrade:
  // the message appears after a tap on the bubble itself.
  Play(R"(until MapItemUpgradeTimerBubble/"9s"
    expect upgrade/"8s"
    shot upgrading
    hide
    jump 10
    expect MapItemUpgradeTimerBubble/"Ready"
    shot upgraded
    tap UpgradeCompleteArrowIndicator
    expect no "Upgraded!"
    tap MapItemUpgradeTimerBubble
    expect "Upgraded!")");
}

TEST_CASE_FIXTURE(Timers, "the player can refill a storage for gems, and the window shows the new amount") {
  player::IResourceService& resources = Get<player::IResourceService>();
  // Leaves 4 units, however many above that the player had. The refill then adds 26, up to the 30
  // passed to Init.
  resources.RemoveResource(ResourceType::metal, resources.GetResourceValue(ResourceType::metal) - 4);
  Ref<RefillTimerWindow> window = Load<RefillTimerWindow>();
  window->Init(PriceContainer::FromResource(30, ResourceType::metal));
  window->Show();
  Play(R"(expect RefillTimerWindow/"4/30"
    expect no guildCoinsBuyButton
    shot refill
    tap hardBuyButton
    wait 0.7
    tap 270,610
    expect RefillTimerWindow/"30/30"
    expect no hardBuyButton
    tap continuesBtn
    expect no RefillTimerWindow)");

  // Without a factory, rubber can't be refilled.
  window = Load<RefillTimerWindow>();
  window->Init(PriceContainer::FromResource(30, ResourceType::rubber));
  window->Show();
  Play("expect lockedImageObject \n expect no hardBuyButton \n shot refill_locked");
  CHECK(window->object().FindDeep("barFill")->Get<Image>()->sprite()->name().ends_with("bar_red"));
}

TEST_CASE_FIXTURE(Timers, "a window shows everything that an upgrade of furniture has changed") {
  shop::MapItemWrapperPtr counter = Piece("counter_1");
  // The levels are raised directly, without a job or a price, before the window reads the piece.
  counter->IncrementLvl();
  counter->IncrementLvl();
  Ref<UpgradeCompleteWindow> upgrade = Load<UpgradeCompleteWindow>();
  Subscription taken = upgrade->onCompleteUpgrade.Add([this] { heard += "taken"; });
  upgrade->InitMapItemFinish(*counter);
  upgrade->Show();
  // `from` holds the value before the upgrade. Capacity must be missing, as the window lists
  // changes alone.
  Play(R"(expect resourceParent/EnergyCapacity/"90"
    expect resourceParent/EnergySale/from/"4"
    expect sizeParent/Size/"5x2"
    expect no Capacity
    shot upgrade_complete
    tap completeUpgrade
    expect no UpgradeCompleteWindow)");
  CHECK(heard == "taken");
  Play("open ExpandCompleteWindow \n shot expand_complete");
}
