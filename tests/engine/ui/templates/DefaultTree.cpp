#include "engine/ui/templates/DefaultTree.h"

#include <doctest/doctest.h>

#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/InputModule.h"
#include "engine/input/TouchRobot.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Controls.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollView.h"

using namespace engine;

namespace {

// Components as in a game: a control that wraps a button, a card, and a window.
struct Clicker : Component {
  AUTHORED(Button, _button);
};
struct Card : Component {
  AUTHORED(Image, _icon);
  AUTHORED(RichText, _price);
  AUTHORED(Clicker, _buy);
};
struct Figure : Component {  // in the 3D scene, not in the UI
  AUTHORED(Transform, _head);
};
struct MarketWindow : Component {
  AUTHORED(Text, _title);
  AUTHORED(InputField, _search);
  AUTHORED(Slider, _amount);
  AUTHORED(Toggle, _onlyNew);
  AUTHORED_LIST(Card, _cards, 6);
  AUTHORED(ScrollView, _list);
  AUTHORED(SceneObject, _marks);
  AUTHORED(Clicker, _close);
  AUTHORED(Clicker, _sellEverything);
};

}  // namespace

TEST_CASE("a window without a template's file is readable and usable") {
  TheScreen().SetSize(540, 960);
  TheComponentList().Add<Clicker, Card, Figure, MarketWindow>();
  Ref<SceneObject> events = SceneObject::Create("events"), canvas = SceneObject::Create("canvas");
  events->Add<EventSystem>();
  events->Add<InputModule>();
  canvas->Add<CanvasScaler>();
  canvas->Add<Canvas>();
  Ref<MarketWindow> window = TheTemplates().Copy<MarketWindow>("MarketWindow", canvas);

  // Each tap must reach its button: all are on the screen, and nothing covers them.
  std::string clicked;
  std::vector<Subscription> listening;
  TouchRobot hand;
  for (const Ref<Button>& button : window->object().GetAllInChildren<Button>()) {
    listening.push_back(button->onClick.Add([&] { clicked += "."; }));
    hand.Tap(button);
  }
  CHECK(clicked == "........");
  hand.Tap(window->_search);
  hand.Type("shield");
  CHECK(window->_search->text() == "shield");
  hand.Tap(window->_onlyNew);
  CHECK(window->_onlyNew->isOn());
  hand.Tap(window->_amount);
  CHECK(window->_amount->value() == doctest::Approx(0.5));
  CHECK(window->_list->viewport()->height() > 300);
  CHECK(window->_sellEverything->_button->object().GetInChildren<Text>()->text() == "Sell everything");
  CHECK(window->_marks->transform().rect()->size() == canvas->transform().rect()->size());

  // Objects of the 3D scene get no RectTransform.
  CHECK(!TheTemplates().Find("Figure")->Find("head")->transform().rect());
}
