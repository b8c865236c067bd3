/*
 * Checks the lowest layer, where packages become bytes: the header, the readable text of a
 * package, the parameters in front of a body, and the limits of each. PackageDataConnection writes
 * packages to a line and holds back those that need a session. WPackageBuilder collects
 * parameters, flags and a body, and Build joins them into a package whose data
 * ParseParametersFromData can take apart again.
 */
#include "libs/wprotocol/packages/WPackage.h"

#include <doctest/doctest.h>

#include "libs/wprotocol/messages/SystemMessages.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"
#include "libs/wprotocol/packages/PackageDataConnection.h"
#include "libs/wprotocol/packages/WPackageBuilder.h"
#include "tests/libs/wprotocol/Line.h"

using namespace wprotocol;

TEST_CASE("A package is a big-endian header and data") {
  // The header's bytes count up from 00 to 0D, so a swapped byte or field would show.
  WPackage package{.packageNum = 1,
                   .lastPackageNumber = 0x0203,
                   .commandId = 0x04050607,
                   .requestId = 0x0809,
                   .channelId = 0x0A0B,
                   .flags = 0x0C0D,
                   .data = "hi"};
  std::string bytes = package.SerializeToBinary();
  CHECK(ToHex(bytes) == "00 01 02 03 04 05 06 07 08 09 0A 0B 0C 0D 68 69");
  CHECK(WPackage::DeserealizeFromBinary(bytes).SerializeToBinary() == bytes);
  // The header alone, 14 bytes, is a complete package without data.
  CHECK(WPackage::DeserealizeFromBinary(bytes.substr(0, 14)).data.empty());
}

TEST_CASE("The text of a package shows its data, but no secrets") {
  WPackage package{.packageNum = 3, .commandId = 0xABC, .flags = 0x21, .data = "{\"a\":1}"};
  CHECK(package.ToString() == "P_NUM: 3 LP_NUM: 0 ID: ABC REQ_ID: 0 CH_ID:0 FLAGS: 100001 DATA: {\"a\":1}");
  package.data = "\n\xFF";
  package.flags = 0;
  // Data that isn't readable text appears as hexadecimal bytes.
  CHECK(package.ToString() == "P_NUM: 3 LP_NUM: 0 ID: ABC REQ_ID: 0 CH_ID:0 FLAGS: 0 DATA: 0A-FF");

  std::string text = MessageToPackageMapper().Serialize(ReconnectMessage("key")).ToString();
  // Only the size is shown, as the data contains the key: 4 bytes of parameters and 3 of "key".
  CHECK(text.ends_with("DATA: 7 bytes"));
}

TEST_CASE("Without a session only system packages are sent") {
  Line line;
  PackageDataConnection packages(line);
  int counted = 0, received = 0;
  Subscription sent = packages.OnDataSent.Add([&](const WPackage&) { ++counted; });
  Subscription arrived = packages.OnDataReceived.Add([&](const WPackage&) { ++received; });

  // The number 0 marks a system package, which may pass without a session.
  packages.Send({.packageNum = 0});
  packages.Send({.packageNum = 1});
  CHECK(line.sent.size() == 1);
  CHECK(counted == 2);  // also counts the package that wasn't sent, because it will be sent later
  packages.PassOnlySystemMessages = false;
  packages.Send({.packageNum = 2});
  // Lifting the restriction doesn't send package 1 afterwards; that is left to a resender.
  CHECK(line.sent.size() == 2);

  std::string problem;
  Subscription failed = packages.OnError.Add([&](const ErrorPtr& error) { problem = error->message(); });
  // One byte less than a header.
  line.OnDataReceived.Raise(std::string(13, '\0'));
  CHECK(problem == "Cannot Parse message header");
  CHECK(received == 0);
}

TEST_CASE("Parameters are written before the body") {
  // Two parameters, AA after its length 1 and BB CC after its length 2; the rest, DD, is the body.
  std::string data = FromHex("02 01 AA 02 BB CC DD");
  ParsedParameters parsed = ParseParametersFromData(data);
  REQUIRE(parsed.parameters.size() == 2);
  CHECK(ToHex(parsed.parameters[0]) == "AA");
  CHECK(ToHex(parsed.parameters[1]) == "BB CC");
  CHECK(ToHex(parsed.body) == "DD");
  // Even without parameters the count has to be there, so 00 is valid but empty data isn't.
  CHECK(ParseParametersFromData(FromHex("00")).parameters.empty());

  CHECK_THROWS_WITH(ParseParametersFromData(""), "Parameters data cannot have zero length");
  // In turn: no parameter after the count, a length without its byte, a missing second parameter,
  // and a length of 5 with one byte left.
  for (const char* broken : {"01", "01 01", "02 01 AA", "02 01 AA 05 BB"})
    CHECK_THROWS_WITH(ParseParametersFromData(FromHex(broken)), "Cannot parse parameters for data");
}

TEST_CASE("A package refuses content that is too large") {
  MessageToPackageMapper mapper;
  WPackageBuilder builder(mapper);
  CHECK_THROWS_WITH(builder.AddParameter(""), "parameter cannot be empty");
  CHECK_THROWS_WITH(builder.AddParameter(std::string(256, 'x')), "Parameter length is out of range");
  // The count and each length take one byte, so 255 parameters of 255 bytes are the most that
  // fits.
  for (int i = 0; i < 255; ++i) builder.AddParameter(std::string(255, 'x'));
  CHECK_THROWS_WITH(builder.AddParameter("x"), "Parameter Count is out of range");

  CHECK_THROWS_WITH(builder.SetBody("", WSupportedFormats::Json), "bodyData cannot be empty");
  CHECK_THROWS_WITH(builder.SetBody("x", WSupportedFormats(16)),
                    "DataType max number is 15, but was: 16 fix WSupportedFormats enum!");
  builder.SetBody("body", WSupportedFormats::Json);
  CHECK_THROWS_WITH(builder.SetBody("x", WSupportedFormats::Json), "BodyData is already setted");

  // Extension flags are moved up by four bits, so 1 would become 0x10, the flag for parameters.
  CHECK_THROWS_WITH(builder.AddExtensionFlags(1),
                    "ExtensionFlags cannot contains be argument flag or response flags");
  CHECK_THROWS_WITH(builder.AddExtensionFlags(4096), "Extension flags max number is: 4095 but was4096");
  builder.AddExtensionFlags(4);

  WPackage package = builder.Build();
  // The 4 has become 0x40, and the lowest four bits hold the format, here 1 for Json.
  CHECK(package.flags == (0x40 | WPackage::argumetsExpectedFlag | 1));
  // One byte for the count, 255 times a length and 255 bytes, and 4 bytes of body: 65285 in all.
  CHECK(package.data.size() == 1 + 255 * 256 + 4);
  CHECK(ParseParametersFromData(package.data).body == "body");
}
