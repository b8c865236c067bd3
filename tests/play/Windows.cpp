// Tests the game's messages and popups. Their pictures are saved in build/tours/windows/.
#include "core/network/RKMessage.h"
#include "demo/FakeServers.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/ui/RectTransform.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/player/resources/IResourceService.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIUtils.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/canvas/UIBlocker.h"
#include "gui/core/messages/MessageDialogWindow.h"
#include "gui/craft/slots/BuyCraftSlotPresenter.h"
#include "tests/support/PlayedGame.h"

using namespace gui;

TEST_CASE("a popup hides open questions until it closes, and a new session answers them with no") {
  demo::PlayedGame game("", "windows");
  std::string told;
  const InventoryItemTemplate& knife = *game.Get<IInventoryLibrary>()["bread_knife"];
  // This question stays open for nearly the whole test. Its `iconTitle` tells the scripts below
  // whether it is visible or hidden.
  GUIUtils::ShowLockedItemWarningPopup(
      knife, Rarity::epic, [&] { told += "use "; }, [&] { told += "keep "; });
  game.Play(R"(expect iconSubTitle
               shot locked_item)");

  // While this second question is open, `iconTitle` is gone; the back key closes it and brings the
  // first one back.
  Ref<MessageDialogWindow> question = GUIUtils::ShowTwoButtonsPopup(
      {"Leave the guild?", "You can join another one at any time.", "Leave", "Stay"});
  question->object().FindDeep("okButton")->Get<ButtonProxy>()->SetLock(ButtonLockReasons::none, true);
  game.Play("screen 720 960 \n shot tablet \n expect no iconTitle \n screen 540 1260 notch 40");
  // The block would last 60 seconds. It is cancelled right after the picture, so that the back key
  // meets a window that takes input.
  auto focus = UIBlocker::BlockFor(question.get(), 60,
                                   question->object().FindDeep("cancelButton")->Get<RectTransform>());
  game.Play("shot focus");
  focus->Cancel();
  game.Play("key back \n screen 540 960 \n expect iconTitle");

  Ref<MessageDialogWindow> popup = game.Get<IGUIManager>().EnqueueMessageWindow<MessageDialogWindow>();
  popup->Initialize("News", "The wagon has come.", "Fine", "", {}, true, false);
  popup->ShowCancelButton(false);
  // Silent servers make the game lose its session, for which `until no ready` allows two minutes.
  // When the trouble is over, a new session starts and the first question is gone.
  game.Play(R"(shot popup
               expect no iconTitle
               tap "Fine"
               expect iconTitle
               trouble {"silent": true}
               until no ready 2m
               trouble {}
               until ready
               expect no iconTitle)");
  // One answer, and no `use `: being hidden twice has not answered the question, and the new
  // session did so once.
  CHECK(told == "keep ");
}

TEST_CASE("if the player quickly taps two prices, he pays only the first one") {
  demo::PlayedGame game("as veteran");
  NewPresenter<craft_gui::BuyCraftSlotPresenter>()->ShowWindow(true);
  game.Play("wait 1");
  int paid = 0;
  // The comparison adds 1 for a purchase and 0 for other commands, so this counts the purchases
  // that were sent.
  Subscription listening = game.client().town().backEnds().onCommand.Add(
      [&](const auto& command) { paid += command.cmd_id == "xserver.craft_buy_slot"; });
  auto middleOf = [](const char* button) {
    // The middle lies halfway between two opposite corners.
    auto corners = SceneObject::FindByName(button)->Get<RectTransform>()->worldCorners();
    return Vector2(corners[0] + corners[2]) / 2;
  };
  // Both places are computed before the first touch, since the purchase closes the window and the
  // second button might no longer be found.
  for (Vector2 price : {middleOf("softBuy"), middleOf("hardBuy")}) {
    // The touches are made by hand, so that the second price is pressed a tenth of a second after
    // the first. Play lets frames pass between down and up; without it, the game could not see
    // them as separate.
    TheInput().TouchDown(0, price);
    game.Play("wait 0.05");
    TheInput().TouchUp(0);
    game.Play("wait 0.05");
  }
  game.Play("wait 1 \n expect no BuyCraftSlotWindow");
  CHECK(paid == 1);
}

TEST_CASE("a tap that closes the keyboard keeps the window and the text") {
  demo::PlayedGame game;
  // The same place is tapped twice: the first tap closes just the keyboard, the second one closes
  // the window. The wait between them would reveal a window that had begun to close too early.
  game.Play(R"(open RenamePlayerWindow
               tap nameField
               type "Ada"
               tap 270,100
               wait 1
               expect nameField/"Ada"
               tap 270,100
               expect no RenamePlayerWindow)");
}

TEST_CASE("the cells of a closed window no longer react to events") {
  demo::PlayedGame game("as veteran \n tap inventoryButton");
  // The order of the cases matters. The first one opens another window over the inventory and
  // closes that one, so the second still finds the inventory open; the third has to open it again.
  const struct {
    const char* steps;
    std::function<void()> news;
  } cases[] = {
      {R"(tap sortButtonsParent/Boost
          tap "Survival Leaflet"
          tap useButton)",
       [&] {
         // The event is raised by hand, so cells are notified although no hero has changed.
         auto& heroes = game.Get<heroes::ICharacterManager>();
         for (const auto& hero : heroes.GetAllCharacters()) heroes.onCharacterChanged.Shoot(hero);
       }},
      {"expect \"Survival Leaflet\"",
       [&] { game.Get<inventory::IMiscItemsManager>().AddItems("consumable_exp_1", 1, {}); }},
      {R"(tap inventoryButton
          tap sortButtonsParent/Reagents
          expect "Plastic")",
       [&] { game.Get<player::IResourceService>().AddResource(ResourceType::plastic, 1); }},
      {R"(tap charactersButton
          tap "Workers"
          expect "Big Anvil Annie")",
       [&] {
         // Announces level 2 for the buildings of all workers without upgrading them.
         for (const player::Worker* worker : game.Get<player::IWorkerService>().GetWorkers())
           game.Get<town::ITownBuildingsService>().buildingLevelUp.Raise(worker->buildingIdent(), 2);
       }},
      {R"(tap blueprintButton
          tap Weapon
          expect BlueprintItemTalentView)",
       [&] { game.Get<craft::ISkillTreeManager>().onNodeUpgraded.Shoot(1); }},
  };
  for (const auto& [steps, news] : cases) {
    game.Play(steps);
    game.Play("wait 1");
    const Ref<GUIDialog> window = game.Get<IGUIManager>().GetAllWindows<GUIDialog>().front();
    // Without an animation the window goes quickly, and the loop waits until the Ref turns false.
    // The event then meets a destroyed window, not one that is still closing.
    window->CloseWith({.withAnimation = false});
    while (window) game.Play("wait 0.05");
    news();
    // A cell that still listened would work on destroyed objects, and the error would make this
    // script throw.
    CHECK_NOTHROW(game.Play("wait 1"));
  }
}
