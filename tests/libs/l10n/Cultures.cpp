/*
 * Checks how the device's languages become cultures, how the closest available culture is chosen,
 * and how numbers and colours are read from text. The first case works through environment
 * variables and the shared device object, so the order of its steps matters; the others use plain
 * values.
 */
#include <doctest/doctest.h>

#include <cstdlib>

#include "engine/device/Device.h"
#include "libs/base/Text.h"
#include "libs/l10n/Extensions.h"
#include "libs/l10n/cultures/DeviceLocaleResolver.h"

using namespace l10n;

namespace {

std::string DeviceCultures() {
  std::string names;
  for (Culture culture : DeviceLocaleResolverFactory::CreateCulturesGetter()->GetCultures())
    names += "<" + culture.name() + ">";
  return names;
}

std::vector<Culture> Cultures(std::string_view names) {
  std::vector<Culture> cultures;
  for (const std::string& name : Split(names, ' ')) cultures.push_back(Culture::Named(name));
  return cultures;
}

}  // namespace

TEST_CASE("the system's list of languages is converted to known cultures") {
  setenv("LC_ALL", "pt_BR.UTF-8", true);
  setenv("LANGUAGE", "de_XY@euro::sr-Cyrl-BA:xx_YY:cy_GB", true);
  // This call reads the variables, so the change of LC_ALL in the next line comes too late to
  // affect the list checked below.
  engine::TheDevice();
  setenv("LC_ALL", "C", true);
  CHECK(DeviceCultures() == "<de><en><><en-GB><pt-BR>");
  CHECK(engine::TheDevice().language == engine::SystemLanguage::German);

  // A new Device reads the variables again. With LC_ALL set to C the LANGUAGE list no longer
  // counts, and from here the result follows the `language` field.
  engine::TheDevice() = engine::Device();
  CHECK(DeviceCultures() == "<en>");
  unsetenv("LANGUAGE");
  engine::TheDevice().language = engine::SystemLanguage::ChineseTraditional;
  CHECK(DeviceCultures() == "<zh-CHT>");
  engine::TheDevice().language = engine::SystemLanguage::Unknown;
  CHECK(DeviceCultures() == "<>");
}

TEST_CASE("a preferred culture is replaced by the closest available one") {
  struct {
    // An exact match wins over earlier entries, then the parent: de-AT takes de before de-DE.
    // Without these a relative is used, as fr-FR for fr-CA. The order of preference comes first:
    // sr-Latn-RS leads to sr-RS although en, a later wish, is available exactly. With no match the
    // fallback "it" is returned.
    std::string_view preferred, available, chosen;
  } const cases[] = {{"fr-CA", "en fr-FR", "fr-FR"},
                     {"de-AT", "de-DE de-AT de", "de-AT"},
                     {"de-AT", "de-DE de de-CH", "de"},
                     {"pt", "pt-BR pt-PT", "pt-PT"},
                     {"ja sr-Latn-RS en", "en sr-RS", "sr-RS"},
                     {"ja", "en", "it"}};
  for (const auto& [preferred, available, chosen] : cases)
    CHECK(CultureResolver()
              .ResolveCulture(Cultures(preferred), Cultures(available), Culture::Named("it"))
              ->name() == chosen);
  for (Culture culture : Culture::All()) CHECK_NOTHROW(culture.parent());
}

TEST_CASE("numbers are found in texts") {
  // Only the first dot and the first minus sign are kept.
  CHECK(ToNumberString("1.2.3-4-5") == "1.23-45");
  CHECK(ToDouble("E+ about 1.5E+3", Culture::Named("de")) == 1500);
  CHECK(GetFloat(" 2,5", Culture::Named("de")) == 2.5f);
  // German writes a decimal comma, but a dot is accepted too.
  CHECK(GetFloat("2.5", Culture::Named("de")) == 2.5f);
  CHECK(GetFloat("1,000") == 0);
  CHECK(GetColor("FF0000") == engine::Color(1, 0, 0, 1));
  CHECK(GetColor("nothing").a == 0);
}
