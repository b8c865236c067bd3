#pragma once

#include "libs/base/Records.h"
#include "libs/base/Ref.h"

namespace engine {

// Reads and writes a reference to an object as the object's name. `Find` returns the object for a name.
template <class T, Ref<T> (*Find)(std::string_view)>
struct NamedCodec {
  static void Read(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
    *static_cast<Ref<T>*>(value) = in.TakeNull() ? Ref<T>() : Find(in.ReadText());
  }
  static void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
    const Ref<T>& known = *static_cast<const Ref<T>*>(value);
    if (known)
      out.Text(known->name());
    else
      out.Null();
  }
  static void Copy(const Codec&, void* to, const void* from) {
    *static_cast<Ref<T>*>(to) = *static_cast<const Ref<T>*>(from);
  }
  static constexpr Codec codec{.read = Read, .write = Write, .copy = Copy};
};

}  // namespace engine
