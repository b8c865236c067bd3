#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/container/IIoC.h"
#include "libs/base/Records.h"
#include "libs/base/Ref.h"

namespace data {

// The base of all dictionaries. It reads the file when the dictionary is created, and again after each update
// by the file sync. If the file is missing or broken, an error is logged, and the data that was read before
// is kept. The file is removed, so that the next file sync downloads it again. If no data was read before, a
// broken file is downloaded once more before the game starts. If the new file is broken, too, the game starts
// without this data.
class SimpleDict : public Tracked {
 public:
  virtual ~SimpleDict() = default;

 protected:
  SimpleDict(IIoC& ioc, std::string_view dictName);

  // Must be called at the end of the constructor of the class that overrides Parse.
  void ReadFile();
  // Must not change anything before the whole file was parsed. Throws if the file can't be read.
  virtual void Parse(JsonReader& in) = 0;
  // Reads a file that is an object of named records. `read` is called for each record and must store it. If
  // `read` throws, the record is left out, with an error in the log. If no record can be read, this function
  // throws.
  void ReadRecords(JsonReader& in, const std::function<void(const std::string& name)>& read) const;
  // Reads a file that is a single record of the form `form`. Entries of lists and maps that can't be read are
  // left out, with an error in the log; elsewhere the whole member is left out. `read` reads what is left.
  void ReadRecord(JsonReader& in, const Codec& form, const std::function<void(JsonReader&)>& read) const;

  // For dictionaries whose records point to records of other libraries: calls Link now, and again after each
  // file sync that has updated a file.
  void StayLinked();
  virtual void Link() {}

  void LogMissing(std::string_view name) const;

 private:
  IIoC& _ioc;
  std::string _dictName, _filePath;
  bool _isWorthAsking = true;
};

}  // namespace data
