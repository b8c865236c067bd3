/*
 * Checks the localization manager from stored texts to labels on the screen. Texts are added by
 * dictionary and culture; a request looks in the active locale first and then in others, after
 * which dynamic texts have their tags replaced. The fixture's error policy decides whether a
 * failure is thrown or is logged and answered with a substitute text. Later cases build on this
 * with nested texts, added functions, merged dictionaries, key models and a label that follows its
 * manager.
 */
#include <doctest/doctest.h>

#include "engine/device/Device.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Text.h"
#include "libs/base/Console.h"
#include "libs/l10n/L10nErrors.h"
#include "libs/l10n/L10nManagerBuilder.h"
#include "libs/l10n/LocaleModel.h"
#include "libs/l10n/gui/GuiLocalization.h"
#include "libs/l10n/syntax/TokenProcessor.h"
#include "tests/support/ExpectErrors.h"

using namespace l10n;

namespace {

const Culture us = Culture::Named("en-US"), gb = Culture::Named("en-GB"), ru = Culture::Named("ru-RU");

// Gives each case a new manager and collects the console's lines. The policy is shared with the
// manager, so a test can switch SilenceExceptions after Build(). `listening` is declared last and
// so is destroyed first, while the `log` it writes to still exists.
struct Fixture {
  Fixture() {
    engine::TheDevice().preferredLocales = {"de_AT", "en_US"};
    policy->SilenceExceptions = true;
  }
  // Empties the log as it returns it, so that the next check sees only newer lines.
  std::string TakeLog() { return std::exchange(log, ""); }

  std::shared_ptr<ErrorResolver> policy = std::make_shared<ErrorResolver>();
  std::unique_ptr<IL10nManager> texts = L10nManagerBuilder{.errorResolver = policy}.Build();
  std::string log;
  Subscription listening =
      TheConsole().onLine.Add([this](const ConsoleLine& line) { log += line.text + "\n"; });
};

}  // namespace

TEST_CASE_FIXTURE(Fixture, "a key is searched in the active locale, in related ones, then in the device's") {
  ExpectErrors expected("Key not found");
  texts->AddTextsData({"ui", ru, {{"own", "ru"}}});
  texts->SetActiveLocale(ru);
  texts->AddTextsData({"ui", us, {{"own", "us"}, {"n", "[quant,_1,apple,apples] [2]"}}});
  texts->AddTextsData({"ui", Culture::Named("ru-KZ"), {{"own", "kz"}, {"near", "kz"}}});
  texts->AddTextsData({"ui", Culture::Named("de-DE"), {{"far", "de"}}});
  texts->AddTextsData({"more", us, {{"near", "us"}}});
  CHECK(texts->GetStaticText("own") == "ru");
  // ru-RU has no "near", so the related ru-KZ comes before the device's en-US. Naming the
  // dictionary "more" leaves just the American text.
  CHECK(texts->GetStaticText("near") == "kz");
  CHECK(texts->GetStaticText("near", "more") == "us");
  // The vector's single item is the first argument and "x" the second. 21 takes "apples" because
  // the text is English; Russian grammar would use the singular form with 21.
  CHECK(texts->GetDynamicTextFromKey("n", std::vector{21}, "x") == "21 apples x");
  CHECK(texts->Has("far"));
  // Has() without a locale also finds the German text, although a request from ru-RU does not
  // reach it.
  CHECK_FALSE(texts->Has("far", ru));
  CHECK(TakeLog() == "");
  CHECK(texts->GetStaticText("far") == "translated_value_not_found");
  CHECK(TakeLog().ends_with("Key not found: key: far, locale:ru-RU\n"));

  // Without a dictionary the text added later wins; the older one can still be had by naming "ui".
  texts->AddTextsData("more", ru, "own", "second");
  texts->AddTextsData("ui", us, "n", "[1]!");
  CHECK(texts->GetStaticText("own") == "second");
  CHECK(texts->GetStaticText("own", "ui") == "ru");
  CHECK(texts->GetDynamicTextFromKey("n", 5) == "5!");

  // The device asks for de_AT, for which there are no texts, so the closest available culture,
  // de-DE, becomes active.
  texts->SetSystemPreferredLocaleAsActive();
  CHECK(texts->ActiveLocale().name() == "de-DE");
}

TEST_CASE_FIXTURE(Fixture, "errors are raised, or they are logged and the request gets a text") {
  ExpectErrors expected("in a request for a text");
  texts->AddTextsData({"ui", us, {{"broken", "a]"}, {"hello", "Hello [name]"}}});
  // These two errors are thrown even though SilenceExceptions is true at this point.
  CHECK_THROWS_AS(texts->AddTextsData({"", us}), ArgumentMissingError);
  CHECK_THROWS_WITH(texts->AddTextsData({"ui", Culture()}), "Invariant culture can not be added");
  // The order of the rows matters: the first needs a manager without an active locale, the third
  // sets en-US, and the rest rely on it.
  struct {
    std::function<std::string()> request;
    std::string text, error;
  } const cases[] = {
      {[&] { return texts->GetStaticText("hello"); }, "",
       "It is impossible to translate text, because at first you must set active locale, using "
       "SetActiveLocale method."},
      {[&] { return texts->SetActiveLocale(ru), texts->ActiveLocale().name(); }, "",
       "Change locale failed, because for locale ru-RU no any available texts"},
      {[&] { return texts->SetActiveLocale(us), texts->SetActiveLocale(us), texts->ActiveLocale().name(); },
       "en-US", "Impossible to set the same locale as active en-US"},
      {[&] { return texts->GetStaticText("no", "ui"); }, "translated_value_not_found",
       "Key not found: key: no, dictionary: ui, locale: en-US"},
      {[&] { return texts->GetDynamicTextFromKey("hello"); }, "Hello [name]",
       "Value not found for argument \"name\""},
      {[&] { return texts->GetDynamicTextFromKey("broken"); }, "a]",
       R"("a]" value with key = "broken" from dictionary = "" was parsed with error)"}};
  for (const auto& [request, text, error] : cases) {
    // Each request runs twice, first throwing and then silenced, so the same message is checked as
    // an exception and as a line in the log.
    policy->SilenceExceptions = false;
    CHECK_THROWS_WITH(request(), error.c_str());
    policy->SilenceExceptions = true;
    CHECK(request() == text);
    CHECK(TakeLog().find(error) != std::string::npos);
  }
  // The broken text has been reported once in silent mode; asking again returns it without another
  // line.
  CHECK(texts->GetDynamicTextFromKey("broken") == "a]");
  CHECK(TakeLog() == "");
}

TEST_CASE_FIXTURE(Fixture, "texts can contain each other, but an endless loop is cut off") {
  // "loop" contains itself three times, so every further level would triple the work. Where the
  // nesting is cut off, the key is left in brackets. The arguments are passed on to the inner
  // text: "a" with 7 gives "<7>", and without an argument "[1]" stays as it is.
  texts->AddTextsData(
      {"ui", us, {{"a", "<[l10n, b]>"}, {"b", "[1]"}, {"loop", "[l10n,loop][l10n,loop][l10n,loop]"}}});
  texts->SetActiveLocale(us);
  CHECK(texts->GetDynamicTextFromKey("a") == "<[1]>");
  CHECK(texts->GetDynamicTextFromKey("loop", 1).starts_with("[loop][loop]"));
  CHECK(texts->GetDynamicTextFromKey("a", 7) == "<7>");
}

TEST_CASE_FIXTURE(Fixture,
                  "functions and processors can be added, and texts removed by dictionary and language") {
  // Removes the very dictionary whose text is being processed, from inside the call. The rest of
  // that text, " on", must still come out. The plain pointer avoids a cycle, as the manager holds
  // the function.
  struct Clearing : ITagFunction {
    IL10nManager* texts = nullptr;
    std::string Name() const override { return "QUANT"; }
    std::string Invoke(const FunctionArgs&) override { return texts->ClearTextsData("ui", us), "gone"; }
  };
  struct Marking : ITextProcessor {
    std::string Process(std::string_view, std::string_view name, std::string text, Culture) override {
      return Format("{0}/{1}", text, name);
    }
  };
  auto function = std::make_shared<Clearing>();
  function->texts = texts.get();
  // The built-in function is found under "QUANT" and the tag is written "quant", so case does not
  // matter in names of functions.
  CHECK_THROWS_WITH(texts->RegisterFunction(function), "Tag function 'QUANT' is already registered");
  texts->RegisterAndOverrideFunction(function);
  // The same processor runs before and after the tags are replaced, and each run adds the
  // dictionary's name, hence the two marks in "gone on/ui/ui".
  texts->PreProcessors = texts->PostProcessors = {std::make_shared<Marking>()};
  texts->AddTextsData(std::vector<LocaleObject>{
      {"ui", us, {{"k", "[quant,1] on"}}}, {"ui", ru, {{"k", "ru"}}}, {"more", us, {{"m", "m"}}}});
  texts->SetActiveLocale(us);

  CHECK(texts->GetDynamicTextFromKey("k") == "gone on/ui/ui");
  CHECK_FALSE(texts->Has("k", us));
  CHECK(texts->Has("ui", "k", ru));
  CHECK(texts->GetStaticText("m") == "m/more/more");
  texts->ClearTextsData(ru);
  // With neither a dictionary nor a culture given, nothing is removed: en-US still has its text in
  // "more".
  texts->ClearTextsData(std::nullopt, std::nullopt);
  CHECK(texts->AvailableLocales() == std::vector{us});
}

TEST_CASE_FIXTURE(Fixture, "merging dictionaries gives the texts that the main locale would show") {
  const LocaleObject all[] = {{"a", us, {{"x", "us"}, {"y", "us"}}},
                              {"a", ru, {{"z", "ru"}, {"x", "ru"}}},
                              {"b", ru, {{"z", "later"}}},
                              {"a", gb, {{"w", "gb"}}}};
  // "x" comes from ru-RU although en-US stands first, "y" falls back to the device's en-US, and
  // for "z" the later Russian entry wins. "w" exists only in en-GB, which is not searched.
  CHECK(texts->MergeDictionaries(ru, all) ==
        OrderedMap<std::string, std::string>{{"x", "ru"}, {"y", "us"}, {"z", "later"}});
  CHECK_THROWS_AS(texts->MergeDictionaries(Culture::Named("fr"), all), LocaleFailedToChangeException);
  // The merged objects are only read; nothing is added to the manager.
  CHECK_FALSE(texts->Has("x"));
}

TEST_CASE_FIXTURE(Fixture, "the first of several keys that has a text is used until this text is removed") {
  LocaleModel model({{{"item", "thing"}, true}, {{"big", "small"}, true}});
  CHECK(model.ToString() == "<item|thing>?.<big|small>?");
  std::string keys;
  for (LocaleModelKeysGenerator generator(model); auto key = generator.Next();) keys += *key + ";";
  // Both parts are optional, so each has its two names and "nothing" as choices: 3 * 3 = 9 keys,
  // ending with the empty one. The last part changes fastest.
  CHECK(keys == "item.big;item.small;item;thing.big;thing.small;thing;big;small;;");
  CHECK_THROWS_AS(LocaleModelEntry({"x", ""}, false), ArgumentError);

  LocaleModelKeyProvider& provider = texts->localeModelKeyProvider();
  // The text is empty on purpose: it is enough that the key exists. Without an active locale no
  // key is found.
  texts->AddTextsData("old", us, "thing", "");
  CHECK_FALSE(provider.GetKey(model));
  texts->SetActiveLocale(us);
  CHECK(provider.GetKey(model) == "thing");
  texts->AddTextsData("new", us, "item", "");
  // "item" now exists and would come first, but the key found earlier is kept. A copy of the model
  // gets the same answer, so it is the content that counts and not the object. Removing "thing"
  // starts a new search.
  CHECK(provider.GetKey(LocaleModel(model)) == "thing");
  texts->ClearTextsData("old");
  CHECK(provider.GetKey(model) == "item");
}

TEST_CASE_FIXTURE(Fixture, "a label follows its manager's locale until it is disposed") {
  ExpectErrors expected("you must set active locale");
  // The component's type has to be known before a template that names it is copied.
  engine::TheComponentList().Add<UiTextLocalization>();
  engine::TheTemplates().Put("Label", R"({ "Text": {}, "UiTextLocalization": {
    "localizationKey": "k", "localizationType": "DynamicText", "argValues": ["5"],
    "namedArgValues": {"name": "guest"}, "defaultTextValue": "none", "trackChanges": true } })");
  Ref<engine::SceneObject> object = engine::TheTemplates().Find("Label")->Copy();
  Ref<engine::Text> label = object->Get<engine::Text>();
  policy->SilenceExceptions = false;
  texts->AddTextsData({"ui", us, {{"k", "[name] has [1]"}}});
  object->Get<UiTextLocalization>()->Initialize(*texts);
  // No locale is active yet, so the label shows its default text, and Initialize() does not throw
  // although errors are not silenced.
  CHECK(label->text() == "none");
  texts->SetActiveLocale(us);
  CHECK(label->text() == "guest has 5");
  // trackChanges makes the label follow changed texts as well as a changed locale, until Dispose()
  // ends the connection.
  texts->AddTextsData("ui", us, "k", "[1]!");
  CHECK(label->text() == "5!");
  object->Get<UiTextLocalization>()->Dispose();
  texts->AddTextsData("ui", us, "k", "unseen");
  CHECK(label->text() == "5!");
}
