#include "core/commands/SubscriberList.h"

#include <algorithm>

namespace commands {

void SubscriberList::SortBy(std::span<const std::string_view> classNames) {
  std::ranges::stable_sort(_all, {}, [&](const Entry& entry) {
    return std::ranges::find_if(classNames, [&](std::string_view name) {
      return entry.name == name || (!entry.type && entry.name.substr(1) == name);  // IFoo stands for Foo
    });
  });
}

}  // namespace commands
