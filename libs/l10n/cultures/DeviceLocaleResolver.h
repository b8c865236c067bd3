#pragma once

#include <memory>
#include <span>

#include "libs/l10n/cultures/Culture.h"

// Finds out which cultures the device's user prefers, and which available culture comes closest to them.
namespace l10n {

class ICultureNamesGetter {
 public:
  virtual ~ICultureNamesGetter() = default;
  virtual std::vector<std::string> GetCulturesNames() const = 0;
};

class ICulturesGetter {
 public:
  virtual ~ICulturesGetter() = default;
  // The most preferred culture first. Unknown cultures are returned as the invariant one.
  virtual std::vector<Culture> GetCultures() const = 0;
};

class ICultureResolveStrategy {
 public:
  virtual ~ICultureResolveStrategy() = default;
  // If none matches, returns `defaultCulture`, or an empty optional, which the caller treats as an error.
  virtual std::optional<Culture> ResolveCulture(std::span<const Culture> preferredCultures,
                                                std::span<const Culture> availableCultures,
                                                Culture defaultCulture = {}) const = 0;
};

// Returns only the name of the device's language, which is empty if unknown.
class DefaultNamesGetter final : public ICultureNamesGetter {
 public:
  std::vector<std::string> GetCulturesNames() const override;
};

// Returns the device's preferred languages, or only its language if there are none.
class PlatformNamesGetter final : public ICultureNamesGetter {
 public:
  std::vector<std::string> GetCulturesNames() const override;
};

struct CultureNameCorrector {
  // Turns "pt_BR" into "pt-BR". Replaces some rare cultures by a more common one, such as "br-FR" by "fr-FR".
  static std::string CorrectName(std::string_view oldName);
};

struct CultureNameResolver {
  // Drops subtags until the name is known: "en" for "en-XY", the invariant culture for "xx-YY".
  static Culture ResolveCulture(std::string_view name);
};

class SystemCultureGetter final : public ICulturesGetter {
 public:
  explicit SystemCultureGetter(std::shared_ptr<const ICultureNamesGetter> getter);
  std::vector<Culture> GetCultures() const override;

 private:
  std::shared_ptr<const ICultureNamesGetter> _getter;
};

// Looks for each preferred culture in turn. If "de-AT" isn't available, a related culture such as "de-DE" is
// taken.
class CultureResolver final : public ICultureResolveStrategy {
 public:
  std::optional<Culture> ResolveCulture(std::span<const Culture> preferredCultures,
                                        std::span<const Culture> availableCultures,
                                        Culture defaultCulture = {}) const override;
};

struct DeviceLocaleResolverFactory {
  // The new getter always returns at least one culture.
  static std::shared_ptr<const ICulturesGetter> CreateCulturesGetter();
  static std::shared_ptr<const ICultureResolveStrategy> CreateCultureResolveStrategy();
};

}  // namespace l10n
