#pragma once

#include <optional>
#include <string>

#include "engine/device/FolderLock.h"
#include "libs/base/Json.h"

namespace demo {

// Everything that the fake servers save of their player.
struct SavedShop {
  std::string world;      // a digest of the dictionaries that the shop was made with
  std::string as;         // the folder of demo/saves/ that the shop began from; empty: a new player
  Json account;           // the account that owns the shop; null: the device's guest account
  int64_t nextId = 1000;  // the id of the next new object
  Json::Object sync;      // messages of the first sync that replace those in the data
  Json::Object notes;     // what the functions in demo/rules must remember, by feature
  double savedAt = 0;     // when the shop was saved, by this computer's clock
  double ahead = 0;       // seconds by which the servers' clock was ahead then
};

// Whether the disk has room for another copy of the shop's file. May be called from any thread.
bool HasRoomFor(const std::string& file);

// The file that the shop is saved in. Its folder is locked, so that only one process at a time can save
// there.
class SaveFile {
 public:
  // If the path is empty, nothing is saved. With `outlastsPower` each write survives a power cut, and takes
  // some milliseconds. If another process has locked the folder, this raises an InvalidOperationError.
  SaveFile(std::string path, bool outlastsPower);

  // Returns a new shop if there is no file. A damaged file is set aside. If `world`, a digest of the game's
  // dictionaries, has changed, a copy of the file is kept.
  SavedShop Read(const std::string& world);
  // Writes the shop completely or not at all. Returns false if that fails. Only the first of several failures
  // in a row is logged.
  bool Write(const SavedShop& shop);
  // Renames the file, and logs the reason and the new name.
  void SetAside(const std::string& why);

 private:
  std::string _path;
  std::optional<engine::FolderLock> _lock;
  bool _outlastsPower, _failed = false;
};

}  // namespace demo
