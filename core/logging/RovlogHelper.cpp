/*
 * Collects what is known about connection failures and errors, and hands it to the reporting
 * service. All functions share one state object, which holds the service's lazy reference and the
 * ordered steps of the current attempt. StartConnection empties the steps, later calls add to
 * them, and a failure sends them as one text. Where no service is available, reports are dropped
 * silently.
 */
#include "core/logging/RovlogHelper.h"

#include "core/container/LazyInjection.h"
#include "core/logging/IBrambleRovlogsService.h"
#include "engine/device/Device.h"
#include "engine/device/Digests.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

namespace {

using Fields = IBrambleRovlogsService::Fields;

struct State : Tracked {
  LazyInjection<IBrambleRovlogsService> service;
  OrderedMap<std::string, std::string> connectionSteps;

  void OnRemoteError(const RemoteError& error) {
    Fields fields;
    // Copied one by one, because the service's fields hold optional values.
    for (const auto& [name, value] : error.additionalFields) fields.Set(name, value);
    if (auto known = service.instance())
      known->SendClientError(error.message, error.withFullLog, std::move(fields));
  }
  void OnException(const std::string& text) {
    if (auto known = service.instance()) known->SendException(text);
  }
};
State& TheState() { return ResettableSingleton<State>(); }

// Without a code, "error_title" is still present but has no value; code 0 gives "0".
Fields FieldsOf(std::string_view message, std::optional<int32_t> code) {
  std::optional<std::string> title;
  if (code) title = std::to_string(*code);
  return {{"msg", std::string(message)}, {"error_title", title}};
}

}  // namespace

void RovlogHelper::ListenToErrors() {
  CustomLog::onRemoteError().Add(&TheState(), &State::OnRemoteError);
  CustomLog::onException().Add(&TheState(), &State::OnException);
}

// The digest can't be turned back into the id, yet the same device gets the same tag each time.
std::string RovlogHelper::DeviceTag() { return Sha256("log of " + TheDevice().deviceId).substr(0, 16); }

void RovlogHelper::StartConnection(bool isHard) {
  TheState().connectionSteps.Clear();
  AddConnectionStep("main_connection_started", Format("isHard: {0}", isHard));
}

void RovlogHelper::AddConnectionStep(std::string_view step, std::string_view data) {
  TheState().connectionSteps.Set(std::string(step), std::string(data));
}

// The failed step joins the list first, so the report includes it. Sending doesn't clear the list:
// a second failure in the same attempt reports the earlier steps again.
void RovlogHelper::SendFailConnectionLogs(std::string_view step, std::string_view error) {
  AddConnectionStep(step, error);
  std::string lines;
  for (const auto& [name, data] : TheState().connectionSteps)
    lines += Format("step: {0} , args: {1}\n", name, data);
  if (auto service = TheState().service.instance()) service->SendDebugLog("client_connection_flow", lines);
}

// `type` is sent as the log's text, and `message` only as the field "msg".
void RovlogHelper::SendServerFatalError(std::string_view type, std::string_view message,
                                        std::optional<int32_t> code) {
  if (auto service = TheState().service.instance())
    service->SendServerFatalError(type, FieldsOf(message, code));
}

void RovlogHelper::SendServerError(std::string_view type, std::string_view message,
                                   std::optional<int32_t> code) {
  if (auto service = TheState().service.instance()) service->SendServerError(type, FieldsOf(message, code));
}

}  // namespace core
