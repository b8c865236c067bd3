// Feeds random bytes to the client's and the server's readers of packages and messages. A message that can be
// read must be the same after it was written and read again.
#include <cstdio>
#include <cstdlib>

#include "libs/utils/JenkinsOneAtTimeCalculator.h"
#include "libs/wprotocol/messages/DefaultCommands.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"

using namespace wprotocol;

namespace {

// "@" and the next byte stand for the hash of one of these names, which random bytes would never contain.
constexpr std::string_view names[] = {"wconnection.synchronize",
                                      "wconnection.reconnect",
                                      "wconnection.acknowledge",
                                      "wconnection.conf",
                                      "wconnection.error",
                                      "wconnection.fatal_error",
                                      "front.connect",
                                      "front.back_id",
                                      "front.disconnected",
                                      "front.time",
                                      "front.client_broadcast",
                                      "xserver.syn",
                                      "xserver.ack"};

void PutIds(std::string& bytes) {
  for (size_t at = bytes.find('@'); at != bytes.npos && at + 4 <= bytes.size();
       at = bytes.find('@', at + 4)) {
    std::string id;
    AddNumber(id, JenkinsOneAtTimeCalculator::GetHashCode(names[uint8_t(bytes[at + 1]) % std::size(names)]));
    bytes.replace(at, 4, id);
  }
}

void ReadAndWrite(const MessageToPackageMapper& mapper, std::string_view bytes) {
  WPackage written;
  std::string text;
  try {
    WPackage package = WPackage::DeserealizeFromBinary(bytes);
    package.ToString();
    WMessagePtr message = mapper.Deserialize(package);
    text = message->ToString();
    written = mapper.Serialize(*message);
  } catch (const Error&) {
    return;
  }
  if (mapper.Deserialize(written)->ToString() != text) std::abort();
}

template <void (*AddCommands)(MessageToPackageMapper&)>
const MessageToPackageMapper& MapperWith() {
  static const MessageToPackageMapper mapper = [] {
    MessageToPackageMapper made;
    AddCommands(made);
    return made;
  }();
  return mapper;
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  std::string bytes(reinterpret_cast<const char*>(data), size);
  PutIds(bytes);
  ReadAndWrite(MapperWith<AddCommandsForClient>(), bytes);
  ReadAndWrite(MapperWith<AddCommandsForServer>(), bytes);
  return 0;
}
