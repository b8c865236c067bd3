/*
 * Builds bars, counters, product cards and icons from templates and checks what a player would see
 * of them: texts with their colour tags, font sizes, colours and flashing. Each test puts one
 * object through several states in turn, so a state that leaves something behind for the next one
 * is noticed too.
 */
#include <doctest/doctest.h>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/panels/InfoWidgets.h"
#include "gui/controls/panels/ProductCardContainerView.h"
#include "gui/controls/panels/SimpleProgressBar.h"
#include "gui/widgets/effects/UIBlinkEffect.h"
#include "tests/support/TestWindows.h"

using namespace gui;

TEST_CASE_FIXTURE(TestWindows, "the count on a bar changes its colour as the bar fills up") {
  Ref<SceneObject> bar = Make(R"({"use": "simpleBarWithText"})");
  // The colour follows the filled share: 5 of 10 is plain, 9 of 10 has a warning colour and a full
  // bar a third one. 0 of 0 counts as empty, not as full.
  for (auto [count, max, text] : {std::tuple(5, 10, "<color=#FFFFFFFF>5</color>/10"),
                                  {9, 10, "<color=#FFB04AFF>9</color>/10"},
                                  {10, 10, "<color=#FF7A6AFF>10</color>/10"},
                                  {0, 0, "<color=#FFFFFFFF>0</color>/0"}}) {
    bar->Get<SimpleProgressBarWithText>()->SetProgressWithText(count, max);
    CHECK(bar->GetInChildren<Text>()->text() == text);
  }
}

TEST_CASE_FIXTURE(TestWindows, "the number of free slots is shown up to 99, if the rule for it allows") {
  Ref<SlotCounterView> counter = Make(R"({"use": "slotCounter"})")->Get<SlotCounterView>();
  for (auto [count, rule, shown] :
       {std::tuple(99, true, "99"), {0, true, ""}, {100, true, "99+"}, {3, false, ""}}) {
    // The counter takes functions, not values, and UpdateCounter is called once both are in place.
    counter->Init([count] { return count; });
    counter->SetVisibilityRule([rule] { return rule; });
    counter->UpdateCounter();
    // A hidden counter compares as an empty text, whatever its Text component still contains.
    CHECK((counter->isVisible() ? counter->object().Get<Text>()->text() : "") == shown);
  }
}

TEST_CASE_FIXTURE(TestWindows, "a product's card has the layout for the type of customer") {
  Ref<SceneObject> object = Make(R"({"use": "GUI/Controls/ProductCard"})");
  Ref<ProductCardContainerView> card = object->Get<ProductCardContainerView>();
  const TransactionButtonTextColors& colors = GUIConstants::settings().transactionButtonTextColors;
  for (bool isSeller : {false, true}) {
    card->SetView(isSeller, false);
    card->SetItemInventoryCount(2, 3);
    // The same counts, 2 and 3, are normal for a seller but negative for the other type of
    // customer.
    CHECK(object->FindDeep("inventoryCount")->Get<Text>()->color() ==
          (isSeller ? colors.normal : colors.negative));
    card->SetPriceUpIconAndBackColor();
    Color ground = object->FindDeep("priceBackGround")->Get<Image>()->color();
    // Comparing the channels leaves the exact shades open: green outweighs red for the seller
    // only.
    CHECK((ground.g > ground.r) == isSeller);
  }

  Ref<Text> name = object->FindDeep("itemName")->Get<Text>();
  card->SetItemName("A very long name for a very small knife");
  CHECK(name->fontSize() == 42);
  card->SetItemName("Knife");
  // The font has to grow back from 42 to 48, because a card that showed a long name is used again
  // for a short one.
  CHECK(name->fontSize() == 48);
}

TEST_CASE_FIXTURE(TestWindows, "only rare items with a thin outline flash") {
  using enum RarityImage::OutlineWeight;
  Ref<Image> icon = Make(R"({"use": "icon", "sprite": "sword"})")->Get<Image>();
  // The order matters, as all cases share one icon: the common item comes after the flashing one,
  // and so must stop its blinking.
  for (auto [rarity, weight, flashes] :
       {std::tuple(Rarity::rare, large, false), {Rarity::rare, thin, true}, {Rarity::common, thin, false}}) {
    RarityImage::SetImageRarityMaterial(icon, rarity, weight);
    Ref<UIBlinkEffect> blink = icon->object().Get<UIBlinkEffect>();
    float strongest = 0;
    // The strength changes with time, so one sample could fall into a dark moment; the largest of
    // ten over 2.5 seconds counts. Without a blink component the loop doesn't run and 0 remains.
    for (int i = 0; blink && i < 10; ++i)
      Wait(0.25), strongest = std::max(strongest, blink->GetBlinkStrength());
    CHECK((strongest > 0) == flashes);
  }
}
