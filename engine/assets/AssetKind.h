#pragma once

namespace engine {

// How assets of type T are found by name; for FindAsset and LoadAsset (Assets.h). Specialised beside T:
//
//   template <>
//   struct AssetKind<Sprite> {
//     static Ref<Sprite> Find(const std::string& name);                  // none when there is no such file
//     static Ref<Sprite> Generate(const std::string& name);              // optional: stands in for a missing
//     one static std::vector<std::string> Names(const std::string& folder);  // optional: for FindAllAssets
//   };
//
// Templates, their components, texts and settings need nothing of the kind.
template <class T>
struct AssetKind;

}  // namespace engine
