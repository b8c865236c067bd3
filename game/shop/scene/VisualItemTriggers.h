#pragma once

#include "core/commands/Command.h"
#include "libs/base/Ref.h"

// A piece of the player's furniture has come into the scene, or is about to leave it.
namespace shop {

class VisualMapItem;

struct CreateVisualItemTrigger : Command<"game.shop.create_visual_item_trigger"> {
  Ref<VisualMapItem> mapItem;
};
struct DestroyVisualItemTrigger : Command<"game.shop.destroy_visual_view_trigger"> {
  Ref<VisualMapItem> mapItem;
};

}  // namespace shop
