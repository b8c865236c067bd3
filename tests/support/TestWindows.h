#pragma once

#include "core/CoreServices.h"
#include "core/assets/AssetServices.h"
#include "core/loop/HomeThreadHelper.h"
#include "core/loop/IHomeThreadHelper.h"
#include "engine/assets/Assets.h"
#include "engine/input/EventSystem.h"
#include "engine/input/InputModule.h"
#include "engine/input/TouchRobot.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "gui/core/GuiServices.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/localisation/LocalizationServices.h"
#include "libs/base/Text.h"
#include "tests/core/commands/TestConnection.h"

namespace gui {

// The global canvas and the services that windows need. The test acts as the server. A test must register its
// own component classes and services before their first use.
struct TestWindows : TestConnection, Tracked {
  TestWindows() {
    CoreServices().RegisterServices(ioc);
    AssetServices().RegisterServices(ioc);
    GuiServices().RegisterServices(ioc);
    LocalizationServices().RegisterServices(ioc);
    RegisterGuiSubscribers(subscriberList);
    RegisterGuiComponents(TheComponentList());
    TheAssets().AddGeneratedFolder("Content/");

    Ref<SceneObject> heart = SceneObject::Create("heart");
    heart->Add<HomeThreadHelper>();
    heart->Add<InputModule>();
    heart->Add<EventSystem>();
    GUICanvasGlobalContainer::Install();
    Connect();
    server->Say("xclient.sync.end");
    ioc.Require<IHomeThreadHelper>().StartSession();
    Wait(0.05);
  }

  IGUIManager& windows() { return ioc.Require<IGUIManager>(); }
  // Runs frames for this time, by default long enough for a window to open or close.
  void Wait(double seconds = 0.35) { TheFrameLoop().Step(0.025, int(seconds / 0.025 + 0.5)); }
  // Creates an object on the global canvas. `text` is its template in JSON.
  Ref<SceneObject> Make(std::string_view text) {
    std::string path = "Test" + std::to_string(++_made);
    TheTemplates().Put(path, text);
    return TheTemplates().Find(path)->Copy(GUICanvasGlobalContainer::windowsContainer());
  }

  TouchRobot hand;

 private:
  int _made = 0;
};

}  // namespace gui
