#pragma once

// Who sees whose names without a prefix. A folder's code lies in one flat namespace named after it; each of
// them sees the layers above it in the table of CONTRIBUTING.md. A name of its own hides a borrowed one.

namespace base {}
namespace engine {
using namespace base;
}

namespace tasks {
using namespace base;
}
namespace utils {
using namespace base;
using namespace tasks;
}  // namespace utils
namespace logging {
using namespace base;
using namespace tasks;
using namespace utils;
}  // namespace logging
namespace http {
using namespace base;
using namespace tasks;
using namespace utils;
using namespace logging;
}  // namespace http
namespace analytics {
using namespace base;
using namespace tasks;
using namespace utils;
using namespace logging;
}  // namespace analytics
namespace wprotocol {
using namespace base;
using namespace tasks;
using namespace utils;
using namespace logging;
}  // namespace wprotocol
namespace l10n {
using namespace base;
using namespace tasks;
using namespace utils;
using namespace logging;
}  // namespace l10n

// What every part of the game itself may name freely.
namespace common_names {
using namespace base;
using namespace engine;
using namespace tasks;
using namespace utils;
using namespace logging;
}  // namespace common_names

namespace account {
using namespace common_names;
}
namespace social_sdk {
using namespace common_names;
}
namespace core {
using namespace common_names;
}
namespace localisation {
using namespace common_names;
using namespace core;
}  // namespace localisation
namespace network {
using namespace common_names;
using namespace core;
using namespace wprotocol;
}  // namespace network
namespace demo {
using namespace common_names;
using namespace network;
}  // namespace demo
namespace commands {
using namespace common_names;
using namespace core;
}  // namespace commands
namespace data {
using namespace common_names;
using namespace core;
using namespace commands;
}  // namespace data
namespace payloads {
using namespace common_names;
using namespace core;
using namespace commands;
using namespace data;
}  // namespace payloads

// What every feature of the game may name freely.
namespace game_names {
using namespace common_names;
using namespace core;
using namespace commands;
using namespace data;
using namespace payloads;
}  // namespace game_names

namespace economy {
using namespace game_names;
}
