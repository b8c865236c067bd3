#pragma once

// Defines which names a folder's code may use without a prefix. Each folder has one flat namespace of the
// same name. It sees the names of the layers above it in CONTRIBUTING.md's table. Its own names hide theirs.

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

// The names that all code of the game may use without a prefix.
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

// The names that all features of the game may use without a prefix.
namespace game_names {
using namespace common_names;
using namespace core;
using namespace commands;
using namespace data;
using namespace payloads;
}  // namespace game_names

// clang-format off
// The models and services of game/<feature>, and external/. They name each other with a prefix.
namespace fsm { using namespace game_names; }
namespace buffs { using namespace game_names; }
namespace economy { using namespace game_names; }
namespace player { using namespace game_names; }
namespace login { using namespace game_names; }
namespace customisation { using namespace game_names; }
namespace scene { using namespace game_names; }
namespace inventory { using namespace game_names; }
namespace heroes { using namespace game_names; }
namespace craft { using namespace game_names; }
namespace pathfinder { using namespace game_names; }
namespace shop { using namespace game_names; }
namespace customers { using namespace game_names; }
namespace dungeons { using namespace game_names; }
namespace goals { using namespace game_names; }
namespace rewards { using namespace game_names; }
namespace town { using namespace game_names; }
namespace towndefence { using namespace game_names; }
namespace outposts { using namespace game_names; }
namespace rungame { using namespace game_names; }
namespace wagon { using namespace game_names; }
namespace shell { using namespace game_names; }
namespace guild { using namespace game_names; }
namespace chat { using namespace game_names; }
namespace mail { using namespace game_names; }
namespace news { using namespace game_names; }
namespace payments { using namespace game_names; }
namespace offers { using namespace game_names; }
namespace ads { using namespace game_names; }
namespace external { using namespace game_names; }

// The code that all windows share: gui/core, gui/hud, gui/controls, gui/widgets and gui/common.
namespace gui { using namespace game_names; }

// The windows of gui/<feature> see the names of `gui` and of their own feature's model.
namespace customisation_gui { using namespace gui; using namespace customisation; }
namespace profile_gui { using namespace gui; using namespace customisation; }
namespace inventory_gui { using namespace gui; using namespace inventory; }
namespace heroes_gui { using namespace gui; using namespace heroes; }
namespace craft_gui { using namespace gui; using namespace craft; }
namespace shop_gui { using namespace gui; using namespace shop; }
namespace customers_gui { using namespace gui; using namespace customers; }
namespace dungeons_gui { using namespace gui; using namespace dungeons; }
namespace goals_gui { using namespace gui; using namespace goals; }
namespace quests_gui { using namespace gui; using namespace goals; }
namespace rewards_gui { using namespace gui; using namespace rewards; }
namespace town_gui { using namespace gui; using namespace town; }
namespace towndefence_gui { using namespace gui; using namespace towndefence; }
namespace outposts_gui { using namespace gui; using namespace outposts; }
namespace rungame_gui { using namespace gui; using namespace rungame; }
namespace wagon_gui { using namespace gui; using namespace wagon; }
namespace shell_gui { using namespace gui; using namespace shell; }
namespace guild_gui { using namespace gui; using namespace guild; }
namespace chat_gui { using namespace gui; using namespace chat; }
namespace mail_gui { using namespace gui; using namespace mail; }
namespace news_gui { using namespace gui; using namespace news; }
namespace offers_gui { using namespace gui; using namespace offers; }

namespace debug { using namespace gui; }
// clang-format on
