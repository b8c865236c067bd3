#pragma once

#include <string>
#include <utility>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/ResettableSingleton.h"

// The diary lists what happened to components, such as "a.created a.enabled".
namespace diary {

struct Diary {
  std::string text;
};

// Returns the diary, and empties it.
inline std::string ReadDiary() { return std::exchange(base::ResettableSingleton<Diary>().text, ""); }

inline void Write(const engine::Component& who, const std::string& what) {
  std::string& text = base::ResettableSingleton<Diary>().text;
  text += (text.empty() ? "" : " ") + who.object().name() + "." + what;
}

}  // namespace diary
