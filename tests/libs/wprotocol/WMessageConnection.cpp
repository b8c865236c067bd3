/*
 * Checks the message layer, from message objects down to bytes: how a mapper turns messages into
 * packages and back, and how channels share one numbered stream of packages. Some tests need only
 * a mapper; the others join a client and a server in TwoSides. Its lines pass bytes on at once, so
 * the other side's handlers have run before a Send returns. Client and server register different
 * commands, so a message has to be read with the mapper of its receiver. On a channel, unreadable
 * content is reported through OnError, while wrong calls throw.
 */
#include "libs/wprotocol/WMessageConnection.h"

#include <doctest/doctest.h>

#include "libs/base/Base64.h"
#include "libs/base/Json.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"
#include "libs/wprotocol/messages/BackMessages.h"
#include "libs/wprotocol/messages/DefaultCommands.h"
#include "libs/wprotocol/messages/FrontMessages.h"
#include "libs/wprotocol/messages/SystemMessages.h"
#include "tests/libs/wprotocol/Line.h"

using namespace wprotocol;

namespace {

// A client and a front server, connected in memory.
struct TwoSides {
  TwoSides() {
    AddCommandsForClient(clientMapper);
    AddCommandsForServer(serverMapper);
    clientEnd.JoinTo(serverEnd);
    // There is no handshake here that would open the session. Without this line only packages with
    // the number 0 would be sent.
    client.packageConnection.PassOnlySystemMessages = server.packageConnection.PassOnlySystemMessages = false;
  }
  Line clientEnd, serverEnd;
  MessageToPackageMapper clientMapper, serverMapper;
  // Each factory is built from a line and a mapper, so it has to be declared after them.
  MessageConnectionFactory client{clientEnd, clientMapper}, server{serverEnd, serverMapper};
};

}  // namespace

TEST_CASE("Messages have their exact bytes on the wire, and the other side reads them") {
  MessageToPackageMapper client, server;
  AddCommandsForClient(client);
  AddCommandsForServer(server);
  ConfigMessage config;
  config.pingInterval = 5000, config.serverPingInterval = 3000;
  config.tavrekLifetime = 20000, config.maxUnconfirm = 30;
  FrontClientBroadcastMessage broadcast;
  broadcast.groupId = "g", broadcast.messageFlags = BroadcastMessageFlags::SendEchoBack;
  broadcast.messageToBroadcast = std::make_shared<ReconnectMessage>("k");

  // Compares the bytes and flags, then reads the package and writes the result again. The second
  // writing also catches a field that got lost but doesn't appear in ToString.
  auto check = [](const MessageToPackageMapper& reader, const IWMessage& message, const char* data,
                  int flags) {
    CAPTURE(message.ToString());
    // Writing needs no registered command, but reading does, so the receiver's mapper can do both
    // here.
    WPackage package = reader.Serialize(message);
    CHECK(ToHex(package.data) == data);
    CHECK(package.flags == flags);
    WMessagePtr read = reader.Deserialize(package);
    CHECK(read->ToString() == message.ToString());
    CHECK(reader.Serialize(*read).data == package.data);
  };
  // One parameter of two bytes with the value 2. In this table the flag 0x10 is set just where the
  // data starts with parameters.
  check(server, SynchronizeMessage(), "01 02 00 02", 0x10);
  check(server, ReconnectMessage("\xAA\xBB\xCC"), "01 02 00 02 AA BB CC", 0x10);
  check(server, PingMessage(), "", 0);
  check(client, AcknowledgeMessage("\x01\x02"), "01 02", 0);
  check(client, AcknowledgeMessage(), "", 0);
  // Four parameters, each after its length: 5000 is 00 00 13 88 in four bytes, and 30 is 00 1E in
  // two.
  check(client, config, "04 04 00 00 13 88 04 00 00 0B B8 04 00 00 4E 20 02 00 1E", 0x10);
  check(client, ErrorMessage("no"), "6E 6F", 0);
  // 4501 is 0x1195. It is the body, not a parameter, so neither a count nor a length precedes it.
  check(client, FatalErrorMessage(4501), "11 95", 0);
  check(client, TavrekMessage(), "", 0);
  check(server, FrontConnectMessage("b1"), "01 02 62 31", 0x10);
  // The body after "b1" is a whole package: a header of 14 bytes, in which only the command id 0C
  // E9 A9 9E isn't zero, and no data, as a ping has none.
  check(server, FrontConnectMessage("b1", std::make_shared<PingMessage>()),
        "01 02 62 31 00 00 00 00 0C E9 A9 9E 00 00 00 00 00 00", 0x10);
  check(server, FrontDisconnectMessage(), "", 0);
  check(server, FrontRequestTime(), "", 0);
  check(client, FrontBackIDMessage(7), "01 02 00 07", 0x10);
  check(client, FrontDisconnectedMessage(5), "01 02 00 05", 0x10);
  // The time travels as decimal text: these are the characters of "1500".
  check(client, FrontTimeMessage(1500), "31 35 30 30", 0);
  check(client, AckMessage("ok"), "6F 6B", 0);
  // Here the carried message has no header of its own. Its command id and its flags, 00 10, are
  // the third and fourth parameter, and its data is the body, which ends with "k" as 6B.
  check(server, broadcast, "04 01 67 01 02 04 3D 79 7F F8 02 00 10 01 02 00 02 6B", 0x10);
}

TEST_CASE("A package with the wrong content for its name is an error, not a message") {
  struct Case {
    const char* name;
    const char* data;
    const char* error;
  } cases[] = {
      {"wconnection.conf", "03 01 01 01 01 01 01", "Expected 4 parameters but got 3"},
      // Numbers of one byte, instead of four or two.
      {"wconnection.conf", "04 01 01 01 01 01 01 01 01", "Internal Mapping exception"},
      {"wconnection.fatal_error", "11", "Data is null or have wrong Length"},
      {"wconnection.error", "", "Parse ErrorMessage failed"},
      {"front.back_id", "02 01 01 01 01", "Wait 1 parameter but was 2"},
      {"front.back_id", "01 02 00 00", "Internal Mapping exception"},
      {"front.disconnected", "00", "Expected 1 parameter but got 0"},
      {"front.time", "", "Null time-stamp data for FrontTimeMessage"},
      {"front.time", "6E 6F", "Internal Mapping exception"},
      {"xserver.ack", "", "Parse AckMessage failed"},
      // Only servers can read this message.
      {"front.connect", "01 01 41", "Cannot find mapper for '949349538'"},
  };
  TwoSides sides;
  auto channel = sides.client.CreateConnection(1);
  std::string error;
  Subscription failed = channel->OnError.Add([&](const ErrorPtr& problem) { error = problem->message(); });
  Subscription received =
      channel->OnDataReceived.Add([&](const WMessagePtr&) { FAIL("a message came out"); });
  for (const Case& c : cases) {
    CAPTURE(c.name);
    // On the wire a command is known by the hash of its name.
    uint32_t id = JenkinsOneAtTimeCalculator::GetHashCode(c.name);
    // The package number stays 0, which the order check lets pass, so the only error reported is
    // the one about the content.
    sides.serverEnd.Send(
        WPackage{.commandId = id, .channelId = 1, .data = FromHex(c.data)}.SerializeToBinary());
    CHECK(error == c.error);
  }
}

TEST_CASE("A message can contain another one, but this one can't contain a third") {
  MessageToPackageMapper mapper;
  AddCommandsForServer(mapper);
  auto innermost = std::make_shared<FrontConnectMessage>("a");
  auto inner = std::make_shared<FrontConnectMessage>("b", innermost);
  // Writing accepts three levels. It is the reader that refuses them, which limits how deeply it
  // can nest.
  WPackage package = mapper.Serialize(FrontConnectMessage("c", inner));
  CHECK_THROWS_WITH(mapper.Deserialize(package), "A message that is carried can't carry another");
}

TEST_CASE("The login message contains the player's login and an id of the client's run") {
  AuthMessage game("who am I", "v1", true, {{"some_extra", "value"}}), chat("who am I", "v1", false);
  Json extra = Json::Parse(game.Extra), other = Json::Parse(chat.Extra);
  // The instance isn't known beforehand, so it is taken from the result and put into the expected
  // text.
  std::string instance = extra["instance"].AsText();
  CHECK(game.Extra ==
        "{\"instance\":\"" + instance + "\",\"main\":\"1\",\"version\":\"v1\",\"some_extra\":\"value\"}");
  CHECK((instance.back() - '0') % 2 == 1);
  // Two messages of one run share the instance, so a server can tell that they come from the same
  // client.
  CHECK(other["instance"] == extra["instance"]);
  CHECK(other["main"].AsText() == "0");

  MessageToPackageMapper mapper;
  AddCommandsForServer(mapper);
  WPackage package = mapper.Serialize(game);
  // The login may contain spaces, as it does here, but Base64 has none. So the last space is the
  // one that separates the two parts.
  CHECK(package.data == "who am I " + ToBase64(game.Extra));
  auto read = std::dynamic_pointer_cast<AuthMessage>(mapper.Deserialize(package));
  CHECK(read->AuthString == game.AuthString);
  CHECK(read->Extra == game.Extra);

  // Additional values can't replace those that the message sets itself.
  CHECK_THROWS_WITH(AuthMessage("a", "v1", true, {{"version", "v2"}}),
                    "Attempt to override exist extra data with key version. Exist data v1 new data v2");
  CHECK_THROWS_AS(AuthMessage("", "v1", true), ArgumentMissingError);
}

TEST_CASE("The id of a back end may have at most 255 characters") {
  MessageToPackageMapper mapper;
  // The length of a parameter is written as one byte, so 255 is the most it can express.
  FrontConnectMessage message(std::string(255, 'x'));
  CHECK_NOTHROW(mapper.Serialize(message));
  // The id can still change after construction, so its length is checked when the message is
  // serialized.
  message.backId += 'x';
  CHECK_THROWS_WITH(mapper.Serialize(message), "Max backId length: 255 but was 256");
}

TEST_CASE("Packages are numbered over all channels, and their order is checked") {
  TwoSides sides;
  auto system = sides.client.CreateConnection(0), game = sides.client.CreateConnection(7);
  auto answers = sides.server.CreateConnection(7);

  game->Send(FrontDisconnectMessage());
  // A ping gets the number 0, but the FrontDisconnectMessage sent on this same channel below is
  // counted. So the kind of message decides, not the channel.
  system->Send(PingMessage());
  CHECK_THROWS(game->Send(FrontConnectMessage()));  // not sent: takes no number
  // This is the server's package 1. The client's next package confirms it in its second field.
  answers->Send(FrontDisconnectMessage());
  system->Send(FrontDisconnectMessage());
  std::vector<uint16_t> numbers, acknowledged;
  for (const std::string& bytes : sides.clientEnd.sent) {
    numbers.push_back(ParseNumber16(bytes, 0));
    acknowledged.push_back(ParseNumber16(bytes, 2));
  }
  // If the failed Send had used up a number, the last one would be 3, and the receiver would see a
  // gap.
  CHECK(numbers == std::vector<uint16_t>{1, 0, 2});
  CHECK(acknowledged == std::vector<uint16_t>{0, 0, 1});

  std::string error;
  IncomingMessageCounter& counter = sides.client.incomingMessageCounter;
  Subscription failed =
      counter.OnError.Add([&](const ErrorPtr& problem) { error += problem->message() + "\n"; });
  // The counter stands at 1 after the server's package above. Nobody has opened channel 99, but
  // its packages count as well, since the order belongs to the connection.
  for (uint16_t number : {2, 3, 0, 5, 6, 65535, 1})
    sides.serverEnd.Send(WPackage{.packageNum = number, .channelId = 99}.SerializeToBinary());
  // After a gap the counter goes on from the number that came: 5 is reported, and then 6 fits.
  CHECK(error ==
        "Wrong package order: current 3, expected 4, real 5\n"
        "Wrong package order: current 6, expected 7, real 65535\n");
  // 65535 is followed by 1, because 0 is kept for packages that aren't counted.
  CHECK(counter.GetId() == 1);
}

TEST_CASE("An answer has the id of its request") {
  TwoSides sides;
  auto client = sides.client.CreateConnection(0), server = sides.server.CreateConnection(0);
  std::vector<std::string> heard;
  Subscription request = server->OnRequest.Add([&](uint16_t id, const WMessagePtr&) {
    heard.push_back("request " + std::to_string(id));
    server->SendResponse(FrontBackIDMessage(3), id);
  });
  Subscription response = client->OnResponse.Add([&](uint16_t id, const WMessagePtr& message) {
    heard.push_back("response " + std::to_string(id) + " " + message->ToString());
  });
  // An answer also carries an id, but it must not be taken for a request.
  Subscription none = client->OnRequest.Add([&](uint16_t, const WMessagePtr&) { heard.push_back("wrong"); });
  FrontConnectMessage connect("game");
  client->SendRequest(connect, 7);
  // Without an id this is no request, so it adds nothing to `heard`.
  client->Send(connect);
  CHECK(heard == std::vector<std::string>{"request 7", "response 7 FrontBackIDMessage: backId:3"});
  CHECK_THROWS_WITH(client->SendRequest(connect, 0), "Request Id cannot be zero");
  CHECK_THROWS_WITH(client->SendResponse(connect, 0), "Response Id cannot be zero");
}

TEST_CASE("A channel may be closed by the message that it delivers") {
  TwoSides sides;
  auto client = sides.client.CreateConnection(4), server = sides.server.CreateConnection(4);
  // The handler destroys the connection that is just calling it, so the delivery must not touch
  // the connection afterwards.
  Subscription heard = client->OnDataReceived.Add([&](const WMessagePtr&) { client.reset(); });
  server->SendResponse(FrontDisconnectedMessage(), 9);
  CHECK(!client);
}
