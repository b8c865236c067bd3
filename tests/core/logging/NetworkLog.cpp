/*
 * Checks the text that network messages leave in the log: one is passed to LogSend directly, and a
 * batch goes through the mapper as if it had been received. Both are tried with console printing
 * on and off.
 */
#include "core/logging/NetworkLog.h"

#include <doctest/doctest.h>

#include "core/network/RKMessage.h"
#include "libs/base/Console.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/MemoryLogHandler.h"
#include "libs/wprotocol/messages/RawDataMessage.h"

using namespace core;

TEST_CASE("messages are logged without secrets, except for those on the ignore list") {
  for (bool printing : {true, false}) {
    CAPTURE(printing);
    ResetRun();
    TheConsole().HoldBack();
    TheConsole().printing = printing;
    CustomLog::Init();
    wprotocol::MessageToPackageMapper mapper;
    network::AddGameCommandsForClient(mapper);

    NetworkLog::LogSend("xserver.login", R"({"cmd_id":"xserver.login","token":"abc"})");
    // Two of the four elements are logged: the pong is on the ignore list, and null holds no
    // message. 1.50 must keep its last zero.
    mapper.Deserialize(mapper.Serialize(wprotocol::RawDataMessage(
        "xserver.response",
        R"([{"cmd_id":"xclient.game_pong"}, {"cmd_id":"xclient.gold","n":[1.50]},null,{"x":1}])")));
    std::vector<std::string> lines;
    for (const LogRecord& record : CustomLog::memoryLogHandler().LogRecords()) {
      // Cuts off everything up to the first "] " after the source file's name, which leaves the
      // message alone.
      std::string line = record.ToText();
      lines.push_back(line.substr(line.find("] ", line.find("NetworkLog.cpp")) + 2));
    }
    CHECK(
        lines ==
        std::vector<std::string>{
            "SEND [xserver.login] ::\n{\n  \"cmd_id\": \"xserver.login\",\n  \"token\": ***\n}\n",
            "RECEIVED [xclient.gold] ::\n{\n  \"cmd_id\": \"xclient.gold\",\n  \"n\": [\n    1.50\n  ]\n}\n",
            "RECEIVED MSG WITHOUT cmd_id ::\n{\n  \"x\": 1\n}\n"});
  }
}
