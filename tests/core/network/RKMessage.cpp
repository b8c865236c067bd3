/*
 * Checks how game messages become packages and are read back. A package carries the hash of a
 * message name as its command id, and JSON as its data. Sides holds a mapper for each end, so that
 * the server can read what the client wrote, while Receive feeds hand-written data to the client.
 * The last tests cover the report of a failed send and the text of nested errors.
 */
#include "core/network/RKMessage.h"

#include <doctest/doctest.h>

#include "core/network/RKErrorBase.h"
#include "libs/base/Text.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"

using namespace network;

namespace {

struct Sides {
  Sides() {
    AddGameCommandsForClient(client);
    AddGameCommandsForServer(server);
  }
  WMessagePtr Receive(std::string_view name, std::string data) {
    return client.Deserialize(
        {.commandId = JenkinsOneAtTimeCalculator::GetHashCode(name), .data = std::move(data)});
  }
  MessageToPackageMapper client, server;
};

}  // namespace

TEST_CASE("A game message is sent under its own name, with all its keys") {
  Sides sides;
  RKMessage message;
  message.cmd_id = "xserver.buy";
  // args holds raw JSON text, which goes into the message as it stands, without quotes or escapes.
  message.args.text = "{\"count\":2}";
  message.session_id = -1;
  WPackage package = sides.client.Serialize(message);
  CHECK(package.commandId == JenkinsOneAtTimeCalculator::GetHashCode("xserver.buy"));
  CHECK(package.DataFormat() == WSupportedFormats::Json);
  CHECK(package.data ==
        "{\"name\":null,\"destBackId\":null,\"dispatch_time\":0.0,\"cmd_id\":\"xserver.buy\",\"transaction_"
        "id\":0,"
        "\"args\":{\"count\":2},\"session_id\":-1}");

  auto read = std::dynamic_pointer_cast<RKMessage>(sides.server.Deserialize(package));
  REQUIRE(read);
  CHECK(ToJson(*read) == package.data);
}

TEST_CASE("Game messages arrive alone or together") {
  Sides sides;
  struct Case {
    const char* name;
    const char* data;
    const char* commands;  // null if no message comes out
  } cases[] = {
      {"xserver.response", R"([{"cmd_id":"a","new":1},null,{"cmd_id":"b","args":[1]}])", "a b"},
      {"xserver.response", R"({"cmd_id":"a"})", "a"},
      {"xserver.<cmd_id>", R"({"cmd_id":"a"})", "a"},
      {"xserver.<cmd_id>", "null", nullptr},
      {"xserver.<cmd_id>", "", nullptr},
      {"xserver.response", "", nullptr},
  };
  for (const Case& c : cases) {
    CAPTURE(c.data);
    WMessagePtr message = sides.Receive(c.name, c.data);
    REQUIRE((message != nullptr) == (c.commands != nullptr));
    if (!message) continue;
    std::vector<std::string> commands;
    // A sequance and a single message are both reduced to a list of cmd_ids, so the table doesn't
    // have to say which of them comes out.
    if (auto sequance = std::dynamic_pointer_cast<RKMessageSequance>(message))
      for (const auto& part : sequance->messages) commands.push_back(part->cmd_id);
    else
      commands.push_back(std::dynamic_pointer_cast<RKMessage>(message)->cmd_id);
    CHECK(Join(commands, " ") == c.commands);
  }
  // The last two are valid JSON but hold no message objects; they must fail like the malformed
  // texts instead of being skipped like null.
  for (const char* broken : {"{", "[{]", "{}x", "[1]", "7"})
    CHECK_THROWS_AS(sides.Receive("xserver.response", broken), Error);
}

TEST_CASE("The message about a second login is read as a fatal error") {
  // The data is empty here, so the whole content of the error is supplied on the reading side.
  auto message = std::dynamic_pointer_cast<RKMessage>(Sides().Receive("xserver.FAIL", ""));
  REQUIRE(message);
  CHECK(message->cmd_id == "xclient.error");
  CHECK(message->args.text == R"({"fatal":1,"error_msg":"duplicate found","type":"duplicate_found",)"
                              R"("local_key":"error/duplicate_found/description"})");
}

TEST_CASE("A message reports once that it couldn't be sent") {
  RKMessage message;
  int told = 0;
  message.onSendFailed.Add([&](RKMessage&) { ++told; }).Keep();
  message.ShootFailedToSendEvent();
  message.ShootFailedToSendEvent();
  CHECK(told == 1);
}

TEST_CASE("An error's text also contains the texts of its causes") {
  CHECK(RKErrorBase(Error("outer", Error("inner"))).errorMessage == ":::outer:::inner");
}
