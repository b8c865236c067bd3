#pragma once

#include <string_view>

#include "core/settings/LocalSettings.h"

namespace core {

// The servers that a build may be pointed at, by name.
class IServerConfig {
 public:
  virtual ~IServerConfig() = default;

  virtual const OrderedMap<std::string, ServerConfiguration>& configurations() const = 0;
  // Null when there is none.
  const ServerConfiguration* GetConfiguration(std::string_view name) const {
    return configurations().Find(name);
  }
};

}  // namespace core
