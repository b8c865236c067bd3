#pragma once

#include "libs/base/Json.h"

namespace demo {

// The parts of the servers' messages that are missing in the client's report, because the client can't read
// them or doesn't know them. They are saved, so that a later version of the client can read them.
class Unread {
 public:
  Unread() = default;
  // `told` is the message that the servers have sent. Finds the parts of it that are missing in the client's
  // report. Items of lists are the same if they have the same name and rarity.
  Unread(const Json& told, const Json& report);

  bool empty() const { return _members.empty() && _parts.empty() && _items.empty(); }
  // Adds the missing parts to a report, and changes nothing else in it.
  void AddTo(Json& report) const;
  // Lists the missing parts: "data/(12, 13/(gear))" stands for data/12 and data/13/gear.
  std::string ToString() const;

 private:
  Json::Object _members;
  OrderedMap<std::string, Unread> _parts;  // by member of the report: what is missing inside it
  Json::Array _items;
};

}  // namespace demo
