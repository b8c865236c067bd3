/*
 * Drives the client's session state machine against a front in memory that plays the server, while
 * Run() lets time pass. Session records state changes and errors as texts, and the front records
 * the messages it heard, the close codes and the addresses tried, so that a test can compare whole
 * histories. A typical test connects, disturbs the session in one way, such as a dropped line, a
 * pause, silence or a wrong message, and then checks the states and the close code.
 */
#include "libs/wprotocol/session/WSystemConnectionSM.h"

#include <doctest/doctest.h>

#include "libs/wprotocol/session/SystemConnector.h"
#include "tests/libs/wprotocol/MemoryFront.h"

using namespace wprotocol;

namespace {

struct Session : Tracked {
  explicit Session(const SystemConnectionSettings& settings = {})
      : machine(front, client, *system, ticks, settings) {
    TheClock().SetByHand();
    AddCommandsForClient(mapper);
    mapper.Register("test.note", RawDataMessage::Make);
    machine.OnStateChanged.Add(this, &Session::HandleStateChanged);
    machine.OnError.Add(this, &Session::HandleError);
  }
  // Makes one text of each event: the state it started from, then the states it went through, then
  // the reason if there is one. "Connected Disconnecting WaitReconnect" is therefore a single
  // event with two steps, while two texts mean two events.
  void HandleStateChanged(const ConnectionStateChangedArgs& args) {
    std::string change = NameOf(args.startState);
    for (const StateChangeEntry& entry : args.changeCollection) change += " " + NameOf(entry.newState);
    if (args.errorReason) change += ": " + args.errorReason->message();
    changes.push_back(change);
  }
  void HandleError(const ErrorPtr& error) { errors.push_back(error->message()); }

  // Brings the session to Connected and forgets the changes on the way, so that a test sees only
  // what happens afterwards.
  void Connect() {
    machine.Connect();
    Run(ticks, 0.4);
    REQUIRE(machine.ConnectionState() == SystemConnectionState::Connected);
    changes.clear();
  }

  // The machine is built from front, client, system and ticks, so these have to be declared before
  // it.
  utils::SimpleTickProvider ticks;
  MemoryFront front{ticks};
  MessageToPackageMapper mapper;
  MessageConnectionFactory client{front, mapper};
  std::unique_ptr<WMessageConnection> system = client.CreateConnection(0);
  WSystemConnectionSM machine;
  std::vector<std::string> changes, errors;
};

using Texts = std::vector<std::string>;

}  // namespace

TEST_CASE("A session can be started and closed") {
  Session session;
  CHECK(session.changes.empty());
  CHECK_THROWS_WITH(session.machine.Disconnect(), "Cannot Disconnect connection in DisconnectedState state");

  session.machine.Connect();
  Run(session.ticks, 0.4);
  CHECK(session.front.heard == Texts{"SynchronizeMessage: ProtocolVersion=2"});
  session.machine.Disconnect();
  Run(session.ticks, 0.2);
  CHECK(session.front.closeCodes == std::vector<uint16_t>{1000});
  CHECK(session.changes == Texts{"Disconnected Connecting", "Connecting Connected", "Connected Disconnecting",
                                 "Disconnecting Disconnected"});
  CHECK(session.errors.empty());

  session.machine.Connect();  // starts a new session instead of resuming the closed one
  Run(session.ticks, 0.4);
  // A resumed session would have sent a ReconnectMessage here.
  CHECK(session.front.heard.back() == "SynchronizeMessage: ProtocolVersion=2");
}

TEST_CASE("Whether a lost session can be resumed depends on the reason") {
  // A session waits for a reconnect only if the settings allow it and the close code permits it.
  // The codes 4499 and 4500 mark the border: the first can still be resumed, the second can't.
  struct Case {
    const char* key;
    bool allowReconnect;
    uint16_t code;
    const char* change;
  } cases[] = {
      {"key", true, 1006, "Connected Disconnecting WaitReconnect"},
      {"key", true, 4005, "Connected Disconnecting WaitReconnect"},
      {"key", true, 4499, "Connected Disconnecting WaitReconnect"},
      {"key", true, 4500, "Connected Disconnecting Disconnected"},
      {"key", true, 1000, "Connected Disconnecting Disconnected"},
      {"key", true, 1009, "Connected Disconnecting Disconnected"},
      {"key", false, 1006, "Connected Disconnecting Disconnected"},
      {"", true, 1006, "Connected Disconnecting Disconnected"},
  };
  for (const Case& c : cases) {
    CAPTURE(c.code);
    Session session({.allowReconnect = c.allowReconnect});
    session.front.key = c.key;
    session.Connect();
    session.front.Drop(c.code);
    Run(session.ticks, 0.1);
    CHECK(session.changes == Texts{c.change});
  }
}

TEST_CASE("After a broken connection each message arrives once and in order, both ways") {
  Session session;
  session.Connect();
  Texts client, server;
  // Both ends use the id 5, which is how the notes of one side find the listener of the other.
  auto game = session.client.CreateConnection(5), back = session.front.server.CreateConnection(5);
  Subscription atClient =
      game->OnDataReceived.Add([&](const WMessagePtr& note) { client.push_back(TextOf(note)); });
  Subscription atServer =
      back->OnDataReceived.Add([&](const WMessagePtr& note) { server.push_back(TextOf(note)); });

  game->Send(Note("1"));
  back->Send(Note("a"));
  Run(session.ticks, 0.2);
  game->Send(Note("2"));  // "2" and "b" are lost, because the connection breaks
  back->Send(Note("b"));
  session.front.Drop(1006, IoError("the line broke"));
  // Sent while there is no connection, like "4" and "c" below. These notes have to be kept until
  // the session is resumed.
  game->Send(Note("3"));
  Run(session.ticks, 1);
  CHECK(session.changes == Texts{"Connected Disconnecting WaitReconnect: the line broke"});
  game->Send(Note("4"));
  back->Send(Note("c"));

  session.machine.Connect();
  Run(session.ticks, 0.4);
  // New notes must not overtake the kept ones: "5" has to arrive after "2", "3" and "4".
  game->Send(Note("5"));
  back->Send(Note("d"));
  Run(session.ticks, 0.2);
  // The session was resumed with its key instead of being started again, so both sides could go on
  // with their unconfirmed messages.
  CHECK(session.front.heard.back() == "ReconnectMessage: ProtocolVersion=2 key: present");
  CHECK(server == Texts{"1", "2", "3", "4", "5"});
  CHECK(client == Texts{"a", "b", "c", "d"});
  CHECK(session.machine.ConnectionState() == SystemConnectionState::Connected);
}

TEST_CASE("A paused session can be resumed until its lifetime is over") {
  Session session;
  session.Connect();
  session.machine.Pause();
  Run(session.ticks, 15);
  session.machine.Connect();
  Run(session.ticks, 0.4);
  // A pause closes the connection with 4005, one of the codes after which a session can be
  // resumed.
  CHECK(session.front.closeCodes == std::vector<uint16_t>{4005});
  CHECK(session.machine.ConnectionState() == SystemConnectionState::Connected);

  session.changes.clear();
  session.machine.Pause();
  // Makes the next attempt fail with "refused".
  session.front.deadAddresses = {""};
  Run(session.ticks, 15);
  session.machine.Connect();  // fails, and doesn't make the session last longer
  // This is 21 seconds after the pause. The first pause showed that a lifetime is longer than 15
  // seconds, so one that began again with the failed attempt would still be running now.
  Run(session.ticks, 6);
  CHECK(session.changes == Texts{"Connected Disconnecting", "Disconnecting WaitReconnect",
                                 "WaitReconnect Connecting",
                                 "Connecting Disconnecting WaitReconnect: refused",
                                 "WaitReconnect Disconnected: Tavrek timeout reached"});
}

TEST_CASE("If the server is silent, the connection counts as lost") {
  Session session;
  // Has to be set before Connect(), so that the client's first message stays unanswered.
  session.front.silent = true;
  session.machine.Connect();
  Run(session.ticks, 19.5);
  CHECK(session.machine.ConnectionState() == SystemConnectionState::Connecting);
  // The attempt is given up between 19.5 and 20.5 seconds. There is no session to resume yet, so
  // it ends in Disconnected and not in WaitReconnect.
  Run(session.ticks, 1);
  CHECK(session.changes.back() == "Disconnecting Disconnected");
  CHECK(session.changes[1] == "Connecting Disconnecting: Connection timeout");

  session.front.silent = false;
  session.Connect();
  ConfigMessage config;
  // The server replaces the client's settings. The times are in milliseconds: a ping each second,
  // and one expected from the server every three seconds.
  config.pingInterval = 1000;
  config.serverPingInterval = 3000;
  config.tavrekLifetime = 60000;
  config.maxUnconfirm = 30;
  session.front.system->Send(config);
  int pings = 0;
  Subscription counting = session.front.system->OnDataReceived.Add(
      [&](const WMessagePtr& message) { pings += dynamic_cast<PingMessage*>(message.get()) != nullptr; });
  Run(session.ticks, 10);
  // At one ping a second about ten are due. The lower bound leaves room for the timing of the
  // ticks.
  CHECK(pings > 7);
  session.front.silent = true;
  // Four ping intervals of the server are 12 seconds. Each pause of 10 seconds stays below that,
  // and a received part starts the count again, so 30 seconds without a whole message do no harm.
  for (int i = 0; i < 3; ++i) {  // parts of a long message arrive slowly
    Run(session.ticks, 10);
    session.front.OnPartReceived.Raise();
  }
  // 10.5 seconds after the last part are still allowed; the 2 seconds below make it 12.5 and end
  // the connection.
  Run(session.ticks, 10.5);
  CHECK(session.changes.empty());
  Run(session.ticks, 2);  // silent for more than four of the server's ping intervals
  // The first 4003 comes from the attempt that was never answered, the second from the silence
  // after the session had begun.
  CHECK(session.front.closeCodes == std::vector<uint16_t>{4003, 4003});
  REQUIRE(!session.changes.empty());
  CHECK(session.changes[0] == "Connected Disconnecting: Server timeout reached");
  // With the lifetime of 60 seconds from the config the session still waits, though without it the
  // pause test has given up after 21 seconds.
  Run(session.ticks, 50);
  CHECK(session.machine.ConnectionState() == SystemConnectionState::WaitReconnect);
}

TEST_CASE("If the server violates the protocol, the client closes the connection") {
  Session session;
  session.front.firstAnswer = std::make_shared<TavrekMessage>();
  session.machine.Connect();
  Run(session.ticks, 0.5);
  CHECK(session.changes[1] ==
        "Connecting Disconnecting: Wrong message order wait AcknowledgeMessage but was: TavrekMessage");
  // Back to the normal answer, or the next Connect() would fail in the same way.
  session.front.firstAnswer = nullptr;

  session.Connect();
  // Taking an id uses up a number, so the client sees a gap before the note.
  session.front.server.messageIdSource.GetId();  // the next message skips a number
  session.front.system->Send(Note("x"));
  Run(session.ticks, 0.3);
  CHECK(session.changes ==
        Texts{"Connected Disconnecting: Wrong message order error", "Disconnecting WaitReconnect"});
  // A wrong first answer closes with 4001, a gap in the numbers with 4002. After the gap the
  // session can still be resumed, because the missing message may be sent again.
  CHECK(session.front.closeCodes == std::vector<uint16_t>{4001, 4002});
}

TEST_CASE(
    "A session that has lost messages isn't resumed, even if the server doesn't know that it is closed") {
  Session session;
  session.Connect();
  // From now on nothing is confirmed, so the client has to keep all the notes below.
  session.front.silent = true;
  auto game = session.client.CreateConnection(5);
  // With the 65534th unconfirmed package the resender reports its overflow, as its own test shows.
  for (int i = 0; i < 65534; ++i) game->Send(Note("x"));
  Run(session.ticks, 0.2);
  // The session ends in Disconnected although the connection itself was sound: messages that can't
  // be kept can't be sent again either.
  CHECK(session.front.closeCodes == std::vector<uint16_t>{4505});
  CHECK(session.changes ==
        Texts{"Connected Disconnecting: Resend message queue is overflowed", "Disconnecting Disconnected"});
}

TEST_CASE("The addresses of the front are tried one after the other") {
  Session session;
  SystemConnector connector(session.machine, session.front);
  session.front.deadAddresses = {"dead"};
  session.front.silentAddresses = {"silent"};
  // The first address is refused, the second never answers and uses up the connection time-out of
  // about 20 seconds, and only then is the third tried.
  IBrambleTask<> task = connector.Connect({"dead", "silent", "good"}, {});
  // While a task is pending, a second call fails in two ways: without addresses it throws, with
  // addresses it returns a task that has already failed.
  CHECK_THROWS_WITH(connector.Connect(), "Try to call Connect second time");
  CHECK(connector.Connect({"other"}, {}).Error()->message() == "Try to call Connect second time");
  // After 19 seconds the silent address is still being waited for. At 21 the time-out is over and
  // "good" has answered.
  Run(session.ticks, 19);
  CHECK(task.isPending());
  Run(session.ticks, 2);
  CHECK(task.Status() == BrambleTaskStatus::Resolved);
  CHECK(session.front.addresses == Texts{"dead", "silent", "good"});

  session.machine.Disconnect();
  Run(session.ticks, 0.2);
  task = connector.Connect({"dead", "dead"}, {});
  Run(session.ticks, 1);
  REQUIRE(task.Error());
  CHECK(task.Error().As<ConnectionFailedForAllUriException>());

  CancellationSource unwanted;
  task = connector.Connect({"good", "good"}, unwanted.token());
  unwanted.Cancel();
  session.machine.Disconnect();
  Run(session.ticks, 1);
  CHECK(task.Error().As<TaskCancelledError>());
  // Three addresses from the first task, two from the second and one from the third: after the
  // cancellation the second "good" isn't tried.
  CHECK(session.front.addresses.size() == 6);
}
