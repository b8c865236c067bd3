#include "core/logging/NetworkLog.h"

#include <doctest/doctest.h>

#include <filesystem>

#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "libs/base/Console.h"

using namespace core;

TEST_CASE("messages are logged but for those on the ignore list, without their secrets") {
  engine::FileRoot program(engine::TheDevice().persistentFolder);
  program.Write("assets/resources/Settings/Debug/ServerLogIgnoreList.txt",
                "xclient.ping\r\n\n xclient.pong ");
  std::filesystem::path before = std::filesystem::current_path();
  std::filesystem::current_path(program.folder());
  std::vector<std::string> lines;
  auto listening = TheConsole().onLine.Add(
      [&](const ConsoleLine& line) { lines.push_back(line.text.substr(line.text.find("] ") + 2)); });

  NetworkLog::LogSend(R"({"cmd_id":"xserver.login","token":"abc"})");
  NetworkLog::LogReceiveSequance(
      R"([{"cmd_id":"xclient.pong"},{"cmd_id":"xclient.gold","n":1},{"CMD_ID":"x"}])");
  std::filesystem::current_path(before);
  CHECK(lines == std::vector<std::string>{
                     "SEND [xserver.login] ::\n{\n  \"cmd_id\": \"xserver.login\",\n  \"token\": ***\n}",
                     "RECEIVED [xclient.gold] ::\n{\n  \"cmd_id\": \"xclient.gold\",\n  \"n\": 1\n}",
                     "RECEIVED MSG WITHOUT cmd_id ::\n{\n  \"CMD_ID\": \"x\"\n}"});
}
