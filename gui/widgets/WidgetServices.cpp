/*
 * Binds three interfaces to their classes in the container that it is given. Other code then asks
 * for the interface and needs no header of the class behind it.
 */
#include "gui/widgets/WidgetServices.h"

#include "core/container/Injection.h"
#include "core/scenes/ISceneController.h"
#include "gui/core/IActiveTooltip.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/canvas/IUIScreenModeManager.h"
#include "gui/widgets/bubbles/BubbleManager.h"
#include "gui/widgets/effects/ParticleService.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace gui {
namespace {

// Has no state of its own: both calls go to static functions of Tooltip, so each instance would
// report the same tooltip.
class ActiveTooltip final : public IActiveTooltip {
  bool hasActiveTooltip() const override { return Tooltip::hasActiveTooltip(); }
  void Clear() override { Tooltip::Clear(); }
};

}  // namespace

void WidgetServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IBubbleManager, BubbleManager>();
  ioc.Register<IActiveTooltip, ActiveTooltip>();
  ioc.Register<IParticleService, ParticleService>();
}

}  // namespace gui
