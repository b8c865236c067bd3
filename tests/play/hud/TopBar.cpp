/*
 * Checks that the bar at the top shows the right widgets, numbers, colours and explanations for
 * the topmost window. Windows or commands ask for a set of flags, and ShownWidgets() reads back
 * what is visible from left to right. NumberOf() gives the text of one widget, which the cases
 * compare with the resources while it counts, jumps or flashes. Several checks come in the middle
 * of an animation, so the lengths of the waits matter.
 */
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/economy/INotEnoughResourceService.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "gui/hud/IGlobalCanvas.h"
#include "gui/hud/topbar/SupplyWidget.h"
#include "gui/hud/topbar/TopBarSlot.h"
#include "tests/play/hud/HudGame.h"

using namespace gui;

namespace {

// Returns the visible widgets from left to right. Checks that none is moving.
std::string ShownWidgets() {
  std::vector<std::string> names;
  for (const Ref<TopBarSlot>& slot : HudGame::Find("safeArea")->GetAllInChildren<TopBarSlot>())
    for (const Ref<SceneObject>& widget : slot->object().children()) {
      // Leaves out hidden widgets and those that exist only for the slots' animations.
      if (!widget->isActive() || widget->Get<TopBarSlotAnimations>()) continue;
      names.push_back(widget->name());
      // A widget at rest lies at its slot's origin and stands upright. An offset or a rotation
      // means that its animation hasn't finished.
      CHECK(widget->transform().rect()->anchoredPosition().length() < 0.01f);
      CHECK(widget->transform().up().y == doctest::Approx(1));
    }
  return Join(names, " ");
}

Ref<Text> NumberOf(std::string_view widget) {
  return HudGame::Find(widget)->FindDeep("resourceValue")->Get<Text>();
}

}  // namespace

TEST_CASE("the top bar shows what the topmost window needs, even if windows change quickly") {
  using enum TopBarMode;
  struct Case {
    TopBarMode asked;
    const char* shown;
    UIMode mode = UIMode::None;
  };
  // The order on the screen comes from the slots and not from the order of the flags: hard is
  // asked for first but stands near the right end. Some flags, such as allowNavigation, quests and
  // addLock, add no name to the row. The special mode puts the outpost's resource in front of
  // soft.
  const Case cases[] = {
      {hard | soft | energy | menu | playerLevel | allowNavigation | quests,
       "playerLevel soft energy hard menu"},
      {hard | soft | size | prestige, "prestige soft size hard"},
      {none, ""},
      {hard | close | boosters | keys, "boosters keys hard close"},
      {soft | energy | playerLevel | tradingBuff, "playerLevel soft energy tradingBuff"},
      {hard | supply, "hard"},
      {hard | soft | playerLevel | res_outpost_3, "playerLevel res_outpost_3 soft hard",
       UIMode::OutpostTopBarOrder},
      {hard | soft | guildcoin | playerLevel | close | addLock, "playerLevel soft guildcoin hard close"}};

  HudGame game("hud-bars");
  for (const Case& c : cases) {
    game.Open(c.asked, c.mode);
    // The distance from the start of the array is the case's index, so the shots are called bar0
    // to bar7.
    game.Play(Format("wait 0.5 \n shot bar{0}", &c - cases));
    CHECK(ShownWidgets() == c.shown);
  }
  // Tries all 64 pairs, also each case after itself. The second request comes after 0.05 seconds,
  // while the first change is still moving, and 0.35 seconds later nothing of the first may be
  // left.
  for (const Case& first : cases)
    for (const Case& last : cases) {
      game.Dispatch(OpenWindowTrigger{.topBarMode = first.asked, .uiMode = first.mode});
      game.Play("wait 0.05");
      game.Dispatch(OpenWindowTrigger{.topBarMode = last.asked, .uiMode = last.mode});
      game.Play("wait 0.35");
      CHECK(ShownWidgets() == last.shown);
    }
}

TEST_CASE_FIXTURE(HudGame, "each flag with a slot in the top bar has a widget") {
  for (TopBarMode flag : EnumValues<TopBarMode>()) {
    Ref<SceneObject> slot = Get<IGlobalCanvas>().GetSlotTransform(flag);
    Dispatch(OpenWindowTrigger{.topBarMode = flag});
    // A flag may lack a slot, but not if a resource has the same name, as its amount could then
    // never be shown.
    CHECK((slot || !ParseEnum<ResourceType>(NameOf(flag))));
    // For quests, GetSlotTransform() returns the widget itself.
    if (slot && flag != TopBarMode::quests) CHECK(slot->Find(NameOf(flag)));
  }
}

TEST_CASE_FIXTURE(HudGame, "the top bar counts up gains, and shows values from the server at once") {
  using enum TopBarMode;
  auto& resources = Get<player::IResourceService>();
  Open(soft | hard | energy | boosters);
  resources.GetResource(ResourceType::soft).Set(100);
  // Set() stands for a value from the server and must be visible without any waiting.
  CHECK(NumberOf("soft")->text() == "100");
  resources.AddResource(ResourceType::soft, 1100);
  Play("wait 0.1");
  // A tenth of a second after the gain the number is already rising. It needs up to two seconds to
  // reach 100 + 1100 = 1,200.
  CHECK(ParseNumber<int>(NumberOf("soft")->text()) > 100);
  Play(R"(until soft/"1,200" 2)");
  // The count for these 50 is still running when the server's value arrives. It must not overwrite
  // that value, which is shortened to "1,23M".
  resources.AddResource(ResourceType::soft, 50);
  resources.GetResource(ResourceType::soft).Set(1234567);
  Play("wait 0.5");
  CHECK(NumberOf("soft")->text() == "1,23M");

  resources.GetResource(ResourceType::energy).Set(3);
  // Reads the limit at each call, so the same function gives the text before and after the limit
  // changes.
  auto shownEnergy = [&] {
    return Format("3/{0}", Get<player::IResourceLimitService>().GetResourceLimit(ResourceType::energy));
  };
  const std::string before = shownEnergy();
  CHECK(NumberOf("energy")->text() == before);
  Get<shop::IShopItemsManager>().RemoveShopItem("weapon_rack_1");
  Play("wait 1");
  CHECK(NumberOf("energy")->text() == shownEnergy());
  // Proves that removing the rack really changed the limit. Otherwise the check above would pass
  // even if the text were never updated.
  CHECK(shownEnergy() != before);

  int boxes = *ParseNumber<int>(NumberOf("boosters")->text());
  Get<inventory::IMiscItemsManager>().AddItems("booster_tier_02", 2, {});
  Play(Format("until boosters/\"{0}\" 3", boxes + 2));

  Get<economy::INotEnoughResourceService>().NotEnoughResource(ResourceType::energy, false);
  Play("wait 0.15");
  // The number is turning red at this moment, which shows as less green than in white. Only the
  // resource that is lacking may do so.
  CHECK(NumberOf("energy")->color().g < 0.6f);
  CHECK(NumberOf("soft")->color() == Color::White());
  Play("wait 1");
  CHECK(NumberOf("energy")->color() == Color::White());
}

TEST_CASE("the top bar's buttons close the window, and explain what they show") {
  using enum TopBarMode;
  HudGame game("hud-tips");
  game.Open(soft | hard | playerLevel);
  // The tooltip has to give the exact amount, with a separator.
  game.Get<player::IResourceService>().GetResource(ResourceType::soft).Set(250000);
  game.Play(Format("expect playerLevel/\"{0}\"", game.Get<player::IPlayerManager>().GetPlayer().level()));
  game.Play(R"(expect hard/addButton
               tap soft/objectButton
               expect Tooltip/"Coins: 250,000"
               shot coins
               tap playerLevel/icon
               expect Tooltip/"Sell goods"
               shot level)");

  // This window covers the first one, and both its addLock flag and its camera lock may last only
  // as long as it is open. Closing it must bring back the button for buying gems and release the
  // camera.
  Ref<AskingWindow> top = game.Open(hard | addLock | prestige | size | close, UIMode::CameraLock);
  auto isCameraLocked = [] {
    return scene::CameraManager::instance()->state().HasFlag(scene::CameraStateFlag::Locked);
  };
  CHECK(isCameraLocked());
  game.Play(R"(expect no hard/addButton
               tap mainPanel/prestige
               expect Tooltip/"Customers at a time"
               shot prestige
               tap size/objectButton
               expect Tooltip/"Room for furniture"
               tap mainPanel/close
               expect hard/addButton
               wait 0.1)");
  CHECK(!top);
  CHECK(!isCameraLocked());

  // The player's profile isn't opened again while it is open below another window.
  for (int i = 0; i < 2; ++i) {
    game.Open(playerLevel | playerLevelIntreactive);
    game.Play("wait 1 \n tap mainPanel/playerLevel/icon \n wait 1");
  }
  CHECK(game.Get<IGUIManager>().currentWindow()->name() == "AskingWindow");
  CHECK(game.Get<IGUIManager>().WindowInStack("ProfileWindow"));
}

TEST_CASE_FIXTURE(HudGame, "the supply bar changes its colour only when it has filled up") {
  Play("show GlobalCanvas/TopBars/SupplyWidgetView");
  Ref<SupplyWidgetView> view = SceneObject::FindByName("Showcase")->GetInChildren<SupplyWidgetView>();
  Ref<Image> bar = view->object().FindDeep("progress")->Get<Image>();
  // The supply is 30 of at most 100, and 40 are needed. The colour at this point is therefore the
  // one for too little.
  view->InitSupply(40, 100, 30);
  Color tooLittle = bar->color();
  // The gain is 45 - 30 = 15. While its text is visible, the bar stays at 0.3 and keeps its
  // colour, although 45 is already enough. Both change only after the text has gone.
  view->SetCurrentSupply(45);
  Play("wait 0.3 \n expect \"+15\"");
  CHECK(bar->fillAmount() == doctest::Approx(0.3));
  CHECK(bar->color() == tooLittle);
  Play("wait 1.5 \n expect no \"+15\"");
  CHECK(bar->fillAmount() == doctest::Approx(0.45));
  CHECK(bar->color() != tooLittle);
}
