#pragma once

#include <string>
#include <vector>

#include "libs/base/Json.h"

namespace demo {

// A JSON object that is written by hand: comments and trailing commas are allowed.
struct DataFile {
  std::string name;  // from the project's root
  Json content;
};

// A mistake is logged as an error, with file and line; such a file is empty, and so is a missing one.
DataFile ReadDataFile(const std::string& path);
// All .json files in a folder and below, sorted by name.
std::vector<DataFile> ReadDataFiles(const std::string& folder);

// Fills in the placeholders of the town's files: "$time+60", "$args.price.0", "$id", {"$oneOf": […]}.
class Placeholders {
 public:
  // `nextId` moves on when "$id" is met for the first time; all of them get that one number.
  Placeholders(Json args, int64_t& nextId) : _args(std::move(args)), _nextId(nextId) {}
  const Json& args() const { return _args; }
  Json Fill(Json value);

  static bool IsOne(const std::string& text);

 private:
  Json FillText(const std::string& text);

  Json _args;
  int64_t& _nextId;
  int64_t _id = 0;
};

}  // namespace demo
