#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/container/IIoC.h"
#include "libs/base/Records.h"
#include "libs/base/Ref.h"

namespace data {

// The base class of all dictionaries. A dictionary reads its file when it is created, and again after each
// file sync that has updated the file. If the file is missing or broken, the dictionary keeps the records
// that it has. It removes the broken file, so that the next file sync downloads it again.
//
// If the file is broken and the dictionary has no records yet, the game stops with an error message, and the
// player has to connect again. If the newly downloaded file is broken, too, the game starts without these
// records.
class SimpleDict : public Tracked {
 public:
  virtual ~SimpleDict() = default;

 protected:
  SimpleDict(IIoC& ioc, std::string_view dictName);

  // Must be called at the end of the constructor of the class that overrides Parse.
  void ReadFile();
  // Parses the whole file, and only then replaces the dictionary's records. Throws if the file can't be read.
  virtual void Parse(JsonReader& in) = 0;
  // Reads a file that is an object of named records. `read` is called for each record and must store it. If
  // `read` throws, the error is logged and the record is left out. If the file has records, but none of them
  // can be read, this function throws.
  void ReadRecords(JsonReader& in, const std::function<void(const std::string& name)>& read) const;
  // Reads a file that is a single record. `form` describes the record's members. `read` must parse the record
  // and store it. If `read` throws, this function logs the unreadable members and calls `read` again without
  // them. If a list or map has unreadable entries, only these entries are left out.
  void ReadRecord(JsonReader& in, const Codec& form, const std::function<void(JsonReader&)>& read) const;

  // For dictionaries whose records point to records of other dictionaries. Link must set these pointers.
  // StayLinked calls Link at once, and makes sure that Link is called again after each update of data files.
  void StayLinked();
  virtual void Link() {}

  void LogMissing(std::string_view name) const;

 private:
  IIoC& _ioc;
  std::string _dictName, _filePath;
  bool _isWorthAsking = true;
};

}  // namespace data
