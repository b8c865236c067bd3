#pragma once

#include <string>
#include <vector>

#include "libs/base/Json.h"

namespace demo {

struct DataFile;

// The answer to a login, for the player of this account.
Json LoginOf(const Json& account, Json login);

// What the fake servers send to their clients, as read from a folder of files; its README.md shows how to
// write them. Placeholders aren't filled in yet.
struct FakeServerData {
  FakeServerData() = default;
  // Files with mistakes are logged and left out.
  explicit FakeServerData(const std::string& folder);
  // Values in this file replace those that were there before.
  void Overlay(const DataFile& file);

  Json login;                                    // the account service's answer to every login
  Json::Object sync;                             // messages of the first sync, with their arguments
  OrderedMap<std::string, Json::Array> answers;  // by command
  Json::Object data;                             // for rules, by name
  Json::Object web;                              // bodies of replies, by path

 private:
  void Take(const DataFile& file, bool replaces);
};

}  // namespace demo
