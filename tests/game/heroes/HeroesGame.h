#pragma once

#include "core/commands/badges/NotificationCommands.h"
#include "game/customisation/CustomisationManagerServiceInitializer.h"
#include "game/dungeons/DungeonServices.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/HeroServices.h"
#include "game/heroes/ICharacterManager.h"
#include "game/town/TownServices.h"
#include "game/towndefence/TownDefenceServices.h"
#include "tests/game/inventory/GoodsGame.h"
#include "tests/support/TestTexts.h"

namespace heroes {

// A new player's shop with heroes and the town's buildings. The main stat of hero 1 is combat. The champions
// 901 and 902 are locked.
struct HeroesGame : inventory::GoodsGame {
  HeroesGame() {
    HeroServices().RegisterServices(ioc);
    town::TownServices().RegisterServices(ioc);
    customisation::CustomisationManagerServiceInitializer().RegisterServices(ioc);
    ioc.Register<localisation::ILocalization, localisation::TestTexts>();
    RegisterHeroSubscribers(subscriberList);
    town::RegisterTownSubscribers(subscriberList);
  }

  // Syncs these heroes and the messages in `more`, by default without goods. Each text in `heroes` is a
  // record without uid, class, name and appearance.
  void SyncHeroes(std::initializer_list<std::string> heroes, Messages more = {}) {
    std::string data;
    for (int uid = 1; const std::string& hero : heroes) {
      data += Format("{0}\"{1}\": {2}", uid > 1 ? "," : "", uid, Record(uid, hero));
      ++uid;
    }
    more.Set("xclient.sync.heroes", R"({"data": {)" + data + "}}");
    more.TryAdd("xclient.sync.inventory_items", R"({"data": []})");
    more.TryAdd("xclient.sync.inventory_slots", R"({"data": {}})");
    if (!backEnds) {
      dispatcher().AddHandler(this, &HeroesGame::OnNewBadge);
      dispatcher().AddHandler(this, &HeroesGame::OnBadgeGone);
    }
    Sync(more);
  }
  static std::string Record(int uid, const std::string& rest) {
    return R"({"class": "assault_class_1", "name": "Norman", "appearance": ["male"], "uid": )" +
           std::to_string(uid) + ", " + rest + "}";
  }
  // Returns the text for SyncHeroes() that makes a hero rest for the next `seconds`.
  std::string Resting(int seconds) {
    return Format(R"("level": 1, "status": "rest", "rest_started_at": {0}, "rest_duration": {1})",
                  Get<IServerTimeModel>().GetTime(), seconds);
  }

  ICharacterManager& roster() { return Get<ICharacterManager>(); }
  Hero& hero(uint32_t uid = 1) { return *roster().heroes().at(uid - 1); }
  ItemPtr Stock(std::string_view ident, Rarity rarity = Rarity::common, int32_t count = 1) {
    return goods().AddItemToInventory(ident, count, inventory::ItemSource::Reward, rarity)->item;
  }
  // Adds the services of the dungeons, and of the siege, which they need. Call this before the first sync.
  void AddDungeons() {
    dungeons::DungeonServices().RegisterServices(ioc);
    towndefence::TownDefenceServices().RegisterServices(ioc);
    dungeons::RegisterDungeonSubscribers(subscriberList);
    towndefence::RegisterTownDefenceSubscribers(subscriberList);
  }
  // Lets the server start this dungeon run. Call this after the first sync.
  RKDungeonRun& SayRun(const std::string& record) {
    server->Say("xclient.dungeons.run.start", R"({"data": )" + record + "}");
    return *Get<dungeons::IDungeonManager>().runs().back();
  }

  void OnNewBadge(const NewNotificationCommand& command) { badges.insert(command.pattern); }
  void OnBadgeGone(const DisposeNotificationCommand& command) { badges.erase(command.pattern); }
  std::set<std::string> badges;
};

}  // namespace heroes
