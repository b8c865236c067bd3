#pragma once

#include "libs/base/Json.h"

namespace demo {

// The parts of the servers' messages that are missing in the client's report, because the client can't read
// them or doesn't know them. They are kept for a version of the client that can.
class Unread {
 public:
  Unread() = default;
  // `told` is what the servers have sent. Items of lists are compared by name and rarity.
  Unread(const Json& told, const Json& report);

  bool empty() const { return _members.empty() && _parts.empty() && _items.empty(); }
  // Adds the missing parts to a report, and changes nothing else in it.
  void AddTo(Json& report) const;
  // Lists the missing parts: "data/(12, 13/(gear))".
  std::string ToString() const;

 private:
  Json::Object _members;
  OrderedMap<std::string, Unread> _parts;  // parts of members that the report has
  Json::Array _items;
};

}  // namespace demo
