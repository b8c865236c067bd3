/*
 * Checks how clothes and rigid items are attached to a figure and taken off again. The templates
 * of Dummy supply a figure and a few garments, PutOn() passes a copy of a garment to
 * ReplacePart(), and the tests look at the resulting objects, bones and renderers.
 */
#include "game/scene/characters/CombinedHumanSkin.h"

#include <doctest/doctest.h>

#include "engine/render/Renderer.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "game/scene/characters/CharacterComponents.h"

using namespace scene;

namespace {

// The figure has a spine but no tail, while the vest is skinned to both, so the tests see what
// happens to a bone that the figure lacks. The coat consists of two vests, and the bust is the
// figure's own torso.
struct Dummy {
  Dummy() {
    RegisterCharacterComponents(TheComponentList());
    TheTemplates().Put(
        "dummy",
        R"({"layer": "Preview", "SlotViewCombinedSkin": {"defaultParts": ["bust"]}, "/Hat": {}, "/spine": {},
      "/bust": {"SkinPartSettings": {"slot": "Torso"}, "MeshRenderer": {}}})");
    TheTemplates().Put("vest",
                       R"({"/spine": {}, "/tail": {}, "SkinnedMeshRenderer": {"bones": ["tail", "spine"]}})");
    TheTemplates().Put("coat", R"({"/left": "vest", "/right": "vest"})");
    TheTemplates().Put("cap", R"({"MeshRenderer": {}})");
    skin = TheTemplates().Copy<CombinedHumanSkin>("dummy");
  }
  Ref<SceneObject> PutOn(const char* name, SkinPart part, PartType type) {
    Ref<SceneObject> placed = skin->ReplacePart(part, type, {0, 2, 0}, {}, Vector3::One(),
                                                TheTemplates().Find(name)->Copy(), Rarity::common);
    TheFrameLoop().Step();
    return placed;
  }
  Ref<CombinedHumanSkin> skin;
};

}  // namespace

TEST_CASE_FIXTURE(Dummy, "skinned clothes use the figure's bones, and replace the figure's own part") {
  Ref<SceneObject> coat = PutOn("coat", SkinPart::Torso, PartType::SkinnedMesh),
                   bust = skin->object().Find("bust");
  CHECK(coat->name() == "skin_part_container");
  CHECK(coat->childCount() == 2);
  CHECK(!bust->isActive());

  Ref<SceneObject> vest = PutOn("vest", SkinPart::Torso, PartType::SkinnedMesh);
  CHECK(!coat);
  CHECK(vest->name() == "vest_combined");
  CHECK(vest->layer() == skin->object().layer());
  // The vest lists tail before spine. The missing tail leaves an empty entry, so that the spine
  // keeps its index in the list.
  CHECK(vest->Get<SkinnedMeshRenderer>()->bones() ==
        std::vector<Ref<Transform>>{{}, &skin->object().Find("spine")->transform()});
  CHECK(skin->renderers().size() == 2);
  skin->ClearPart(SkinPart::Torso);
  CHECK(bust->isActive());
}

TEST_CASE_FIXTURE(Dummy,
                  "rigid items hang on a bone; a figure that is shown again doesn't show its hidden parts") {
  // The result is null if the figure has no place for the part, as with Beard, or if the type
  // doesn't suit it, as with a blend shape for the cap.
  CHECK(!PutOn("cap", SkinPart::Beard, PartType::BoneSlot));
  CHECK(!PutOn("cap", SkinPart::Hat, PartType::BlendShape));
  Ref<SceneObject> cap = PutOn("cap", SkinPart::Hat, PartType::BoneSlot);
  CHECK(cap->path() == "dummy/Hat/cap");
  CHECK(cap->transform().localPosition().y == 2);

  cap->Get<Renderer>()->SetEnabled(false);
  // `off` carries what EnableRenderers() needs to leave the cap disabled, so both calls must get
  // the same list.
  Renderers off;
  RenderContainerUtils::DisableRenderers(*skin, off);
  CHECK(!skin->renderers()[0]->isEnabled());
  RenderContainerUtils::EnableRenderers(*skin, off);
  CHECK(skin->renderers()[0]->isEnabled());
  CHECK(!cap->Get<Renderer>()->isEnabled());
}
