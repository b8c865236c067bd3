// Checks that the game can be played with the data files of the fake servers.
#include <doctest/doctest.h>

#include <set>

#include "game/data/library/AllDictionaries.h"
#include "tests/support/OfflineGame.h"

using namespace data;

namespace {

// Fails if `value` has a key that `codec` doesn't know. The game itself skips such keys silently.
void CheckKeys(const Json& value, const Codec& codec, const std::string& path) {
  // An optional value adds nothing to the path, because its content stands directly in its place
  // in the JSON.
  if (codec.kind == Codec::Kind::optional) return CheckKeys(value, *codec.item(), path);
  if (codec.kind == Codec::Kind::list)
    for (const Json& item : value.items()) CheckKeys(item, *codec.item(), path);
  // Lists have been dealt with above and end here, as do plain values, which have no keys to
  // check.
  if (codec.kind != Codec::Kind::map && codec.kind != Codec::Kind::record) return;
  for (const auto& [key, member] : value.members()) {
    // The keys of a map are data, so any is allowed, and only the values are checked. A record's
    // keys must be among its fields.
    if (codec.kind == Codec::Kind::map)
      CheckKeys(member, *codec.item(), path + "/" + key);
    else if (const RecordTable::Field* field = codec.record()->Find(key))
      CheckKeys(member, *field->codec, path + "/" + key);
    else
      FAIL_CHECK(path << "/" << key << " is no field of " << codec.record()->typeName());
  }
}

}  // namespace

TEST_CASE_FIXTURE(demo::OfflineGame, "all dictionaries can be loaded and linked, and have no unknown keys") {
  AllDictionaries::ForEach([&]<class Interface>() {
    // Loads and links the dictionary. What goes wrong is only logged, so the empty log after the
    // loop is the actual check.
    Get<Interface>();
    std::string name(Interface::dictName);
    // The raw text is parsed again, because the loaded library no longer shows which keys were
    // skipped.
    Json file = Json::Parse(storage().readText("dict/" + name + ".json").value());
    // A file is either one single record or an object of named entries, and the interface tells
    // which by having a `Template`. The wagon game's file is checked against its raw form, so this
    // case has to come first.
    if constexpr (std::same_as<Interface, IWagonGameLibrary>)
      CheckKeys(file, CodecOf<WagonGameRawTemplate>(), name);
    else if constexpr (requires { typename Interface::Template; })
      CheckKeys(file, CodecOf<typename Interface::Template>(), name);
    else
      for (const auto& [key, entry] : file.members())
        CheckKeys(entry, CodecOf<typename Interface::Entry>(), name + "/" + key);
  });
  CHECK(TakeComplaints() == "");
  // One value of the enum has no entry of its own, hence the 1 less. A new value without a record
  // makes this fail.
  CHECK(Get<IResourcesLibrary>().entries().size() == EnumValues<ResourceType>().size() - 1);
  CHECK(Get<IFeatureUnlockLibrary>().entries().size() == EnumValues<FeatureType>().size() - 1);
}

TEST_CASE_FIXTURE(demo::OfflineGame,
                  "a new player can reach every blueprint, and store the materials for it") {
  IBlueprintLibrary& blueprints = Get<IBlueprintLibrary>();
  std::set<std::string> reached;
  // Walks from the first three blueprints to those they lead to, by upgrades and by rewards of
  // their levels. `open` holds the names still to visit.
  for (std::vector<std::string> open{"bread_knife", "lucky_shirt", "sandwich"}; !open.empty();) {
    const BlueprintTemplate& blueprint = *blueprints[open.back()];
    open.pop_back();
    // A blueprint can be reached in several ways. Skipping known ones saves work and keeps a
    // circle of upgrades from running forever.
    if (!reached.insert(blueprint.name).second) continue;
    if (blueprint.isUpgradable()) open.push_back(blueprint.upgrade->target);
    for (const auto& [number, level] : blueprint.levels)
      for (const Reward& reward : level.rewards)
        if (reward.type == RewardType::unlock_blueprint) open.push_back(reward.item);
  }

  OrderedMap<std::string, int32_t> room;  // by resource: how much fits into a new bin
  // Only bins whose resource some factory produces are counted. If several hold the same one, the
  // last in the library decides.
  for (const MapItemTemplate* bin : Get<IMapItemLibrary>().entries())
    for (const IndustryFactory* factory : Get<IIndustryLibrary>().entries())
      if (factory->resource == bin->resourceType)
        room[bin->resource_name] = bin->GetByLevel(1)->resource_capacity;

  for (const BlueprintTemplate* blueprint : blueprints.entries()) {
    CAPTURE(blueprint->name);
    CHECK(reached.contains(blueprint->name));
    for (const PriceContainer& price : blueprint->reagents)
      if (price.type == RewardType::resource) CHECK(price.count <= room[price.item]);
  }
}
