#pragma once

#include <optional>
#include <vector>

#include "core/commands/payloads/shop/MapPayloads.h"
#include "libs/base/Ref.h"

// Commands that keep the decoration around the shop in line with its owner's list. They never leave the
// client.
namespace shop {

class ShopExternalItemsView;
class ShopStaticExternalItem;

using ExternalItems = OrderedMap<std::string, DecorVisibility>;

// Shows the decoration of the player's own shop, or of a shop that he visits.
struct UpdateExternalItemsCommand : Command<"external_items.update"> {
  ExternalItems externalItems;
  bool otherUser = false;
};
// Sent when the scene is there.
struct BindExternalItemsViewCommand : Command<"external_items.bind_view"> {
  Ref<ShopExternalItemsView> bind;
};
// Says which pieces stand in the scene now.
struct UpdateLinkedExternalItemsViewCommand : Command<"external_items.update_linked_objects"> {
  std::vector<Ref<ShopStaticExternalItem>> items;
};

}  // namespace shop
