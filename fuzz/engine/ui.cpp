// Feeds random text to a rich label, which measures it, breaks it into lines, fits, shortens and draws it.
#include <cstdlib>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"

using namespace engine;

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static Ref<RichText> label = SceneObject::Create("label")->Add<RichText>();
  if (size < 2) return 0;
  label->SetText(std::string(reinterpret_cast<const char*>(data) + 2, size - 2));
  label->rectTransform().SetSizeDelta({float(data[0]) * 4, float(data[1] & 63) * 4});
  label->SetBestFit(data[1] & 64);
  label->SetOverflow(data[1] & 128 ? TextOverflow::ellipsis : TextOverflow::overflow);
  // At its preferred width, a text must not need more lines than on a label of unlimited width.
  float width = label->preferredWidth();
  if (width >= 0 && width < 1e5f && !label->bestFit() &&
      label->GetPreferredHeight(width) > label->GetPreferredHeight(1e6f))
    std::abort();
  label->mesh();
  label->lines();
  return 0;
}
