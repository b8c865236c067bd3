#pragma once

#include <memory>

#include "libs/l10n/IL10nManager.h"

namespace l10n {

class ICultureResolveStrategy;
class ICulturesGetter;
class IExceptionsThrower;

// Makes a manager with the standard tag functions. By default the manager raises its errors, and asks the
// device for the user's languages.
//
//   auto manager = L10nManagerBuilder{.returnKeyAfterFailedTranslation = true}.Build();
struct L10nManagerBuilder {
  std::shared_ptr<IExceptionsThrower> errorResolver;
  std::shared_ptr<const ICulturesGetter> culturesGetter;
  std::shared_ptr<const ICultureResolveStrategy> cultureResolveStrategy;
  // Whether a missing text gives its key, not DefaultTranslatedEntry.
  bool returnKeyAfterFailedTranslation = false;

  std::unique_ptr<IL10nManager> Build() const;
};

}  // namespace l10n
