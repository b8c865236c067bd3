#pragma once

namespace engine {

// Tells FindAsset and LoadAsset (Assets.h) how to find assets of type T. Specialise it beside T:
//
//   template <>
//   struct AssetKind<Sprite> {
//     // None when there is no such file.
//     static Ref<Sprite> Find(const std::string& name);
//     // Optional: makes a replacement for a missing asset.
//     static Ref<Sprite> Generate(const std::string& name);
//   };
//
// Templates, their components, texts and settings need no specialisation.
template <class T>
struct AssetKind;

}  // namespace engine
