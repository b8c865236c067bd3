/*
 * Sends error reports and parts of the log to a log server. An error report passes through
 * SendOnce, which drops duplicates, and Queue, which completes its text; then it waits in
 * _reliableQueue until SendQueued may send it. Sending needs a manager, which Reload creates once
 * the project is known, and the player's consent if there is a GDPR service. Chunks of the log
 * bypass the queue.
 */
#include "core/logging/BrambleRovlogsService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/logging/RovlogHelper.h"
#include "core/platform/IGDPRService.h"
#include "core/start/IGameController.h"
#include "core/statistics/IStatSources.h"
#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "libs/base/Text.h"
#include "libs/http/EngineHttpConnection.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/MemoryLogHandler.h"
#include "libs/logging/RovlogsManager.h"

namespace core {

namespace {

constexpr int32_t MAX_TRIES = 2, MAX_ROVLOGS_IN_QUEUE = 5, SESSION_LIMIT = 15;

// Returns the first word of a log as its title. Returns "no_title" if its length is unsuitable or no space
// follows.
std::string TitleOf(std::string_view log) {
  size_t end = log.find(' ');
  if (end == std::string_view::npos) return "no_title";
  // Counted in UTF-16 units, not bytes. A log that begins with a space has an empty first word and
  // gets "no_title", too.
  size_t length = Utf16Length(log.substr(0, end));
  return length >= 2 && length <= 99 ? std::string(log.substr(0, end)) : "no_title";
}

}  // namespace

BrambleRovlogsService::BrambleRovlogsService(Ref<IStatSettings> settings,
                                             Ref<commands::IRKCommandDispatcher> commandDispatcher,
                                             Ref<IGDPRService> gdpr, LazyInjection<IStatAccount> account,
                                             LazyInjection<IGameController> session)
    : _settings(settings),
      _commandDispatcher(commandDispatcher),
      _gdpr(gdpr),
      _account(account),
      _session(session),
      _reliableQueue(MAX_TRIES, MAX_ROVLOGS_IN_QUEUE, SESSION_LIMIT) {}

void BrambleRovlogsService::OnCreated(IIoC&) {
  Reload();
  // Waiting reports get another chance whenever onPreSync fires, for example if the player has
  // agreed in the meantime.
  if (_commandDispatcher) _commandDispatcher->onPreSync.Add(this, &BrambleRovlogsService::SendQueued);
}

// ---- kinds of reports

void BrambleRovlogsService::SendServerFatalError(std::string_view log, Fields additionalFields) {
  SendOnce("server_fatal_error", log, true, std::move(additionalFields));
}

void BrambleRovlogsService::SendServerError(std::string_view log, Fields additionalFields) {
  SendOnce("server_common_error", log, true, std::move(additionalFields));
}

void BrambleRovlogsService::SendClientError(std::string_view log, bool withFullLog, Fields additionalFields) {
  SendOnce("client_error", log, withFullLog, std::move(additionalFields));
}

void BrambleRovlogsService::SendException(std::string_view log) { SendOnce("exception", log, true, {}); }

void BrambleRovlogsService::SendDebugLog(std::string_view type, std::string_view log,
                                         Fields additionalFields) {
  if (!_reliableQueue.TakePlace()) return SendQueued();  // drops this report, but repeats earlier failed ones
  Queue(type, log, false, std::move(additionalFields));
}

// The limit for reports doesn't apply here, because the player has asked for this one, probably after many
// errors.
void BrambleRovlogsService::SendLogsFromMemory(std::string_view type) {
  Queue(type, "FULL_MEM_DUMP", true, {});
}

// ---- sending reports

void BrambleRovlogsService::SendOnce(std::string_view type, std::string_view log, bool withFullLog,
                                     Fields fields) {
  // The key is built before PopulateLog adds the device and session, so the same error counts as a
  // duplicate even if lastLoadEvent has changed. withFullLog isn't part of the key.
  std::string whole = Format("{0} {1} {2}", type, log, ToJson(fields));
  // Checked before TakePlace so that duplicates don't use up the session's limit.
  if (_cachedSendLogs.contains(whole)) return;
  if (!_reliableQueue.TakePlace()) return SendQueued();
  _cachedSendLogs.insert(std::move(whole));
  Queue(type, log, withFullLog, std::move(fields));
}

void BrambleRovlogsService::Queue(std::string_view type, std::string_view log, bool withFullLog,
                                  Fields fields) {
  // PopulateLog also completes the fields, so it must run before they are moved into the entry.
  // The text is fixed here: a report that waits or is repeated still shows the log of this moment.
  std::string text = PopulateLog(log, fields);
  if (withFullLog) text = AddFullLog(std::move(text));
  LogEntry entry{std::string(type), std::move(text), std::move(fields)};
  _reliableQueue.Add([this, entry] { return SendNow(entry); }, entry.Type);
  SendQueued();
}

bool BrambleRovlogsService::maySend() const {
  return _rovlogsManager && (!_gdpr || _gdpr->CheckGDPRAgreed());
}

void BrambleRovlogsService::SendQueued() {
  if (maySend()) _reliableQueue.Update();
}

IBrambleTask<> BrambleRovlogsService::SendNow(LogEntry entry) {
  // Keeps this manager alive until the log server has answered, even if Reload creates another one.
  return _rovlogsManager->Send(std::move(entry)).Done([manager = _rovlogsManager] {});
}

std::string BrambleRovlogsService::PopulateLog(std::string_view sourceLog, Fields& fields) const {
  Ref<IStatAccount> account = _account.instance();
  Ref<IGameController> session = _session.instance();
  fields.Set("device", engine::TheDevice().deviceModel);
  fields.Set("deviceId", RovlogHelper::DeviceTag());
  if (account) {
    fields.Set("sessionId", std::to_string(account->sessionId()));
    fields.Set("uid", account->stringUserId());
  }
  if (session) fields.Set("lastLoadEvent", NameOf(session->lastGameState()));
  // A title given by the caller is kept. Otherwise "CHUNK 12" gets the title "CHUNK", and
  // "FULL_MEM_DUMP", which has no space, gets "no_title".
  fields.TryAdd("error_title", TitleOf(sourceLog));
  return "message: " + std::string(sourceLog);
}

std::string BrambleRovlogsService::AddFullLog(std::string text) {
  SendPendingChunks();
  return text + "\n===== LOG_START:: =====\n" + CustomLog::memoryLogHandler().GetFullLogTxt();
}

void BrambleRovlogsService::SendPendingChunks() {
  // Without consent or a manager, the chunks stay pending for a later call.
  if (!maySend()) return;
  for (LogChunk& chunk : CustomLog::memoryLogHandler().GetPendingChunks()) {
    if (!chunk.isPending || chunk.id < 0) continue;
    // Both are copied before Clear empties the chunk. Since it is cleared before the server
    // answers, a chunk whose sending fails isn't sent again; there is only a warning.
    std::string id = std::to_string(chunk.id), records = chunk.GetFullLogTxt();
    chunk.Clear();
    Fields fields;
    std::string text = PopulateLog("CHUNK " + id, fields);
    SendNow({"chunk_data", text + "\n===== CHUNK:: " + id + " =====\n" + records, std::move(fields)})
        .Fail([](const Error& error) {
          CustomLog::LogWarning("A part of the log couldn't be sent: " + error.message());
        });
  }
}

void BrambleRovlogsService::Reload() {
  // The duplicates and the limit start anew even if the project stays the same. The manager is
  // replaced only for a new project name, so a change of just the version or useProdStatAndRovlogs
  // doesn't reach it.
  _cachedSendLogs.clear();
  _reliableQueue.ResetSessionLimit(SESSION_LIMIT);
  std::string project = _settings ? _settings->statProjectName() : "";
  if (project.empty() || project == _rovlogsProjectName) return;

  RovlogsConfig config{project, _settings->useProdStatAndRovlogs()};
  config.Version = _settings->clientVersion() + "-" + _settings->clientVersionCode();
  // The package versions are optional: if the asset is missing or can't be parsed, the manager is
  // created without them.
  if (auto packages = engine::FindAsset<engine::TextAsset>("UsedPacketsDump"))
    CatchAndLog("package versions", [&] {
      config.PackageVersions = FromJson<OrderedMap<std::string, std::string>>(packages->text);
    });
  _rovlogsManager = CreateManager(std::move(config));
  _rovlogsProjectName = project;
  // Sends what was queued while there was no manager.
  SendQueued();
}

std::shared_ptr<IRovlogsManager> BrambleRovlogsService::CreateManager(RovlogsConfig config) const {
  return std::make_shared<RovlogsManager>(std::move(config), std::make_shared<http::EngineHttpConnection>());
}

}  // namespace core
