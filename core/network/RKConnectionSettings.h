#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "libs/base/OrderedMap.h"

namespace network {

// Where and as whom a login lets the game connect.
struct RKConnectionSettings {
  // `someExtra` is a fixed text that the back ends expect of every client. It is a setting of the build and,
  // like the auth string, a secret.
  RKConnectionSettings(std::string authString, std::string someExtra);

  // Adds a back end; `host` is an address with its scheme. The first that answers is the front for all.
  void Add(std::string id, std::string_view host, bool isMainBack);

  std::string mainBackId;            // none until a back end was added as the main one
  std::vector<std::string> backIds;  // the main one first
  std::vector<std::string> urls;     // each once
  bool allowPlain = false;           // whether "ws" may lead to other machines
  std::string authString;
  std::string buildVersion = "proto_alpha_2";
  OrderedMap<std::string, std::string> extra;
};

}  // namespace network
