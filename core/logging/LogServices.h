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
  OrderedMap<std::string, bool> logTags;  // the filter drops lines whose tag is false here
  // When the memory log is full, its oldest lines go into this many chunks, which are sent with later
  // reports.
  int32_t tempLogStorageCount = 0;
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

// Registers the log to which services and CustomLog write. It is created when the first line is logged;
// later changes of the LogSettings don't affect it.
class LogServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
