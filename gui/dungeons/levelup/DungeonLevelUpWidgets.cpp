/*
 * Holds the building blocks of the level-up window: two icon helpers, the views for the room and
 * the reward, and the opening animation. The views are filled once from ready data and keep none
 * of it. The animation works in two stages: Prepare builds a paused sequence from the template's
 * steps, and PlayAnimation starts it later.
 */
#include "gui/dungeons/levelup/DungeonLevelUpWidgets.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/dungeons/DungeonRoom.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/dungeons/milestones/DungeonLevelUpViewModel.h"
#include "gui/localisation/Texts.h"

namespace dungeons_gui {

void SetIconOrDisable(const Ref<Image>& image, const std::string& address) {
  SetShown(image, !address.empty());
  if (!address.empty()) GOUtils::LoadAddressableIcon(image, address);
}

void LoadRoomIconOrKeep(const Ref<Image>& image, const DungeonRoom& room) {
  // Remembers the present sprite and puts it back if loading fails. The lambda captures the image
  // itself and not the `Ref` parameter, which may be gone by the time a load ends.
  auto restore = [&image = *image, sprite = image->sprite()] { image.SetSprite(sprite); };
  GUIConstants::LoadDungeonRoomIcon(image, &room.template_(), {.onError = {&*image, restore}});
}

void DungeonLevelUpItemView::Init(const DungeonLevelUpViewModel& viewModel) {
  const DungeonRoom& room = *viewModel.room;
  SetShown(_placeName, !viewModel.unlockNewLocation);
  _placeName->SetText(Localized(LocalizationUtils::GetDungeonGroupNameKey(room.group())));
  LoadRoomIconOrKeep(_mapIcon, room);
  // A room that is neither boss nor simple shows neither reagent root. The reagent icon is loaded
  // just for simple rooms.
  _reagentIconRootBoss->SetActive(viewModel.type() == RoomType::boss);
  _reagentIconRoot->SetActive(viewModel.type() == RoomType::simple);
  if (_reagentIconRoot->isActive())
    GUIConstants::LoadReagentIcon(_reagentIcon, room.group(), IconSize::small);
}

void DungeonLevelUpRewardWidget::Init(const std::string& iconPath, const std::string& subIconPath,
                                      const std::string& name, const std::string& value) {
  SetIconOrDisable(_icon, iconPath);
  SetIconOrDisable(_subIcon, subIconPath);
  _name->SetText(name);
  SetShown(_name, !name.empty());
  _value->SetText(value);
  // An empty value is hidden too, because find("") returns 0. With the name "Gold x50", the value
  // "x50" is found and hidden, while "x70" is not found and stays visible.
  SetShown(_value, name.find(value) == std::string::npos);
}

void DungeonLevelUpWindowShowAnimation::Prepare() {
  // Stops a sequence from an earlier Prepare, so that two sequences don't drive the same targets.
  _animation.Kill();
  _animation = Sequence(this);
  // Steps are joined by comparing neighbours, so equal orders must stand next to each other. The
  // stable sort keeps the template's sequence among them.
  std::ranges::stable_sort(_animationFlow, {}, &CustomAnimation::order);
  for (int32_t previous = 0; const CustomAnimation& step : _animationFlow) {
    // exchange stores this step's order and returns the one before. Orders 1, 1, 2 give append,
    // join, append: the first two run together and the third follows them.
    const bool joins = std::exchange(previous, step.order) == step.order;
    if (!step.fadeTarget && !step.customAnimation) continue;
    const Tween tween =
        step.fadeTarget
            ? Tween(TweenAlpha(step.fadeTarget, 1, step.duration).From(0).SetEase(step.fadingEase))
            : ConstructCustomAnimation(step.duration);
    if (joins)
      _animation.Join(tween);
    else
      _animation.Append(tween);
  }
  // Holds the parts at their starting state until PlayAnimation is called.
  _animation.Pause();
}

// Animates positions relative to the parent, because the window itself may still be growing.
Sequence DungeonLevelUpWindowShowAnimation::ConstructCustomAnimation(float seconds) {
  Sequence flight(this);
  for (const auto& [target, start, end] : _animationWaypointsDatas) {
    // The rotation tween below has no From, so the starting rotation is set by hand before the
    // tween is made.
    target->SetLocalRotation(start->localRotation());
    flight.Join(TweenLocalMove(target, end->localPosition(), seconds).From(start->localPosition()))
        .Join(TweenLocalRotate(target, end->localEuler(), seconds));
  }
  return flight;
}

}  // namespace dungeons_gui
