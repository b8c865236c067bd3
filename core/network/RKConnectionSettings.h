#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "libs/base/OrderedMap.h"

namespace network {

// The servers and the player's identity for a connection, from the login.
struct RKConnectionSettings {
  // `someExtra` is a fixed text that the back ends expect from every client. It comes from the
  // LocalServerSettings, and is a secret.
  RKConnectionSettings(std::string authString, std::string someExtra);

  // Adds a back end. `host` is an address like "wss://host". The first host that answers is used for all back
  // ends.
  void Add(std::string id, std::string_view host, bool isMainBack);

  std::string mainBackId;            // empty until the main back end was added
  std::vector<std::string> backIds;  // the main one first
  std::vector<std::string> urls;     // without duplicates
  bool allowPlain = false;           // whether unencrypted connections ("ws") to other machines are allowed
  std::string authString;
  std::string buildVersion = "proto_alpha_2";
  OrderedMap<std::string, std::string> extra;
};

}  // namespace network
