/*
 * Parses a developer's JSON text and sends it to the server wrapped in an RK_Dev_Raw_Command.
 */
#include "core/commands/developer/RawCommandSender.h"

#include <fstream>
#include <iterator>

#include "core/commands/IRKCommandServer.h"
#include "core/commands/developer/TestCommands.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

namespace commands {
namespace {

struct RawCommandOnDisk {
  std::string cmd_name;
  // Kept as raw text, because the server gets the arguments as a JSON string, whatever fields they
  // have.
  RawJson args;
  FIELDS(Required(cmd_name), args)
};

}  // namespace

void RawCommandSender::SendRawCommand(std::string_view cmd) {
  auto raw = FromJson<RawCommandOnDisk>(cmd, GameJson, JsonReader::relaxed);
  RK_Dev_Raw_Command command{.cmd_name = raw.cmd_name};
  // Without args the optional stays unset, which differs from sending an empty string.
  if (!raw.args.text.empty()) command.command = raw.args.text;
  core::TheGame::ioc().Require<IRKCommandServer>().SendCommandToServer(std::move(command));
}

void RawCommandSender::SendCommand(const std::string& path) {
  std::ifstream file(path);
  if (!file) throw IoError("Can't read " + path);
  // Reads the whole file, line breaks included, as one command.
  SendRawCommand(std::string(std::istreambuf_iterator(file), {}));
}

}  // namespace commands
