/*
 * Registers an implementation for each dictionary interface, and defines the three that need more
 * than the generic classes. BlueprintLibrary and CustomisationLibrary take the libraries they
 * depend on as constructor arguments, so those exist before any link is made. Their Link overrides
 * then connect the records with plain pointers, which have to be made again when records are
 * replaced.
 */
#include "game/data/library/DataServices.h"

#include <algorithm>

#include "game/data/library/AllDictionaries.h"
#include "game/data/library/SimpleLibrary.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace data {

namespace {

// Links blueprints with their products, and upgraded blueprints with their predecessors.
class BlueprintLibrary final : public SimpleLibrary<IBlueprintLibrary> {
 public:
  BlueprintLibrary(IIoC& ioc, IInventoryLibrary& items, IReagentLibrary& reagents)
      : SimpleLibrary(ioc), _items(items), _reagents(reagents) {
    // Called here and not in the base constructor, where a virtual call couldn't reach this
    // class's Link and the two references wouldn't be bound yet.
    StayLinked();
  }

 private:
  void Link() override {
    // An updated file may no longer have the blueprint for a product.
    for (const InventoryItemTemplate* item : _items.entries()) item->blueprint = nullptr;
    for (const ReagentTemplate* reagent : _reagents.entries()) reagent->blueprint = nullptr;
    for (auto& [name, blueprint] : records()) {
      LinkProduct(*blueprint);
      LinkUpgrade(*blueprint);
    }
  }

  void LinkProduct(BlueprintTemplate& blueprint) const {
    const std::string& item = blueprint.product.item;
    const CraftableProductTemplate* product = nullptr;
    if (blueprint.product.type == ProductType::reagent)
      product = _reagents[item];
    else
      product = _items[item];
    // A blueprint without a known product is logged but stays in the library, and the loop in Link
    // goes on with the next one.
    if (!product)
      return CustomLog::LogError(
          Format("Unable to find product {0} for blueprint {1}", item, blueprint.ident));
    // The field is mutable, so it can be set through a const product. If two blueprints name the
    // same product, the one linked last is used.
    product->blueprint = &blueprint;
    blueprint.productTemplate = product;
  }

  void LinkUpgrade(const BlueprintTemplate& blueprint) {
    if (!blueprint.upgrade || blueprint.upgrade->target.empty()) return;
    std::unique_ptr<BlueprintTemplate>* target = records().Find(blueprint.upgrade->target);
    if (!target) return LogMissing(blueprint.upgrade->target);
    std::optional<BlueprintTemplate::UpgradeData>& upgrade = (*target)->upgrade;
    // The last blueprint of a chain may have no upgrade data of its own, so it gets a record to
    // hold upgradeFrom. If A upgrades to B, B's upgradeFrom becomes A's ident.
    if (!upgrade) upgrade = BlueprintTemplate::UpgradeData();
    upgrade->upgradeFrom = blueprint.ident;
  }

  IInventoryLibrary& _items;
  IReagentLibrary& _reagents;
};

// Sorts the items of each wardrobe by their slots.
class CustomisationLibrary final : public SimpleLibrary<ICustomisationLibrary> {
 public:
  CustomisationLibrary(IIoC& ioc, ICustomisationItemsLibrary& items) : SimpleLibrary(ioc), _items(items) {
    StayLinked();
  }

 private:
  void Link() override {
    for (auto& [name, wardrobe] : records()) {
      // Add only appends, so without clearing, a second Link would list each item twice.
      wardrobe->variants.Clear();
      wardrobe->alias_variants.Clear();
      for (const std::string& itemName : wardrobe->items)
        if (const CustomisationItemTemplate* item = _items[itemName]) Add(*wardrobe, *item);
    }
  }

  static void Add(CustomisationTemplate& wardrobe, const CustomisationItemTemplate& item) {
    wardrobe.variants[item.client.slot].push_back(&item);
    if (item.avatar_alias.empty()) return;
    auto& choices = wardrobe.alias_variants[item.client.slot];
    // Items of a slot that share an alias count as one choice, and the first in the wardrobe's
    // order stands for them. Aliases x, x, y give three variants but two alias variants.
    if (std::ranges::find(choices, item.avatar_alias, &CustomisationItemTemplate::avatar_alias) ==
        choices.end())
      choices.push_back(&item);
  }

  ICustomisationItemsLibrary& _items;
};

class OffersShowCaseLayoutDict final : public SimpleLibrary<IOffersShowCaseLayoutDict> {
 public:
  using SimpleLibrary::SimpleLibrary;
  void Reload() override { ReadFile(); }
};

}  // namespace

void DataServices::RegisterServices(IIoC& ioc) {
  AllDictionaries::ForEach([&]<class Interface>() {
    // The first matching branch wins, so the interfaces with their own classes come before the
    // general test: a nested Template type means a SingleDict, anything else a SimpleLibrary.
    if constexpr (std::same_as<Interface, IBlueprintLibrary>)
      ioc.Register<Interface, BlueprintLibrary>();
    else if constexpr (std::same_as<Interface, ICustomisationLibrary>)
      ioc.Register<Interface, CustomisationLibrary>();
    else if constexpr (std::same_as<Interface, IOffersShowCaseLayoutDict>)
      ioc.Register<Interface, OffersShowCaseLayoutDict>();
    else if constexpr (std::same_as<Interface, IWagonGameLibrary>)
      ioc.Register<Interface, SingleDict<Interface, WagonGameRawTemplate>>();
    else if constexpr (requires { typename Interface::Template; })
      ioc.Register<Interface, SingleDict<Interface>>();
    else
      ioc.Register<Interface, SimpleLibrary<Interface>>();
  });
}

}  // namespace data
