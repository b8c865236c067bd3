/*
 * Declares the types that the headers of the dungeon windows mention, so that those headers need
 * not include the definitions. References and smart pointers to these types can be declared with
 * this alone, but a source file that uses their members has to include the real header. Each name
 * must stand in the namespace of its definition, or it declares a different type.
 */
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class Image;
class RawImage;
class Sprite;
class Text;
class Texture;
class Toggle;
}  // namespace engine

namespace core {
class IHomeThreadHelper;
class ILocalUserSettings;
}  // namespace core

namespace commands {
class IRKCommandDispatcher;
class ISchedulerService;
class IServerTimeModel;
class Timer;
}  // namespace commands

namespace data {
// Keep struct and class as in the definition, since MSVC makes the keyword part of the mangled
// name.
struct HazardTemplate;
struct MiscItemTemplate;
}  // namespace data

namespace payloads {
struct RKDungeonRun;
struct RKDungeonRunCheck;
}  // namespace payloads

namespace player {
class IFeatureManager;
class IPlayerManager;
}  // namespace player

namespace inventory {
class IConsumableService;
}

namespace heroes {
class Character;
class CharacterSkill;
class Hero;
class ICharacterManager;
}  // namespace heroes

namespace dungeons {
class Dungeon;
class DungeonRoom;
class DungeonsRoomGroupService;
class IDungeonCharacterSelectionManager;
class IDungeonManager;
class IPendingRunService;
}  // namespace dungeons

namespace gui {
class ButtonProxy;
class BuyButton;
class CustomProgressBar;
class Grayscaler;
class GUIAnimationSetter;
class IGUILoader;
class NotificationView;
class ScrollRectCarouselView;
class TweenAnimationWatcher;
}  // namespace gui

namespace dungeons_gui {
using CharacterPtr = std::shared_ptr<heroes::Character>;
}
