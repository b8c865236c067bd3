/*
 * Builds the pages for debug mode, test crashes, a test web request, raw commands, networking,
 * logs and panels. A provider runs when its page is opened and only adds controls; the work is
 * done later by the button handlers, which look up services at the moment of the click. Some
 * handlers dispatch a command inside the game, some send one to the server, and others call a
 * service directly. The function at the end binds the providers to their menu paths.
 */
#include <cxxabi.h>

#include <csignal>

#include "core/commands/developer/RawCommandSender.h"
#include "core/commands/developer/TestCommands.h"
#include "core/debugmode/IDebugModeManager.h"
#include "core/logging/IBrambleRovlogsService.h"
#include "debug/pages/Cheats.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "external/IFirebaseBridge.h"
#include "external/IPurchaseAnalyticsHelper.h"
#include "gui/core/GUITriggers.h"
#include "libs/http/EngineHttpConnection.h"
#include "libs/http/Uri.h"
#include "libs/tasks/IBrambleTask.h"

namespace debug {
namespace {

void DebugModeDebugDataProvider(DebugUIPage& page) {
  auto describe = [] {
    return Format("Switch [Current:{0}]", The<IDebugModeManager>().isDebugMode() ? "DEBUG" : "USUAL");
  };
  // The button and the handler hold copies of this field, which share one text. The handler can
  // therefore change the caption after the switch, and the page update that follows the click
  // shows it.
  TextField caption = describe();
  auto switchMode = [=] {
    The<IDebugModeManager>().SetDebugMode(!The<IDebugModeManager>().isDebugMode());
    *caption = describe();
  };
  page.Item().Button(caption, switchMode, DebugUIButtonAction::UpdateCurrentPage);
}

void CrashDebugDataProvider(DebugUIPage& page) {
  // The first four end the process by default, each by its own route: a raised signal without a
  // real bad memory access, the terminate handler, abort, and the C++ runtime's function for pure
  // virtual calls. The last only throws an ordinary exception.
  page.Item()
      .Button("Call App Crash AccessViolation", [] { std::raise(SIGSEGV); })
      .Button("Call App Crash FatalError", [] { std::terminate(); })
      .Button("Call App Crash Abort", [] { std::abort(); })
      .Button("Call App Crash PureVirtualFunction", [] { abi::__cxa_pure_virtual(); })
      .Button("test exception please ignore",
              [] { throw InvalidOperationError("test exception please ignore"); });
}

constexpr std::string_view TestingUrl = "https://dev.town.test/test.html";

IBrambleTask<> SendTestRequest() {
  // The coroutine keeps this pointer while it waits, so the connection lives at least until the
  // response has arrived.
  auto connection = std::make_shared<http::EngineHttpConnection>();
  http::HttpResponse response =
      co_await connection->RegisterRequest({.uri = http::Uri(std::string(TestingUrl))});
  // Both outcomes are logged as errors, so an error entry alone doesn't mean that the request
  // failed. The text tells them apart.
  CustomLog::LogError(
      response.isSuccess()
          ? Format("Result from URL: {0} is: {1}", TestingUrl, response.text())
          : Format("Test request to URL: {0} has error! Error: {1}", TestingUrl, response.reasonPhrase));
}

void AndroidRootCertificateDebugUIProvider(DebugUIPage& page) {
  // The returned task is ignored, so the click doesn't wait for the response and the outcome
  // appears only in the log.
  page.Item().Button("Send Test Request", [] { (void)SendTestRequest(); });
}

void RawDevCommandsDebugUIProvider(DebugUIPage& page) {
  // The caption is the part after the last slash, so "a/b/c.json" becomes "c.json". Without a
  // slash, rfind returns npos, adding 1 wraps to 0, and the whole path is used. The handler keeps
  // the full path.
  for (const std::string& path : RawCommandSender::LoadCmds())
    page.Item().Entry(path.substr(path.rfind('/') + 1), [=] { RawCommandSender::SendCommand(path); });
}

void RawInputDevCommandsDebugUIProvider(DebugUIPage& page) {
  TextField text;
  page.Item().Label("Raw Command Text").Input(text).Button("Send", [=] {
    RawCommandSender::SendRawCommand(*text);
  });
}

void NetworkingDebugDataProvider(DebugUIPage& page) {
  // The first and last commands are dispatched inside the game. The two between them go to the
  // server as transactions, with nothing to do on success.
  page.Item()
      .Opener("Self Disconnect", [] { Dispatch(RKTestDisconnectCommand()); })
      .Opener("Ask FATAL error", [] { Transact(RKDevGoingPanicCommand()); })
      .Opener("Ask SIMPLE error", [] { Transact(RKDevGoingThrowCommand()); })
      .Opener("Reboot Warning", [] { Dispatch(RebootPreparingTrigger{.timeToReboot = 10}); });
}

void LogDebugDataProvider(DebugUIPage& page) {
  page.Item().Button("Send logs to rovlogs",
                     [] { The<IBrambleRovlogsService>().SendLogsFromMemory("memory_log"); });
}

void SendTestEvents() {
  CustomLog::Log("Sent test event to firebase");
  The<external::IFirebaseBridge>().LogPurchaseEvent("test_inapp_purchase", 0.02, "USD");
  The<external::IFirebaseBridge>().LogEvent("test_event_with_param", "first_param", 20);
}

void AppsflyerDebugDataProvider(DebugUIPage& page) {
  page.Item()
      .Button("Force enable external analytics events",
              [] { The<external::IPurchaseAnalyticsHelper>().ForceEnableEvents(); })
      .Button("Send test events", SendTestEvents)
      .Button("USE_TEST_IR", [] { CustomLog::Log("Use test install refferr"); });
}

// Puts a copy of the template into the scene, or takes it out again.
void Toggle(const std::string& name) {
  // The object's presence in the scene is the only record that it is shown. The copy must get
  // exactly the name that is searched for here, or the next click would add a second one.
  if (Ref<SceneObject> shown = SceneObject::FindByName(name)) return shown->Destroy();
  Ref<SceneObject> copy = TheTemplates().Find("Debug/" + name)->Copy();
  copy->SetName(name);
  copy->KeepAcrossScenes();
}

void PanelsProvider(DebugUIPage& page) {
  page.Item()
      .Opener("Resource panel on / off", [] { Toggle("DebugPanels"); })
      .Opener("Test mesh on / off", [] { Toggle("TestMesh"); });
}

}  // namespace

void RegisterDiagnosticPages(DebugUIMenu& menu) {
  menu.Add("DebugMode", DebugModeDebugDataProvider);
  menu.Add("Crash", CrashDebugDataProvider);
  menu.Add("AndroidCertificates", AndroidRootCertificateDebugUIProvider);
  menu.Add("Raw Commands", RawDevCommandsDebugUIProvider);
  menu.Add("Raw Commands|Raw Input", RawInputDevCommandsDebugUIProvider);
  menu.Add("Panels", PanelsProvider);
  menu.Add("Networking", NetworkingDebugDataProvider);
  menu.Add("Logs", LogDebugDataProvider);
  // Shares its path with the provider above, so the log and analytics buttons appear on one page.
  menu.Add("Logs", AppsflyerDebugDataProvider);
}

}  // namespace debug
