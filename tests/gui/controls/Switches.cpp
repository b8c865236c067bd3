/*
 * Operates tabs, switches, toggles, sliders and text fields as a player or a window would, and
 * checks both their looks and what they report. Taps and changes often start an animation, so the
 * tests wait before they read positions or transparency. Reports are collected in vectors, which
 * also reveals a report that comes twice or shouldn't come at all.
 */
#include <doctest/doctest.h>

#include "engine/ui/controls/InputField.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/input/InputFieldValidator.h"
#include "gui/controls/switches/RKToggle.h"
#include "gui/controls/switches/SelectedTab.h"
#include "gui/controls/switches/SettingsSliderWidget.h"
#include "gui/controls/switches/SortButtonFactory.h"
#include "gui/controls/switches/ToggleButtonProxy.h"
#include "gui/core/GUIDialog.h"
#include "gui/widgets/markers/UIMarker.h"
#include "tests/support/TestWindows.h"

using namespace gui;

TEST_CASE_FIXTURE(TestWindows, "the borders of a tab depend on its position and on the selected tab") {
  struct Case {
    bool isMain;
    int selected, order;
    float left, right;
  };
  // With tab 2 selected, a side at the end of the row gets 3, a side between two unselected tabs
  // gets unselectedBordeW, here 9, and a side next to the selected tab gets 3, or 6 if the tabs
  // aren't main ones. The selected tab has 0 towards its neighbours, and 3 only where it ends the
  // row.
  for (Case c : {Case{true, 2, 0, 3, 9},
                 {true, 2, 1, 9, 3},
                 {true, 2, 2, 0, 0},
                 {true, 2, 3, 3, 3},
                 {true, 0, 0, 3, 0},
                 {true, 3, 3, 0, 3},
                 {false, 2, 1, 9, 6}}) {
    CAPTURE(c.order);
    Ref<SceneObject> tab =
        Make(Format(R"({{"use": "selectedTab", "SelectedTab": {{"unselectedBordeW": 9, "mainTabs": {0}}}}})",
                    c.isMain ? "true" : "false"));
    // The last argument is the order of the last tab, so the row has the tabs 0 to 3.
    tab->Get<SelectedTab>()->Select(c.selected, c.order, 3);
    Ref<Image> background = tab->GetInChildren<Image>();
    CHECK(background->rectTransform().offsetMin().x == c.left);
    // offsetMax counts from the right edge to the right, so a border of 9 is -9.
    CHECK(background->rectTransform().offsetMax().x == -c.right);
    CHECK(background->sprite()->name() == (c.selected == c.order ? "tab_on" : "tab"));
  }
}

TEST_CASE_FIXTURE(TestWindows, "a locked tab shows a padlock while it is visible") {
  TheTemplates().Put("GUI/GUIDialog/Tabs",
                     R"({"GUIDialog": {}, "use": "screen", "/tab": "iconTab lockable"})");
  Ref<GUIDialog> window = windows().LoadWindow<GUIDialog>("Tabs");
  Ref<SceneObject> tab = window->object().Find("tab");
  // The button tells its strategies about locks, and this is how the tab learns that it is locked.
  // The lock is set before the window is shown, so the padlock has to appear without a further
  // change of the lock.
  tab->Get<ButtonProxy>()->AddLockHandlerStrategy(tab->Get<SelectedTab>());
  tab->Get<ButtonProxy>()->SetLock(ButtonLockReasons::craft_locked_tab, true);
  Wait();
  window->Show();
  // The search starts at the window, so a padlock that isn't placed below the tab is found as
  // well.
  auto hasPadlock = [&] { return Wait(), bool(window->object().GetInChildren<TabLockedMarker>()); };

  CHECK(hasPadlock());
  tab->SetActive(false);
  CHECK_FALSE(hasPadlock());
  // The lock was never removed, so the padlock must come back with the tab.
  tab->SetActive(true);
  CHECK(hasPadlock());
  tab->Get<ButtonProxy>()->ClearLocks();
  CHECK_FALSE(hasPadlock());
}

TEST_CASE_FIXTURE(TestWindows, "a switch slides when tapped, and slides back if it is locked") {
  Ref<ToggleButtonProxy> toggle = Make(R"({"use": "switch"})")->Get<ToggleButtonProxy>();
  Ref<ButtonProxy> knob = toggle->object().GetInChildren<ButtonProxy>();
  toggle->AddClickListener({this, [&] { toggle->SetToggleState(!toggle->isActive(), true); }});
  // Waits until the knob has finished sliding; then the sign of its x tells the state, positive
  // for on and negative for off.
  auto tap = [&] { return hand.Tap(knob), Wait(), knob->transform().localPosition().x; };

  CHECK(tap() > 0);
  toggle->SetLock(ButtonLockReasons::feature_lock, true);
  // The locked tap leaves the switch on, so the next free tap turns it off. Had the state changed
  // unseen, that tap would turn it on again.
  CHECK(tap() > 0);
  toggle->SetLock(ButtonLockReasons::feature_lock, false);
  CHECK(tap() < 0);
}

TEST_CASE_FIXTURE(TestWindows, "a toggle that is switched off while it fades in stays dark") {
  Ref<RKToggle> toggle = Make(R"({"use": "iconToggle"})")->Get<RKToggle>();
  std::vector<bool> told;
  Subscription listening = toggle->onToggle.Add([&](bool value) { told.push_back(value); });
  toggle->Click();
  Wait(0.1);
  toggle->Click();
  Wait();
  CHECK(told == std::vector{true, false});
  // If the first fade ran on after the second click, the image would end bright instead of at
  // 0.25.
  CHECK(toggle->object().Find("image")->Get<Image>()->alpha() == 0.25f);
}

TEST_CASE_FIXTURE(TestWindows, "a slider shows its value, and reports only changes by the player") {
  Ref<SceneObject> row = Make(R"({"use": "settingsSlider"})");
  Ref<SettingsSliderWidget> slider = row->Get<SettingsSliderWidget>();
  std::vector<float> told;
  Subscription listening = slider->onSliderValueChanged.Add([&](float value) { told.push_back(value); });
  slider->SetSliderValue(0.555f);
  // The percentage is cut off, not rounded: 55.5 gives 55.
  CHECK(row->Find("value")->Get<Text>()->text() == "55%");
  slider->SetSliderValue(0);
  CHECK(row->Find("value")->Get<Text>()->text().find("off") != std::string::npos);
  // Moving the inner slider stands for the player's drag. The two calls of SetSliderValue before
  // it must not be reported, or code that sets a stored value would be told of its own change.
  row->GetInChildren<Slider>()->SetValue(0.25f);
  CHECK(told == std::vector{0.25f});
}

TEST_CASE_FIXTURE(TestWindows,
                  "each type of text field accepts only its characters, and ignores spaces at the ends") {
  using enum ValidationState;
  struct Case {
    BaseTextValidator rules;
    std::string typed, taken;
    ValidationState state;
  };
  // Commas and quotes stay in a character's name but are dropped from a player's, as are emoji,
  // combining accents, ^ and control characters. Player names are cut at 18. "ab " is short
  // because the space at the end doesn't count towards the three characters a guild needs. In a
  // chat message the line break and the tab count: four characters end at "b".
  for (const Case& c : {Case{CharacterNameValidator, "  Ada, \"Zoë\"", "Ada, \"Zoë\"", IsValid},
                        {PlayerNameValidator, "A,d\"a", "Ada", IsValid},
                        {PlayerNameValidator, "a😀❤e\u0301^\t\n剣", "ae剣", IsValid},
                        {PlayerNameValidator, std::string(30, 'a'), std::string(18, 'a'), IsValid},
                        {SearchValidator, "   ", "", IsEmpty},
                        {GuildNameValidator, "ab ", "ab", IsShort},
                        {GuildNameValidator, "abc", "abc", IsValid},
                        {ChatMessageValidator(4), "a\n\tbc", "a\n\tb", IsValid}}) {
    CAPTURE(c.typed);
    Ref<InputField> field = Make(R"({"use": "input"})")->Get<InputField>();
    InputFieldValidator validator(field, c.rules);
    std::vector<ValidationState> told;
    // The listener has to be set before Init, whose report of IsEmpty is the first entry in each
    // case.
    validator.SetStateListener([&](ValidationState state) { told.push_back(state); });
    validator.Init("");
    field->SetText(c.typed);
    // A state is reported only when it changes: three spaces leave the field empty, so no second
    // IsEmpty follows.
    CHECK(told == (c.state == IsEmpty ? std::vector{IsEmpty} : std::vector{IsEmpty, c.state}));
    CHECK(validator.GetText() == c.taken);
  }
}
