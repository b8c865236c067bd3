/*
 * Exercises resending, pings and time-outs over a line in memory, with the clock set by hand. What
 * the client sends ends up as bytes in line.sent, where the tests read the package numbers. What
 * it receives is raised as bytes on line.OnDataReceived. Run() lets time pass in ticks, so the
 * tests are scripts of sending, receiving and waiting.
 */
#include "libs/wprotocol/session/MessageResender.h"

#include <doctest/doctest.h>

#include "libs/wprotocol/session/PingProvider.h"
#include "tests/libs/wprotocol/Line.h"
#include "tests/libs/wprotocol/MemoryFront.h"

using namespace wprotocol;

namespace {

// A client's connection, with the test at the other end.
struct Client {
  Client() {
    TheClock().SetByHand();
    connection.packageConnection.PassOnlySystemMessages = false;
  }
  // Returns the numbers of the packages that were sent since the last call.
  std::vector<int> Sent() {
    std::vector<int> numbers;
    // The exchange empties line.sent, so the next call doesn't report these packages again.
    for (const std::string& bytes : std::exchange(line.sent, {})) numbers.push_back(ParseNumber16(bytes));
    return numbers;
  }
  void Receive(WPackage package) { line.OnDataReceived.Raise(package.SerializeToBinary()); }

  // The order of the members matters: connection is built from line and mapper, and messages is
  // created by connection.
  Line line;
  MessageToPackageMapper mapper;
  MessageConnectionFactory connection{line, mapper};
  std::unique_ptr<WMessageConnection> messages = connection.CreateConnection(0);
  utils::SimpleTickProvider ticks;
};

using Numbers = std::vector<int>;

}  // namespace

TEST_CASE("Packages are kept until the other side has confirmed them") {
  struct Case {
    int first, last, acknowledged;
    Numbers left;
  } cases[] = {
      {5, 9, 7, {8, 9}},
      {5, 9, 9, {}},
      {5, 9, 3, {5, 6, 7, 8, 9}},   // confirms an older package
      {5, 9, 12, {5, 6, 7, 8, 9}},  // confirms a package that was never sent
      {65534, 2, 65535, {1, 2}},    // after 65535 the numbers begin again with 1
      {65534, 2, 1, {2}},
      {65534, 2, 0, {65534, 65535, 1, 2}},  // 0: the other side has received nothing
  };
  for (const Case& c : cases) {
    CAPTURE(c.acknowledged);
    Client client;
    MessageResender resender(client.connection);
    // The last number may be smaller than the first, so the loop ends at the number after it: from
    // 65534 to 2 it sends 65534, 65535, 1 and 2, and stops at 3.
    for (uint16_t number = c.first; number != MessageIdSource::Next(c.last);
         number = MessageIdSource::Next(number))
      client.connection.packageConnection.Send({.packageNum = number});
    // A package with number 0 isn't kept: 0 is in none of the expected lists.
    client.connection.packageConnection.Send({.packageNum = 0});
    // Drops the first transmissions, so that only resent packages are compared below.
    client.Sent();
    client.Receive({.packageNum = 1, .lastPackageNumber = uint16_t(c.acknowledged)});

    // Resending doesn't use up a package: without a new confirmation the second round sends the
    // same list.
    for (int time = 0; time < 2; ++time) {
      resender.Resend();
      // A resent package confirms package 1, which arrived only after the first transmission. This
      // must be read before Sent() empties the line.
      if (!client.line.sent.empty()) CHECK(ParseNumber16(client.line.sent[0], 2) == 1);
      CHECK(client.Sent() == c.left);
    }
  }
}

TEST_CASE("An overflow is reported when unconfirmed packages use up all numbers") {
  Client client;
  MessageResender resender(client.connection);
  int overflows = 0;
  Subscription overflow = resender.OnOverflow.Add([&] { ++overflows; });
  client.connection.packageConnection.PassOnlySystemMessages = true;
  for (int number = 1; number <= 65533; ++number)
    client.connection.packageConnection.Send({.packageNum = uint16_t(number)});
  CHECK(overflows == 0);
  client.connection.packageConnection.Send({.packageNum = 65534});
  CHECK(overflows == 1);
}

TEST_CASE("A ping is sent after silence, or after many packages were received") {
  Client client;
  PingProvider pings(*client.messages, client.connection.packageConnection, client.ticks);
  pings.SetPingInterval(5000);
  pings.SetMaxUnconfirmed(3);
  Run(client.ticks, 6);
  CHECK(client.Sent().empty());  // pings aren't active yet

  pings.Activate();
  CHECK_THROWS_WITH(pings.Activate(), "Cannot activate PingProvider in active state");
  // Together 3 and 4.5 seconds exceed the interval of 5, but the package sent in between starts
  // the silence anew. One more second makes it 5.5, and the ping follows as a package with number
  // 0.
  Run(client.ticks, 3);
  client.connection.packageConnection.Send({.packageNum = 1});
  Run(client.ticks, 4.5);
  CHECK(client.Sent() == Numbers{1});
  Run(client.ticks, 1);
  CHECK(client.Sent() == Numbers{0});

  // Three received packages are within the limit. The fourth brings a ping, and the count starts
  // again.
  for (int i = 0; i < 3; ++i) client.Receive({});
  CHECK(client.Sent().empty());
  client.Receive({});
  CHECK(client.Sent() == Numbers{0});
  client.Receive({});
  client.Receive({});
  // Two packages are waiting, which is above the new limit, so the setter itself has to send the
  // ping.
  pings.SetMaxUnconfirmed(1);
  CHECK(client.Sent() == Numbers{0});
  Run(client.ticks, 2);
  // The same holds for the interval: 2 seconds of silence were too few for 5000 but are too many
  // for 1000.
  pings.SetPingInterval(1000);
  CHECK(client.Sent() == Numbers{0});

  pings.Deactivate();
  Run(client.ticks, 6);
  CHECK(client.Sent().empty());
}

TEST_CASE("A time-out fires once for each start") {
  Client client;
  TimeoutModule timeout(client.ticks);
  int fired = 0;
  Subscription reached = timeout.OnTimeout.Add([&] { ++fired; });
  timeout.Timeout = 1000;
  timeout.Start();
  CHECK_THROWS_WITH(timeout.Start(), "TimeoutModule double start attempt");
  Run(client.ticks, 0.5);
  timeout.Timeout = 2000;  // now two seconds after Start()
  Run(client.ticks, 1);
  CHECK_FALSE(timeout.TimeoutReached());
  // Moves the clock to 2.5 seconds after the start without a tick, so TimeoutReached() has to look
  // at the clock itself.
  TheClock().Advance(1);
  CHECK(timeout.TimeoutReached());  // even before the next tick
  Run(client.ticks, 5);
  CHECK(fired == 1);
  timeout.Reset();
  CHECK_FALSE(timeout.TimeoutReached());
}
