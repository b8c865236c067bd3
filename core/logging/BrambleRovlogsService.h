#pragma once

#include <memory>
#include <unordered_set>

#include "core/container/ICreationListener.h"
#include "core/container/LazyInjection.h"
#include "core/logging/BrambleTaskReliableQueue.h"
#include "core/logging/IBrambleRovlogsService.h"

namespace logging {
class IRovlogsManager;
struct LogEntry;
struct RovlogsConfig;
}  // namespace logging

namespace commands {
class IRKCommandDispatcher;
}

namespace core {

class IGDPRService;
class IStatAccount;
class IGameController;
class IStatSettings;

class BrambleRovlogsService : public IBrambleRovlogsService, public ICreationListener, public Tracked {
 public:
  BrambleRovlogsService(Ref<IStatSettings> settings, Ref<commands::IRKCommandDispatcher> commandDispatcher,
                        Ref<IGDPRService> gdpr, LazyInjection<IStatAccount> account,
                        LazyInjection<IGameController> session);

  void SendServerFatalError(std::string_view log, Fields additionalFields = {}) override;
  void SendServerError(std::string_view log, Fields additionalFields = {}) override;
  void SendClientError(std::string_view log, bool withFullLog, Fields additionalFields = {}) override;
  void SendException(std::string_view log) override;
  void SendDebugLog(std::string_view type, std::string_view log, Fields additionalFields = {}) override;
  void SendLogsFromMemory(std::string_view type) override;
  void Reload() override;
  void OnCreated(IIoC&) override;

 protected:
  virtual std::shared_ptr<IRovlogsManager> CreateManager(RovlogsConfig config) const;

 private:
  // Logs identify the device, so they wait until the player has accepted the privacy policy.
  bool maySend() const;
  void SendQueued();
  IBrambleTask<> SendNow(LogEntry entry);

  // Drops the log if the same one was sent before, the queue is full or this session's limit is reached.
  void SendOnce(std::string_view type, std::string_view log, bool withFullLog, Fields fields);
  std::string PopulateLog(std::string_view sourceLog, Fields& fields) const;
  std::string AddFullLog(std::string text);
  void SendPendingChunks();
  void Queue(std::string_view type, std::string_view log, bool withFullLog, Fields fields);

  Ref<IStatSettings> _settings;
  Ref<commands::IRKCommandDispatcher> _commandDispatcher;
  Ref<IGDPRService> _gdpr;
  LazyInjection<IStatAccount> _account;
  LazyInjection<IGameController> _session;

  // Null until the settings name the project. Until then, reports wait.
  std::shared_ptr<IRovlogsManager> _rovlogsManager;
  std::string _rovlogsProjectName;
  BrambleTaskReliableQueue _reliableQueue;
  std::unordered_set<std::string> _cachedSendLogs;
};

}  // namespace core
