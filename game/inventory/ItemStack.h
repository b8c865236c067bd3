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

// A number of equal items. `item` is the first one that was added. When the count falls below 1 the stack
// leaves its storage, but pointers to it stay valid.
template <class T>
struct ItemStack {
  std::conditional_t<std::is_const_v<T>, T*, std::shared_ptr<T>> item{};  // const data isn't owned
  int32_t count = 0;
};

using InventoryStack = ItemStack<InventoryItem>;
using ReagentStack = ItemStack<ReagentItem>;
using MiscStack = ItemStack<const MiscItemTemplate>;

}  // namespace inventory
