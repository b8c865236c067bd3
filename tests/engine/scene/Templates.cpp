/*
 * Checks how templates arise from the fields of component classes, how a JSON text adjusts them,
 * and how copies refer to their own parts. The classes below declare their fields by macros, which
 * give each field a name, a kind and a default. Each test calls ListClasses() first, because
 * templates can only be built from listed classes. Names() and the messages on the console then
 * show the result.
 */
#include "engine/scene/Templates.h"

#include <doctest/doctest.h>

#include <string>

#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/Console.h"

using namespace engine;

namespace {

ENUM(Mood, int32_t, calm, angry)

class Label : public Component {
 public:
  SETTING(std::string, _text);
};

// Has a caption of its own, like the dialog around it, so the tests can tell which of the two a
// label is assigned to.
class PushButton : public Component {
 public:
  AUTHORED(Label, _caption);
  SETTING(float, _pause, 0.5);
};

// The object that a badge shows for a mood.
struct BadgeLook {
  Mood mood = Mood::calm;
  Ref<SceneObject> view;
  // Lists the fields by which a template's text can set this record.
  FIELDS(mood, view)
};

// A component that refers to child objects by single fields, a list, and records in a setting.
class Dialog : public Component {
 public:
  AUTHORED(PushButton, _ok);
  AUTHORED(Label, _caption);
  OPTIONAL(Label, _hint);
  // The default length 2 makes two children, "stars1" and "stars2". A template's text can give
  // another length.
  AUTHORED_LIST(SceneObject, _stars, 2);
  SETTING(Vector3, _offset, 1, 2, 3);
  SETTING(std::vector<BadgeLook>, _looks);
};

class SpecialDialog : public Dialog {
 public:
  SETTING(int, _level, 7);
};

void ListClasses() {
  TheComponentList().Add<Label, PushButton, Dialog, SpecialDialog>();
  TheTemplates().AddClassFolder("test/");
}

// Writes the tree as text, with children in brackets: an object `a` with children `b` and `c`
// gives "a(b c)".
std::string Names(const SceneObject& object) {
  std::string names = object.name();
  if (object.childCount()) names += "(";
  for (SceneObject* child : object.childList())
    names += (child == object.childList()[0] ? "" : " ") + Names(*child);
  return object.childCount() ? names + ")" : names;
}

// Makes the template "test/Dialog" from `text`, and returns the messages on the console.
std::string Complaints(std::string_view text) {
  std::string lines;
  // Listens only until the function returns, so the result holds what Put() reports, not what a
  // later Find() might.
  Subscription listening =
      TheConsole().onLine.Add([&](const ConsoleLine& line) { lines += line.text + "\n"; });
  TheConsole().printing = false;
  TheTemplates().Put("test/Dialog", text);
  return lines;
}

}  // namespace

TEST_CASE("without a file, a template is made from the fields of its component class") {
  ListClasses();
  Ref<SceneObject> made = TheTemplates().Find("test/SpecialDialog");
  // Children are named after the fields, without the underscore, and list entries are numbered
  // from 1. The fields of the base class Dialog count, too. The optional hint gets no object.
  CHECK(Names(*made) == "SpecialDialog(ok(caption) caption stars1 stars2)");
  Ref<SpecialDialog> dialog = made->Get<SpecialDialog>();
  CHECK(dialog->_ok->_caption == made->Find("ok/caption")->Get<Label>());
  CHECK(dialog->_caption == made->Find("caption")->Get<Label>());
  CHECK(!dialog->_hint);
  CHECK(dialog->_stars.size() == 2);
  CHECK(dialog->_offset == Vector3(1, 2, 3));
  CHECK(dialog->_level == 7);

  // If code destroys a template instead of a copy, the next Find() makes it again.
  made->DestroyNow();
  TheFrameLoop().Step(1, 2);
  CHECK(Names(*TheTemplates().Find("test/SpecialDialog")) ==
        "SpecialDialog(ok(caption) caption stars1 stars2)");

  // A backslash works like a slash. The names after it fail because they lead out of the folders,
  // name no listed class, or lie outside the class folder "test/".
  CHECK(TheTemplates().Find("test\\SpecialDialog"));
  CHECK(!TheTemplates().Find("../../CMakePresets"));
  CHECK(!TheTemplates().Find("test/NoSuchDialog"));
  CHECK(!TheTemplates().Find("elsewhere/SpecialDialog"));
  CHECK(!TheTemplates().Copy<Dialog>("elsewhere/SpecialDialog"));
}

TEST_CASE("a template's file changes only the values that it names") {
  ListClasses();
  CHECK(Complaints(R"({
    // Comments and trailing commas are fine.
    "tag": "Main", "layer": "UI", "scale": 2, "active": false,
    "Dialog": {
      "stars": 3,
      "offset": [4, 5],
      "looks": [{"mood": "angry", "view": "panel/red"}, {"view": null}],
    },
    "/panel/red": {},
    "/panel/caption": { "name": "Title", "Label": {"text": "Hello"} },
    "/panel/ok/caption": { "Label": {"text": "OK"} },
    "/hint": { "position": [1, 2, 3] },
  })") == "");
  Ref<Dialog> dialog = TheTemplates().Find("test/Dialog")->Get<Dialog>();
  SceneObject& top = dialog->object();
  // The paths move the default parts `ok` and `caption` below "panel", instead of making second
  // ones. The parts that the text doesn't place follow after those it names.
  CHECK(Names(top) == "Dialog(panel(red Title ok(caption)) hint stars1 stars2 stars3)");
  CHECK(top.tag() == "Main");
  // The layer set on the top object also applies to the children.
  CHECK(top.childList()[0]->layer() == SceneObject::LayerNamed("UI"));
  CHECK(!top.isActive());
  CHECK(top.transform().localScale() == Vector3(2, 2, 2));
  // The caption was found by its path, although its object is now called "Title".
  CHECK(dialog->_caption->_text == "Hello");
  CHECK(dialog->_ok->_caption->_text == "OK");
  CHECK(dialog->_hint->transform().localPosition() == Vector3(1, 2, 3));
  CHECK(dialog->_stars.size() == 3);
  // A missing third number becomes 0, not the default 3.
  CHECK(dialog->_offset == Vector3(4, 5, 0));
  // A path in a setting starts at the template's top object.
  CHECK(dialog->_looks[0].view == top.Find("panel/red"));
  CHECK(dialog->_looks[0].mood == Mood::angry);
  CHECK(!dialog->_looks[1].view);
}

TEST_CASE("a part is assigned to the innermost component that has a field for it") {
  ListClasses();
  // The caption below "ok" belongs to the button, although the dialog has a field for one, too.
  CHECK(Complaints(R"({ "/panel/ok/caption": {"Label": {"text": "OK"}} })") == "");
  Ref<SceneObject> made = TheTemplates().Find("test/Dialog");
  CHECK(Names(*made) == "Dialog(panel(ok(caption)) caption stars1 stars2)");
  // The dialog didn't take over the button's label, but got a default caption of its own, whose
  // text is empty.
  CHECK(made->Get<Dialog>()->_caption->_text == "");
  CHECK(made->Get<Dialog>()->_ok->_caption->_text == "OK");

  // Changing the values of default children doesn't change their order.
  CHECK(Complaints(R"({ "/stars1": {"active": false}, "/back": {} })") == "");
  // "back" is new and named by the text, so it comes first. "stars1" keeps its place after
  // `caption`.
  CHECK(Names(*TheTemplates().Find("test/Dialog")) == "Dialog(back ok(caption) caption stars1 stars2)");
}

TEST_CASE("mistakes in a template's file are reported") {
  ListClasses();
  struct {
    const char* text;
    const char* complaint;
  } cases[] = {
      {"{\n\"Dialog\": {\n\"offset\": \"far\" }}", "line 3"},
      {"{ \"Dialog\": { \"offset\": \"far\" }}", "offset"},
      {"{ \"Dialog\": { \"ofset\": [1, 2] }}", "Dialog has no field \"ofset\", only ok, caption"},
      {"{ \"Dialgo\": {}}", "no component class Dialgo is on the list"},
      {"{ \"Dialog\": { \"hint\": \"panel/hnt\" }, \"/panel/hint\": {}}", "there is no \"panel/hnt\""},
      {"{ \"Dialog\": { \"hint\": \"panel\" }, \"/panel\": {}}", "\"panel\" has no"},
      {"{ \"activ\": true }", "an object has no such value, only name"},
      {"{ \"Dialog\": { ", "test/Dialog"},
  };
  // Each text has one mistake: a value of the wrong type, an unknown field, class, path or object
  // value, a part without the needed component, or a text that breaks off. The message must name
  // the detail as well as the template.
  for (auto& [text, complaint] : cases) {
    CAPTURE(text);
    std::string complaints = Complaints(text);
    CAPTURE(complaints);
    CHECK(complaints.find(complaint) != std::string::npos);
    CHECK(complaints.find("test/Dialog") != std::string::npos);
    // The template can be used in spite of the mistake.
    CHECK(TheTemplates().Find("test/Dialog"));
  }
}

TEST_CASE("a copied component refers to the copied objects, not to the originals") {
  ListClasses();
  Ref<SceneObject> outside = SceneObject::Create("outside");
  Ref<SceneObject> original = TheTemplates().Find("Dialog");
  // One view lies inside the copied tree and one outside, because copying must treat them
  // differently.
  original->Get<Dialog>()->_looks = {{Mood::angry, original->Find("stars1")}, {Mood::calm, outside}};
  original->Get<Dialog>()->_ok->_pause = 3;

  // A copy of a copy refers to its own parts, even after the first copy was destroyed.
  Ref<Dialog> first = Copy(original->Get<Dialog>());
  Ref<Dialog> copy = Copy(first);
  // With the first copy gone, a reference that still led to it would fail the checks below.
  first->object().DestroyNow();
  SceneObject& top = copy->object();
  CHECK(top.name() == "Dialog");
  CHECK(copy->_ok == top.Find("ok")->Get<PushButton>());
  CHECK(copy->_ok->_caption == top.Find("ok/caption")->Get<Label>());
  CHECK(copy->_ok->_pause == 3);
  CHECK(!copy->_hint);
  CHECK(copy->_stars[1] == top.Find("stars2"));
  CHECK(copy->_looks[0].view == top.Find("stars1"));
  // An object outside the copied tree isn't copied, so the reference stays the same.
  CHECK(copy->_looks[1].view == outside);
}
