/*
 * Dresses the avatar through the editor's window and checks what is worn, what is sent to the
 * server and how often the editor reports a commit. Choices stay inside the editor until they are
 * saved. If they cost something, `commitButton` first leads to a list of purchases, where items
 * can be removed or paid for together. `Editor` opens the window at once, so a test begins with
 * the editor on screen.
 */
#include "game/customisation/ICustomisationManager.h"
#include "game/data/customisation/ICustomisationItemsLibrary.h"
#include "game/player/resources/IResourceService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/customisation/PlayerEditorWindowPresenter.h"
#include "tests/support/PlayedGame.h"

using namespace customisation_gui;

namespace {

// Opens the avatar editor. By default, the player wears a teal coat and a hat with a feather.
struct Editor : demo::PlayedGame {
  // An empty `start` gives a new player instead of the veteran. The callback counts commits, so
  // that a test can tell one from none or two.
  explicit Editor(std::string_view start = "as veteran") : PlayedGame(start, "avatar-editor") {
    NewPresenter<PlayerEditorWindowPresenter>()->Show([this] { ++commits; });
  }
  // Returns item and colour, such as "torso_coat dye_teal", or an empty string if nothing is worn
  // in that slot. Choices that aren't saved yet don't appear here.
  std::string Worn(CustomisationSlot slot) {
    for (const auto& item : Get<ICustomisationManager>().avatarItems())
      if (item->slot() == slot) return Format("{0} {1}", item->ident(), item->color);
    return "";
  }
  player::IResourceService& resources() { return Get<player::IResourceService>(); }
  void Have(ResourceType type, int64_t amount) {
    // Adds the difference, which is negative if the player has more than `amount`, so the result
    // is exact whatever he started with.
    resources().AddResource(type, amount - resources().GetResourceValue(type));
  }
  int commits = 0;
};

}  // namespace

TEST_CASE_FIXTURE(Editor, "the editor closes even if no portrait can be taken") {
  // Without an active scene root there is nothing to photograph. The editor must still close and
  // report its commit, but send no avatar.
  scene::CameraManager::instance()
      ->uIPreview()
      ->GetSceneRoot(PreviewSceneName::PlayerAvatar)
      ->SetActive(false);
  Play("tap readyButton \n expect no PlayerEditorWindow \n expect no sent xserver.update_player_avatar");
  CHECK(commits == 1);
}

TEST_CASE("a new player is offered free clothes, and saves them without a list of purchases") {
  Editor game("");
  game.Play(R"(tap clothesButton
               expect no torso_robe
               tap torso_tunic/selector
               tap colorTab
               expect no dye_orange
               tap dye_blue/selector
               key back
               tap commitButton
               expect sent xserver.update_player_avatar "torso_tunic"
               expect no PlayerEditorWindow)");
  CHECK(game.Worn(CustomisationSlot::Torso) == "torso_tunic dye_blue");
  CHECK(game.commits == 1);
}

TEST_CASE_FIXTURE(Editor, "removing an item also removes its colour, and doesn't change other clothes") {
  // The robe and its orange dye are listed together. Removing the robe has to take the dye along,
  // since `readyButton` returns only when nothing is left to buy. The lime dye is then chosen for
  // the coat that is worn again.
  Play(R"(tap clothesButton
          tap torso_robe/selector
          tap colorTab
          tap dye_orange/selector
          key back
          tap commitButton
          tap removeButton near "Robe"
          expect readyButton
          tap clothesButton
          tap colorTab
          tap dye_lime/selector
          key back)");
  // Still teal, because the lime dye has been tried on but not paid for.
  CHECK(Worn(CustomisationSlot::Torso) == "torso_coat dye_teal");
  Play("tap commitButton \n tap removeAllButton \n expect readyButton");
}

TEST_CASE_FIXTURE(Editor, "an item that was a gift has a badge until the player tries it on, and is free") {
  Get<ICustomisationManager>().AddCustomisationItemToAvailable("hat_top");
  // The badge is on the tab as well as on the hat, and trying the hat on must clear both. A gift
  // costs nothing, so `commitButton` sends the avatar without a list of purchases.
  Play(R"(tap clothesButton
          expect Hat/notification
          tap Hat
          expect hat_top/notification
          tap hat_top/selector
          expect no Hat/notification
          expect no hat_top/notification
          key back
          tap commitButton
          expect sent xserver.update_player_avatar "hat_top")");
}

TEST_CASE_FIXTURE(Editor, "a colour is listed once, even if the server sends it again") {
  Play("tap clothesButton \n tap colorTab \n tap dye_orange/selector");
  // Becomes the inside of a JSON object, such as "hat_top": 1,"dye_teal": 1, with a comma before
  // each entry but the first.
  std::string owned;
  for (const auto& item : Get<ICustomisationManager>().boughtItems())
    owned += Format("{0}\"{1}\": 1", owned.empty() ? "" : ",", item->ident());
  // The sync comes between two choices of the same dye, one before it and one on the Hat tab. The
  // badge must still say 1.
  Play(R"(say xclient.sync.customisation {"data": {)" + owned + R"(}}
          tap Hat
          tap colorTab
          tap dye_orange/selector
          key back
          expect notification/"1")");
}

TEST_CASE_FIXTURE(Editor, "nothing is saved while the player can't pay for all") {
  Play("tap clothesButton \n tap torso_robe/selector \n key back \n tap commitButton");
  // The test stays one short each time: 3999 and then 4000 soft, 49 and then 50 hard. The hat
  // joins the robe in between, so having enough of one currency must not buy half of the list.
  Have(ResourceType::soft, 3999);
  Play(R"(tap commitButton
          expect warning/"can't afford"
          key back
          tap clothesButton
          tap Hat
          tap hat_top/selector
          key back
          tap commitButton)");
  Have(ResourceType::soft, 4000);
  Have(ResourceType::hard, 49);
  Play("shot no_gems \n tap commitButton \n expect no removeAllButton \n key back \n expect removeAllButton");

  // The library hands out constant templates, so the cast is needed to raise the price in place.
  // Now a third currency is missing, and neither the robe nor the hat may be saved.
  auto& hat = const_cast<CustomisationItemTemplate&>(*Get<ICustomisationItemsLibrary>()["hat_top"]);
  hat.price = {PriceContainer::FromResource(1000000, ResourceType::guildcoin)};
  Have(ResourceType::hard, 50);
  Play(R"(allow "Not enough"
          tap commitButton
          expect no sent xserver.update_player_avatar
          expect removeAllButton)");
  CHECK(Worn(CustomisationSlot::Torso) == "torso_coat dye_teal");
}
