/*
 * Registers the commands for maps, furniture, wall items and surfaces, and reads the message that
 * describes another player's shop. That message holds its parts as raw JSON under text keys, so
 * ParseUserShopInfo reads the outer record first and then has ReadEntry turn each part into its
 * own type.
 */
#include "core/commands/payloads/shop/MapPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace payloads {
namespace {

// The key must be present, otherwise this throws. A key with empty text counts as "no value" and
// gives nullopt, which is not an error.
template <class T>
std::optional<T> ReadEntry(const RKUserShopInfo& info, std::string_view key) {
  const RawJson* entry = info.data.Find(key);
  if (!entry) throw KeyNotFoundError(Format("The key \"{0}\" is missing", key));
  if (entry->text.empty()) return std::nullopt;
  return FromJson<T>(entry->text);
}

void ParseUserShopInfo(RKUserShopInfo& info, std::string_view args) {
  try {
    // With empty arguments a fresh record keeps an empty `data`, so the first ReadEntry throws and
    // the handler below logs it.
    if (!args.empty()) FillFromJson(info, args);
    info.map = ReadEntry<RKMapCommand>(info, "sync.map");
    info.surfaces = ReadEntry<SurfaceKitData>(info, "sync.surface_kits");
    // Unlike the other two parts this one isn't optional, so an entry without text leaves the map
    // as it is.
    if (auto items = ReadEntry<decltype(info.external_items)>(info, "external_items"))
      info.external_items = std::move(*items);
  } catch (const Error& error) {
    CustomLog::LogError(Format("Error parse command {0} Error {1}", info.COMMAND_NAME, error.what()));
    // Drops the parts read before the error as well: if the surfaces fail, the map that was
    // already read goes too, and nobody sees half a shop.
    info = {};
  }
}

}  // namespace

void RegisterMapPayloads(CommandList& list) {
  list.Add<RKMapCommand>();
  list.Add<RKSyncMapCommand>();
  list.Add<RKMapExtendedSectorRequestCommand>();
  list.Add<RKMapExtendedInstantCommand>();
  list.Add<RKMapExtendedSkipCommand>();
  list.Add<RKMapExtendedSectorCompleteCommand>();
  list.Add<RKUpdateExpandUpgradeTimeCommand>();
  list.Add<RKUpdateExpandRequestTimeCommand>();
  list.Add<RKBuyShopItemCommand>();
  list.Add<RKAddShopItemCommand>();
  list.Add<RKMoveShopItemCommand>();
  list.Add<RKRemoveShopItemCommand>();
  list.Add<RKMapItemNewCommand>();
  list.Add<RKUpgradeRequestShopItemCommand>();
  list.Add<RKUpgradeInstantShopItemCommand>();
  list.Add<RKUpgradeSkipShopItemCommand>();
  list.Add<RKUpgradeCompleteShopItemCommand>();
  list.Add<RKUpdateShopItemUpgradeTime>();
  list.Add<RKInteractShopItemCommand>();
  list.Add<RKBuyWallItemCommand>();
  list.Add<RKAddWallItemCommand>();
  list.Add<RKMoveWallItemCommand>();
  list.Add<RKRemoveWallItemCommand>();
  list.Add<RKSyncNewWallItemCommand>();
  list.Add<RKSurfaceKitsCommand>();
  list.Add<RKMapSurfaceKitBuyCommand>();
  list.Add<RKMapSurfaceKitSetCommand>();
  list.Add<RKMapSurfaceBuyCommand>();
  list.Add<RKMapSurfaceSetCommand>();
  list.Add<RKMapSurfaceCleanCommand>();
  list.Add<RKGameSyncExternalItemsCommand>();
  list.Add<RKGetUserShop>();
  // This parser gets the argument text and fills the record itself, so that it can catch errors in
  // the outer JSON too.
  list.AddWithParser<RKUserShopInfo>(ParseUserShopInfo);

  list.AddForDevelopers<RKGameChangeVisibilityItemsCommand>();
}

}  // namespace payloads
