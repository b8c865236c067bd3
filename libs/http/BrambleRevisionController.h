#pragma once

#include <memory>

#include "libs/base/Event.h"
#include "libs/http/IBrambleHttpConnection.h"
#include "libs/tasks/IBrambleTask.h"

namespace http {

struct RevisionInfo {
  std::string Path;
  int32_t Version = 0;
  int64_t Size = 0;
};

// Knows the versions of the files that are the same for all players.
class BrambleRevisionController : public Tracked {
 public:
  explicit BrambleRevisionController(std::shared_ptr<IBrambleHttpConnection> connection)
      : _connection(std::move(connection)) {}
  ~BrambleRevisionController() { EndLife(); }

  // Loads the list of versions again. If that fails, the old list stays.
  IBrambleTask<> Update();

  int32_t GlobalRevision() const { return _revisions.global; }
  int32_t ReloadRevision() const { return _revisions.reload; }
  Event<> ReloadRevisionChanged;
  // Null if the file's version isn't known.
  const RevisionInfo* TryGetRevision(std::string_view resourceName) const {
    return _revisions.files.Find(resourceName);
  }
  // Adds the file's version to its address, if the version is known: "/s/dict/items-ver12.json".
  Uri FormatUri(std::string_view uriString) const;

 private:
  struct Revisions {
    int32_t global = 0, reload = 0;
    OrderedMap<std::string, RevisionInfo> files;
  };
  static Revisions Read(std::string_view text);
  IBrambleTask<> Download();

  std::shared_ptr<IBrambleHttpConnection> _connection;
  IBrambleTask<> _updateTask;
  Revisions _revisions;
};

}  // namespace http
