#pragma once

namespace engine {

// How assets of type T are found by name; for FindAsset and LoadAsset (Assets.h). Specialised beside T:
//
//   template <>
//   struct AssetKind<Sprite> {
//     // None when there is no such file.
//     static Ref<Sprite> Find(const std::string& name);
//     // Optional: stands in for a missing one.
//     static Ref<Sprite> Generate(const std::string& name);
//   };
//
// Templates, their components, texts and settings need nothing of the kind.
template <class T>
struct AssetKind;

}  // namespace engine
