#pragma once

#include <filesystem>

#include "core/CoreServices.h"
#include "core/storage/IWritableStorage.h"
#include "demo/FakeBackEnds.h"
#include "game/data/library/DataServices.h"
#include "tests/core/commands/TestConnection.h"

namespace demo {

// A TestConnection with the fake servers' dictionaries, for tests of models without sockets and scenes. After
// Start, the fake servers answer the client. After Connect, the test acts as the server.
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

  // Replaces the dictionary "dict/NAME.json". Call it before a service reads the dictionary.
  void SetDictionary(const std::string& name, std::string_view text) {
    storage().writeText("dict/" + name + ".json", text);
  }

  // Connects, and receives the first sync of the saved shop `as`, such as "veteran", or of a new player.
  void Start(std::string as = "") {
    backEnds.emplace(FakeServerSettings{.beginAs = std::move(as)});
    Connect();
    commands().SendCommandToServer(commands::RKGameStartCommand());
    LetTownAnswer();
  }
  // Runs a frame, and passes the fake servers' answers to the client. Ignores messages whose types aren't in
  // `commandList`. Call it only after Start.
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
