#pragma once

#include <memory>
#include <optional>
#include <string>

#include "libs/base/OrderedMap.h"
#include "libs/http/HttpMessages.h"
#include "libs/tasks/IBrambleTask.h"

namespace logging {

// A log on its way to the publisher.
struct LogEntry {
  std::string Type;  // may be empty
  std::string Body;
  OrderedMap<std::string, std::optional<std::string>> Parameters;  // "uid" is the player's id
};

struct SendRovlogsResult {
  std::string Id;  // the log's id on the publisher's server
};

// A log could not be sent, or was not accepted.
class RovlogsException : public Error {
 public:
  using Error::Error;
};
class RovlogsSendException : public RovlogsException {
 public:
  using RovlogsException::RovlogsException;
};
class LogTooLongException : public RovlogsException {
 public:
  using RovlogsException::RovlogsException;
};

struct RovlogsConfig {
  std::string ProjectName;
  bool useProductionEndpoint = true;
  size_t MaxLogSize = 2'048'000;    // in bytes, for header and log together
  bool ThrowWhenLogTooLong = true;  // if false, the log is cut
  std::string Version;
  OrderedMap<std::string, std::string> PackageVersions;  // the versions of the program's libraries
};

class IRovlogsManager {
 public:
  virtual ~IRovlogsManager() = default;
  // Rejects with a RovlogsException if the log can't be sent or isn't accepted.
  virtual IBrambleTask<SendRovlogsResult> Send(LogEntry entry) = 0;
};

// Posts logs to the publisher's log service: a header in JSON, an empty line, the log itself.
class RovlogsManager : public IRovlogsManager, public Tracked {
 public:
  RovlogsManager(RovlogsConfig config, std::shared_ptr<http::IHttpManager> httpManager);
  // Destroying `_httpManager` calls the callbacks of its requests. After EndLife they don't use this object.
  ~RovlogsManager() override { EndLife(); }
  IBrambleTask<SendRovlogsResult> Send(LogEntry entry) override;
  // The characters that are removed from every log.
  static std::string GetFrobiddenSymbols();

 private:
  std::string TextOf(const LogEntry& entry) const;

  RovlogsConfig _config;
  std::shared_ptr<http::IHttpManager> _httpManager;
};

// Both functions send the description of an error. The log's type is "exception" or "crash".
IBrambleTask<SendRovlogsResult> SendException(IRovlogsManager& rovlogs, const Error& error);
IBrambleTask<SendRovlogsResult> SendCrash(IRovlogsManager& rovlogs, const Error& error);

// Sends logs through another manager, but never rejects: if that fails, the result's id is empty.
class RovlogsManagerSilentDecorator : public IRovlogsManager {
 public:
  explicit RovlogsManagerSilentDecorator(std::shared_ptr<IRovlogsManager> rovlogs)
      : _rovlogs(std::move(rovlogs)) {}
  IBrambleTask<SendRovlogsResult> Send(LogEntry entry) override;

 private:
  std::shared_ptr<IRovlogsManager> _rovlogs;
};

}  // namespace logging
