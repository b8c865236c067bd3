/*
 * Turns a stored file into the members of a JSON object. A missing, empty or malformed file gives
 * a log entry and none, so readObject converts only members that have been parsed.
 */
#include "core/storage/SimpleStorage.h"

#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace core {
namespace {

constexpr std::string_view LogTag = "SimpleStorage";

}  // namespace

std::optional<Json::Object> SimpleStorage::readJson(std::string_view fileName) const {
  std::optional<std::string> text = _storage.readText(fileName);
  if (!text || text->empty()) {
    CustomLog::log().LogErrorFormat(LogTag, "Can't read file '{0}'!", fileName);
    return std::nullopt;
  }
  try {
    return std::move(Json::Parse(*text).membersToChange());
  } catch (const Error&) {
    CustomLog::log().LogErrorFormat(LogTag, "Can't parse file '{0}'!", fileName);
    return std::nullopt;
  }
}

}  // namespace core
