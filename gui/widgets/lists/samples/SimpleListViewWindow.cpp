/*
 * Writes the models into the rows' texts and turns clicks on the window's buttons into events that
 * carry the entered index.
 */
#include "gui/widgets/lists/samples/SimpleListViewWindow.h"

#include "engine/ui/Text.h"
#include "engine/ui/controls/InputField.h"
#include "gui/controls/ButtonProxy.h"
#include "libs/base/Text.h"

namespace gui {

void SimpleListViewItem::SetModel(const SimpleListViewItemModel& model) {
  _contentText->SetText("content: " + model.content);
  _indexText->SetText(Format("index: {0}", model.index));
}

// Replaces the index text from SetModel with the element's own index, which can differ from the
// model's after insertions.
void SimpleListViewItem::LateUpdateHandler() {
  _positionText->SetText(Format("position: {0:F0}", Position()));
  _indexText->SetText(Format("{0}", index()));
  BaseScrollElement::LateUpdateHandler();
}

void SimpleListViewItemDynamicHeight::SetModel(const SimpleListViewItemModel& model) {
  _contentText->SetText(Format("{0} \n {1}", model.index, model.content));
}

void SimpleListViewWindow::OnCreated() {
  // The events get the index in `_changeIndex`, or 0 if it isn't valid.
  auto wire = [this](const Ref<ButtonProxy>& button, const Event<int>& event) {
    // Capturing the event by reference works because it is a member of this window.
    button->AddClickListener(this, [this, &event] {
      // "12" gives 12, "abc" gives 0 through value_or, and "-4" gives 0 through max.
      event.Raise(std::max(ParseNumber<int32_t>(_changeIndex->text()).value_or(0), 0));
    });
  };
  wire(_add, onAddClicked);
  wire(_remove, onRemoveClicked);
  wire(_addStack, onAddStack);
  wire(_removeStack, onRemoveStack);
}

}  // namespace gui
