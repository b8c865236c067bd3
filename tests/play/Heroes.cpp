/*
 * Follows heroes and champions through hiring, levels, perks, names and portraits, together with
 * the town buildings that affect them. Most tests begin with the shop of `as veteran`, send
 * requests through the services and let a script play on until the answers have come. Tests of
 * saving then restart the game, and look up services and heroes anew through small lambdas, so
 * that no reference is carried across the restart. Level-ups and renaming are checked through the
 * command or event they raise.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/heroes/HeroActionPayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "engine/scene/ComponentList.h"
#include "engine/ui/Image.h"
#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/data/heroes/PerkTemplate.h"
#include "game/heroes/HeroCommands.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/gear/EquipmentOptimisationHelper.h"
#include "game/heroes/roster/CharacterLevelUpManager.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/resources/IResourceService.h"
#include "game/scene/photo/IPhotoService.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/IGUIManager.h"
#include "gui/heroes/rename/RenameCharacterWindowPresenter.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace heroes;

TEST_CASE("changes of a hero are saved, and a dismissed hero is removed from the saved shop") {
  demo::PlayedGame game("as veteran");
  auto roster = [&]() -> auto& { return game.Get<ICharacterManager>(); };

  bool isHired = false;
  HeroPtr preview = roster().CreateHeroPreview(*game.Get<IHeroClassLibrary>()["scout_class_1"]);
  // The result only tells that the request was made. The callback sets isHired later, while the
  // script waits.
  REQUIRE(roster().BuyHero(*preview, "Ida", false, [&](bool agreed) { isHired = agreed; }, 3));
  game.Play("wait 1");
  REQUIRE(isHired);
  const uint32_t uid = roster().heroes().back()->uid();
  auto ida = [&]() -> Hero& { return *roster().GetHero(uid); };
  roster().ChangeHeroGear(uid, game.Get<EquipmentOptimisationHelper>().GetOptimalEquipmentFor(ida()), true);

  // The book raises Ida to the boot camp's highest level for heroes. At level 2 she gets a perk slot.
  auto& consumables = game.Get<inventory::IConsumableService>();
  auto book =
      game.Get<inventory::IMiscItemsManager>().AddItems("consumable_exp_2", 1, inventory::ItemSource::Reward);
  consumables.GetConsumptionActionContext(inventory::ConsumptionActionType::AddExperience)
      ->Use(*book->item, roster().GetHero(uid));
  game.Play("wait 3");
  CHECK(ida().level() == 4);
  CHECK(ida().experience() == 40);
  REQUIRE(roster().CreateReRollHeroPerkRequest(0, ida()));
  game.Play("wait 2 \n restart same");

  REQUIRE(roster().rolledPerks().size() == 1);
  // The open offer must survive the restart. Its price for another roll is 10, and one refresh
  // raises it to 15.
  CHECK(roster().rolledPerks()[0].nextRollPrice == 10);
  REQUIRE(roster().RefreshHeroPerk(roster().rolledPerks()[0].requestId));
  game.Play("wait 1");
  // This is a copy, because finishing the selection removes the offer from the roster, and its
  // perks are still needed for the check after the restart.
  const RolledPerks offer = roster().rolledPerks().at(0);
  CHECK(offer.nextRollPrice == 15);
  roster().FinishPerkSelection(offer.requestId, offer.perks.at(2));
  roster().RenameHero(uid, "Ida the Bold");
  roster().RemoveHero(3);
  roster().RankUpChampion(902);
  const int32_t power = ida().power();
  game.Play("wait 2 \n cut \n until ready \n restart same");

  CHECK(ida().name() == "Ida the Bold");
  CHECK(ida().GetItemInSlot(0));
  CHECK(ida().power() == power);
  CHECK(ida().perks().at(0).perk->name == offer.perks[2]);
  CHECK(ida().perks().at(0).hardReRolls == 2);
  CHECK(roster().rolledPerks().empty());
  // With Ida there were four heroes, and dismissing hero 3 leaves three.
  CHECK(roster().heroCount() == 3);
  CHECK(roster().GetHero(1)->IsGearLocked(0));
  CHECK(roster().GetChampion(902)->skills().skills().size() == 1);
  CHECK(roster().CountCharactersReadyForDungeon() == 4);

  // When the player leaves, Ida has experience for which the servers haven't given her levels yet.
  ida().SetExp(9000);
  game.Play("wait 3 \n restart 15m");
  CHECK(roster().CountCharactersReadyForDungeon() == 5);
  CHECK(ida().level() == game.Get<player::IPlayerManager>().GetPlayer().GetMaxCharacterLevel());
  CHECK(ida().perks().size() == 2);
}

TEST_CASE("investments in town buildings, and the buffs of their new levels, are saved") {
  demo::PlayedGame game("as veteran");
  auto buildings = [&]() -> auto& { return game.Get<town::ITownBuildingsService>(); };
  auto clothTime = [&] {
    return game.Get<player::IIndustriesService>().GetFactory("weavery")->ProductionTime();
  };
  const double before = clothTime();

  game.Get<player::IResourceService>().AddResource(ResourceType::res_outpost_1, 5);
  buildings().Invest("weavery", 1, DealType::deal_soft);
  buildings().UpgradeBuilding("weavery");
  buildings().BuildingPurchase("clan_house", DealType::deal_soft);
  // Read in the same session as the upgrade, so the buff must work without a restart. After the
  // restart the time must be exactly equal and not just shorter, which shows that the same buffs
  // were loaded.
  const double after = clothTime();
  CHECK(after < before);
  game.Play("wait 2 \n restart same");
  CHECK(clothTime() == after);
  CHECK(buildings().GetBuilding("weavery")->level() == 4);
  CHECK(buildings().CanInvestTo("clan_house"));
  CHECK(game.Get<player::IPlayerManager>().GetPlayer().GetMaxCharacterLevel() == 7);
}

namespace {
// Keeps the GUI in the mode for showing level-ups for as long as the window is open. Its type has
// to be added to the component list before LoadWindow can create it.
struct CalmWindow final : gui::GUIDialog {
  gui::UIMode uiMode() const override { return gui::UIMode::ShowHeroLevelUp; }
};
}  // namespace

TEST_CASE("characters' new levels are shown once, one character after the other") {
  struct Screen : Tracked {
    void OnLevelUp(const ShowCharacterLevelUpCommand& command) {
      // The preview has the level from before, so "Hazel 4+1" means that she rose from 4 to 5. It
      // also has her old name, though the message calls her "?".
      shown +=
          Format("{0} {1}+{2} ", command.preview->name(), command.preview->level(), command.levelsGained);
    }
    std::string shown;
  } screen;
  // Declared after the screen and so destroyed before it, as the dispatcher holds a handler that
  // points to the screen.
  demo::PlayedGame game("as veteran");
  game.Get<IRKCommandDispatcher>().AddHandler(&screen, &Screen::OnLevelUp);
  auto& roster = game.Get<ICharacterManager>();
  // Raises the event with the mode that is already set, which is enough to make the next level-up
  // appear. The text is emptied on return, so each call reports just what is new.
  auto changeMode = [&] {
    game.Get<gui::IGUIManager>().uiModeChanged.Raise(game.Get<gui::IGUIManager>().uiMode());
    game.Play("wait 0.2");
    return std::exchange(screen.shown, "");
  };
  TheComponentList().Add<CalmWindow>();
  game.Get<gui::IGUIManager>().LoadWindow<CalmWindow>()->Show();
  CHECK(changeMode() == "");

  for (uint32_t uid : {3, 2})
    game.Play(Format(
        R"(say xclient.sync.single_hero {{"data": {{"uid": {0}, "level": 5, "name": "?", "appearance": ["male"]}}}}
                                                  wait 0.2)",
        uid));
  CHECK(changeMode() == "Hazel 4+1 ");
  // Hazel's new level has been shown already, so asking for it twice more must not put her before
  // Tobin or after him.
  for (int twice = 0; twice < 2; ++twice)
    game.Get<CharacterLevelUpManager>().TryShowLevelUp(roster.GetHero(3));
  CHECK(changeMode() == "Tobin 2+3 ");
  CHECK(changeMode() == "");
}

TEST_CASE("a hero's new name can be typed or random, but not empty") {
  demo::PlayedGame game("", "hero-name");
  std::string name;
  auto presenter = gui::NewPresenter<heroes_gui::RenameCharacterWindowPresenter>();
  auto listening = presenter->onRename.Add([&](const std::string& chosen) { name = chosen; });
  presenter->ShowWindow("Bo", true);
  // "Bo" has two letters, so two backspaces empty the field. Tapping the button then must not
  // raise onRename. A random name doesn't raise it either: it fills the field, and the next tap on
  // the button sends it and closes the window.
  game.Play(R"(tap characterName
               key backspace 2
               tap characterRenameButton
               shot empty
               tap onRnadomizeName
               shot thrown)");
  CHECK(name == "");
  game.Play("tap characterRenameButton \n expect no RenameCharacterWindow");
  CHECK(name.size() > 2);
}

TEST_CASE("every hero of the roster gets a portrait") {
  demo::PlayedGame game("as veteran", "roster-portraits");
  const std::vector<HeroPtr> all = game.Get<ICharacterManager>().heroes();
  // Format takes {0} as a placeholder, so the braces that belong to the JSON are doubled.
  std::string cells;
  for (const HeroPtr& character : all)
    cells += Format(R"("/photo{0}": {{"size": [256, 210], "RawImage": {{}}}},)", character->uid());
  game.Play(R"(show {"use": "window", "/board": {"use": "dialog", "text": "Heroes",
               "/all": {"use": "grid", "GridGroup": {"columns": 3}, )" +
            cells + "}}}");
  size_t taken = 0;
  // The photos may arrive while the script waits, after this loop has ended. The callbacks can
  // still use `character`, because it refers to an element of `all`, which lives until the end of
  // the test, as does the counter.
  for (const HeroPtr& character : all)
    game.Get<scene::IPhotoService>()
        .GetHeroPhoto(character->looks())
        .OnLoaded([&](const Ref<Texture>& photo) {
          // The cells were named with uid(), so id() must give the same number as text, or the
          // object isn't found.
          SceneObject::FindByName("photo" + character->id())->Get<RawImage>()->SetTexture(photo);
          ++taken;
        });
  game.Play("wait 4 \n shot portraits");
  CHECK(taken == all.size());
}

TEST_CASE_FIXTURE(demo::PlayedGame,
                  "a developer can get experience, ranks, perks and buffs from the servers") {
  auto& server = Get<IRKCommandServer>();
  server.SendCommandToServer(RK_Dev_AddCharacterPerks{.ident = 1, .perks = {"swimmer"}});
  server.SendCommandToServer(RK_Dev_AddChampionRankExp{.uid = 901, .value = 5});
  server.SendCommandToServer(RKDevAddBuffCommand{.uid = "hero_level_cap", .parent = "menu", .source = "dev"});
  Play("wait 2");
  // Sent after a wait, so that the buff on the level cap can arrive before the experience. The
  // hero then stops at level 5 and can take no more.
  server.SendCommandToServer(
      RKDevPrepareHeroExpJobCommand{.mode = RKDevPrepareHeroExpJobCommand::Mode::all, .value = 5000});
  Play("wait 3 \n restart same");
  HeroPtr hero = Get<ICharacterManager>().GetHero(1);
  CHECK(hero->level() == 5);
  CHECK(hero->cantTakeExp());
  CHECK(hero->perks().size() == 2);
  CHECK_FALSE(hero->perks().front().isEmpty());
  CHECK(Get<ICharacterManager>().GetChampion(901)->rankExp() == 5);
}
