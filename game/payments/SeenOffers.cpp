/*
 * Loads the idents of seen offers from a JSON file and writes the whole list back when it changes.
 */
#include "game/payments/SeenOffers.h"

#include "core/storage/IWritableStorage.h"
#include "libs/base/Records.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace payments {

void SeenOffers::Read() {
  // Cleared first, so a missing, empty or malformed file leaves an empty list.
  _idents.clear();
  if (!_storage.fileExists(SEEN_OFFERS_PATH)) return;
  std::string text = _storage.readText(SEEN_OFFERS_PATH).value_or("");
  try {
    if (!text.empty()) _idents = FromJson<std::vector<std::string>>(text);
  } catch (const JsonError&) {
    CustomLog::LogError(Format("Wrong json format for {0}", SEEN_OFFERS_PATH));
  }
}

void SeenOffers::Add(const std::vector<std::string>& idents) {
  size_t before = _idents.size();
  // Has also sees idents pushed earlier in this loop, so {"a", "a"} adds "a" once.
  for (const std::string& ident : idents)
    if (!Has(ident)) _idents.push_back(ident);
  if (_idents.size() > before) Save();
}

void SeenOffers::Save() { _storage.writeText(SEEN_OFFERS_PATH, ToJson(_idents)); }

}  // namespace payments
