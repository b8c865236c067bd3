/*
 * Answers lookups from a map in memory, whatever the locale is. Neither filling the map nor
 * SetLocale raises onUpdated, so a test calls Update afterwards if listeners have to notice the
 * change.
 */
#pragma once

#include "core/localisation/ILocalization.h"

namespace localisation {

// Replaces the game's dictionaries by texts that a test sets. Any other text is "[key]".
struct TestTexts : ILocalization {
  std::map<std::string, std::string> texts;
  std::string locale = "en_US";

  const std::string& currentLocale() const override { return locale; }
  void SetLocale(const std::string& to, bool, bool) override { locale = to; }
  void Update(bool) override { onUpdated.Raise(); }
  bool TryLocalize(std::string_view key, std::string& result) const override {
    auto found = texts.find(std::string(key));
    // `result` is set even on a miss: without an entry for "shop" it becomes "[shop]", and the
    // method returns false.
    result = found != texts.end() ? found->second : "[" + std::string(key) + "]";
    return found != texts.end();
  }
  std::map<std::string, std::string> LocalesByPath(std::string_view) const override { return {}; }
  bool ExtractLocalizedStringFromMsg(std::string_view msg, std::string& result) const override {
    result = msg;
    return false;
  }
};

}  // namespace localisation
