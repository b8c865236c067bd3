#pragma once

#include <memory>

#include "core/container/IServiceInitializer.h"
#include "libs/base/OrderedMap.h"
#include "libs/logging/ILog.h"

namespace core {

// The client's settings for the log.
struct LogSettings {
  LogLevels minLogLevel = LogLevels::Info;
  bool enableLogFilter = false;
  OrderedMap<std::string, bool> logTags;  // whether the filter lets a tag pass
  int32_t tempLogStorageCount = 0;        // how many chunks of the memory log are kept until they are sent
};

class ILogSettings {
 public:
  virtual LogSettings logSettings() const = 0;

 protected:
  ~ILogSettings() = default;
};

struct LogFactory {
  static std::shared_ptr<ILog> Create(const LogSettings& settings);
};

// Registers the log that services and CustomLog write to. It is created with these settings when the first
// line is written.
class LogServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
