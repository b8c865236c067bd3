#include "demo/FileHost.h"

#include "demo/Texts.h"
#include "engine/device/Digests.h"
#include "engine/net/HttpServer.h"
#include "libs/base/Text.h"

namespace demo {

constexpr std::string_view English = "l10n/client.en_US.loc";

engine::HttpReply FileHost::Get(std::string_view path) {
  if (path == "/s/revisions.txt") return {.body = Revisions()};
  if (path.substr(1) == English) return {.body = EnglishTexts(false)};
  std::optional<std::string> file = _files.Read(path.substr(1));
  return file ? engine::HttpReply{.body = std::move(*file)} : engine::HttpReply{.status = 404};
}

std::string FileHost::Revisions() {
  std::string list;
  for (const std::string& folder : _files.Folders("")) AddRevisions(folder, list);
  if (_texts.empty()) return list;
  return list + Format("{0} {1} l10n 1\n", engine::Md5(EnglishTexts(true)), English);
}

std::string FileHost::EnglishTexts(bool anew) {
  std::lock_guard guard(_lock);
  if (anew || _english.empty()) _english = Json(JoinTexts(_texts)).ToText();
  return _english;
}

// Adds a line for each file: its version, its name on the server, the client's folder for it, and 1 if every
// client needs it. Texts (.loc) are needed only in the player's language.
void FileHost::AddRevisions(const std::string& folder, std::string& list) const {
  size_t root = _files.folder().size() + 1;
  for (const std::string& file : _files.Files(folder))
    list += Format("{0} {1} {2} {3}\n", engine::Md5(*_files.Read(file)), file.substr(root),
                   folder.substr(root), file.ends_with(".loc") ? 0 : 1);
  for (const std::string& inner : _files.Folders(folder)) AddRevisions(inner, list);
}

}  // namespace demo
