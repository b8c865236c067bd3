#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/container/IIoC.h"
#include "libs/base/Records.h"
#include "libs/base/Ref.h"

namespace data {

// The base of all dictionaries. It reads the file when the dictionary is created, and again after each file
// sync that has updated it. If the file is missing or broken, the dictionary keeps its records, and removes
// the file, so that the next file sync downloads it again.
//
// If the file is broken and there are no records yet, the game stops with an error message, and the player
// has to connect again. If the new file is broken, too, the game starts without these records.
class SimpleDict : public Tracked {
 public:
  virtual ~SimpleDict() = default;

 protected:
  SimpleDict(IIoC& ioc, std::string_view dictName);

  // Must be called at the end of the constructor of the class that overrides Parse.
  void ReadFile();
  // Parses the whole file, and only then replaces the dictionary's records. Throws if the file can't be read.
  virtual void Parse(JsonReader& in) = 0;
  // Reads a file that is an object of named records. `read` must store the record. If it throws, the error is
  // logged and the record left out. If the file has records, but none can be read, this function throws.
  void ReadRecords(JsonReader& in, const std::function<void(const std::string& name)>& read) const;
  // Reads a file that is a single record with the members in `form`. `read` must parse and store it. If it
  // throws, the unreadable members are logged, and `read` is called again without them. Of a list or map,
  // only the unreadable entries are left out.
  void ReadRecord(JsonReader& in, const Codec& form, const std::function<void(JsonReader&)>& read) const;

  // For dictionaries whose records point to records of other dictionaries. Calls Link, which must set these
  // pointers, now and after each update of data files.
  void StayLinked();
  virtual void Link() {}

  void LogMissing(std::string_view name) const;

 private:
  IIoC& _ioc;
  std::string _dictName, _filePath;
  bool _isWorthAsking = true;
};

}  // namespace data
