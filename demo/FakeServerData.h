#pragma once

#include <string>
#include <vector>

#include "libs/base/Json.h"

namespace demo {

struct DataFile;

// Fills this account's values into `login`, the general answer to a login.
Json LoginOf(const Json& account, Json login);

// What the fake servers send to their clients, read from a folder of files. demo/town/README.md shows how to
// write such files. Placeholders such as "$id" aren't filled in yet.
struct FakeServerData {
  FakeServerData() = default;
  // Files with mistakes are logged and left out.
  explicit FakeServerData(const std::string& folder);
  // Adds another file's data, which replaces data of the same name.
  void Overlay(const DataFile& file);

  Json login;                                    // the account service's answer to every login
  Json::Object sync;                             // messages of the first sync, with their arguments
  OrderedMap<std::string, Json::Array> answers;  // by command
  Json::Object data;                             // for the functions in demo/rules, by name
  Json::Object web;                              // replies to web requests, by path

 private:
  void Take(const DataFile& file, bool replaces);
};

}  // namespace demo
