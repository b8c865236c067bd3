#pragma once

#include "libs/base/Json.h"

namespace demo {

// The parts of the servers' messages that are missing in the client's report, because the client can't read
// them or doesn't know them. They are saved for a later version of the client.
class Unread {
 public:
  Unread() = default;
  // Finds the parts of the servers' message `told` that are missing in the client's report. Items of lists
  // are compared by name and rarity.
  Unread(const Json& told, const Json& report);

  bool empty() const { return _members.empty() && _parts.empty() && _items.empty(); }
  // Adds the missing parts to a report, and changes nothing else in it.
  void AddTo(Json& report) const;
  // The missing parts: "data/(12, 13/(gear))" means data/12 and data/13/gear.
  std::string ToString() const;

 private:
  Json::Object _members;
  OrderedMap<std::string, Unread> _parts;  // what is missing inside the report's members
  Json::Array _items;
};

}  // namespace demo
