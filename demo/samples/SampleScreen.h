#pragma once

#include "engine/ui/Controls.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "libs/base/Namespaces.h"

namespace demo {

// A screen with one of everything: a market stall before a lit floor. It shows how screens are made, and
// whether they look right.
class SampleScreen : public Component {
 public:
  // Sets up a scene of its own with cameras, canvas and event system.
  static Ref<SampleScreen> Show();

  Ref<RichText> gold, order;
  Ref<InputField> search;
  Ref<ScrollView> list;
  Ref<Image> progress;
  Ref<Button> craft, sell;
  std::vector<Ref<Button>> buy;  // one in each row

 private:
  static void BuildFloor();
  void BuildPurse();
  void BuildBoard();
  void BuildList(const Ref<SceneObject>& board);
  void Pay(int price);
  void Craft();
  void Sell();

  int _gold = 12'500, _crafted = 3;
  std::vector<Subscription> _clicks;
};

}  // namespace demo
