#pragma once

#include <string>
#include <vector>

#include "libs/base/Text.h"
#include "libs/wprotocol/IDataConnection.h"

namespace wprotocol {

// One end of a connection in memory. The other end receives its bytes at once.
struct Line final : IDataConnection<std::string> {
  void Send(const std::string& bytes) override {
    sent.push_back(bytes);
    if (other) other->OnDataReceived.Raise(bytes);
  }
  void JoinTo(Line& end) {
    other = &end;
    end.other = this;
  }

  Line* other = nullptr;
  std::vector<std::string> sent;
};

// Converts "01 0A FF" to bytes, and back.
inline std::string FromHex(std::string_view text) {
  std::string bytes;
  for (const std::string& pair : Split(text, ' '))
    if (!pair.empty()) bytes += char(std::stoi(pair, nullptr, 16));
  return bytes;
}
inline std::string ToHex(std::string_view bytes) {
  std::string text;
  for (char byte : bytes) text += Format(text.empty() ? "{0:X2}" : " {0:X2}", uint8_t(byte));
  return text;
}

}  // namespace wprotocol
