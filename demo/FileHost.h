#pragma once

#include <mutex>
#include <string>
#include <string_view>

#include "engine/device/FileRoot.h"

namespace engine {
struct HttpReply;
}

namespace demo {

// Serves the game's data files, and a list of their versions. The English dictionary is put together from the
// files in the folder `texts`.
class FileHost {
 public:
  FileHost(std::string folder, std::string texts) : _files(std::move(folder)), _texts(std::move(texts)) {}

  // `path` begins with "/". The list of versions is "/s/revisions.txt".
  engine::HttpReply Get(std::string_view path);

 private:
  std::string Revisions();
  std::string EnglishTexts(bool anew);
  void AddRevisions(const std::string& folder, std::string& list) const;

  engine::FileRoot _files;
  std::string _texts;
  std::mutex _lock;
  // The English dictionary, as it was when a client last asked for the list of versions.
  std::string _english;
};

}  // namespace demo
