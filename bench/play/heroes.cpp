// Measures how long the roster takes to open when the player has 100 heroes.
#include "bench/play/Opening.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/heroes/roster/CharacterWindowPresenter.h"
#include "libs/base/Text.h"

using namespace heroes_gui;

int main() {
  demo::Tour tour({.name = "heroes"});
  std::string heroes;
  // Levels follow from the uid and run from 1 to 6: uid 5 gets level 6, uid 6 level 1. A comma
  // goes before each hero but the first, and doubled braces come out as single ones.
  for (int uid = 1; uid <= 100; ++uid)
    heroes += Format(
        R"({0}"{1}": {{"type": "hero", "uid": {1}, "class": "scout_class_1", "name": "Hero {1}", "level": {2},
                     "status": "available", "appearance": ["female", "skin_fair", "hair_chestnut", "head_freckled",
                     "haircut_knotted", "torso_tunic", "feet_boots", "default_hands"]}})",
        heroes.empty() ? "" : ",", uid, 1 + uid % 6);
  // The four closing braces match the four that are open before the first hero.
  tour.Play(R"(as veteran
               given {"sync": {"xclient.sync.heroes": {"data": {)" +
            heroes + "}}}} \n wait 2");
  MeasureOpening(tour, std::to_string(TheGame::ioc().Require<ICharacterManager>().heroCount()) + " heroes",
                 "HeroCarouselView*", [] { NewPresenter<CharacterWindowPresenter>()->ShowWindow(); });
}
