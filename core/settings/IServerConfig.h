#pragma once

#include <string_view>

#include "core/settings/LocalSettings.h"

namespace core {

// The sets of servers that a build can use, by name.
class IServerConfig {
 public:
  virtual ~IServerConfig() = default;

  virtual const OrderedMap<std::string, ServerConfiguration>& configurations() const = 0;
  // Null if there is no set of servers with this name.
  const ServerConfiguration* GetConfiguration(std::string_view name) const {
    return configurations().Find(name);
  }
};

}  // namespace core
