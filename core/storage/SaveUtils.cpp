/*
 * Loads a stored text and hands it to a callback that parses it, so that the templates in the
 * header supply only the conversion. An Error from the storage or the parser ends in a log entry
 * and doesn't reach the caller.
 */
#include "core/storage/SaveUtils.h"

#include "core/storage/FileUtility.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace core {
namespace {

constexpr std::string_view LogTag = "SaveUtils";

}  // namespace

std::string SaveUtils::PathOf(std::string_view fileName) {
  return FileUtility::appendToPath("localsave", fileName);
}

void SaveUtils::Load(std::string_view fileName,
                     const std::function<bool(const std::string& text)>& read) const {
  std::optional<std::string> text;
  try {
    text = _storage.readText(fileName);
  } catch (const Error&) {  // an unreadable file counts as missing
  }
  if (!text || text->empty()) {
    CustomLog::log().LogErrorFormat(LogTag, "Can't load data from the file {0}", fileName);
    return;
  }
  try {
    // False means that parsing gave no object; it is logged in the same way as an Error.
    if (read(*text)) return;
  } catch (const Error&) {  // logged below
  }
  CustomLog::log().LogErrorFormat(LogTag, "Can't parse object from the file '{0}'! Contents: '{1}'", fileName,
                                  *text);
}

}  // namespace core
