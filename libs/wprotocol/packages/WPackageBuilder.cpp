#include "libs/wprotocol/packages/WPackageBuilder.h"

#include "libs/base/Text.h"
#include "libs/wprotocol/packages/BinaryHelpers.h"

namespace wprotocol {
namespace {

constexpr int formatFlagsSize = 4;
constexpr uint16_t typeFlagsMaxNumber = 15;
constexpr uint16_t extensionFlagsMaxNumber = 4095;

}  // namespace

void WPackageBuilder::AddParameter(std::string_view parameter) {
  if (parameter.empty()) throw ArgumentError("parameter cannot be empty", "parameter");
  if (_parameterCount == 255) throw ArgumentError("Parameter Count is out of range", "parameter");
  if (parameter.size() > 255) throw ArgumentError("Parameter length is out of range", "parameter");
  ++_parameterCount;
  _parameters += char(parameter.size());
  _parameters += parameter;
}

void WPackageBuilder::AddParameter(uint16_t number) {
  std::string bytes;
  AddNumber(bytes, number);
  AddParameter(bytes);
}

void WPackageBuilder::AddParameter(uint32_t number) {
  std::string bytes;
  AddNumber(bytes, number);
  AddParameter(bytes);
}

void WPackageBuilder::SetBody(std::string body, WSupportedFormats format) {
  if (body.empty()) throw ArgumentError("bodyData cannot be empty", "bodyData");
  if (!_bodyData.empty()) throw InvalidOperationError("BodyData is already setted");
  if (uint8_t(format) > typeFlagsMaxNumber)
    throw OutOfRangeError(Format("DataType max number is {0}, but was: {1} fix WSupportedFormats enum!",
                                 typeFlagsMaxNumber, uint8_t(format)),
                          "format");
  _bodyData = std::move(body);
  _flags |= uint8_t(format);
}

void WPackageBuilder::AddExtensionFlags(uint16_t flags) {
  if (flags > extensionFlagsMaxNumber)
    throw OutOfRangeError(
        Format("Extension flags max number is: {0} but was{1}", extensionFlagsMaxNumber, flags), "flags");
  if (flags & 3)
    throw ArgumentError("ExtensionFlags cannot contains be argument flag or response flags", "flags");
  _flags |= uint16_t(flags << formatFlagsSize);
}

WPackage WPackageBuilder::Build() {
  WPackage package{.flags = _flags};
  if (_parameterCount > 0) {
    package.flags |= WPackage::argumetsExpectedFlag;
    package.data = char(_parameterCount) + _parameters;
  }
  package.data += _bodyData;
  return package;
}

}  // namespace wprotocol
