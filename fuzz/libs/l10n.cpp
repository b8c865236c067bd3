// Feeds random bytes to L10nManager as a template, which may refer to itself. While errors are ignored, a
// look-up must not fail. With all special characters escaped, it must return the original bytes.
#include <cstdlib>

#include "libs/l10n/L10nErrors.h"
#include "libs/l10n/L10nManagerBuilder.h"

using namespace l10n;

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  struct Silent final : IExceptionsThrower {
    bool ThrowException(const ErrorPtr&) override { return false; }
  };
  if (size == 0) return 0;
  Culture locale = Culture::All()[1 + data[0] % (Culture::All().size() - 1)];
  const std::string source(data + 1, data + size);
  // Single letters stand for calls of functions, because random bytes would never contain the functions'
  // names.
  std::string text = source;
  char sign = 'A';
  for (const char* call :
       {"[quant,", "[quant_word,", "[num_pretty,", "[quant_pretty,", "[sex,", "[if,", "[l10n,k]"})
    text = ReplaceAll(text, std::string(1, sign++), call);
  std::string escaped = ReplaceAll(ReplaceAll(ReplaceAll(source, "\\", "\\\\"), "[", "\\["), "]", "\\]");

  auto manager = L10nManagerBuilder{.errorResolver = std::make_shared<Silent>()}.Build();
  manager->AddTextsData({"ui", locale, {{"k", text}, {"escaped", escaped}}});
  manager->SetActiveLocale(locale);
  manager->GetDynamicTextFromKey("k", 21, -1e300, "_@", true);
  if (manager->GetDynamicTextFromKey("escaped") != source) std::abort();
  return 0;
}
