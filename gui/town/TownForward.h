/*
 * Declares, without defining them, classes from many namespaces that the town's GUI headers refer
 * to, which spares those headers the full includes. Such a declaration is enough for references,
 * pointers and function signatures. Code that calls a method, derives from a class or needs its
 * size must include the header that defines it, as BonusWidgets.cpp does for Image and Text. A
 * class that moves to another namespace has to move here too.
 */
#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class Image;
class ParticleSystem;
class RawImage;
class Text;
class Button;
}  // namespace engine
namespace core {
class IResourceManager;
class ISceneController;
class ITickTackManager;
}  // namespace core
namespace commands {
class IRKCommandDispatcher;
class IServerTimeModel;
}  // namespace commands
namespace economy {
class IRewardTaskService;
}
namespace player {
class IFeatureManager;
class IIndustriesService;
class IResourceFactory;
class IResourceService;
class IUserInfoService;
}  // namespace player
namespace inventory {
class IBoosterService;
}
namespace heroes {
class ICharacterManager;
}
namespace dungeons {
class IDungeonManager;
}
namespace guild {
class IGuildManager;
}
namespace town {
class ITownBuilding;
class ITownBuildingsService;
class ITownBuildingViewModelsService;
class TownBuildingViewModel;
}  // namespace town
namespace towndefence {
class ITownDefenceMetaManager;
}
namespace gui {
class ButtonProxy;
class BuyButton;
class CustomProgressBar;
class Grayscaler;
class GUIAnimationSetter;
class IBubbleManager;
class IGUILoader;
class IGUIManager;
class NavigationButtonWidget;
class NotificationView;
class SlotCounterView;
}  // namespace gui
namespace town_gui {
class BuildingView;
class IBuildingViewService;
}  // namespace town_gui
// clang-format on
