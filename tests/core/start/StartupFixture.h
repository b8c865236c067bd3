/*
 * Plays a client's start up to the game, with fakes in place of login, file sync, server, web
 * requests, scenes and SDKs. The fakes hand most of their work to one shared StartupSteps, which
 * notes the name of a step, waits a frame and then lets it succeed, fail or hang as the test asks.
 * StartupFixture puts them into the game's container next to real services such as GameController.
 * A test adjusts the steps, calls StartGame() or Frames() and compares Told() with what it
 * expects.
 */
#pragma once

#include <map>
#include <string>

#include "core/application/ApplicationService.h"
#include "core/commands/CommandList.h"
#include "core/commands/CommandServices.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/SubscriberList.h"
#include "core/commands/developer/TestCommands.h"
#include "core/commands/session/SessionCommands.h"
#include "core/commands/time/ServerTimeModel.h"
#include "core/commands/time/TimeCommands.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/filesync/IResourceSyncSystem.h"
#include "core/localisation/ChangeLocaleTrigger.h"
#include "core/localisation/ILocalization.h"
#include "core/loop/CoroutineServices.h"
#include "core/loop/HomeThreadHelper.h"
#include "core/network/RKConnectionSettings.h"
#include "core/network/RKMessage.h"
#include "core/scenes/ISceneController.h"
#include "core/settings/LocalUserSettings.h"
#include "core/settings/Settings.h"
#include "core/start/FeatureStarter.h"
#include "core/start/GameConnection.h"
#include "core/start/GameController.h"
#include "core/start/GameStateReporter.h"
#include "core/start/ResyncService.h"
#include "core/start/ThirdPartyServices.h"
#include "core/web/AsyncHttpRequest.h"
#include "core/web/IAsyncHttpClient.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "external/IExternalSdkInitializer.h"
#include "libs/account/MergeConflictResolutionVariant.h"
#include "libs/base/Clock.h"
#include "libs/base/MainThread.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "tests/core/commands/TestConnection.h"
#include "tests/support/FakeSplash.h"
#include "tests/support/NoLogin.h"
#include "tests/support/TestTexts.h"

namespace core {

// Replaces the steps of a start. Each succeeds after one frame, unless the test changes that.
struct StartupSteps : Tracked {
  std::string passed;                   // names of the steps so far: "login files connect game_start "
  std::map<std::string, int> failures;  // how often each step fails before it succeeds
  std::string closed;                   // the name of a step that doesn't answer

  // The name is noted before the wait, so a step that hangs or fails appears in passed too.
  IBrambleTask<bool> Pass(std::string step) {
    passed += step + " ";
    // Waits one frame at least, and then for as long as closed names this step. Once the test
    // changes closed, the step goes on after the next frame.
    do co_await NextFrame;
    while (closed == step);
    int& left = failures[step];
    if (left == 0) co_return true;
    // Failures alternate between an exception and a plain false, and the last one throws. With 3,
    // the count drops to 2 and throws, drops to 1 and returns false, then drops to 0 and throws;
    // the fourth call succeeds.
    if (--left % 2 == 0) throw IoError(step + " breaks");
    co_return false;
  }
};

struct FakeLogin final : NoLogin {
  explicit FakeLogin(StartupSteps& steps) : steps(steps) {
    for (auto [name, id] : {std::pair("Game", "game"), {"Chat", "chat"}, {"Runner", "runner"}})
      data.backends.Set(name, {"wss://front.test", id});
  }
  IBrambleTask<KinswayLoginResult> Connect(uint32_t, CancellationToken) override {
    // A refusal returns a result with an error, while an exception from Pass goes straight on to
    // the caller.
    if (!co_await steps.Pass("login")) co_return KinswayLoginResult{.canBeGuest = canBeGuest, .error = "no"};
    // The settings are looked up here and not in the constructor, because the fixture creates this
    // fake before it registers ISettings.
    TheGame::ioc().Require<ISettings>().AddProjectData(data);
    co_return KinswayLoginResult{.isSuccess = true, .login = next, .authString = "me", .data = data};
  }
  uint32_t sessionId() const override { return 8; }
  std::string stringUserId() const override { return std::to_string(id); }
  int64_t userId() const override { return id; }
  std::string extUserId() const override { return "ext"; }
  PlatformLoginState platformLoginState() const override { return loginState; }
  std::string serverInstance() const override { return "test"; }
  QuorlithVexaProjectData* projectData() const override { return &data; }
  void Merge() override { ++merges; }
  void Merge(const Variant& variant) override { steps.passed += "merge:" + variant.UserId + " "; }

  StartupSteps& steps;
  // mutable because projectData() is const but returns a pointer through which the data can be
  // changed.
  mutable QuorlithVexaProjectData data;
  int64_t id = 42;
  int merges = 0;           // calls of Merge without a parameter
  bool canBeGuest = false;  // if the login fails
  PlatformLoginState loginState = PlatformLoginState::LoginSuccess;
};

struct FakeFiles final : IResourceSyncSystem {
  explicit FakeFiles(StartupSteps& steps) : steps(steps) {}
  IBrambleTask<InstructionResult> SynResourcesBetweenServerAndClientAsync(std::string) override {
    co_return InstructionResult{co_await steps.Pass("files"), "no"};
  }
  void AddOptionalFileNameFilterFromSync(std::string, FileNameFilter) override {}
  void RemoveOptionalFileNameFilterFromSync(std::string_view) override {}
  StartupSteps& steps;
};

// A server that sends the player's state at the start of a session.
struct FakeServer final : commands::FakeServer {
  explicit FakeServer(StartupSteps& steps) : steps(steps) {}
  void RegisterServerSettings(network::RKConnectionSettings settings) override {
    _mainBackId = settings.mainBackId;
  }
  std::string mainBackId() const override { return _mainBackId; }
  IBrambleTask<InstructionResult> Connect() override {
    bool works = co_await steps.Pass("connect");
    // On a refusal, listeners hear of it before the caller gets the result. If Pass throws,
    // neither the event nor _isOpen is touched.
    if (!works) onDisconnected.Shoot();
    _isOpen = works;
    co_return InstructionResult{works, "no"};
  }
  void Disconnect() override {
    // The flag is cleared before the event is raised, so another call, even one from a listener,
    // doesn't raise it again.
    if (std::exchange(_isOpen, false)) onDisconnected.Shoot();
  }
  void Send(std::shared_ptr<network::RKMessage> message) override {
    // Only the beginning of the id is compared, so longer ids are noted as well. substr(8) cuts
    // off "xserver." and leaves "game_start".
    if (message->cmd_id.starts_with("xserver.game_start")) steps.passed += message->cmd_id.substr(8) + " ";
    // The lambda copies the id, so it doesn't depend on the message still existing when it runs.
    if (message->transaction_id != 0)
      MainThread::Post([this, id = message->transaction_id] { Say("xclient.transaction_commit", "", id); });
    // Here the id must match exactly. With closed set to "sync" the transaction is still
    // committed, but the state is held back until the test calls SendState() itself.
    if (message->cmd_id == "xserver.game_start" && steps.closed != "sync")
      MainThread::Post([this] { SendState(); });
  }
  bool IsOpen(std::string_view) const override { return _isOpen; }

  void SendState() {
    Say("xclient.sync.begin");
    Say("xclient.sync.time", R"({"srv_time": 1000})");
    Say("xclient.sync.end");
  }
  StartupSteps& steps;

 private:
  std::string _mainBackId;
  bool _isOpen = false;
};

struct FakeHttpClient final : IAsyncHttpClient {
  explicit FakeHttpClient(StartupSteps& steps) : steps(steps) {}
  Routine sendAsync(std::shared_ptr<AsyncHttpRequest>) override { return {}; }
  IBrambleTask<HttpRequestResult> sendAsyncAwaitable(std::shared_ptr<AsyncHttpRequest> request) override {
    // The address of the request is the name of the step, so failures are set per address. The
    // returned bool isn't used: a plain false also ends in an empty result, and only an exception
    // reaches the caller.
    co_await steps.Pass(request->url);
    co_return HttpRequestResult{};
  }
  StartupSteps& steps;
};

struct FakeScenes final : ISceneController {
  explicit FakeScenes(StartupSteps& steps) : steps(steps) {}
  void PreloadScenes(std::function<void()> onCompleted) override {
    // Unlike in Pass, each failure here is an exception, and the step doesn't appear in passed.
    if (steps.failures["scenes"]-- > 0) throw IoError("no scenes");
    MainThread::Post(std::move(onCompleted));
  }
  void ChangeScene(SceneType sceneType) override {
    scene = sceneType;
    // The scene is already set when this throws, so ActiveScene() names the new one even after a
    // failed change. Changes count from 1: failingChange = 2 breaks the second, and 0 breaks none.
    if (++changes == failingChange) throw IoError("half a shop");
  }
  void ChangeDungeonScene(std::string) override {}
  SceneType ActiveScene() const override { return scene; }
  void ResyncScenes() override {}
  void AddSceneChangeObject(SceneType, Ref<ISceneChangeObject>) override {}
  void SetAdditionalBoundFeature(AdditionalBoundFeature) override {}
  void ResetAdditionalBounds() override {}
  void ApplyActiveSceneCameraSettings() override {}
  StartupSteps& steps;
  SceneType scene = SceneType::Default;
  int changes = 0, failingChange = 0;
};

struct FakeSdks final : external::IExternalSdkInitializer {
  void PreInit(Delegate<int64_t> onPreInitFinished) override {
    MainThread::Post([onPreInitFinished] { onPreInitFinished(250); });
  }
  void Init() override {}
};

// Shows each text's key in place of the text.
struct FakeTexts final : localisation::TestTexts {
  bool TryLocalize(std::string_view key, std::string& result) const override {
    result = key;
    return true;
  }
};

// The client from its start until the player is in the game, with a clock that the test sets.
//
//   StartGame();
//   CHECK(Told() == "login files connect game_start");
struct StartupFixture {
  StartupFixture() {
    TheClock().SetByHand();
    CoroutineServices().RegisterServices(ioc);
    ApplicationService().RegisterServices(ioc);
    commands::CommandServices().RegisterServices(ioc);
    commands::RegisterSessionCommands(commandList);
    commands::RegisterTimeCommands(commandList);
    commands::RegisterTestCommands(commandList);
    subscriberList.AtStart<commands::IServerTimeModel, commands::ServerTimeModel>();
    subscriberList.OnDemand<GameController>();
    Share(&commandList);
    Share(&subscriberList);

    // The container gets the addresses of the fixture's own members. A test can therefore still
    // adjust a fake after its registration, and the fixture must outlive their use.
    Share<IKinswayConnect>(&login);
    Share<IResourceSyncSystem>(&files);
    Share<network::IRKServerFacade>(&server);
    Share<IAsyncHttpClient>(&http);
    Share<ISceneController>(&scenes);
    Share<external::IExternalSdkInitializer>(&sdks);
    ioc.Register<IResyncService, ResyncService>();
    ioc.Register<ISettings, Settings>();
    ioc.Register<ILocalUserSettings, LocalUserSettings>();
    ioc.Register<localisation::ILocalization, FakeTexts>();
    ioc.Register<ISplashScreenHelper, FakeSplash>();
    ioc.Register<IGameController, GameController>();
    ioc.Register<GameConnection, GameConnection>();
    ioc.Register<GameStateReporter, GameStateReporter>();
    ioc.Register<FeatureStarter, FeatureStarter>();
    ioc.Register<ThirdPartyServices, ThirdPartyServices>();
    engine::SceneObject::Create("boot")->Add<HomeThreadHelper>();
  }

  // Each call of Frames() makes 50 steps, however long the time: by default they last 0.002
  // seconds, with Frames(5) 0.1 seconds.
  void StartGame() {
    Frames();
    controller().StartGame();
    Frames();
  }
  // Runs enough frames for a whole start.
  void Frames(double seconds = 0.1) { engine::TheFrameLoop().Step(seconds / 50, 50); }

  IGameController& controller() { return ioc.Require<IGameController>(); }
  FakeSplash& splash() { return dynamic_cast<FakeSplash&>(ioc.Require<ISplashScreenHelper>()); }
  commands::IRKCommandDispatcher& dispatcher() { return ioc.Require<commands::IRKCommandDispatcher>(); }

  // Returns the steps that were passed since the last call, and the message of the window that the player
  // sees.
  std::string Told() {
    // Taking the text also empties it, so the next call tells only new steps, whereas an open
    // window is told again each time. The step "login" and a window that says "no" give "login;
    // no".
    std::string told = std::exchange(steps.passed, "");
    if (!told.empty()) told.pop_back();
    if (splash().state().window) told += "; " + splash().state().window->message;
    return told;
  }

  IIoC& ioc = TheGame::ioc();
  commands::CommandList commandList;
  commands::SubscriberList subscriberList;
  // Must stand before the fakes that take a reference to it, which also makes it outlive them.
  StartupSteps steps;
  FakeLogin login{steps};
  FakeFiles files{steps};
  FakeServer server{steps};
  FakeHttpClient http{steps};
  FakeScenes scenes{steps};
  FakeSdks sdks;
};

}  // namespace core
