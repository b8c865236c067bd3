/*
 * Drives a BrambleServerFacade against a simulated front server and checks how its channels to
 * three back ends open, fail, close and outlive a broken connection. Simulated time stands still
 * until Run advances the clock and the ticks, so a test acts, runs some time, and then compares
 * task outcomes or reported events. The server's side is steered through `front`: its sets of
 * dead, refused or silent names, Drop, and the connections in `backs`. The last two tests do
 * without the facade and check a limiter in front of a request manager, and a filter on a channel.
 */
#include "libs/wprotocol/BrambleServerFacade.h"

#include <doctest/doctest.h>

#include "libs/tasks/BrambleTasksUtilities.h"
#include "libs/utils/RequestCountLimiter.h"
#include "libs/wprotocol/TypedMessageFilter.h"
#include "tests/libs/wprotocol/MemoryFront.h"

using namespace wprotocol;

namespace {

using Texts = std::vector<std::string>;

// A client with three back ends behind a simulated front server.
struct Client : Tracked {
  Client() {
    // Time limits are reached by advancing this clock, so a limit of 30 s needs no real waiting.
    TheClock().SetByHand();
    MessageToPackageMapper mapper;
    AddCommandsForClient(mapper);
    mapper.Register("test.note", RawDataMessage::Make);
    // The facade takes ownership of the socket, so the raw pointer has to be taken before the
    // move. It must not be used once the facade is gone.
    auto socket = std::make_unique<MemoryFront>(ticks);
    front = socket.get();
    facade =
        std::make_unique<BrambleServerFacade>(std::move(socket), mapper, ticks, SystemConnectionSettings());
    facade->SetFrontUris({"one", "two"});
    // The tests rely on Connect returning its tasks in this order: 0 is game, 1 is chat, 2 is
    // clan.
    for (const char* back : {"game", "chat", "clan"})
      facade->RegisterNewBackConnectionData(back, AuthMessage("me", "v1", back == std::string("game")));
    facade->OnBackConnectionClosed.Add(this, &Client::HandleClosed);
  }
  void HandleClosed(const std::string& backId) { closed.push_back(backId); }

  // Returns for each task "…" while it is pending, "" after a success, or its error.
  Texts Outcome(const std::vector<IBrambleTask<std::string>>& tasks) {
    Texts texts;
    for (const IBrambleTask<std::string>& task : tasks)
      texts.push_back(task.isPending() ? "…" : task.Error() ? task.Error()->message() : "");
    return texts;
  }

  // Both the socket and the facade are built with these ticks. Members are destroyed in reverse
  // order, so this one has to stand before `facade` to outlive it.
  utils::SimpleTickProvider ticks;
  MemoryFront* front = nullptr;
  std::unique_ptr<BrambleServerFacade> facade;
  Texts closed;
};

}  // namespace

TEST_CASE("Each back end gets a channel, even if others fail") {
  Client client;
  // Three different failures: the first address refuses the connection, chat answers with an
  // error, and clan doesn't answer at all.
  client.front->deadAddresses = {"one"};
  client.front->refusedBacks = {"chat"};
  client.front->silentBacks = {"clan"};
  Texts errors;
  Subscription failed =
      client.facade->OnError.Add([&](const ErrorPtr& error) { errors.push_back(error->message()); });
  std::vector<IBrambleTask<std::string>> tasks = client.facade->Connect();
  // One second is ten ticks, and each message takes one. That is enough to fail at "one", open
  // "two" and ask for the channels, so only clan is still pending.
  Run(client.ticks, 1);
  CHECK(client.Outcome(tasks) == Texts{"", "Connection to back id chat Failed", "…"});
  // The outer error names the back end, and the inner one keeps what the server answered.
  CHECK(tasks[1].Error()->inner()->message() ==
        "Error response for request. Error: ErrorMessage Message:refused");
  // Together with the first second this exceeds the limit of 30 s for clan's answer.
  Run(client.ticks, 30);
  CHECK(client.Outcome(tasks)[2] == "Connection to back id clan Failed");
  // OnError gets the cause itself, while the task above shows the error wrapped around it.
  CHECK(errors.back() == "Task timeout 30 s");
  CHECK(client.facade->IsConnected("game"));
  CHECK_FALSE(client.facade->IsConnected("clan"));

  // These calls throw at once. A registered back end without a channel and an unknown id give
  // different errors.
  CHECK_THROWS_WITH(client.facade->SendMessage("chat", Note("x")),
                    "Connection is not yet established to back id:chat");
  CHECK_THROWS_WITH(client.facade->SendMessage("other", Note("x")),
                    "Not found connection with back id:other");
  CHECK_THROWS_WITH(client.facade->RegisterNewBackConnectionData("game", AuthMessage("me", "v1", true)),
                    "Cannot register back 'game' while connected");

  client.front->refusedBacks.clear();
  client.front->silentBacks.clear();
  tasks = client.facade->Connect();  // only opens the failed channels
  Run(client.ticks, 1);
  CHECK(client.Outcome(tasks) == Texts{"", "", ""});
  // No third attempt was made, so the second Connect used the session that was already open.
  CHECK(client.front->addresses == Texts{"one", "two"});
}

TEST_CASE("Without the front server no back end can be reached") {
  Client client;
  client.front->deadAddresses = {"one", "two"};
  std::vector<IBrambleTask<std::string>> tasks = client.facade->Connect();
  Run(client.ticks, 1);
  CHECK(client.Outcome(tasks)[2] ==
        "System connaction not connected, and back connection to back Id clan too ");

  // Both addresses would work now, so the failure below comes from DisconnectAll alone.
  client.front->deadAddresses.clear();
  tasks = client.facade->Connect();
  client.facade->DisconnectAll();  // so the second address isn't tried
  Run(client.ticks, 1);
  CHECK(client.Outcome(tasks)[0] ==
        "System connaction not connected, and back connection to back Id game too ");
  // Two attempts by the first Connect, and one by the second before it was stopped.
  CHECK(client.front->addresses.size() == 3);
}

TEST_CASE("A closed channel is reported, even if messages arrive out of order") {
  Client client;
  client.facade->Connect();
  Run(client.ticks, 1);
  // Taking a number leaves a gap: if the last package was n, the next one carries n + 2.
  client.front->server.messageIdSource.GetId();  // as if a package was lost
  client.front->backs["chat"]->Send(FrontDisconnectedMessage(5));
  Run(client.ticks, 0.2);
  CHECK(client.closed == Texts{"chat"});
}

TEST_CASE("Channels survive a broken connection, and end with the session") {
  Client client;
  std::vector<IBrambleTask<std::string>> tasks = client.facade->Connect();
  Run(client.ticks, 1);
  Texts heard;
  Subscription chat = client.facade->BackConnection("chat").OnDataReceived.Add(
      [&](const WMessagePtr& message) { heard.push_back(TextOf(message)); });
  client.front->Drop(1006);
  // Drop has closed the server's side to all but system messages, so this note waits in the
  // resender until the session resumes.
  client.front->backs["chat"]->Send(Note("while you were away"));
  Run(client.ticks, 1);
  CHECK_THROWS_WITH(client.facade->Connect(), "From state WaitReconnect you will need call ReConnect()");
  // The server recognises the session by its key and keeps channels and counters. A new session
  // would clear them, and the waiting note, too.
  IBrambleTask<> again = client.facade->Reconnect();
  Run(client.ticks, 1);
  CHECK(again.Status() == BrambleTaskStatus::Resolved);
  CHECK(heard == Texts{"while you were away"});
  // A broken connection alone doesn't count as the closing of a channel.
  CHECK(client.closed.empty());

  std::string reason;
  Subscription failed = client.facade->OnError.Add([&](const ErrorPtr& error) { reason = error->message(); });
  client.front->backs["chat"]->Send(FrontDisconnectedMessage(5));
  Run(client.ticks, 0.2);
  CHECK(client.closed == Texts{"chat"});
  CHECK(reason == "ClosedByServerException: closeCode: 5 for entry: chat");

  client.facade->Disconnect("game");
  client.facade->Disconnect("clan");  // the last channel, so the session ends, too
  Run(client.ticks, 0.2);
  CHECK(client.closed == Texts{"chat", "game", "clan"});
  // Drop leaves no entry here, so the only code is the client's own close after its last channel
  // ended.
  CHECK(client.front->closeCodes == std::vector<uint16_t>{1000});
}

TEST_CASE("Requests to a back end are answered, cancelled, or end with the channel") {
  Client client;
  std::vector<IBrambleTask<std::string>> tasks = client.facade->Connect();
  Run(client.ticks, 1);
  // The server's end of the channel. The reference is valid until a new session clears `backs`.
  WMessageConnection& game = *client.front->backs["game"];
  std::vector<uint16_t> ids;
  Subscription requests = game.OnRequest.Add([&](uint16_t id, const WMessagePtr&) { ids.push_back(id); });

  CancellationSource cancellation;
  std::vector<IBrambleTask<WMessagePtr>> answers;
  answers.push_back(client.facade->SendRequestResponceMessage("game", std::make_shared<Note>("a")));
  answers.push_back(
      client.facade->SendRequestResponceMessage("game", std::make_shared<Note>("b"), cancellation.token()));
  answers.push_back(client.facade->SendRequestResponceMessage("game", std::make_shared<Note>("c")));
  Run(client.ticks, 0.2);
  cancellation.Cancel();
  REQUIRE(ids.size() == 3);
  // Answers are matched by id, not by order. The one to the cancelled request comes first and must
  // neither change its task nor end up with another.
  game.SendResponse(Note("to b"), ids[1]);
  game.SendResponse(Note("to a"), ids[0]);
  Run(client.ticks, 0.2);
  CHECK(TextOf(answers[0].Result()) == "to a");
  CHECK(answers[1].Error().As<TaskCancelledError>());
  CHECK(answers[2].isPending());
  client.front->Drop(4500);
  Run(client.ticks, 0.2);
  CHECK(answers[2].Error().As<TaskCancelledError>());
}

TEST_CASE("Only a limited number of requests run at once") {
  // Stands behind the limiter: it records the requests that get through, and their tasks stay open
  // until the test completes them through `sources`.
  struct Base : utils::IRequestResponseManager<int, int> {
    IBrambleTask<int> RegisterRequest(int request, CancellationToken token) override {
      started.push_back(request);
      sources.push_back(UnsafeCompletionSource<int>::Create(token));
      return sources.back().ResultTask();
    }
    void CancelAllRequests() override {
      for (const auto& source : sources) source.TryCancelTask();
    }
    std::vector<int> started;
    std::vector<UnsafeCompletionSource<int>> sources;
  } base;
  utils::RequestCountLimiter<int, int> limiter(base, 2);
  CancellationSource cancellation;
  std::vector<IBrambleTask<int>> tasks;
  for (int i = 0; i < 6; ++i)
    tasks.push_back(limiter.RegisterRequest(i, i == 2 ? cancellation.token() : CancellationToken()));
  cancellation.Cancel();
  // With a limit of 2 only 0 and 1 have started. Request 2 was cancelled while it waited, so it
  // never reaches `base`.
  CHECK(base.started == std::vector{0, 1});
  base.sources[1].SetValue(10);
  base.sources[0].SetError(Error("no"));
  // A failure frees a place just like a success. The waiting requests follow in order, without the
  // cancelled 2.
  CHECK(base.started == std::vector{0, 1, 3, 4});
  CHECK(tasks[1].Result() == 10);
  CHECK(tasks[0].Error()->message() == "no");
  CHECK(tasks[2].Error().As<TaskCancelledError>());
  // This ends 3 and 4, which are running, and 5, which still waits. Their places are free
  // afterwards, so request 7 starts at once.
  limiter.CancelAllRequests();
  for (int i = 3; i < 6; ++i) CHECK(tasks[i].Error().As<TaskCancelledError>());
  tasks.push_back(limiter.RegisterRequest(7));
  CHECK(base.started.back() == 7);
}

TEST_CASE("A filter passes messages of one kind") {
  utils::SimpleTickProvider ticks;
  MemoryFront front(ticks);
  TypedMessageFilter<RawDataMessage> notes(*front.system);
  Texts heard;
  Subscription received = notes.OnDataReceived.Add(
      [&](const std::shared_ptr<RawDataMessage>& note) { heard.push_back(note->Data); });
  front.system->OnDataReceived.Raise(std::make_shared<PingMessage>());
  // Note is derived from RawDataMessage, and the filter lets derived types through.
  front.system->OnDataReceived.Raise(std::make_shared<Note>("hello"));
  CHECK(heard == Texts{"hello"});
}
