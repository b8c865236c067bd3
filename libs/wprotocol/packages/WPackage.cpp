#include "libs/wprotocol/packages/WPackage.h"

#include <algorithm>
#include <bitset>

#include "libs/base/Text.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"
#include "libs/wprotocol/packages/BinaryHelpers.h"

namespace wprotocol {
namespace {

constexpr size_t headerSize = 14;

constexpr uint32_t secretCommands[] = {
    JenkinsOneAtTimeCalculator::GetHashCode("wconnection.reconnect"),
    JenkinsOneAtTimeCalculator::GetHashCode("wconnection.acknowledge"),
    JenkinsOneAtTimeCalculator::GetHashCode("front.connect"),
    JenkinsOneAtTimeCalculator::GetHashCode("xserver.syn"),
};

std::string BinaryText(uint16_t number) {
  std::string digits = std::bitset<16>(number).to_string();
  return digits.substr(std::min(digits.find('1'), digits.size() - 1));
}

std::string HexText(std::string_view bytes) {
  std::string text;
  for (char byte : bytes) text += Format(text.empty() ? "{0:X2}" : "-{0:X2}", uint8_t(byte));
  return text;
}

}  // namespace

std::string WPackage::SerializeToBinary() const {
  std::string bytes;
  bytes.reserve(headerSize + data.size());
  AddNumber(bytes, packageNum);
  AddNumber(bytes, lastPackageNumber);
  AddNumber(bytes, commandId);
  AddNumber(bytes, requestId);
  AddNumber(bytes, channelId);
  AddNumber(bytes, flags);
  return bytes += data;
}

WPackage WPackage::DeserealizeFromBinary(std::string_view bytes) {
  if (bytes.size() < headerSize) throw PackageParseException("Cannot Parse message header");
  return {.packageNum = ParseNumber16(bytes, 0),
          .lastPackageNumber = ParseNumber16(bytes, 2),
          .commandId = ParseNumber32(bytes, 4),
          .requestId = ParseNumber16(bytes, 8),
          .channelId = ParseNumber16(bytes, 10),
          .flags = ParseNumber16(bytes, 12),
          .data = std::string(bytes.substr(headerSize))};
}

std::string WPackage::ToString() const {
  std::string text =
      Format("P_NUM: {0} LP_NUM: {1} ID: {2:X} REQ_ID: {3} CH_ID:{4} FLAGS: {5} DATA: ", packageNum,
             lastPackageNumber, commandId, requestId, channelId, BinaryText(flags));
  if (data.empty()) return text + "N/A";
  if (std::ranges::find(secretCommands, commandId) != std::end(secretCommands))
    return text + Format("{0} bytes", data.size());
  bool json = !isSystem() && (flags & uint16_t(WSupportedFormats::Json));
  return text + (json ? data : HexText(data));
}

}  // namespace wprotocol
