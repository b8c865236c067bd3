#pragma once

#include <string>
#include <vector>

#include "libs/base/Json.h"

namespace demo {

struct DataFile;

// The answer to a login, as this account gets it.
Json LoginOf(const Json& account, Json login);

// What the town tells its clients, as the files of a folder say; README.md there shows how to write them.
// Placeholders stand here as they are written.
struct FakeServerData {
  FakeServerData() = default;
  // A broken file is logged and left out.
  explicit FakeServerData(const std::string& folder);
  // The contents of this file replace what was there before.
  void Overlay(const DataFile& file);

  Json login;                                    // the account service's answer to whoever logs in
  Json::Object sync;                             // messages of the first sync, with their arguments
  OrderedMap<std::string, Json::Array> answers;  // by command
  Json::Object data;                             // for rules, by name
  Json::Object web;                              // bodies of replies, by path

 private:
  void Take(const DataFile& file, bool replaces);
};

}  // namespace demo
