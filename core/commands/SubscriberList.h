#pragma once

#include <span>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "core/commands/Handlers.h"
#include "core/container/IIoC.h"

namespace commands {

// Lists the classes that handle commands, and the services that must exist before the player's state arrives.
// app::AllSubscribers calls a function of each feature, which adds its classes:
//
//   list.AtStart<ISchedulerService, SchedulerService>();
//   list.OnDemand<MergeAccountsPresenter>();
//
// The AtStart services are created in this order. If two classes handle the same command, only the first one
// receives it.
class SubscriberList {
 public:
  struct Entry {
    const std::type_info* type = nullptr;  // null: the service handles no commands
    void (*bindHandlers)(Handlers& on) = nullptr;
    void (*createAtStart)(core::IIoC& ioc) = nullptr;  // null: created when first needed
    std::string_view name;
  };

  template <class Interface, class Service>
  void AtStart() {
    _all.push_back({&typeid(Service), &Service::BindHandlers, &Create<Interface>, NameOfType<Service>()});
  }
  template <class Service>
  void OnDemand() {
    _all.push_back({&typeid(Service), &Service::BindHandlers, nullptr, NameOfType<Service>()});
  }
  // Adds a service that must exist before the player's state arrives, but handles no commands.
  template <class Interface>
  void AtStart() {
    _all.push_back({nullptr, nullptr, &Create<Interface>, NameOfType<Interface>()});
  }

  // Moves the named classes to the front, in this order. The others keep theirs. Raises an error for an
  // unknown name.
  void SortBy(std::span<const std::string_view> classNames);

  const std::vector<Entry>& all() const { return _all; }

 private:
  template <class Interface>
  static void Create(core::IIoC& ioc) {
    ioc.Require<Interface>();
  }
  std::vector<Entry> _all;
};

}  // namespace commands
