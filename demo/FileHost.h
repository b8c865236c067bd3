#pragma once

#include <string>
#include <string_view>

#include "engine/device/FileRoot.h"

namespace engine {
struct HttpReply;
}

namespace demo {

// Gives out the game's data files as they lie in a folder, and the list that tells which of them changed.
class FileHost {
 public:
  explicit FileHost(std::string folder) : _files(std::move(folder)) {}

  // `path` begins with "/". The list is "/s/revisions.txt".
  engine::HttpReply Get(std::string_view path) const;

 private:
  std::string Revisions() const;
  void AddRevisions(const std::string& folder, std::string& list) const;

  engine::FileRoot _files;
};

}  // namespace demo
