#include "core/commands/SubscriberList.h"

#include <algorithm>

#include "libs/base/Text.h"

namespace commands {

void SubscriberList::SortBy(std::span<const std::string_view> classNames) {
  // An entry without a type has the name of its interface (IStockService). `classNames` may omit the I.
  auto isCalled = [](const Entry& entry, std::string_view name) {
    return entry.name == name || (!entry.type && entry.name.substr(1) == name);
  };
  for (std::string_view name : classNames)
    if (std::ranges::none_of(_all, [&](const Entry& entry) { return isCalled(entry, name); }))
      throw ArgumentError(Format("No subscriber is called {0}", name), "classNames");
  std::ranges::stable_sort(_all, {}, [&](const Entry& entry) {
    return std::ranges::find_if(classNames, [&](std::string_view name) { return isCalled(entry, name); });
  });
}

}  // namespace commands
