#pragma once

// Who sees whose names without a prefix. A folder's code lies in one flat namespace named after it; each of them
// sees the layers above it in the table of CONTRIBUTING.md. A name of its own hides a borrowed one.

namespace base {}
namespace engine { using namespace base; }

namespace tasks { using namespace base; }
namespace utils { using namespace base; using namespace tasks; }
namespace logging { using namespace base; using namespace tasks; using namespace utils; }
namespace http { using namespace base; using namespace tasks; using namespace utils; using namespace logging; }
namespace analytics { using namespace base; using namespace tasks; using namespace utils; using namespace logging; }
namespace wprotocol { using namespace base; using namespace tasks; using namespace utils; using namespace logging; }
namespace l10n { using namespace base; using namespace tasks; using namespace utils; using namespace logging; }

// What every part of the game itself may name freely.
namespace common_names {
using namespace base;
using namespace engine;
using namespace tasks;
using namespace utils;
using namespace logging;
}  // namespace common_names

namespace account { using namespace common_names; }
namespace social_sdk { using namespace common_names; }
namespace core { using namespace common_names; }
namespace localisation { using namespace common_names; using namespace core; }
namespace network { using namespace common_names; using namespace core; }
namespace commands { using namespace common_names; using namespace core; }
namespace data { using namespace common_names; using namespace core; using namespace commands; }
namespace payloads { using namespace common_names; using namespace core; using namespace commands; using namespace data; }
