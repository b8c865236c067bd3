/*
 * Checks how the HUD shows that an amount changes: a bar that fills while a material is produced,
 * and a text that moves away after a gain or loss. Both widgets are put on the screen alone and
 * driven directly, the bar by a presenter with the real services and the text by Init. The cases
 * then watch positions and fill over time.
 */
#include "core/loop/ITickTackManager.h"
#include "engine/ui/Image.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/industries/IResourceFactory.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "gui/hud/resources/ChangeResourceAnimationWidget.h"
#include "gui/hud/resources/SmallResourcePresenter.h"
#include "gui/hud/resources/SmallResourceWidgetView.h"
#include "tests/play/hud/HudGame.h"

using namespace gui;

TEST_CASE_FIXTURE(HudGame, "a material's bar moves smoothly, and disappears when the storage is full") {
  auto& resources = Get<player::IResourceService>();
  player::Resource& metal = resources.GetResource(ResourceType::metal);
  // Starts with an empty storage, because a full one would hide the bar.
  resources.RemoveResource(metal.type(), metal.value());
  Play("show GlobalCanvas/SmallResourceWidgetView \n wait 1.5");
  auto view = SceneObject::FindByName("Showcase")->GetInChildren<SmallResourceWidgetView>();
  SmallResourcePresenter presenter(view, true, metal,
                                   Get<player::IIndustriesService>().GetFactory(metal.type()),
                                   Get<ITickTackManager>(), true);
  Ref<Image> bar = view->object().FindDeep("barFill")->Get<Image>();
  // The bar has to differ after every 0.05 seconds. One that moved only once a second would fail
  // here.
  for (int frame = 0; frame < 5; ++frame) {
    float before = bar->fillAmount();
    Play("wait 0.05");
    CHECK(bar->fillAmount() != before);
  }

  // The storage takes only as much as fits, so the expected text comes from the resource and not
  // from the 100000.
  resources.AddResourceLimited(metal.type(), 100000);
  Play(Format("expect quantity/\"{0}\"", metal.value()));
  CHECK_FALSE(bar->object().isActiveInHierarchy());
}

TEST_CASE_FIXTURE(
    HudGame,
    "the text of a gain rises or flies to its counter, that of a loss sinks, and each reports its end") {
  using Widget = ChangeResourceAnimationWidget;
  const HideActions fly{HideActions::Action::MoveToGlobalPos, {400, 900, 0}, 0.5f};
  // A count of zero is written as "- 0" and moves like a loss. The large gain also tests the
  // separator for thousands.
  for (auto [count, hide, text] :
       {std::tuple(25, HideActions(), "+ 25"), {0, {}, "- 0"}, {1200, fly, "+ 1,200"}}) {
    Play("show GUI/GUIWidget/ChangeResourceAnimationWidget");
    Ref<Widget> widget = SceneObject::FindByName("Showcase")->GetInChildren<Widget>();
    int completed = 0;
    // Listens before Init() starts the animation, so that its end can't be missed. Exactly one
    // report is expected.
    Subscription listening = widget->onComplete.Add([&](Widget&) { ++completed; });
    widget->Init("soft", "Content/MainResources/{0}", count, 0.2f, hide);
    Play(Format("expect \"{0}\" \n wait 2 \n expect no \"{0}\"", text));

    Transform& label = widget->object().Find("animatedRoot")->transform();
    CHECK(completed == 1);
    CHECK((label.localPosition().y > 0) == (count > 0));
    // Only the flying text has a target. It must end less than one unit away from (400, 900, 0).
    if (hide.actionDuration > 0) CHECK((label.position() - hide.actionValue).length() < 1);
  }
}
