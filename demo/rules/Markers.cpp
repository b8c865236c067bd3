/*
 * Rewrites a group's marker list inside the kept sync message, then sends the client just the
 * difference.
 */
#include "demo/rules/Markers.h"

#include "demo/rules/Rules.h"

namespace demo {

void SetMarker(RuleContext& context, const std::string& group, const std::string& marker, bool isSet) {
  Json& kept = context.Change("xclient.sync.markers").Member("data").Member(group).Member("markers");
  auto markers = kept.items();
  // Erasing comes first even when setting, so a marker set twice is still listed once.
  bool wasSet = std::erase(markers, Json(marker)) > 0;
  if (isSet) markers.push_back(marker);
  kept = std::move(markers);
  if (isSet != wasSet)
    context.Say(isSet ? "xclient.markers.add" : "xclient.markers.remove",
                Json::Object{{"marker", marker}, {"group", group}});
}

}  // namespace demo
