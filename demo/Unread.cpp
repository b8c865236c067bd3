#include "demo/Unread.h"

#include <algorithm>

#include "libs/base/Text.h"

namespace demo {
namespace {

// The client reports values that it doesn't know as zeros or empty texts.
bool IsNothing(const Json& value) {
  switch (value.kind()) {
    case JsonKind::null:
      return true;
    case JsonKind::boolean:
      return !value.AsBool();
    case JsonKind::whole:
    case JsonKind::real:
      return value.AsReal() == 0;
    case JsonKind::text:
      return value.AsText().empty();
    case JsonKind::array:
    case JsonKind::object:
      break;
  }
  return false;
}

// Large numbers are sent as {"s": "1234"}.
bool IsAmount(const Json& value) { return value["s"].isText(); }

int64_t Amount(const Json& value) { return ParseNumber<int64_t>(value["s"].AsText("")).value_or(0); }

bool IsSame(const Json& told, const Json& reported) {
  if (!told.isObject() || !reported.isObject()) return told == reported;
  // The client may have named an object that the servers sent without a name, so any reported object may be
  // this one. Parts of an avatar have their name under "item".
  const char* name = told["ident"].isNull() ? "item" : "ident";
  return told[name].isNull() || (told[name] == reported[name] && told["rarity"] == reported["rarity"]);
}

}  // namespace

Unread::Unread(const Json& told, const Json& report) {
  for (const auto& [key, value] : told.members()) {
    const bool isPart = (value.isObject() || value.isArray()) && !IsAmount(value);
    if (!report.members().Contains(key) || (!isPart && IsNothing(report[key]) && !IsNothing(value)))
      _members.Set(key, value);
    else if (Unread part(value, report[key]); !part.empty())
      _parts.Set(key, std::move(part));
  }
  for (const Json& item : told.items())
    if (std::ranges::none_of(report.items(), [&](const Json& other) { return IsSame(item, other); }))
      _items.push_back(item);
}

void Unread::AddTo(Json& report) const {
  if (!report.isNull() && !(_items.empty() ? report.isObject() : report.isArray())) return;
  for (const auto& [key, value] : _members) {
    Json& now = report.Member(key);
    if (IsNothing(now))
      now = value;
    else if (IsAmount(value))  // the client couldn't read the old amount, and counted from 0
      now = Json::Object{{"s", std::to_string(Amount(value) + Amount(now))}};
  }
  for (const auto& [key, part] : _parts)
    if (report.members().Contains(key)) part.AddTo(report.Member(key));
  for (const Json& item : _items) report.Append(item);
}

std::string Unread::ToString() const {
  std::string text;
  auto add = [&text](const std::string& path) { text += (text.empty() ? "" : ", ") + path; };
  for (const auto& [key, value] : _members) add(key);
  for (const auto& [key, part] : _parts) add(key + "/(" + part.ToString() + ")");
  for (const Json& item : _items) add(item["ident"].isText() ? item["ident"].AsText() : item.ToText());
  return text;
}

}  // namespace demo
