/*
 * Checks the models that the player sees before he commits to something, and the numbers behind a
 * hero's power. In the first case a fitting service holds the clothes being tried on and passes
 * changes to the preview through events, while the manager keeps what is really worn. In the
 * second, an event source adds and removes members of a team on show. The last case calls the run
 * game's formulas directly.
 */
#include "core/commands/time/IServerTimeModel.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/customisation/preview/PlayerPreviewCustomizationService.h"
#include "game/heroes/ICharacterManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "gui/controls/previews/PreviewTeamPresenter.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace customisation;

namespace {

// Keeps the order of the list and puts a space after each ident, the last one included. That is
// why the expected texts end in a space; an empty list gives an empty text.
std::string Idents(const CustomisationItems& items) {
  std::string text;
  for (const auto& item : items) text += Format("{0} ", item->ident());
  return text;
}

}  // namespace

TEST_CASE("the player sees clothes that he tries on, and must buy only those that he lacks") {
  demo::PlayedGame game("as veteran");
  auto& manager = game.Get<ICustomisationManager>();
  PlayerPreviewCustomizationService fitting(manager, game.Get<IServerTimeModel>());
  gui::CharacterStage stage;
  auto& preview = stage.Show(scene::CharacterPreviewViewModel(fitting.choosedItems()));
  // Must come before the first tryOn, since later changes reach the preview only through these
  // events.
  preview.SubscribeToCustomisationEvents(fitting);
  auto wears = [&](std::string_view ident) {
    return std::ranges::any_of(preview.GetCurrentCustomizations(),
                               [&](auto& meta) { return meta->ident == ident; });
  };
  // The ident has to be among allItems(), as the search result is used without a check. The item
  // is put on first and dyed afterwards.
  auto tryOn = [&](std::string_view ident, std::string_view dye) {
    CustomisationItems all = fitting.allItems();
    CustomisationItemPtr item = *std::ranges::find(all, ident, &CustomisationItem::ident);
    fitting.SetPreviewItem(item, true);
    fitting.SetCustomisationColorForItem(item, manager.GetColor(dye));
    return item;
  };
  CHECK_FALSE(fitting.needToEquipAvatar());

  CustomisationItemPtr hat = tryOn("hat_top", "dye_pink");
  tryOn("accessory_cape", "dye_pink");
  CHECK(wears("hat_top"));
  // The cape is missing here but present in the list below, because the player owns it and only
  // has to put it on. The dye is listed once although two pieces use it.
  CHECK(Idents(fitting.GetShoppingList()) == "hat_top dye_pink ");
  CHECK(Idents(fitting.GetNewItemsNeedToEquip()) == "hat_top accessory_cape ");
  // The dye belongs to the fitting alone: the manager's own hat_top stays without a colour.
  CHECK(manager.GetCustomizationFor(CustomizationObjectType::player_avatar, "hat_top")->color.empty());

  // Without the dye the hat is all that is left to buy.
  fitting.RemoveColorFromAllItems(*manager.GetColor("dye_pink"));
  CHECK(hat->color.empty());
  CHECK(Idents(fitting.GetShoppingList()) == "hat_top ");

  fitting.UnSetPreviewItem(fitting.choosedItems().front(), true);
  CHECK(fitting.HasItemsToUnset());
  // Drops both the clothes tried on and the piece taken off, so nothing is left to equip.
  fitting.CancelAll();
  CHECK_FALSE(wears("hat_top"));
  CHECK_FALSE(fitting.needToEquipAvatar());
}

TEST_CASE("a team stands side by side, and each member appears once") {
  demo::PlayedGame game("as veteran");
  auto& roster = game.Get<heroes::ICharacterManager>();
  gui::PreviewTeamPresenter team;
  gui::ITeamEventSource source;
  team.Show(std::vector<heroes::CharacterPtr>{roster.GetHero(1), roster.GetHero(2)});
  team.SubscribeToEventSource(source);
  Ref<SceneObject> first = team.GetCharacterTransform(1), second = team.GetCharacterTransform(2);
  CHECK(team.GetCharacterSlotIndex(second) == 1);

  // Hero 1 is already in the team, so adding him again must replace his model and not place a
  // second one beside it.
  source.onAddMember.Raise(scene::CharacterPreviewViewModel(roster.GetHero(1)->looks()));
  source.onRemoveMember.Raise(2);
  game.Play("wait 0.2");
  // Both old models are gone: the first was replaced and the second removed. Their references turn
  // empty only after the wait.
  CHECK((!first && !second));
  CHECK(team.GetCharacterSlotIndex(team.GetCharacterTransform(1)) == 0);
  team.Hide();
}

TEST_CASE("a hero's power in the run game follows from his stats") {
  using rungame::RunGameHelpers;
  demo::PlayedGame game("as veteran");
  CHECK(RunGameHelpers::GetCharacterAttackPower(0.5f) == 5);   // x.5 is rounded up
  CHECK(RunGameHelpers::GetEntityPower(1, 2, 4, 0.25f) == 2);  // x.5 is rounded to the even number
  CHECK(RunGameHelpers::GetCharacterPower(*game.Get<heroes::ICharacterManager>().GetHero(1)) > 0);
  // If no ident is returned, the empty text fails the check. The expected prefix is the hero's id
  // and a dash.
  CHECK(RunGameHelpers::CreateAbilityCooldownTimerIdent(1).value_or("").starts_with("1-"));
}
