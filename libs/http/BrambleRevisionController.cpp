/*
 * Downloads a list of file versions and writes a listed file's version into its address, so that a
 * new version gets a new address. Update fills the table that FormatUri reads; files that aren't
 * in it keep their plain address.
 */
#include "libs/http/BrambleRevisionController.h"

#include "libs/base/Text.h"

namespace http {

namespace {

template <class Number>
Number Parse(std::string_view text, std::string_view line) {
  if (std::optional<Number> number = ParseNumber<Number>(text)) return *number;
  throw InvalidOperationError(Format("Cannot parse revision line '{0}'", line));
}

}  // namespace

BrambleRevisionController::Revisions BrambleRevisionController::Read(std::string_view text) {
  std::vector<std::string> lines = Split(text, '\n');
  if (lines.size() < 2) throw InvalidOperationError("The revision list is too short");
  Revisions revisions{Parse<int32_t>(lines[0], lines[0]), Parse<int32_t>(lines[1], lines[1])};
  for (size_t i = 2; i < lines.size(); ++i) {
    std::string_view line = Trim(lines[i]);
    if (line.empty()) continue;
    // Split keeps empty parts, so two spaces in a row make a number unreadable and the whole list
    // is rejected. Parts after the third are ignored.
    std::vector<std::string> parts = Split(line, ' ');
    if (parts.size() < 3) throw InvalidOperationError(Format("Cannot parse revision line '{0}'", line));
    RevisionInfo file{parts[0], Parse<int32_t>(parts[1], line), Parse<int64_t>(parts[2], line)};
    if (!revisions.files.TryAdd(parts[0], file))
      throw InvalidOperationError("A file is listed twice: " + parts[0]);
  }
  return revisions;
}

IBrambleTask<> BrambleRevisionController::Update() {
  // Calls during a download share its task. Once it has ended, even with an error, the next call
  // downloads again.
  if (!_updateTask || !_updateTask.isPending()) _updateTask = Download();
  return _updateTask;
}

IBrambleTask<> BrambleRevisionController::Download() {
  IBrambleTask<HttpResponse> answer =
      _connection->RegisterRequest(HttpRequest{"GET", _connection->FormatUri("/s/revision")});
  HttpResponse response = co_await answer;
  // Read builds a separate table, so a broken list raises an error and leaves the old one in use.
  Revisions revisions = Read(response.text());
  bool changed = revisions.reload != _revisions.reload;
  _revisions = std::move(revisions);
  // Raised after the new table is in place, so handlers that call FormatUri get the new versions.
  if (changed) ReloadRevisionChanged.Raise();
}

Uri BrambleRevisionController::FormatUri(std::string_view uriString) const {
  Uri uri = _connection->FormatUri(uriString);
  const RevisionInfo* file = TryGetRevision(uri.path);
  if (!file) return uri;
  size_t dot = uri.path.rfind('.');
  // A dot before the last slash belongs to a folder, as in "/m/v1.2/icon".
  if (dot == std::string::npos || dot < uri.path.rfind('/'))
    throw ArgumentError("The file has no extension", "uriString");
  // With version 12, "/m/a.png" becomes "/m/a-ver12.png".
  uri.path.insert(dot, Format("-ver{0}", file->Version));
  return uri;
}

}  // namespace http
