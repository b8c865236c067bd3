#include "gui/inventory/info/CountTooltip.h"

#include "gui/controls/ButtonProxy.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace inventory_gui {

void ExplainCount(const Ref<ButtonProxy>& button, std::string_view key) {
  button->AddClickListener(button.get(), [target = Ref(&button->object()), key = std::string(key)] {
    Tooltip::ShowTooltip(target, {TooltipTextData(Localized(key))}, {.canReopen = true, .minWidth = 540});
  });
}

}  // namespace inventory_gui
