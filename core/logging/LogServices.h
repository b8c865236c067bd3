#pragma once

#include <memory>

#include "core/container/IServiceInitializer.h"
#include "libs/base/OrderedMap.h"
#include "libs/logging/ILog.h"

namespace core {

// What the client's settings say of its log.
struct LogSettings {
  LogLevels minLogLevel = LogLevels::Info;
  bool enableLogFilter = false;
  OrderedMap<std::string, bool> logTags;  // tags that the filter lets pass, or not
  int32_t tempLogStorageCount = 0;        // chunks of the memory log that wait to be sent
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

// The log that services and CustomLog write to. It is made, as the settings say, with the first line.
class LogServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
