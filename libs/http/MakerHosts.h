#pragma once

#include <string_view>

namespace http {

// The domains of the publisher's servers. The first one is used when none can be reached.
inline constexpr std::string_view makerDomains[] = {"bramblewick.example", "bramblewick-games.example"};

inline constexpr std::string_view accountsDevelopmentHost = "kinsway.dev.bramblewick.example";
inline constexpr std::string_view rovlogsEndpoint = "https://rovlogs.bramblewick.example/addlog";
inline constexpr std::string_view rovlogsDevelopmentEndpoint =
    "https://rovlogs.dev.bramblewick.example/addlog";
inline constexpr std::string_view statsEndpoint = "https://stats.bramblewick.example/event";
inline constexpr std::string_view statsDevelopmentEndpoint = "https://stats.dev.bramblewick.example/event";
inline constexpr std::string_view referrerEndpoint = "https://referrer.bramblewick.example/v3/adjust/decode";
inline constexpr std::string_view referrerDevelopmentEndpoint =
    "https://referrer.dev.bramblewick.example/v3/adjust/decode";

}  // namespace http
