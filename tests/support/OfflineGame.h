#pragma once

#include <filesystem>

#include "core/CoreServices.h"
#include "core/storage/IWritableStorage.h"
#include "demo/FakeBackEnds.h"
#include "game/data/library/DataServices.h"
#include "tests/core/commands/TestConnection.h"

namespace demo {

// A TestConnection with the town's real dictionaries, for tests of models. There are no sockets and no scene:
// the test speaks for the server, or lets the town's files and rules do so.
//
//   struct Fixture : demo::OfflineGame {
//     Fixture() {
//       RegisterEconomyPayloads(commandList);
//       AddService<IWorkerService, WorkerService>();
//       Start();  // or Connect(), and then server->Say(…)
//     }
//   };
struct OfflineGame : commands::TestConnection {
  OfflineGame() {
    core::CoreServices().RegisterServices(ioc);
    data::DataServices().RegisterServices(ioc);
    std::filesystem::copy("demo/files", storage().writablePath(), std::filesystem::copy_options::recursive);
  }

  // Replaces one of the town's dictionaries, before anybody has asked for it:
  // SetDictionary("workers", R"({"smith": {}})").
  void SetDictionary(const std::string& name, std::string_view text) {
    storage().writeText("dict/" + name + ".json", text);
  }

  // Connects, and hears the first sync of a new player or of a saved shop.
  void Start(std::string as = "") {
    backEnds.emplace(FakeServerSettings{.beginAs = std::move(as)});
    Connect();
    commands().SendCommandToServer(commands::RKGameStartCommand());
    LetTownAnswer();
  }
  // Call it after Start. Runs a frame, and gives the town's answers to what was sent, as far as `commandList`
  // knows them.
  void LetTownAnswer() {
    Frame();
    for (const auto& command : std::exchange(server->sent, {}))
      for (const Answer& answer : backEnds.value().AnswersTo(*command))
        for (const auto& message : answer.messages.messages)
          if (commandList.Find(message->cmd_id)) server->onRecieve.Raise(message);
  }

  template <class Service>
  Service& Get() {
    return ioc.Require<Service>();
  }
  core::IWritableStorage& storage() { return Get<core::IWritableStorage>(); }

  std::optional<FakeBackEnds> backEnds;
};

}  // namespace demo
