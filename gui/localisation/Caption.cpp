#include "gui/localisation/Caption.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "gui/localisation/Texts.h"

namespace gui {

// Writes the text at once, because a window may measure its labels before Created is called.
void Caption::Attach(Text& label, const std::string& key) {
  Ref<Caption> caption = label.object().GetOrAdd<Caption>();
  caption->_key = key;
  caption->_written = label.text();
  caption->Refresh();
}

void Caption::Created() {
  if (Ref<ILocalization> localization = TheLocalization())
    localization->onUpdated.Add(this, &Caption::Refresh);
  Refresh();
}

void Caption::Refresh() {
  Ref<Text> label = object().Get<Text>();
  if (_key.empty() || !label || label->text() != _written) return;
  _written = Localized(_key);
  label->SetText(_written);
}

}  // namespace gui
