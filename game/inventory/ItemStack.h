#pragma once

#include <cstdint>
#include <memory>
#include <type_traits>

#include "libs/base/Namespaces.h"

namespace data {
struct MiscItemTemplate;
}

namespace inventory {

class InventoryItem;
class ReagentItem;

// A number of equal items. `item` is the first that was added or, if T is const, the game's data. When the
// count falls below 1, the stack is removed from its storage.
template <class T>
struct ItemStack {
  std::conditional_t<std::is_const_v<T>, T*, std::shared_ptr<T>> item{};
  int32_t count = 0;
};

using InventoryStack = ItemStack<InventoryItem>;
using ReagentStack = ItemStack<ReagentItem>;
using MiscStack = ItemStack<const MiscItemTemplate>;

}  // namespace inventory
