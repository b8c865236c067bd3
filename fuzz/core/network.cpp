// Feeds random text to the reader of game messages. A message that can be read must be the same after it was
// written and read again.
#include <cstdlib>

#include "core/network/RKMessage.h"
#include "libs/base/Console.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"

using namespace network;

namespace {

const MessageToPackageMapper& Mapper() {
  static const MessageToPackageMapper mapper = [] {
    base::TheConsole().printing = false;
    MessageToPackageMapper made;
    AddGameCommandsForClient(made);
    return made;
  }();
  return mapper;
}

std::string ReadAndWrite(std::string text) {
  constexpr uint32_t response = JenkinsOneAtTimeCalculator::GetHashCode(RKMessageSequance::messageName);
  WMessagePtr message = Mapper().Deserialize({.commandId = response, .data = std::move(text)});
  return message ? Mapper().Serialize(*message).data : "";
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  std::string written;
  try {
    written = ReadAndWrite({reinterpret_cast<const char*>(data), size});
  } catch (const Error&) {
    return 0;
  }
  if (ReadAndWrite(written) != written) std::abort();
  return 0;
}
