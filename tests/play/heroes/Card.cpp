/*
 * Plays the hero card from the player's side. CardGame starts a game, its Open puts a hero on the
 * card, and Play runs a script of taps, waits and expectations against what is on screen. Between
 * scripts the cases call the game's services directly to force a state, such as a hero being away,
 * and then check both the screen and the model. Much of the work finishes later, so a script has
 * to wait before a check reads its result. The last cases leave the card closed and compare the
 * portraits that the photo service delivers.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/gear/EquipmentOptimisationHelper.h"
#include "game/heroes/roster/CharacterLevelUpManager.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/scene/CharacterLooks.h"
#include "game/scene/photo/IPhotoService.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/controls/GUIConstants.h"
#include "gui/heroes/card/AddExperienceWidget.h"
#include "gui/heroes/card/CharacterInfoWindow.h"
#include "gui/heroes/card/CharacterInfoWindowPresenter.h"
#include "gui/heroes/stats/StatRotateController.h"
#include "gui/inventory/picker/RefreshCustomInventoryCommand.h"
#include "tests/support/PlayedGame.h"

using namespace heroes_gui;

namespace {

struct CardGame : demo::PlayedGame {
  CardGame() : PlayedGame("as veteran", "hero-card") {}

  ICharacterManager& roster() { return Get<ICharacterManager>(); }
  Ref<CharacterInfoWindow> card() { return Get<IGUIManager>().GetAllWindows<CharacterInfoWindow>().at(0); }
  // The index is a position in heroes() counted from zero, while GetHero takes an id. In this
  // setup hero 1 stands at index 0, so Open(2) shows hero 3, Tobin. The presenter is returned for
  // callers that want its onClosing event.
  Ref<CharacterInfoWindowPresenter> Open(size_t index) {
    auto presenter = NewPresenter<CharacterInfoWindowPresenter>();
    presenter->ShowHeroes(roster().heroes(), index);
    return presenter;
  }
};

}  // namespace

TEST_CASE_FIXTURE(CardGame, "the best gear is put on at once, and locked gear only when the player agrees") {
  HeroPtr tobin = roster().GetHero(3);
  Gear best = Get<EquipmentOptimisationHelper>().GetOptimalEquipmentFor(*tobin);
  // Three pieces are the minimum: one locked and agreed to, one locked and refused, and at least
  // one unlocked that goes on without a question.
  REQUIRE(best.size() >= 3);
  const uint32_t agreed = best.begin()[0].key, refused = best.begin()[1].key;
  // SetLock runs for the unlocked pieces too, with false, so locks left over from the setup can't
  // add further questions.
  for (const auto& [slot, item] : best)
    Get<inventory::IInventoryManager>().SetLock(*item, slot == agreed || slot == refused);

  Open(2);
  Play("tap optimizeButton \n expect ItemMessageDialogWindow");
  // While the dialog is still open, the unlocked gear is already on and both locked pieces are
  // missing. With three pieces in the best set, that means one is worn.
  CHECK(tobin->inventory().size() == best.size() - 2);
  // The OK button answers for the first locked piece, and the back key then turns down the
  // question about the second. One more item is therefore worn than before.
  Play("shot locked \n tap ItemMessageDialogWindow/okButton \n wait 1 \n key back \n wait 1");
  CHECK(tobin->inventory().size() == best.size() - 1);
  CHECK(tobin->GetItemInSlot(agreed));
  CHECK_FALSE(tobin->GetItemInSlot(refused));
}

TEST_CASE_FIXTURE(CardGame,
                  "a finished craft updates the open list of gear, but doesn't reopen a closed one") {
  // Sends the refresh command directly, so the case needs no real craft.
  auto news = [&] {
    Get<IRKCommandDispatcher>().DispatchCommand(inventory_gui::RefreshCustomInventoryCommand());
  };
  Open(0);
  Play("tap widgets2 \n wait 1");
  news();
  Play("wait 1 \n tap CustomInventoryWindow/closeButton");
  // By now the list is closed, so this second command must pass without bringing the window back.
  news();
  Play("wait 1 \n expect no CustomInventoryWindow \n expect CharacterInfoWindow");
}

TEST_CASE_FIXTURE(CardGame, "a hero who is away can't be changed, and the card changes when he is back") {
  Open(0);
  CharacterStatus& status = roster().GetHero(1)->status();
  status.SetInDungeonStatus(7, 1, 2e9);
  // The three taps must have no effect at all: no gear request goes to the server and neither
  // window opens.
  Play(R"(expect "On a raid"
          tap widgets1
          tap editButton
          tap optimizeButton
          wait 1
          expect no sent xserver.manage_hero_gear
          expect no CustomInventoryWindow
          expect no CharacterInfoPopupWindow
          shot away)");
  // The card stays open while the status changes. The edit button that did nothing a moment ago
  // must now work, which shows that the card follows the status without being reopened.
  status.SetReadyState();
  Play("tap editButton \n expect CharacterInfoPopupWindow");
}

TEST_CASE_FIXTURE(CardGame, "when a hero's card closes, it reports whether his perks have changed") {
  for (bool reroll : {true, false}) {
    // Starts empty in both rounds. An empty optional is unequal to true and to false, so a card
    // that closes without reporting fails the check below even when the expected answer is false.
    std::optional<bool> changed;
    Subscription told = Open(2)->onClosing.Add([&](bool value) { changed = value; });
    if (reroll) REQUIRE(roster().ReRollHeroPerk(0, *roster().GetHero(3)));
    Play("wait 1 \n tap CharacterInfoWindow/closeButton \n wait 1");
    CHECK(changed == reroll);
  }
}

TEST_CASE_FIXTURE(CardGame, "a hero keeps his name if the new one is empty or isn't confirmed") {
  Open(2);
  // Five backspaces delete the five letters of "Tobin", so the first attempt confirms an empty
  // name. The second picks a random name but leaves with the back key and cancels the dialog.
  // Neither may send a rename request.
  Play(R"(tap editButton
          tap appearanceButton
          tap renameButton
          key backspace 5
          key enter
          tap acceptButton
          tap CharacterInfoPopupWindow/closeButton
          tap editButton
          tap randomNameButton
          key back
          tap MessageDialogWindow/"Cancel"
          wait 1
          expect no sent xserver.hero_rename
          expect nameWidget/"Tobin")");
}

TEST_CASE_FIXTURE(CardGame, "the second page shows what the stats mean in the run game") {
  roster().RenameHero(1, "Wollowmore Mumbles");
  Open(0);
  Play("wait 1");
  // Makes two pages available and starts on the common one without an animation, so the first tap
  // on rotateButton is certain to lead to the runner page. The controller belongs to the open
  // window, hence Open has to come first.
  card()->statsRotateController->Init(StatsPageType::Common | StatsPageType::Runner);
  card()->statsRotateController->SelectNonAnimated(StatsPageType::Common);
  // The second page shows what the hero's combat (71), luck (20) and stamina (40) mean in the run game.
  Play(R"(tap rotateButton
          expect attack/"75"
          expect crit/"19"
          expect hp/"280"
          expect no statsWidget/"71"
          shot runner
          tap rotateButton)");
  // Raises a status update while the runner page is showing. The attack must still read 75
  // afterwards, and it takes another tap to get back to the combat value of 71.
  roster().GetHero(1)->status().CallStateUpdate();
  Play(R"(expect attack/"75"  # news of him don't turn the page
          tap rotateButton
          expect statsWidget/"71"
          screen 768 1024
          shot tablet
          screen 480 1040 notch 40
          shot tall)");
}

TEST_CASE_FIXTURE(CardGame, "a book that the player doesn't have gives no experience") {
  Open(2);
  AddExperienceWidgetPresenter widget(Get<inventory::IConsumableService>(), roster(),
                                      Get<CharacterLevelUpManager>(), Get<IRKCommandDispatcher>(),
                                      card()->addExpWidget);
  widget.Show(roster().GetHero(3));
  auto& misc = Get<inventory::IMiscItemsManager>();
  auto books = misc.AddItems("consumable_exp_2", 1, inventory::ItemSource::Reward);
  // Sets the stack to exactly one book, whatever it held before, so that a single use empties it.
  books->count = 1;
  // Starts as true so that the check after the call proves that TryUseItem itself wrote false.
  bool close = true;
  CHECK(widget.TryUseItem(*books->item, close));
  CHECK_FALSE(close);
  Play("wait 2 \n allow \"consumable_exp_2\"");
  CHECK(roster().GetHero(3)->level() > 2);
  CHECK_FALSE(widget.TryUseItem(*books->item, close));
}

TEST_CASE_FIXTURE(CardGame, "a hero who waits for his new level can't use up another book") {
  HeroPtr norman = roster().GetHero(1);
  // Leaves him five points short of the next level, so that one book is enough to carry him there.
  norman->SetExp(norman->expToNextLevel() - 5);
  auto books = Get<inventory::IMiscItemsManager>().GetItemStack("consumable_exp_2");
  // With two books in the stack, the refusal of the second reading can't come from running out of
  // them.
  REQUIRE(books->count == 2);
  auto& reading = Get<inventory::IConsumableService>();
  auto read = [&] {
    return reading.GetConsumptionActionContext(inventory::ConsumptionActionType::AddExperience)
               ->Use(*books->item, norman) != nullptr;
  };
  CHECK(read());
  CHECK_FALSE(read());
  // The refused reading must not cost a book: two minus the one that was read leaves one.
  CHECK(books->count == 1);
  Play("wait 2");
  // The refusal holds only while the new level is pending. After the wait the remaining book is
  // accepted.
  CHECK(read());
}

TEST_CASE_FIXTURE(CardGame, "the end of a rest doesn't change the models of a window above the card") {
  Open(1);
  // Looks a part up by name on the stage that the card shares with the windows above it. The
  // result is empty when nothing there has that name.
  auto onStage = [](const char* part) {
    return scene::ThePreviewCamera().GetSceneRoot(scene::PreviewSceneName::Character)->FindDeep(part);
  };
  Play("tap editButton \n tap appearanceButton");
  // Keeps the object itself, not just its name. If the model were rebuilt, it would have glasses
  // again, but they would be a different object and the comparison below would fail.
  const Ref<SceneObject> tried = onStage("Glasses");
  REQUIRE(tried);
  roster().GetHero(2)->status().SetReadyState();
  Play("wait 0.2");
  CHECK(onStage("Glasses") == tried);

  // The second round needs the same start: no windows, and hero 2 resting again, because the first
  // round has ended his rest.
  Get<IGUIManager>().CloseWindowsInStack();
  roster().GetHero(2)->status().SetRestStatus(1, 2e9);
  Open(1);
  // This time the window above the card is a promotion, which puts a champion on the stage in
  // place of the hero.
  Get<economy::IRewardTaskService>().HandleReward(
      std::make_shared<const Reward>(
          Reward{.type = RewardType::champion_rank, .item = "champ_1", .count = 3}),
      {.handleContext = economy::RewardHandleContext::ForceShow, .handleRewardsByMyself = true});
  Play("expect \"Promoted!\"");
  const Ref<SceneObject> coat = onStage("coat");
  REQUIRE(coat);
  roster().GetHero(2)->status().SetReadyState();
  Play("wait 0.2");
  CHECK(onStage("coat") == coat);
  // Once the promotion is dismissed, the card must catch up with the rest that ended underneath
  // it: it shows the hero as ready, and the coat has left the stage.
  Play("until \"Continue\" \n tap \"Continue\" \n expect sleepWidget/ready \n shot after_reward");
  CHECK_FALSE(onStage("coat"));
}

TEST_CASE_FIXTURE(CardGame, "a portrait follows its hero's gear and looks") {
  // Reads the looks anew on each call, so it sees changes made since the last one. The photo
  // arrives later, which is why the result is read only after the wait.
  auto portrait = [&] {
    scene::PhotoLoadHandle photo = Get<scene::IPhotoService>().GetHeroPhoto(roster().GetHero(1)->looks());
    Play("wait 2");
    REQUIRE(photo.result());
    return photo.result()->rawData();
  };
  const std::string before = portrait();
  roster().ChangeHeroAppearance(1, roster().GetHero(2)->customisationItems(), {.main = "red"});
  const std::string changed = portrait();
  // The extra parentheses turn the comparison into a plain bool, so a failure doesn't print the
  // raw image data.
  CHECK((changed != before));
  // A null item empties the slot. The loop runs over a Gear built from the inventory before the
  // first change.
  for (const auto& [slot, item] : heroes::Gear(roster().GetHero(1)->inventory()))
    roster().ChangeHeroGear(1, slot, nullptr);
  CHECK((portrait() != changed));
}

TEST_CASE_FIXTURE(CardGame, "a champion's portrait shows his own figure") {
  auto& photos = Get<scene::IPhotoService>();
  scene::CharacterLooks champion = roster().champions().front()->looks(), nobody = champion;
  // Without a skeleton these looks have no figure, so their photo serves as the baseline. A
  // champion's photo equal to it would mean that his figure is missing.
  nobody.uid = 77;
  nobody.skeleton.clear();
  scene::PhotoLoadHandle photo = photos.GetHeroPhoto(champion), ground = photos.GetHeroPhoto(nobody);
  Play("wait 3");
  REQUIRE((photo.result() && ground.result()));
  CHECK((photo.result()->rawData() != ground.result()->rawData()));
}

TEST_CASE_FIXTURE(CardGame, "an image shows the worker that was requested last") {
  Ref<RawImage> image = SceneObject::Create("portrait")->Add<RawImage>();
  // Both requests go out with no wait between them, so the first may still be loading when the
  // second is made.
  for (const char* worker : {"smith", "inn"}) GUIConstants::LoadWorkerIcon(image, worker);
  Play("wait 3");
  auto photoOf = [&](const char* worker) {
    return Get<scene::IPhotoService>().GetHeroPhoto(*GUIConstants::GetWorkerLooks(worker)).result();
  };
  // The smith's photo must have loaded as well; otherwise the image could show the inn merely
  // because the first request failed.
  CHECK(photoOf("smith"));
  // Compares the textures themselves, which relies on the service handing out the same texture for
  // the same looks.
  CHECK(image->texture() == photoOf("inn"));
}
