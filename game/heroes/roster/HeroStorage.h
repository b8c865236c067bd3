/*
 * Files each hero under its class and its archtype, so that it can be found by either tag.
 */
#pragma once

#include "game/heroes/Hero.h"
#include "game/inventory/Storage.h"

namespace heroes {

// Heroes by class and by archetype.
class HeroStorage final : public inventory::Storage<Hero> {
 public:
  void AddItem(const std::shared_ptr<Hero>& hero) {
    container.Add(hero, {hero->heroClass()});
    if (hero->archtype() != hero->heroClass()) container.AddWithTag(hero->archtype(), hero);
  }
  void RemoveItem(const std::shared_ptr<Hero>& hero) {
    // Both tags are read again here, so they must not change while the hero is stored.
    container.Remove(hero, {hero->heroClass(), hero->archtype()});
  }
};

}  // namespace heroes
