/*
 * Changes the layout's records of wall items and, except in SoftRemoveWallItem, reports the change
 * to the server. A record with a placement is in a wall, one without is in storage, so placing and
 * removing only set or reset that field, while a purchase adds a new record. These edits don't
 * touch the wrappers in the item manager. FilledWallItems makes wrappers from the records when
 * that manager raises onClear, to which OnCreated subscribes.
 */
#include "game/shop/walls/WallItemsManager.h"

#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/data/shop/IWallItemLibrary.h"
#include "game/data/shop/MapTemplate.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"

namespace shop {

IShopBuilderManager& WallItemsManager::shopBuilderModel() const { return *_shopBuilderModel; }
IMapItemManager& WallItemsManager::mapItemManager() const { return *_mapItemManager; }

void WallItemsManager::OnCreated(IIoC& ioc) {
  BaseRKCommandSubscriber::OnCreated(ioc);
  SubscribeFillWallsOnClear();
}

void WallItemsManager::SubscribeFillWallsOnClear() {
  mapItemManager().onClear.Add(this, &WallItemsManager::FilledWallItems);
}

void WallItemsManager::FilledWallItems() {
  int32_t size_x = shopBuilderModel().mapTemplate().size_x;
  // Skips items in storage, since a wrapper needs a placement, and names that the library doesn't
  // know.
  for (const auto& [id, record] : shopBuilderModel().wallItems())
    if (const WallItemTemplate* template_ =
            record->placement ? _library->GetEntryByName(record->name) : nullptr)
      mapItemManager().AddWallItem(std::make_shared<WallItemWrapper>(record, *template_, size_x));
}

std::vector<WallItemData> WallItemsManager::GetAllWallItems() const {
  std::vector<WallItemData> all;
  for (const WallItemTemplate* template_ : _library->entries()) all.push_back({template_});
  return all;
}

const WallItemTemplate* WallItemsManager::GetWallItemTemplate(const std::string& kitName) const {
  // An empty name is refused, since it would match a template whose kit is empty. The first match
  // wins.
  for (const WallItemTemplate* template_ : _library->entries())
    if (!kitName.empty() && template_->kit == kitName) return template_;
  return nullptr;
}

Placement WallItemsManager::PlacementAt(Vector2 anchor, int32_t rotation) const {
  const MapTemplate& map = shopBuilderModel().mapTemplate();
  return {map.name, MapArithmetic::VectorToTile(anchor, map.size_x), rotation};
}

// Compares the anchor tile only: a wide item isn't found through the other tiles that it covers.
// The rotation 0 is a mere filler, as only anchor_id is used.
MapItemPtr WallItemsManager::PlacedAt(Vector2 anchor) const {
  int32_t tile = PlacementAt(anchor, 0).anchor_id;
  for (const auto& [id, record] : shopBuilderModel().wallItems())
    if (record->placement && record->placement->anchor_id == tile) return record;
  return nullptr;
}

// The old item leaves first, even if no template follows, so a plain wall just empties the place.
// The old item is then in storage, so choosing the same kit again reuses a stored item instead of
// buying another.
void WallItemsManager::AddWallItemOnKit(const std::string& kitName, Vector2 anchor, int32_t rotation) {
  if (MapItemPtr there = PlacedAt(anchor)) RemoveWallItem(there->id);
  const WallItemTemplate* template_ = GetWallItemTemplate(kitName);
  if (!template_) return;
  for (const auto& [id, record] : shopBuilderModel().wallItems())
    if (!record->placement && record->name == template_->name) return AddWallItem(id, anchor, rotation);
  BuyWallItem(template_->name, anchor, rotation);
}

WallItemWrapperPtr WallItemsManager::GenerateNewWallItem(std::string id, const WallItemTemplate& template_,
                                                         Vector2 anchor, int32_t rotation) {
  std::string salt;
  // Only a fresh id needs a salt, which BuyWallItem then sends along.
  if (id.empty()) {
    salt = MapArithmetic::NewSalt(template_.name, _serverTime->GetTime());
    id = MapArithmetic::NewItemId(template_.name, salt);
  }
  auto record = std::make_shared<MapItem>(std::move(id), template_.name, PlacementAt(anchor, rotation));
  // PlacementAt doesn't know the template, so the layer is added here.
  record->placement->layer = template_.layer;
  auto wrapper =
      std::make_shared<WallItemWrapper>(record, template_, shopBuilderModel().mapTemplate().size_x);
  wrapper->salt = std::move(salt);
  return wrapper;
}

void WallItemsManager::BuyWallItem(const std::string& templateName, Vector2 anchor, int32_t rotation) {
  const WallItemTemplate* template_ = _library->GetEntryByName(templateName);
  if (!template_) return;
  WallItemWrapperPtr item = GenerateNewWallItem("", *template_, anchor, rotation);
  // The item counts as placed before the server has answered; a refusal leads to a new connection.
  shopBuilderModel().wallItems().Set(item->id, item->mapItem);
  const Placement& place = *item->mapItem->placement;
  _server.SendTransactionToServer(RKBuyWallItemCommand{.item_name = item->name,
                                                       .map_id = place.map_id,
                                                       .anchor_id = place.anchor_id,
                                                       .rotation = rotation,
                                                       .salt = item->salt},
                                  {.ifRefused = IfRefused::connectAnew});
}

// Both commands have the same fields, so one body serves placing and moving. The id must belong to
// a known record, because At is used without a check.
template <class Command>
void WallItemsManager::Place(const std::string& id, Vector2 anchor, int32_t rotation) {
  Placement place = PlacementAt(anchor, rotation);
  shopBuilderModel().wallItems().At(id)->placement = place;
  _server.SendTransactionToServer(
      Command{.map_id = place.map_id, .item_id = id, .anchor_id = place.anchor_id, .rotation = rotation}, {});
}

void WallItemsManager::AddWallItem(std::string id, Vector2 anchor, int32_t rotation) {
  Place<RKAddWallItemCommand>(id, anchor, rotation);
}

void WallItemsManager::MoveWallItem(std::string id, Vector2 anchor, int32_t rotation) {
  Place<RKMoveWallItemCommand>(id, anchor, rotation);
}

void WallItemsManager::RemoveWallItem(std::string id) {
  // The placement and its map_id are gone after this, so the command takes the map's name from the
  // template. An unknown id changes nothing here, but the command is still sent.
  if (MapItemPtr* record = shopBuilderModel().wallItems().Find(id)) (*record)->placement.reset();
  _server.SendTransactionToServer(
      RKRemoveWallItemCommand{.map_id = shopBuilderModel().mapTemplate().name, .item_id = id}, {});
}

void WallItemsManager::SoftRemoveWallItem(Vector2 position) {
  if (MapItemPtr there = PlacedAt(position)) there->placement.reset();
}

}  // namespace shop
