/*
 * Checks the text of labels in two ways. The first test writes small language files, switches the
 * language and compares all labels of one window as a single string, so it also shows which labels
 * must not change. The second gives texts that are too long to components that limit or fit them,
 * and checks font sizes and widths.
 */
#include <doctest/doctest.h>

#include "core/storage/IWritableStorage.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/GUILocalized.h"
#include "gui/localisation/TextFitting.h"
#include "gui/localisation/Texts.h"
#include "tests/support/TestWindows.h"

using namespace gui;

TEST_CASE_FIXTURE(TestWindows, "the labels of an open window change with the language") {
  auto& storage = ioc.Require<IWritableStorage>();
  storage.writeText("l10n/client.en_US.loc", R"({"yes": "Yes", "no": "No", "hint/3": "Three"})");
  storage.writeText("l10n/client.ja_JP.loc", R"({"yes": "はい", "no": "いいえ"})");
  ILocalization& texts = ioc.Require<ILocalization>();
  texts.SetLocale("en_US");
  Ref<SceneObject> window = Make(R"({
    "GUILocalized": { "localizedItems": [{ "target": "listed", "localizationPath": { "value": "no" } },
                                         { "target": "gap", "localizationPath": { "value": "hint/{0}" } },
                                         { "target": "blank", "localizationPath": { "value": "#empty" } }] },
    "/caption": { "use": "label", "text": "@yes" }, "/hidden": { "use": "label", "text": "@yes", "active": false },
    "/taken": { "use": "label", "text": "@yes" },
    "/listed": "label", "/gap": { "use": "label", "text": "-" }, "/blank": { "use": "label", "text": "-" } })");
  auto label = [&](std::string_view name) { return window->FindDeep(name)->Get<Text>(); };
  auto all = [&] {
    std::string said;
    for (auto name : {"caption", "hidden", "taken", "listed", "gap", "blank"})
      said += label(name)->text() + "|";
    return said;
  };
  // A path with a placeholder leaves its label alone until translate supplies the value, and
  // "#empty" clears the label.
  CHECK(all() == "Yes|Yes|Yes|No|-||");

  // A text set by code ends the link to the key "yes", so the label keeps it when the language
  // changes.
  label("taken")->SetText("Mine");
  Ref<GUILocalized> list = window->Get<GUILocalized>();
  // The value fills the placeholder, giving the key "hint/4". No text has that key, so the label
  // shows the key in brackets.
  CHECK(list->translate(label("gap"), {"4"})->text() == "[hint/4]");
  CHECK_FALSE(list->translated(label("gap")->object()));
  list->translate(label("gap"), {"3"});
  texts.SetLocale("ja_JP");
  // This label was inactive during the switch, and has to show the new language once it appears.
  label("hidden")->object().SetActive(true);
  // The Japanese file has no "hint/3", so the gap still reads "Three".
  CHECK(all() == "はい|はい|Mine|いいえ|Three||");

  const auto& fallbacks = GUIConstants::settings().mainFontAsset->fallbacks;
  // Korean needs a font of its own, which is added as a fallback and taken away again with the
  // return to English.
  texts.SetLocale("ko_KR");
  REQUIRE(fallbacks.size() == 1);
  CHECK(fallbacks[0]->name() == "FontAssets/NotoSansKR");
  texts.SetLocale("en_US");
  CHECK(fallbacks.empty());
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(TestWindows, "long texts stay in their boxes") {
  const std::string longText = "a text that is much too long for one line";

  Ref<TextSizeLimit> limit =
      Make(R"({ "use": "label", "size": [300, 10], "TextSizeLimit": {} })")->Get<TextSizeLimit>();
  Ref<Text> limited = limit->object().Get<Text>();
  limit->SetText("short");
  float oneLine = limited->rectTransform().height();
  CHECK(limited->usedFontSize() == 36);
  limit->SetText(longText);
  // The long text first shrinks the font from 36 to 28, and the box grows for what still doesn't
  // fit on one line.
  CHECK(limited->usedFontSize() == 28);
  CHECK(limited->rectTransform().height() > oneLine);
  CHECK(limited->fits());

  Ref<Text> capped =
      Make(R"({ "LimitSizeText": { "maxWidth": 200, "maxFontSize": 40 }, "size": [900, 100] })")->Get<Text>();
  capped->SetText(longText);
  CHECK(capped->preferredWidth() == 200);
  CHECK(capped->writtenArea().width <= 200);
  CHECK(capped->usedFontSize() < 40);

  // The row fits both visible labels to the widest text among them. The inactive label has the
  // longest text, but must not count.
  Ref<SceneObject> row = Make(R"({ "size": 50,
    "TextFitContainer": { "spacing": 5, "rightBorder": 10, "fitForText": ["a", "b", "off"] },
    "/additionalContent": { "size": 40 }, "/a": { "use": "label", "size": 9, "text": "i" },
    "/b": { "use": "label", "size": 9, "text": "wider" },
    "/off": { "use": "label", "size": 9, "text": "the widest of all", "active": false } })");
  Wait(0.05);
  float widest = row->FindDeep("b")->Get<Text>()->preferredWidth();
  Ref<RectTransform> first = row->FindDeep("a")->Get<RectTransform>();
  CHECK(first->width() == doctest::Approx(widest));
  // The labels start after the additional content and the spacing: 40 + 5 = 45. The right border
  // of 10 makes the row 55 wider than the text.
  CHECK(first->anchoredPosition().x == 45);
  CHECK(row->Get<RectTransform>()->width() == doctest::Approx(widest + 55));
}
