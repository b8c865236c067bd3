/*
 * Dresses a character in random gear. The class gives the slots and, together with the level, a
 * tier; each slot's filter then yields candidates, of which one is drawn. Forbidden names are
 * taken out of the filter before the goods are searched. A slot without candidates is skipped, so
 * the result can be shorter than the class's list of slots.
 */
#include "game/customers/looks/GearService.h"

#include <algorithm>

#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/inventory/goods/InventoryFilter.h"
#include "libs/utils/Collections.h"

namespace customers {
namespace {

void Forbid(Filters& filter, std::string_view key, const std::set<std::string>& forbidden) {
  if (auto* names = filter.Find(key))
    std::erase_if(*names, [&](const std::string& name) { return forbidden.contains(name); });
}

// The tier of the gear at this level or, if the class lacks that level, the highest tier of lower levels.
int32_t TierAt(const HeroClassTemplate& heroClass, int32_t level) {
  if (heroClass.levels.empty()) return 0;
  if (level == IGearService::AnyLevel) return GetRandomElement(heroClass.levels).value.tier;
  if (const CharacterLevel* known = heroClass.GetByLevel(level)) return known->tier;
  int32_t tier = 0;
  for (const auto& [number, lower] : heroClass.levels)
    if (number < level) tier = std::max(tier, lower.tier);
  return tier;
}

}  // namespace

std::vector<CustomerGear> GearService::CreateGear(std::string_view class_, int32_t level,
                                                  const ForbiddenGearFilter& forbidden) const {
  // GetRandomElement is called only if there are classes to draw from.
  bool anyClass = class_.empty() && !_classes.entries().empty();
  const HeroClassTemplate* heroClass = anyClass ? GetRandomElement(_classes.entries()) : _classes[class_];
  if (!heroClass) return {};

  int32_t tier = TierAt(*heroClass, level);
  std::vector<CustomerGear> gear;
  for (size_t slot = 0; slot < heroClass->gear.size(); ++slot) {
    // A copy, because Forbid erases names and the class template must stay as it is for later
    // calls.
    Filters filter = heroClass->gear[slot].filter;
    Forbid(filter, "type", forbidden.ForbiddenTypes);
    Forbid(filter, "subtype", forbidden.ForbiddenSubtypes);
    Forbid(filter, "ident", forbidden.ForbiddenIdents);
    if (auto candidates = CandidatesFor(filter, tier); !candidates.empty())
      gear.push_back({int32_t(slot), GetRandomElement(candidates)->ident});
  }
  return gear;
}

std::vector<const InventoryItemTemplate*> GearService::CandidatesFor(const Filters& slot,
                                                                     int32_t tier) const {
  inventory::InventoryFilter filter(slot);
  std::vector<const InventoryItemTemplate*> candidates;
  if (filter.idents) {
    // Goods named outright are taken whatever their tier or type.
    for (const std::string& ident : *filter.idents) candidates.push_back(_goods[ident]);
  } else {
    for (const InventoryItemTemplate* good : _goods.entries())
      if (good->tier <= tier && std::ranges::count(filter.tags, filter.subtypes ? good->subtype : good->type))
        candidates.push_back(good);
  }
  // Looking up an ident can give null, so that is tested before the good is used.
  std::erase_if(candidates, [&](const auto* good) { return !good || !IsPossibleToUseItem(*good); });
  return candidates;
}

bool GearService::IsPossibleToUseItem(const InventoryItemTemplate& item) const {
  return item.restrict_to_event.empty() ||
         std::ranges::count(_settings.template_().active_events, item.restrict_to_event) > 0;
}

}  // namespace customers
