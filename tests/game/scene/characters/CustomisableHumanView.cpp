/*
 * Checks how a view dresses a figure: gear over clothes, variants for a gender, colours, items
 * that exclude each other, and animations. Tailor builds a Person from a list of items or at
 * random, and the tests then change the clothes through the view and read what is visible from the
 * skin's renderers. Photographer adds a window and a grid of people and saves pictures; these
 * tests check that the pictures are saved and that nothing is logged, not what the pictures show.
 */
#include "game/scene/characters/CustomisableHumanView.h"

#include <doctest/doctest.h>

#include "core/assets/AssetServices.h"
#include "engine/device/FileRoot.h"
#include "engine/render/Camera.h"
#include "engine/render/FrameRenderer.h"
#include "engine/render/GameWindow.h"
#include "engine/render/Renderer.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/scene/characters/AnimatorWaiterQueue.h"
#include "game/scene/characters/CharacterComponents.h"
#include "game/scene/characters/CombinedHumanSkin.h"
#include "game/scene/render/ReColorConstants.h"
#include "libs/base/Random.h"
#include "tests/game/customisation/Wardrobes.h"

using namespace scene;
using customisation::CustomizationObjectType;

namespace {

// A figure together with the view that dresses it. Changes go through `view`, while the helpers
// read the outcome from the figure's skin.
struct Person {
  Ref<SceneObject> figure;
  CustomisableHumanView view;

  CombinedHumanSkin& skin() const { return *figure->Get<CombinedHumanSkin>(); }
  // Returns the name of the object that is visible at `part`, or "".
  std::string Shows(SkinPart part) const {
    // One enabled renderer is enough for a part to count as visible. A part without renderers
    // gives "", and its object isn't asked for its name.
    bool seen = std::ranges::any_of(skin().GetPartRenderers(part), &Renderer::isEnabled);
    return seen ? skin().GetSkinPart(part)->name() : "";
  }
  // The part must have at least one renderer, as back() of an empty list is undefined. If it has
  // several, the last one's values are returned.
  ShaderValues& paint(SkinPart part) const { return skin().GetPartRenderers(part).back()->properties(); }
  void Wear(const std::string& gear, CustomisationSlot slot, std::string pack = {}) {
    view.EquipInventoryItem(gear, {.equipped_template = "Worn/" + gear, .animation_pack = pack, .slot = slot},
                            Rarity::common);
  }
};

struct Tailor : customisation::Wardrobes {
  Tailor() {
    AssetServices().RegisterServices(ioc);
    RegisterCharacterComponents(TheComponentList());
  }

  // Each person gets a separate copy of the empty character. The outer braces fill Person's figure
  // and view in the order of their declaration, the inner ones the view's constructor.
  static Person Dress(const CustomisableHumanView::Items& items, EquipFlow flow = {},
                      std::string color = {}) {
    Ref<SceneObject> figure = TheTemplates().Find("Characters/Template/EmptyCharacter")->Copy();
    return {figure, {figure, {}, items, color, flow}};
  }
  Person Man(const std::string& more, EquipFlow flow = {}) {
    return Dress(Items("male skin_tan hair_blond head_stern " + more), flow);
  }
  Person Anybody(CustomizationObjectType kind) {
    const ReColorPaletteColor* color = manager().GetRandomColorFor(kind);
    return Dress(manager().GetRandomCustomisationFor(kind), {}, color ? color->name : "");
  }
  // Puts on only the first item that `item` names, so a list of several has to be split before.
  void PutOn(Person& person, std::string_view item) {
    person.view.EquipCustomisation(CustomisableHumanView::CustomisationMeta::From(*Items(item)[0]));
  }
};

// Saves pictures of people in build/tours/people/, for developers to look at.
struct Photographer : Tailor {
  Photographer() {
    TheTemplates().Put(
        "studio",
        R"({"use": "outdoors", "/eye": {"position": [0, 8.6, 11.5], "rotation": [35, 180, 0], "Camera": {"fieldOfView": 27}}})");
    TheTemplates().Find("studio")->Copy();
    TheFrameRenderer().light.direction = {-0.45f, -1, -0.6f};
  }
  Person& Add(Person person) {
    size_t place = people.size();
    // Puts four people in a row, 1.6 apart, and the rows 3.1 apart; place / 4 is an integer
    // division. Person 5 stands at x = 2.4 - 1.6 = 0.8 and z = 3.1 - 3.6 = -0.5, and is turned by
    // 185 % 70 - 35 = 10 degrees. The angles stay between -35 and 34.
    person.figure->transform().SetPose({2.4f - 1.6f * float(place % 4), 0, 3.1f * float(place / 4) - 3.6f},
                                       Quaternion::FromEuler(0, float(place * 37 % 70) - 35, 0));
    return people.emplace_back(std::move(person));
  }
  // Lets `after` seconds pass in four equal frames before the picture is taken, so 0.4 means four
  // frames of 0.1 s.
  void Shoot(const std::string& name, float after) {
    TheFrameLoop().Step(after / 4, 4);
    std::filesystem::create_directories("build/tours/people");
    CHECK(window.SaveScreenshot("build/tours/people/" + name + ".png"));
  }

  // As a member, the window exists before the constructor's body sets the light. It is declared
  // before `people`, so the people are destroyed first.
  GameWindow window{{.width = 1200, .height = 1100, .hidden = true}};
  // Add() returns references into this deque. They stay valid when more people are added at the
  // end, which a vector wouldn't guarantee.
  std::deque<Person> people;
};

}  // namespace

TEST_CASE_FIXTURE(Tailor, "gear hides clothes, which appear again when the gear is taken off") {
  Person man = Man("torso_tunic");
  man.Wear("armor", CustomisationSlot::Torso);
  // Clothes put on under gear are remembered but stay hidden. The coat later takes the robe's
  // place in the same way, and shows only when the jerkin, which has replaced the armor, is
  // removed.
  PutOn(man, "torso_robe");
  CHECK(man.Shows(SkinPart::Torso) == "armor");
  man.Wear("jerkin", CustomisationSlot::Torso);
  PutOn(man, "torso_coat");
  CHECK(man.Shows(SkinPart::Torso) == "jerkin");
  man.view.RemoveInventoryItem("jerkin");
  CHECK(man.Shows(SkinPart::Torso) == "torso_coat");
  // The robe is no longer worn, so its removal must not take off the coat that is now in the same
  // slot.
  man.view.RemoveCustomisation(CustomisationSlot::Torso, "torso_robe");
  CHECK(man.Shows(SkinPart::Torso) == "torso_coat");

  man.Wear("spear", CustomisationSlot::ActiveWeapon, "polearm");
  CHECK(man.view.GetAnimator()->ClipFor("walk") == "walk_polearm");
  man.Wear("sword", CustomisationSlot::ActiveWeapon);
  CHECK(man.view.GetAnimator()->ClipFor("walk") == "walk");

  man.view.Clear();
  TheFrameLoop().Step();
  // Compares the skin's own list with the renderers that are really in the figure, so a leftover
  // entry or a leftover object would both be noticed.
  CHECK(man.skin().renderers() == man.figure->GetAllInChildren<Renderer>());  // only his shadow is left
  CHECK(man.skin().renderers().size() == 1);
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Tailor, "a change of gender makes new parts, a change of colour only recolours them") {
  // Both variants use the same armor, so only the name of the visible object tells which gender's
  // template was chosen.
  TheTemplates().Put("Inventory/Templates/mail-male", R"({"use": "Inventory/Templates/Worn/armor"})");
  TheTemplates().Put("Inventory/Templates/mail-female", R"({"use": "Inventory/Templates/Worn/armor"})");
  for (const char* gender : {"male", "female"})
    TheTemplates().Put(Format("Characters/Template/Customisation/Hat/cap-{0}", gender),
                       R"({"use": "Characters/Template/Customisation/Hat/hat_cap"})");
  Person person = Man("haircut_long");
  auto cap = CustomisableHumanView::CustomisationMeta::From(*Items("hat_cap:dye_red")[0]);
  // The template's name and the variant slots must be set before the item is equipped. With Gender
  // as a variant slot, "cap" leads to cap-male or cap-female.
  cap->data.equipped_template = "cap";
  cap->data.variantSlots = {CustomisationSlot::Gender};
  person.view.EquipCustomisation(cap);
  person.view.EquipInventoryItem("mail",
                                 {.equipped_template = "mail",
                                  .slot = CustomisationSlot::Torso,
                                  .variantSlots = {CustomisationSlot::Gender}},
                                 Rarity::rare);
  PutOn(person, "female");
  CHECK(person.Shows(SkinPart::Head) == "head_stern-female");
  CHECK(person.Shows(SkinPart::Torso) == "mail-female");
  // The new gender's hair must get the old hair colour again. Both 4 / 32 and 5 / 32 are exact as
  // floats, so they can be compared with ==.
  CHECK(person.paint(SkinPart::Hair).GetFloat("_UvShift") == 4 / 32.0f);

  Ref<SceneObject> head = person.skin().GetSkinPart(SkinPart::Head);
  PutOn(person, "skin_dark");
  // The same object as before: the new skin colour only changes the shader values of the head.
  CHECK(person.skin().GetSkinPart(SkinPart::Head) == head);
  CHECK(person.paint(SkinPart::Head).GetFloat("_UvShift") == 5 / 32.0f);

  CHECK(person.paint(SkinPart::Hat).GetColor("_Recolor") == ReColorConstants::GetColor("dye_red"));
  person.view.SetColor(CustomisationSlot::Hat, nullptr);
  CHECK(person.paint(SkinPart::Hat).GetColor("_Recolor") == Color::Clear());
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Tailor,
                  "of two items that exclude each other the later one is visible; hats hide some hair") {
  using enum EquipFlow;
  // haircut_neat consists of the objects top and back: the cap hides the top, the crown nothing,
  // and the hood both. With Standard the beard and the scarf are visible together; with
  // ResolveMergeConflicts the later one hides the earlier. In the last case the cape takes the
  // scarf's place, and the beard that the scarf had hidden is visible again.
  const struct {
    std::string worn;  // items in the order of putting them on
    EquipFlow flow;
    std::string seen;
  } cases[] = {
      {"haircut_neat", Standard, "top back"},
      {"haircut_neat hat_cap", Standard, "back hat_cap"},
      {"haircut_neat hat_crown", Standard, "top back hat_crown"},
      {"haircut_neat hat_hood", ResolveMergeConflicts, "hat_hood"},
      {"hat_hood haircut_neat", ResolveMergeConflicts, "top back"},
      {"beard_long accessory_scarf", Standard, "beard_long accessory_scarf"},
      {"beard_long accessory_scarf", ResolveMergeConflicts, "accessory_scarf"},
      {"accessory_scarf beard_long", ResolveMergeConflicts, "beard_long"},
      {"beard_long accessory_scarf accessory_cape", ResolveMergeConflicts, "beard_long accessory_cape"}};
  for (const auto& one : cases) {
    CAPTURE(one.worn);
    // Dressing a figure in its constructor and item by item must give the same result.
    Person atOnce = Man(one.worn, one.flow), byAndBy = Man("default_hands", one.flow);
    for (const std::string& item : Split(one.worn, ' ')) PutOn(byAndBy, item);
    for (const Person* person : {&atOnce, &byAndBy}) {
      // The names are collected in the order of the parts below, not in that of `worn`, so `seen`
      // in the table has to list hair, hat, beard and backpack in this order.
      std::vector<std::string> seen;
      for (SkinPart part : {SkinPart::Hair, SkinPart::Hat, SkinPart::Beard, SkinPart::Backpack})
        for (const Ref<Renderer>& renderer : person->skin().GetPartRenderers(part))
          if (renderer->isEnabled()) seen.push_back(renderer->object().name());
      CHECK(Join(seen, " ") == one.seen);
    }
  }
}

TEST_CASE_FIXTURE(Tailor, "every item fits both genders, and random figures have clothes and hair") {
  for (const CustomisationItemTemplate* item : Get<ICustomisationItemsLibrary>().entries())
    for (const char* gender : {"male ", "female "}) Man(gender + item->name).figure->DestroyNow();
  Person hero = Man("torso_tunic");
  for (const InventoryItemTemplate* good : Get<IInventoryLibrary>().entries()) {
    // Goods for no slot may lack a template; the others need one to be visible.
    hero.view.EquipInventoryItem(good, Rarity::common);
    if (good->client.slot != CustomisationSlot::None) CHECK(good->client.equipped_template != "");
  }
  Chance().Seed(2);
  using enum CustomizationObjectType;
  for (int i = 0; i < 60; ++i) {
    Person person = Anybody(std::array{customers, heroes, gambler}[size_t(i % 3)]);
    for (SkinPart part : {SkinPart::Head, SkinPart::Hair, SkinPart::Torso, SkinPart::Hands, SkinPart::Feet})
      CHECK(person.Shows(part) != "");
  }
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Tailor, "a figure enters and leaves every animation state that customers wait for") {
  Person man = Man("feet_boots");
  Animator& animator = *man.view.GetAnimator();
  AnimatorWaiterQueue queue(&animator);
  // Waits for the state named `state` + "_state". `cause` runs when the wait starts, and the wait
  // is over when the animator has entered the state and left it again. It gets up to 35 frames of
  // 0.1 s, so a state that takes longer than 3.5 s fails.
  auto pass = [&](const std::string& state, const std::function<void()>& cause) {
    CAPTURE(state);
    // The flag is shared because the callback stays in the queue if the time runs out, and may
    // then outlive this call.
    auto over = std::make_shared<bool>();
    queue.Wait(Animator::Hash(state + "_state")).OnStartWait(cause).OnFinishWait([over] { *over = true; });
    for (int i = 0; i < 35 && !*over; ++i) queue.TickTack(), TheFrameLoop().Step(0.1);
    CHECK(*over);
  };
  animator.SetBool("dialog", true);
  for (const char* trigger : {"dialog_speaker", "dialog_listener"})
    pass(trigger, [&] { animator.SetTrigger(trigger); });
  pass("dialog", [&] { animator.SetBool("dialog", false); });
  animator.SetBool("buy", true);
  for (const std::string& trigger :
       Split("inspect item_found item_not_found decor_interaction counter_occupied trade_canceled buy_feet "
             "buy_body buy_head buy_hands buy_default gambler_win gambler_lose",
             ' ')) {
    CHECK(Gesture::Find(Animator::Hash(trigger)));
    pass(trigger, [&] { animator.SetTrigger(trigger); });
  }
  animator.SetBool("like", true);
  for (const char* key : {"gambler_play", "arcade_occupied", "like_clicked"})
    pass(key, [&] { animator.SetBool(key, true); });
  pass("like_canceled", [&] { animator.SetBool("like", false); });
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Photographer, "picture: a dozen people stand, walk, and show emotions") {
  Chance().Seed(5);
  for (int i = 0; i < 12; ++i) Add(Anybody(CustomizationObjectType::customers));
  Shoot("standing", 0.4f);
  for (Person& person : people) person.view.SetAnimationKey("walk", true);
  Shoot("walking", 0.4f);
  auto gestures =
      Split("wave nod shrug cheer sulk ponder admire talk buy_head buy_feet buy_hands gambler_play", ' ');
  // There are twelve gestures for the twelve people. With more people than gestures, gestures[i]
  // would read past the end.
  for (size_t i = 0; i < people.size(); ++i) {
    people[i].view.SetAnimationKey("walk", false);
    people[i].view.GetAnimator()->Play(gestures[i]);
  }
  Shoot("gestures", 0.6f);
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Photographer,
                  "picture: a dozen people with gear, and with clothes that the player can buy") {
  Chance().Seed(3);
  using enum CustomisationSlot;
  // Pieces that aren't listed, such as weapons and shields, are worn with the slot None.
  const OrderedMap<std::string, CustomisationSlot> slots = {
      {"helmet", Hat}, {"wizard_hat", Hat},  {"hat", Hat},      {"armor", Torso}, {"jerkin", Torso},
      {"robe", Torso}, {"gauntlets", Hands}, {"gloves", Hands}, {"greaves", Feet}};
  for (const char* gear :
       {"sword shield helmet armor gauntlets greaves", "staff wizard_hat robe", "bow hat jerkin gloves",
        "axe shield", "spear helmet", "hammer armor", "mace", "dagger jerkin", "gun"}) {
    Person& hero = Add(Anybody(CustomizationObjectType::heroes));
    for (const std::string& piece : Split(gear, ' '))
      hero.Wear(piece, slots.Contains(piece) ? slots.At(piece) : None,
                piece == "staff" || piece == "spear" ? "polearm" : "");
  }
  Add(Anybody(CustomizationObjectType::gambler));
  Add(Man("hat_hood glasses_patch torso_robe feet_clogs hands_mittens accessory_scarf"));
  Add(Dress(manager().avatarItems()));
  PutOn(people.back(), "hat_crown");
  Shoot("gear", 0.4f);
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Photographer, "picture: a dozen people wear the shop's goods") {
  Chance().Seed(4);
  for (int i = 0; i < 12; ++i) Add(Anybody(CustomizationObjectType::heroes));
  // Goods that share a template are merged here, so that each model is worn only once.
  OrderedMap<std::string, const InventoryItemTemplate*> models;
  for (const InventoryItemTemplate* good : Get<IInventoryLibrary>().entries())
    models.Set(good->client.equipped_template, good);
  // Counts the goods per slot, so that goods for the same slot go to different people as long as
  // there are enough. The 13th good of a slot goes to the first person again.
  std::map<CustomisationSlot, size_t> next;
  for (const auto& [model, good] : models)
    people[next[good->client.slot]++ % people.size()].view.EquipInventoryItem(good, Rarity::common);
  Shoot("goods", 0.4f);
  CHECK(TakeComplaints() == "");
}
