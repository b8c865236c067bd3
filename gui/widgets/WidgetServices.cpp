#include "gui/widgets/WidgetServices.h"

#include "core/container/Injection.h"
#include "core/scenes/ISceneController.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/canvas/IUIScreenModeManager.h"
#include "gui/widgets/bubbles/BubbleManager.h"
#include "gui/widgets/effects/ParticleService.h"

namespace gui {

void WidgetServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IBubbleManager, BubbleManager>();
  ioc.Register<IParticleService, ParticleService>();
}

}  // namespace gui
