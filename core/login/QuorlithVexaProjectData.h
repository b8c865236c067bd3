#pragma once

#include <optional>
#include <string>

#include "core/commands/session/RKGameSettings.h"
#include "libs/base/OrderedMap.h"
#include "libs/base/Records.h"

namespace core {

// The address of a game server, from the login.
struct QuorlithBackEndData {
  std::string host, id;  // `host` includes the scheme
  FIELDS(host, id)
};

// The player has requested that his account be deleted.
struct DeleteAccountRequest {
  double time = 0;  // when the account will be deleted, in Unix seconds
  FIELDS(time)
};

// What the login returns about the player and his servers.
struct QuorlithVexaProjectData {
  OrderedMap<std::string, QuorlithBackEndData> backends;
  // These hosts don't include a scheme.
  std::string static_host, avatar_static_host, avatar_static_host_data, dynamic_host;
  std::string tutorial_path;
  std::string realm;
  uint32_t usuid = 0;  // the session's id
  std::string partner, adjust_id;
  std::string client_min_version, client_view_shop_min_version;
  std::string stat_project;
  double regdate = 0;  // Unix seconds
  int32_t visits = 0;
  std::optional<DeleteAccountRequest> delete_account_request;
  double payment_sum = 0;
  std::optional<commands::RKGameSettings> client_settings;  // none if the server hasn't stored any
  FIELDS(backends, static_host, avatar_static_host, avatar_static_host_data, dynamic_host, tutorial_path,
         realm, usuid, partner, adjust_id, client_min_version, client_view_shop_min_version, stat_project,
         regdate, visits, delete_account_request, payment_sum, client_settings)

  // Return null if the login didn't name this server.
  const QuorlithBackEndData* game() const { return backends.Find("Game"); }
  const QuorlithBackEndData* userInfo() const { return backends.Find("UserInfo"); }
  const QuorlithBackEndData* chat() const { return backends.Find("Chat"); }
  const QuorlithBackEndData* guild() const { return backends.Find("Clan"); }
  const QuorlithBackEndData* wagonGame() const { return backends.Find("WagonGame"); }
  const QuorlithBackEndData* runnerGame() const { return backends.Find("Runner"); }
};

}  // namespace core
