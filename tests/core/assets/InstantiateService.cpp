/*
 * Checks that scene objects are made from the right template and that rare items get their glow.
 * The fixture puts a few templates in place, each with a renderer, and builds the service on a
 * resource manager and a stub of the render settings. The tests then ask the service for objects
 * by name and look at the name, the parent and the renderer properties of what comes back.
 */
#include "core/assets/InstantiateService.h"

#include <doctest/doctest.h>

#include "core/assets/IResourceManager.h"
#include "core/scenes/IRenderSettings.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"

using namespace core;
using data::Rarity;

namespace {

// Gives fixed values whatever the rarity, so a glow that is missing for common items must have
// been left out by the service, not by these settings.
struct RenderSettings final : IRenderSettings, Tracked {
  void SetRenderSettings(const std::string&, bool) override {}
  Color rimColor(Rarity) const override { return {1, 0.5f, 0, 1}; }
  float rarityValue(Rarity) const override { return 0.9f; }
};

struct Fixture {
  Fixture() {
    for (const char* path :
         {"Shop/Items/chest_t1", "Shop/Items/table", "Inventory/Templates/default_inv_item",
          "Inventory/Templates/Consumables/potion", "Characters/Template/hero",
          "Characters/Template/Customisation/Hair/default_1", "Characters/Template/Customisation/Hair/curls"})
      TheTemplates().Put(path, R"({"MeshRenderer": {}})");
  }
  IResourceManager resources;
  RenderSettings renderSettings;
  // The service is given the two members above it, so they must be declared first: members are
  // built in this order and destroyed in reverse.
  InstantiateService service{resources, &renderSettings};
  Ref<SceneObject> parent = SceneObject::Create("shelf");
};

TEST_CASE_FIXTURE(Fixture,
                  "objects are made from templates in the folder of their kind; some kinds have a default") {
  using data::CustomisationSlot;
  // The objects are made while this array is built. An empty name means that no object may be
  // made, as for the consumable whose "../" path would otherwise reach the existing table
  // template.
  struct {
    Ref<SceneObject> made;
    const char* name;
  } const cases[] = {
      {service.InstantiateMapItem("table", parent), "table"},
      {service.InstantiateMapItem("gone", parent), "chest_t1"},
      {service.InstantiateExternalStaticItem("gone", parent), "chest_t1"},
      {service.InstantiateBuilding("gone", parent), "default_inv_item"},
      {service.InstantiateConsumables("potion", parent), "potion"},
      {service.InstantiateConsumables("../../../Shop/Items/table", parent), ""},
      {service.InstantiateCharacter("hero", parent), "hero"},
      {service.InstantiateCharacter("gone", parent), "gone"},  // made from default.json
      {service.InstantiatePreviewPart("gone", parent), ""},
      {service.InstantiateCustomisation("curls", CustomisationSlot::Hair, parent), "curls"},
      {service.InstantiateCustomisation("gone", CustomisationSlot::Hair, parent), "default_1"},
      {service.InstantiateCustomisation("gone", CustomisationSlot::Gender, parent), ""},
  };
  for (const auto& [made, name] : cases) {
    CHECK((made ? made->name() : "") == name);
    CHECK((!made || made->parent() == parent));
  }
}

TEST_CASE_FIXTURE(Fixture, "rare items have a glow") {
  auto shine = [&](Rarity rarity, bool useRarityOutline) {
    // No template is put in place for "ring", yet the view must have a renderer, because the next
    // line uses it without a check.
    Ref<SceneObject> view = service.InstantiateItemView("ring", rarity, parent, useRarityOutline);
    return view->Get<Renderer>()->properties();
  };
  CHECK_FALSE(shine(Rarity::common, true).Has("_Rarity_RimColor"));
  CHECK(shine(Rarity::rare, false).GetColor("_Rarity_RimColor") == Color(1, 0.5f, 0, 1));
  // The colour depends on the rarity alone, while the value is set only if the outline is asked
  // for as well.
  CHECK_FALSE(shine(Rarity::rare, false).Has("_Rarity_Value"));
  CHECK(shine(Rarity::rare, true).GetFloat("_Rarity_Value") == 0.9f);

  // The two renderers sit on child objects, so the glow has to reach the children and not just the
  // root.
  TheTemplates().Put("Inventory/Templates/shoes",
                     R"({"/left": {"MeshRenderer": {}}, "/right": {"MeshRenderer": {}}})");
  Ref<SceneObject> shoes = service.InstantiateItemView("shoes", Rarity::rare, parent, false);
  for (const Ref<Renderer>& shoe : shoes->GetAllInChildren<Renderer>())
    CHECK(shoe->properties().Has("_Rarity_RimColor"));
}

}  // namespace
