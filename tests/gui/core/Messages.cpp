/*
 * Checks which callbacks a message window calls, and in what order, and which links reach the
 * browser. The popup tests open a window through GUIUtils, let it finish opening, act on it as a
 * player would or close it through the window manager, and compare a string to which every
 * callback appends its name. A missing, repeated or misplaced call therefore changes the result.
 */
#include <doctest/doctest.h>

#include "engine/device/services/Browser.h"
#include "gui/controls/GUIUtils.h"
#include "gui/core/messages/MessageDialogWindow.h"
#include "tests/support/TestWindows.h"

using namespace gui;

TEST_CASE_FIXTURE(TestWindows, "a question gets exactly one answer, however its window is closed") {
  struct Case {
    std::vector<std::string> moves;
    bool closeOnAction, cancelOnClose;
    std::string told;
  };
  // With closeOnAction off, the ok button leaves the window open. The later close then tells "ok
  // close " without a cancel, although cancelOnClose is set, because the question already has its
  // answer. Closing the whole stack tells "cancel " alone, without onClose.
  for (const Case& one : std::vector<Case>{
           {{"okButton"}, true, true, "close ok "},
           {{"cancelButton"}, true, true, "close cancel "},
           {{"closeButton"}, true, true, "cancel close "},
           {{"closeButton"}, true, false, "close "},
           {{"back"}, true, true, "cancel close "},
           {{"okButton", "closeButton"}, false, true, "ok close "},
           {{"all"}, true, true, "cancel "},
       }) {
    CAPTURE(one.told);
    std::string told;
    Ref<MessageDialogWindow> window = GUIUtils::ShowTwoButtonsPopup({.onOk = [&] { told += "ok "; },
                                                                     .onCancel = [&] { told += "cancel "; },
                                                                     .onClose = [&] { told += "close "; },
                                                                     .closeOnAction = one.closeOnAction,
                                                                     .cancelOnClose = one.cancelOnClose});
    // The buttons accept taps only once the opening animation is over.
    Wait();
    for (const std::string& move : one.moves)
      if (move == "back")
        hand.Press(Key::escape);
      else if (move == "all")
        windows().CloseWindowsInStack();
      else
        hand.Tap(window->object().FindDeep(move));
    Wait();
    CHECK(told == one.told);
    CHECK_FALSE(window);
  }
}

TEST_CASE_FIXTURE(TestWindows, "a message stays until its button is tapped or the back key is pressed") {
  for (bool byKey : {false, true}) {
    std::string told;
    Ref<MessageDialogWindow> window =
        GUIUtils::Show("Title", "Message", "OK", [&] { told += "closed "; }, [&] { told += "ok "; });
    Wait();
    // This point lies beside the message, and a tap there must not count as closing it.
    hand.Tap({20, 20});
    CHECK(told == "");
    byKey ? hand.Press(Key::escape) : hand.Tap(window->object().FindDeep("okButton"));
    CHECK(told == "closed ok ");
  }
}

TEST_CASE_FIXTURE(TestWindows, "only links to web pages are opened") {
  for (const char* link : {"https://town.example/rules", "file:///etc/passwd", ""})
    hand.Tap(Make(Format(R"({{ "size": [600, 100], "OpenHyperlink": {{}},
      "RichText": {{ "text": "<link={0}>The rules of the town</link>" }} }})",
                         link)));
  // Comparing the whole list also proves that the file link and the empty link opened nothing.
  CHECK(TheBrowser().opened == std::vector<std::string>{"https://town.example/rules"});
}
