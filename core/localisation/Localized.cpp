/*
 * Looks up the main container's ILocalization on each call and, if there is none, puts the key in
 * brackets: "gui/ok" becomes "[gui/ok]".
 */
#include "core/localisation/Localized.h"

#include "core/container/LazyInjection.h"
#include "core/localisation/ILocalization.h"
#include "libs/base/ResettableSingleton.h"

namespace localisation {

Ref<ILocalization> TheLocalization() {
  return ResettableSingleton<LazyInjection<ILocalization>>().instance();
}

std::string Localized(std::string_view key) {
  Ref<ILocalization> localization = TheLocalization();
  return localization ? localization->LocalizedOrKey(key) : Format("[{0}]", key);
}

}  // namespace localisation
