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
  double ahead = 0;       // how far the town's clock was ahead of that
};

// Whether the disk has room for the shop of this file once more. May be called from any thread.
bool HasRoomFor(const std::string& file);

// The file that a shop is kept in. Only a newer state of the same shop ever replaces it: one town at a time
// has the file's folder.
class SaveFile {
 public:
  // Without a path nothing is kept. With `outlastsPower` each write survives a power cut, and takes some
  // milliseconds. When another town has the folder, an InvalidOperationError says so.
  SaveFile(std::string path, bool outlastsPower);

  // Returns a new shop when there is none. A damaged file is set aside. If another version has made it, a
  // copy stays.
  SavedShop Read(const std::string& world);
  // Writes the shop completely or not at all. False when the disk refuses it, which is logged once until it
  // works again.
  bool Write(const SavedShop& shop);
  // Gives the file another name, and says so.
  void SetAside(const std::string& why);

 private:
  std::string _path;
  std::optional<engine::FolderLock> _lock;
  bool _outlastsPower, _failed = false;
};

}  // namespace demo
