#pragma once

#include <string>
#include <vector>

#include "libs/base/Json.h"

namespace demo {

// A file with a JSON object that is written by hand: comments and trailing commas are allowed.
struct DataFile {
  std::string name;  // the file's path, from the project's root
  Json content;
};

// The content is an empty object if the file is missing, and null if it contains a mistake, which is logged.
DataFile ReadDataFile(const std::string& path);
// All .json files in a folder and below, sorted by path.
std::vector<DataFile> ReadDataFiles(const std::string& folder);

// Fills in the placeholders in the fake servers' files: "$time+60", "$args.price.0", "$id", {"$oneOf": […]}.
class Placeholders {
 public:
  // All "$id" in the answers to a command become the same new number, which is taken from `nextId`.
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
