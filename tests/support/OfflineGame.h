#pragma once

#include <filesystem>

#include "core/CoreServices.h"
#include "core/storage/IWritableStorage.h"
#include "demo/FakeBackEnds.h"
#include "game/data/library/DataServices.h"
#include "tests/core/commands/TestConnection.h"

namespace demo {

// A TestConnection with the fake servers' real dictionaries, for tests of models. There are no sockets and no
// scene. The test acts as the server, or uses the fake servers' files and rules.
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

  // Replaces a dictionary. Call it before the dictionary is read: SetDictionary("workers", R"({"smith":
  // {}})").
  void SetDictionary(const std::string& name, std::string_view text) {
    storage().writeText("dict/" + name + ".json", text);
  }

  // Connects, and receives the first sync of a new player or of a saved shop.
  void Start(std::string as = "") {
    backEnds.emplace(FakeServerSettings{.beginAs = std::move(as)});
    Connect();
    commands().SendCommandToServer(commands::RKGameStartCommand());
    LetTownAnswer();
  }
  // Call it after Start. Runs a frame, and passes on the fake servers' answers to what was sent, except
  // messages that `commandList` doesn't contain.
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
