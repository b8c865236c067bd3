#include "libs/account/consent/BrambleGdprStorage.h"

#include "engine/device/Preferences.h"
#include "libs/account/BrambleHelper.h"

namespace account {

namespace {

constexpr char ACCEPTED_PLAYER_PREF_KEY[] = "BrambleGdprAccepted",
               ENABLED_PLAYER_PREF_KEY[] = "BrambleGdprEnabled";

struct GdprPreference : GdprQuestion {
  bool Value = false;
  FIELDS(IsDev, AppId, Value, ProjectId, As("provider_type", Provider), ClientType)
};

// The stored answers. Empty if they can't be read, so that the backend is asked again.
std::vector<GdprPreference> Stored() {
  try {
    return BrambleHelper::Deserialize<std::vector<GdprPreference>>(
        ThePreferences().GetText(ENABLED_PLAYER_PREF_KEY, "[]"));
  } catch (const JsonError&) {
    return {};
  }
}

}  // namespace

bool BrambleGdprStorage::IsGdprAccepted() const {
  return ThePreferences().GetInt(ACCEPTED_PLAYER_PREF_KEY) == 1;
}

void BrambleGdprStorage::SetIsGdprAccepted(bool accepted) {
  ThePreferences().SetInt(ACCEPTED_PLAYER_PREF_KEY, accepted);
  ThePreferences().Save();
}

void BrambleGdprStorage::ClearCache() {
  ThePreferences().Delete(ACCEPTED_PLAYER_PREF_KEY);
  ThePreferences().Delete(ENABLED_PLAYER_PREF_KEY);
  ThePreferences().Save();
}

std::optional<bool> BrambleGdprStorage::Find(const GdprQuestion& question) const {
  for (const GdprPreference& stored : Stored())
    if (stored == question) return stored.Value;
  return std::nullopt;
}

void BrambleGdprStorage::Store(const GdprQuestion& question, bool value) {
  std::vector<GdprPreference> all = Stored();
  std::erase(all, question);
  all.push_back({question, value});
  ThePreferences().SetText(ENABLED_PLAYER_PREF_KEY, BrambleHelper::Serialize(all));
  ThePreferences().Save();
}

std::optional<bool> DefaultBrambleGdprStorage::Find(const GdprQuestion& question) const {
  for (const auto& [asked, value] : _answers)
    if (asked == question) return value;
  return std::nullopt;
}

void DefaultBrambleGdprStorage::Store(const GdprQuestion& question, bool value) {
  std::erase_if(_answers, [&](const auto& answer) { return answer.first == question; });
  _answers.emplace_back(question, value);
}

}  // namespace account
