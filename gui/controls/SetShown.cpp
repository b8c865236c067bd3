#include "gui/controls/SetShown.h"

#include "gui/controls/ButtonProxy.h"

namespace gui {

Ref<SceneObject> CopyNext(const SceneObject& last, const SceneObject& previous) {
  Ref<SceneObject> next = last.Copy(last.parent());
  next->SetSiblingIndex(last.siblingIndex() + 1);
  const std::string& name = last.name();
  if (size_t digits = name.find_last_not_of("0123456789") + 1; digits < name.size())
    next->SetName(name.substr(0, digits) + std::to_string(std::stoull(name.substr(digits)) + 1));
  const Vector3& place = last.transform().localPosition();
  next->transform().SetLocalPosition(place * 2 - previous.transform().localPosition());
  // The copy of a locked button isn't locked, but still looks like a locked button. Adding and removing a
  // lock corrects this.
  for (const Ref<ButtonProxy>& button : next->GetAllInChildren<ButtonProxy>(Inactive::included)) {
    button->SetLock(ButtonLockReasons::none, true);
    button->ClearLocks();
  }
  return next;
}

}  // namespace gui
