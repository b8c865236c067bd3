#pragma once

#include "game/inventory/ItemStack.h"
#include "game/inventory/Storage.h"

namespace inventory {

// A storage of stacks. When the last item of a stack is removed, the stack is removed too.
template <class T>
class StackStorage : public Storage<ItemStack<T>> {
 public:
  using Stack = std::shared_ptr<ItemStack<T>>;
  using Item = decltype(ItemStack<T>::item);

 protected:
  ~StackStorage() = default;

  // Adds `count` pieces to the stack, or to a new stack if `stack` is null.
  Stack Pile(Stack stack, Item item, int32_t count, typename StorageContainer<ItemStack<T>>::Tags tags) {
    if (!stack) this->container.Add(stack = std::make_shared<ItemStack<T>>(std::move(item), 0), tags);
    stack->count = int32_t(std::clamp<int64_t>(int64_t(stack->count) + count, INT32_MIN, INT32_MAX));
    return stack;
  }
  void Take(const Stack& stack, int32_t count, typename StorageContainer<ItemStack<T>>::Tags tags) {
    stack->count = int32_t(std::clamp<int64_t>(int64_t(stack->count) - count, INT32_MIN, INT32_MAX));
    if (stack->count < 1) this->container.Remove(stack, tags);
  }
};

}  // namespace inventory
