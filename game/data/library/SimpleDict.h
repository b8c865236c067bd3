#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/container/IIoC.h"
#include "libs/base/Records.h"
#include "libs/base/Ref.h"

namespace data {

// What all dictionaries do: read their file when they are made and whenever the file sync has renewed it. A
// file that is missing or broken is named in the log, and removed, so that the next file sync brings it
// again. What was read before stays. If nothing was read before, a broken file is downloaded once more before
// the game begins. If the host lacks the file, or has it only in the same broken form, the game begins
// without it.
class SimpleDict : public Tracked {
 public:
  virtual ~SimpleDict() = default;

 protected:
  SimpleDict(IIoC& ioc, std::string_view dictName);

  // The derived class that can parse calls it at the end of its constructor.
  void ReadFile();
  // Parses the whole file before it keeps anything; raises an error when it can't be read.
  virtual void Parse(JsonReader& in) = 0;
  // For a file that is an object of named records. `read` returns once it has kept one; a record for which it
  // raises an error is named in the log and left out. When that happens to all, the file is no dictionary.
  void ReadRecords(JsonReader& in, const std::function<void(const std::string& name)>& read) const;
  // For a file that is a single record of this form. What this client doesn't understand is named in the log
  // and left out: an entry of a list or map, or else a member. `read` gets the rest.
  void ReadRecord(JsonReader& in, const Codec& form, const std::function<void(JsonReader&)>& read) const;

  // For dictionaries whose records point at other libraries' records: Link is called now, and again after
  // every file sync that has renewed something.
  void StayLinked();
  virtual void Link() {}

  void LogMissing(std::string_view name) const;

 private:
  IIoC& _ioc;
  std::string _dictName, _filePath;
  bool _isWorthAsking = true;
};

}  // namespace data
