/*
 * Feeds small made-up dictionaries to an offline game and checks what the libraries make of them:
 * which records survive bad data, how records of different files are linked, and what is looked up
 * by level or amount. A test stores a file's text, asks for the library, then compares its entries
 * and the complaints in the log. Text stored before a library is first asked for is simply loaded;
 * later changes go through `Renew`, whose events make a library that is already in use read its
 * file again.
 */
#include <doctest/doctest.h>

#include "core/filesync/DictSyncSystem.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/customisation/ICustomisationLibrary.h"
#include "game/data/dungeons/IDungeonLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/offers/IOffersShowCaseLayoutDict.h"
#include "game/data/player/IPlayerLevelsDict.h"
#include "game/data/player/IPrestigeLibrary.h"
#include "game/data/player/IResourcesLibrary.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/town/ITownDefenceLibrary.h"
#include "tests/core/filesync/FakeFileSync.h"
#include "tests/support/OfflineGame.h"

using namespace data;

namespace {

// Registers the fake file sync together with the DictSyncSystem, so that an event raised by a test
// takes the same way to the libraries as a synced file.
struct Game : demo::OfflineGame {
  Game() {
    ioc.Register<IResourceSyncSystem, FakeFileSync>();
    ioc.Register<IDictSyncSystem, DictSyncSystem>();
  }
  // Changes a file as the file sync does.
  void Renew(const std::string& name, std::string_view text) {
    // The text is stored before the events are raised, so whoever reads the file in response finds
    // the new content.
    SetDictionary(name, text);
    Get<IResourceSyncSystem>().onFileSynced.Raise(name);
    Get<IResourceSyncSystem>().onFilesLoaded.Raise();
  }
  template <class Library>
  std::string Names() {
    std::string names;
    // A space follows each name, which is why the expected lists end with one and an empty library
    // gives "".
    for (const auto* entry : Get<Library>().entries()) names += entry->name + " ";
    return names;
  }
  // Looking also empties the log, so a call sees only what was logged since the one before, and
  // two words about the same complaint have to be checked differently.
  bool Complained(std::string_view words) { return TakeComplaints().find(words) != std::string::npos; }
};

}  // namespace

TEST_CASE_FIXTURE(Game, "a bad file or record is logged, and the others stay usable") {
  storage().removeFile("dict/resources.json");
  bool canPlay = true;
  Subscription listening = Get<IDictSyncSystem>().onUnreadable.Add([&] { canPlay = false; });
  CHECK(Names<IResourcesLibrary>() == "");
  // A missing file is only logged. It doesn't count as unreadable, so `onUnreadable` stays silent.
  CHECK(canPlay);
  CHECK(Complained("Unable to read file at path dict/resources.json: it is missing"));
  // The first unreadable text raises `onUnreadable`, the second in a row doesn't: `canPlay` has to
  // come out false, then true.
  for (bool isAskedAgain : {true, false}) {
    canPlay = true;
    Renew("resources", "null");
    CHECK(canPlay != isAskedAgain);
  }
  CHECK(Complained("expected an object"));

  // The cases build on each other, so their order matters. Comments and trailing commas are
  // accepted, and a bad record such as "hard" costs only itself. Once the whole text can't be
  // parsed, the entries of the last good file stay, which is why "cloth " is expected from the
  // third case to the last.
  struct {
    const char *text, *names, *complaint;
  } const cases[] = {
      {R"({"soft": {}, /* a comment */ "hard": {"limited": [1]}, "metal": {},})", "soft metal ",
       "Entry hard of dict/resources.json"},
      {R"({"Soft": {}, "plant": {}})", "plant ", "Soft is no resource"},
      {R"({"soft": null, "cloth": {}})", "cloth ", "Entry soft of"},
      {R"({"soft": {}, "hard": {"limited")", "cloth ", "Unable to parse library at path dict/resources.json"},
      {R"({"soft": {}} and more)", "cloth ", "Unable to parse"},
      {R"({"error": "busy"})", "cloth ", "Unable to parse"},
      {"null", "cloth ", "Unable to parse"},
      {"", "cloth ", "Unable to parse"}};
  for (const auto& [text, names, complaint] : cases) {
    CAPTURE(text);
    Renew("resources", text);
    CHECK(Names<IResourcesLibrary>() == names);
    CHECK(Complained(complaint));
  }

  // An unreadable file is deleted, to be downloaded again.
  CHECK_FALSE(storage().fileExists("dict/resources.json"));

  // Puts 61 unknown names around one known record. The last of them must still show up in the log,
  // and "cloth" must load although the file was deleted just before. The doubled braces are how
  // `Format` writes a single one.
  std::string manyNew;
  for (int i = 0; i < 60; ++i) manyNew += Format(R"("new_{0}": {{}}, )", i);
  Renew("resources", "{" + manyNew + R"("cloth": {}, "newest": {}})");
  CHECK((Names<IResourcesLibrary>() == "cloth " && Complained("newest")));

  IResourcesLibrary& resources = Get<IResourcesLibrary>();
  CHECK(resources["cloth"]->resourceType == ResourceType::cloth);
  // Names are case-sensitive. `TryGetValue` reports a missing name only through its result, while
  // the index operator also logs it, so the empty log is checked between the two.
  CHECK(!resources.TryGetValue("Cloth"));
  CHECK(TakeComplaints() == "");
  CHECK(!resources["Cloth"]);
  CHECK(Complained("Entry with name Cloth not found in library resources"));
}

TEST_CASE_FIXTURE(Game, "a file with a single record loses only the parts that this client can't read") {
  Renew("player", R"({"levels": {"2": {"goal": 60, "rewards": [
      {"type": "moon_dust", "item": "hard", "count": 9},
      {"type": "resource", "item": "hard", "count": 5, "reqs": [{"type": "moon_phase"}]}]}}})");
  const MilestoneData* level = Get<IPlayerLevelsDict>().GetMileStone(2);
  // Only the reward of the unknown type is dropped. Index 0 therefore means the second reward of
  // the file, while the complaint names the position in the file.
  REQUIRE((level && level->goal == 60 && level->rewards.size() == 1));
  CHECK(level->rewards[0].count == 5);
  // The unknown requirement "moon_phase" counts as never met.
  CHECK(level->rewards[0].reqs.size() == 1);
  CHECK(Complained("at levels.2.rewards[0].type"));

  Renew("town_defence", R"({"meta": {"autobattle_price": [{"type": "moon_dust", "count": 9}]}})");
  const auto& prices = Get<ITownDefenceLibrary>().template_().meta.autobattle_price;
  // Unlike a reward, a price of an unknown type stays in the list and isn't free. Dropping it
  // would leave an empty list, and so nothing to pay.
  CHECK((prices.size() == 1 && !prices[0].IsFree()));
  CHECK(Complained("at meta.autobattle_price[0].type"));

  Renew("settings",
        R"({"pulse_period": 5, "tile_size": "wide", "social": {"moon_url": "a", "google_url": "b"}})");
  const SettingsTemplate& settings = Get<ISettingsDict>().template_();
  // The text in "tile_size" costs only that field, and of the two links only one is kept.
  CHECK((settings.pulse_period == 5 && settings.social.size() == 1));
  CHECK(Complained("tile_size"));

  Renew("settings", R"({"tile_size": "wide"})");
  // Here the only field is unreadable, so the whole file is refused and the earlier settings stay
  // in force.
  CHECK(Get<ISettingsDict>().template_().pulse_period == 5);
  CHECK(Complained("Unable to parse library at path dict/settings.json"));
}

TEST_CASE_FIXTURE(Game, "blueprints and goods are linked, also after one of their files was renewed") {
  SetDictionary("inv_items", R"({"axe": {"ident": "axe", "type": "weapon", "subtype": "blade", "tier": 1},
    "net": {"ident": "net", "type": "tool", "subtype": "unheard of", "client": {"icon": " web "}}})");
  SetDictionary("blueprints", R"({
    "a": {"ident": "a", "product": {"item": "axe"}, "upgrade": {"target": "b"}, "hard_skip_price": 500},
    "b": {"ident": "b", "product": {"item": "gone"}},
    "c": {"ident": "c", "product": {"type": "reagent", "item": "batteries"}}})");
  // Asking for the library links the two files, so the complaint about the product "gone" is
  // already in the log afterwards.
  IBlueprintLibrary& blueprints = Get<IBlueprintLibrary>();
  IInventoryLibrary& items = Get<IInventoryLibrary>();
  CHECK(Complained("Unable to find product gone for blueprint b"));
  // The file contains 500, and the settings say that these are thousandths.
  CHECK(blueprints["a"]->hard_skip_price == 0.5);
  // The link back is made from the "target" of "a"; the record of "b" has no "upgrade" of its own.
  CHECK(blueprints["b"]->upgrade->upgradeFrom == "a");
  // A product that is no inventory item still has a template with a sprite, but `productItem`
  // gives null for it.
  CHECK(blueprints["c"]->productTemplate->sprite == "batteries");
  CHECK(!blueprints["c"]->productItem());
  CHECK(items["axe"]->sortTypeSubTypeValue == 68);
  CHECK(items["net"]->sortTypeSubTypeValue == 20);
  // The spaces around the icon's name are cut off, and the unknown subtype doesn't keep the item
  // from loading.
  CHECK(items["net"]->sprite == "web");

  const InventoryItemTemplate* old = blueprints["a"]->productItem();
  // Only the items are renewed, yet the blueprints must point to the new ones afterwards, and the
  // new items back to their blueprints.
  Renew("inv_items", R"({"axe": {"ident": "axe", "tier": 2}})");
  CHECK(old->tier == 1);  // unchanged, because goods may still refer to it
  CHECK(blueprints["a"]->productItem()->tier == 2);
  CHECK(items["axe"]->blueprint == blueprints["a"]);

  Renew("blueprints", "{}");
  // Without this the item would go on naming a blueprint that the library no longer has.
  CHECK(!items["axe"]->blueprint);
}

TEST_CASE_FIXTURE(Game, "a wardrobe lists its items by slot, and only one item of each alias") {
  SetDictionary("customisation", R"({"w": {"items": ["a", "b", "gone", "c"]}})");
  const char* items =
      R"({"c": {"client": {"slot": "Hair"}, "avatar_alias": "long"}, "b": {"client": {"slot": "Torso"}},
    "a": {"client": {"slot": "Hair"}, "avatar_alias": "long"}})";
  SetDictionary("customisation_items", items);
  const CustomisationTemplate& wardrobe = *Get<ICustomisationLibrary>()["w"];
  CHECK(Complained("gone"));
  // The same text is loaded a second time, so the lists are built again. If they were added to
  // instead of replaced, each item would appear twice below.
  Renew("customisation_items", items);

  auto text = [](const CustomisationTemplate::Variants& variants) {
    std::string all;
    for (const auto& [slot, choices] : variants)
      for (const CustomisationItemTemplate* item : choices) all += Format("{0}:{1} ", slot, item->name);
    return all;
  };
  // Within a slot the items stand in the wardrobe's order, a before c, not in that of the items'
  // file.
  CHECK(text(wardrobe.variants) == "Hair:a Hair:c Torso:b ");
  // Items a and c share the alias "long", so the first one stands for both. Item b has no alias
  // and isn't listed.
  CHECK(text(wardrobe.alias_variants) == "Hair:a ");
}

TEST_CASE_FIXTURE(Game, "the level of prestige is found by its amount") {
  SetDictionary("prestige", R"({"levels": {"x": {"goal": 300}, "y": {"goal": 50}, "z": {"goal": 100}}})");
  IPrestigeLibrary& prestige = Get<IPrestigeLibrary>();
  // The goals are out of order in the file, yet 99 points find the level of 50, and 100 points
  // already that of 100. Below the lowest goal, as with 10 points, the lowest level is both the
  // current and the next one. Here -1 stands for no next level.
  for (auto [points, goal, next] : {std::array{10, 50, 50}, {99, 50, 100}, {100, 100, 300}, {300, 300, -1}}) {
    CAPTURE(points);
    CHECK(prestige.GetLevelForPrestige(points)->goal == goal);
    const PrestigeLevel* coming = prestige.GetNextLevelForPrestige(points);
    CHECK((coming ? coming->goal : -1) == next);
  }
  Renew("prestige", "{}");
  CHECK(!prestige.GetLevelForPrestige(0));
}

TEST_CASE_FIXTURE(Game, "a dungeon knows which level opens what") {
  SetDictionary("dungeons", R"({"d": {"rooms": {"r1": {}, "r2": {}, "r3": {}}, "levels": {
    "3": {"update_self": {"action_open_room": [{"args": {"ident": "r2"}}, {"args": {"ident": "r9"}}, {"args": {"ident": "r3"}}]}},
    "4": {"rewards": [{"item": "soft"}, {"type": "unlock_dungeon", "item": "next"}]}}}})");
  const DungeonTemplate& dungeon = *Get<IDungeonLibrary>()["d"];
  CHECK(Complained("can not find room r9 for dungeon d"));
  std::string rooms;
  for (const auto& [name, room] : dungeon.rooms)
    rooms += Format("{0}/{1}:{2} ", room.dungeonName, room.roomName, room.openRoomDungeonLevel);
  // The search through level 3's list ends at the unknown r9, so r3 behind it keeps 0, just like
  // r1, which no level mentions.
  CHECK(rooms == "d/r1:0 d/r2:3 d/r3:0 ");
  // The reward of level 4 names another dungeon, so the entry tells at which level of this one
  // that dungeon is unlocked.
  CHECK(dungeon.metadata.dungeonsToUnlock == OrderedMap<std::string, int32_t>{{"next", 4}});
}

TEST_CASE_FIXTURE(Game, "the data of furniture tells how it is used, and at which level it becomes larger") {
  SetDictionary("map_items",
                R"({"bench": {"custom_interaction": "workbench", "resource_name": "metal", "levels": {
    "1": {"w": 2, "h": 2, "player_interaction": {"args": {"skip_min_time": 7}}}, "2": {"w": 2, "h": 2},
    "3": {"w": 2, "h": 3, "prefab_name": "big"}}}})");
  const MapItemTemplate& bench = *Get<IMapItemLibrary>()["bench"];
  CHECK(bench.resourceType == ResourceType::metal);
  CHECK(bench.GetByLevel(1)->player_interaction->workbenchData->skip_min_time == 7);
  // Level 2 has the same size as level 1, 2 by 2, so it is passed over, and the next level is the
  // third with 2 by 3.
  CHECK(bench.GetNextLevel(1)->template_name == "big");
  CHECK(bench.ModelAt(*bench.GetNextLevel(1)) == "default_counter");  // the model "big" doesn't exist
  CHECK(!bench.GetNextLevel(3));
  // A level that isn't in the data has no next one, even though higher levels exist.
  CHECK(!bench.GetNextLevel(0));
}

TEST_CASE_FIXTURE(Game, "the elements of the bank's layout are sorted into groups") {
  IOffersShowCaseLayoutDict& layouts = Get<IOffersShowCaseLayoutDict>();
  SetDictionary("offers_showcase_layout",
                R"({"sale": {"client": {"ident": "other"}, "groups": {"top": {}}, "elements": {
    "5": {"type": "offer_slot", "group": "top", "meta": {"offer_idents": ["a", "b"]}},
    "2": {"type": "block_header", "group": "top", "meta": {"size": 9}}, "7": {"type": "debug", "group": "none"}}}})");
  // The library was fetched before its file was replaced, so it has to be told to read again.
  layouts.Reload();
  RKOffersShowCaseLayout layout = *layouts["sale"];
  layout.PrepareLayout();  // a second call does no harm
  // The key of the record wins over the "ident" written inside it.
  CHECK(layout.client.ident == "sale");
  // The elements keep the order of the file, not that of their numbers. Were they added again by
  // the second call, the list would be 5, 2, 5, 2.
  CHECK(layout.groups.At("top").elements == std::vector{5, 2});
  CHECK(layout.elements.At(5).offerSlotMeta->offer_idents.size() == 2);
  CHECK(layout.elements.At(2).blockHeaderMeta->size == 9);
  // The group "none" doesn't exist, yet its element can still be found by number.
  CHECK(layout.elements.At(7).ident == 7);
}
