#pragma once

#include <optional>
#include <vector>

#include "core/commands/payloads/shop/MapPayloads.h"
#include "libs/base/Ref.h"

// Commands that update the decoration outside of the shop. They are only sent inside the client.
namespace shop {

class ShopExternalItemsView;
class ShopStaticExternalItem;

using ExternalItems = OrderedMap<std::string, DecorVisibility>;

// With `otherUser`, shows `externalItems`, the decoration of a visited shop; otherwise the player's own.
struct UpdateExternalItemsCommand : Command<"external_items.update"> {
  ExternalItems externalItems;
  bool otherUser = false;
};
// Sent when the shop's scene has been loaded.
struct BindExternalItemsViewCommand : Command<"external_items.bind_view"> {
  Ref<ShopExternalItemsView> bind;
};
// Tells ShopStaticExternalItemsConfig which decoration is in the scene now.
struct UpdateLinkedExternalItemsViewCommand : Command<"external_items.update_linked_objects"> {
  std::vector<Ref<ShopStaticExternalItem>> items;
};

}  // namespace shop
