#pragma once

#include <optional>
#include <string>

#include "engine/device/FolderLock.h"
#include "libs/base/Json.h"

namespace demo {

// All that the town remembers of its player.
struct SavedShop {
  std::string world;      // a digest of the dictionaries that it was made with
  std::string as;         // the folder of demo/saves/ that it began from; empty: a new player
  Json account;           // whose it is, as "otherAccounts" tells; null: the guest's of the device
  int64_t nextId = 1000;  // of things that the town invents
  Json::Object sync;      // messages that take the place of those in the town's files
  Json::Object notes;     // what rules must remember, by feature
  double savedAt = 0;     // by the clock of this machine
  double ahead = 0;       // how far the town's own was ahead of that
};

// Whether the disk would take the shop of this file once more. For any thread.
bool HasRoomFor(const std::string& file);

// The file that a shop is kept in. Nothing in it is ever lost, but by the next version of the same shop: one
// town at a time has the file's folder.
class SaveFile {
 public:
  // Without a path nothing is kept. It costs some milliseconds to outlast a loss of power. When another town
  // has the folder, an InvalidOperationError says so.
  SaveFile(std::string path, bool outlastsPower);

  // A new shop when there is none. One that is damaged is set aside. Of one that another version has made a
  // copy stays.
  SavedShop Read(const std::string& world);
  // Whole or not at all. False when the disk refuses it, which is logged once until it works again.
  bool Write(const SavedShop& shop);
  // Gives the file another name, and says so.
  void SetAside(const std::string& why);

 private:
  std::string _path;
  std::optional<engine::FolderLock> _lock;
  bool _outlastsPower, _failed = false;
};

}  // namespace demo
