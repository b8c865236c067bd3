#pragma once

// The classes to which buffs apply. There is an IBuffStrategy for each.

namespace craft {
class BlueprintItem;
}  // namespace craft
namespace dungeons {
class DropModifier;
class DungeonRoom;
}  // namespace dungeons
namespace heroes {
class Hero;
}  // namespace heroes
namespace inventory {
class InventoryItem;
}  // namespace inventory
namespace player {
class IResourceFactory;
class PlayerModel;
class Worker;
}  // namespace player
namespace shop {
class MapItemWrapper;
}  // namespace shop
