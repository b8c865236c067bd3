#pragma once

#include <mutex>
#include <string>
#include <string_view>

#include "engine/device/FileRoot.h"

namespace engine {
struct HttpReply;
}

namespace demo {

// Serves the game's data files from a folder, the English dictionary, which is put together from a folder of
// texts, and the list of the files' versions.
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
  std::string _english;  // the dictionary that the last list of versions describes
};

}  // namespace demo
