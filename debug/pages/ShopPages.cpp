/*
 * Fills the debug menu's pages for crafting, boosters, customers, the daily bonus and the camera.
 * Most buttons make one call to a manager or send one developer command. The crafting test is the
 * exception: it starts coroutines on the home thread helper, which space out several requests over
 * some seconds and claim one of the products in between.
 */
#include "core/commands/payloads/quests/DailyBonusPayloads.h"
#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/Instructions.h"
#include "debug/pages/Cheats.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/customers/ICustomerManager.h"
#include "game/data/DealType.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "game/data/items/ItemEnums.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/inventory/boosters/IBoosterService.h"
#include "game/scene/camera/CameraManager.h"
#include "libs/base/Delegate.h"

namespace debug {
namespace {

constexpr std::string_view TestBlade = "bp_blade_t1_b1";

// Crafts a product of this blueprint, or of the player's first blueprint if he doesn't have this one.
void Craft(std::string_view ident, Delegate<int32_t> slotRequested = {}) {
  // Needs at least one unlocked blueprint, since the fallback takes the first one with at(0). A
  // test may therefore craft something other than the ident it names.
  auto& blueprints = The<craft::IBlueprintManager>();
  auto blueprint = blueprints.GetUnlockedBlueprint(ident);
  if (!blueprint) blueprint = blueprints.GetUnlockedBlueprints().at(0);
  The<craft::ICraftManager>().CraftRequest(blueprint, std::move(slotRequested));
}

// Both parameters are taken by value, so the coroutine still has them after the delegate that
// started it has returned. The claim comes before the new craft, which can then use the freed
// slot.
Routine WaitAndClaim(int32_t slot, double wait) {
  co_yield WaitSeconds(wait);
  The<craft::ICraftManager>().CraftClaim(slot);
  Craft(TestBlade);
}

Routine CraftRoutine() {
  // Two routines overlap here. The pistol is requested at 0 s and the first blade at 1 s; the last
  // blade follows at 6 s. If the slot is reported at once, WaitAndClaim claims it 6 s later, at
  // about 7 s, and requests one more blade.
  Craft("bp_pistol_t1_b1");
  co_yield WaitSeconds(1);
  Craft(TestBlade, [](int32_t slot) { The<IHomeThreadHelper>().ExecuteCoroutine(WaitAndClaim(slot, 6)); });
  co_yield WaitSeconds(5);
  Craft(TestBlade);
}

void CraftTestDebugUIDataProvider(DebugUIPage& page) {
  page.Item().Button("test_1", [] { The<IHomeThreadHelper>().ExecuteCoroutine(CraftRoutine()); });
}

void OpenBoosterDebugDataProvider(DebugUIPage& page) {
  for (const auto* misc : The<IMiscItemsLibrary>().entries()) {
    if (misc->type != MiscType::booster) continue;
    // Keeps a copy of the ident and leaves only the deal open, so both buttons in the row share
    // it.
    auto open = [booster = misc->ident](DealType deal) {
      The<inventory::IBoosterService>().OpenBooster(booster, deal);
    };
    page.Row()
        .Entry(misc->ident + " BY KEY", [=] { open(DealType::deal_consumable); })
        .Button(misc->ident + " BY HARD", [=] { open(DealType::deal_hard); });
  }
}

void CustomerDebugSpawnDataProvider(DebugUIPage& page) {
  for (const char* type : {"buyer", "seller", "gambler"})
    page.Item().Button(type, [=] { Transact(RK_DEV_CustomerSpawnCommand{.type = type}); });
}

void SellerDebugSpawnDataProvider(DebugUIPage& page) {
  TextField ident, rarity;
  page.Item().Input(ident, "ident").Input(rarity, "rarity").Button("Spawn Seller", [=] {
    // Turns an empty input into no value, so the command can tell "not given" from a given text.
    auto ifGiven = [](const std::string& text) { return text.empty() ? std::nullopt : std::optional(text); };
    Transact(
        RK_DEV_CustomerSpawnCommand{.type = "seller", .ident = ifGiven(*ident), .rarity = ifGiven(*rarity)});
  });
}

void CustomerSpeedDebugDataProvider(DebugUIPage& page) {
  page.ActionWithInput("Change Speed", "1", [](const std::string& factor) {
    The<customers::ICustomerManager>().SetCustomerSpeedDebugMultiplier(Strictly<float>(factor));
  });
}

void DailyBonusDebugDataProvider(DebugUIPage& page) {
  page.ActionWithInput("Change Day Duration", "120", [](const std::string& duration) {
    // An empty input restores a full day, 24 * 60 * 60 = 86400 seconds; other text has to parse as
    // uint32_t.
    Transact(
        RK_DEV_ChangeDayDurationCommand{.time = duration.empty() ? 86400 : Strictly<uint32_t>(duration)});
  });
}

void CameraDebugUIProvider(DebugUIPage& page) {
  page.Item().Opener("Brake Camera and Save",
                     [] { scene::CameraManager::instance()->SetStartCamera({100, 0, 100}, {45, 50}, -80); });
}

}  // namespace

void RegisterShopPages(DebugUIMenu& menu) {
  menu.Add("Craft|Tests", CraftTestDebugUIDataProvider);
  menu.Add("Boosters", OpenBoosterDebugDataProvider);
  menu.Add("Customers|Spawn", CustomerDebugSpawnDataProvider);
  menu.Add("Customers|Spawn Seller Optional", SellerDebugSpawnDataProvider);
  menu.Add("Customers|Speed", CustomerSpeedDebugDataProvider);
  menu.Add("DailyBonus", DailyBonusDebugDataProvider);
  menu.Add("Camera", CameraDebugUIProvider);
}

}  // namespace debug
