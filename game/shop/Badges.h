/*
 * Builds the command that marks a catalogue item as new. Overload resolution picks the function by
 * the template's type, and each one pairs a pattern, made from the names of the item's kind and of
 * the item, with the matching check.
 */
#pragma once

#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "game/data/shop/MapItemTemplate.h"
#include "game/data/shop/SurfaceKitTemplate.h"
#include "game/data/shop/WallItemTemplate.h"

// Badges that mark items in the catalogue as new.
namespace shop {

inline NewNotificationCommand NewBadgeFor(const MapItemTemplate& item) {
  // The kind comes from GetUiType() here; the other two overloads read the `type` field.
  return {.pattern = NotificationHelper::GetNameForMapItem(NameOf(item.GetUiType()), item.name),
          .checkFunc = GameNotificationCheckFunc::MapItem};
}
inline NewNotificationCommand NewBadgeFor(const WallItemTemplate& item) {
  return {.pattern = NotificationHelper::GetNameForWallItem(NameOf(item.type), item.name),
          .checkFunc = GameNotificationCheckFunc::Wall};
}
inline NewNotificationCommand NewBadgeFor(const SurfaceKitTemplate& kit) {
  return {.pattern = NotificationHelper::GetNameForSurfaceItem(NameOf(kit.type), kit.name),
          .checkFunc = GameNotificationCheckFunc::Surface};
}

}  // namespace shop
