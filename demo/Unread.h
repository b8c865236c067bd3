#pragma once

#include "libs/base/Json.h"

namespace demo {

// The parts of the town's messages that the client doesn't report back: records that it can't read or doesn't
// know. They are kept for a client that does.
class Unread {
 public:
  Unread() = default;
  // Lists are compared by their items' names.
  Unread(const Json& told, const Json& report);

  bool empty() const { return _members.empty() && _parts.empty() && _items.empty(); }
  // Adds these parts, without changing what the report has.
  void AddTo(Json& report) const;
  // "data/12, data/13/gear"
  std::string ToString() const;

 private:
  Json::Object _members;
  OrderedMap<std::string, Unread> _parts;  // of members that the report has
  Json::Array _items;
};

}  // namespace demo
