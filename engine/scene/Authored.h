#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Records.h"
#include "libs/base/Ref.h"

// Fields of a component that a template sets: its parts, which are other objects or components, and its
// values.
//
//   class RenameWindow : public GUIDialog {
//     AUTHORED(InputField, _input);           // Ref<InputField>; made when the template lacks it
//     OPTIONAL(Text, _hint);                  // may be none
//     AUTHORED_LIST(Image, _stars, 5);        // std::vector<Ref<Image>>: "stars1" to "stars5"
//     SETTING(float, _pause, 1.5f);           // a plain value and its default
//   };
//
// The types of parts are component classes (a forward declaration will do), SceneObject or Transform.
// Settings can have every type that records can have: numbers, texts, enumerations, vectors, lists, other
// records, which may also contain a Ref. In files a field has the same name without underscores at its ends:
// "input", "pause".
#define AUTHORED(Type, name) \
  ::base::Ref<Type> name { ::engine::detail::NotePart<Type>(&this->name, #name, true) }
#define OPTIONAL(Type, name) \
  ::base::Ref<Type> name { ::engine::detail::NotePart<Type>(&this->name, #name, false) }
// `count` is the number of parts, unless the template's file says otherwise.
#define AUTHORED_LIST(Type, name, count) \
  std::vector<::base::Ref<Type>> name { ::engine::detail::NoteParts<Type>(&this->name, #name, count) }
#define SETTING(Type, name, ...) \
  Type name = (::engine::detail::NoteSetting(&this->name, #name), Type{__VA_ARGS__})

namespace engine {

class Component;

// One field of a component class.
struct AuthoredField {
  enum class Kind : uint8_t { part, parts, setting };

  std::string name;  // its name in files
  Kind kind = Kind::setting;
  bool required = false;
  int count = 0;              // for lists of parts: their usual number
  std::string_view partType;  // with its namespace
  int32_t offset = 0;         // from the start of the component
  const Codec* codec = nullptr;
  // For fields of parts: `fill` puts the parts that were found into the member.
  struct Found {
    void* part;
    AliveFlag life;
  };
  void (*fill)(void* member, const std::vector<Found>& parts) = nullptr;

  void* In(const Component& component) const {
    return reinterpret_cast<char*>(const_cast<Component*>(&component)) + offset;
  }
};

namespace detail {

// Collects the authored fields of a class while its first component is constructed. `current` is null at all
// other times.
class FieldNotes {
 public:
  static FieldNotes* current;
  void Add(const void* member, std::string_view name, AuthoredField field);

  std::vector<const char*> members;  // the address of each field in `fields`
  std::vector<AuthoredField> fields;
};

template <class T>
std::nullptr_t NotePart(const Ref<T>* member, const char* name, bool required) {
  if (FieldNotes::current) [[unlikely]]
    FieldNotes::current->Add(member, name,
                             {.kind = AuthoredField::Kind::part,
                              .required = required,
                              .partType = FullNameOfType<T>(),
                              .codec = &CodecOf<Ref<T>>(),
                              .fill = [](void* member, const std::vector<AuthoredField::Found>& parts) {
                                *static_cast<Ref<T>*>(member) = {static_cast<T*>(parts[0].part),
                                                                 parts[0].life};
                              }});
  return nullptr;
}
template <class T>
std::vector<Ref<T>> NoteParts(const std::vector<Ref<T>>* member, const char* name, int count) {
  if (FieldNotes::current) [[unlikely]]
    FieldNotes::current->Add(member, name,
                             {.kind = AuthoredField::Kind::parts,
                              .required = true,
                              .count = count,
                              .partType = FullNameOfType<T>(),
                              .codec = &CodecOf<std::vector<Ref<T>>>(),
                              .fill = [](void* member, const std::vector<AuthoredField::Found>& parts) {
                                auto& list = *static_cast<std::vector<Ref<T>>*>(member);
                                list.clear();
                                for (const auto& [part, life] : parts)
                                  list.push_back({static_cast<T*>(part), life});
                              }});
  return {};
}
template <class T>
void NoteSetting(const T* member, const char* name) {
  if (FieldNotes::current) [[unlikely]]
    FieldNotes::current->Add(member, name, {.codec = &CodecOf<T>()});
}

// References in templates are paths from the object that holds them: "panel/ok", "../title", "." for itself.
void* ReadPart(JsonReader& in, std::string_view type, AliveFlag& life);
void WritePart(const void* part, JsonWriter& out);
// When an object is copied: what a reference to `part` becomes in the copy.
void* PartInCopy(void* part, AliveFlag& life);

}  // namespace detail
}  // namespace engine

template <class T>
struct base::detail::CodecFor<base::Ref<T>> {
  static void Read(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
    AliveFlag life;
    void* part = engine::detail::ReadPart(in, FullNameOfType<T>(), life);
    *static_cast<Ref<T>*>(value) = Ref<T>(static_cast<T*>(part), std::move(life));
  }
  static void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
    engine::detail::WritePart(static_cast<const Ref<T>*>(value)->get(), out);
  }
  static void Copy(const Codec&, void* to, const void* from) {
    const Ref<T>& original = *static_cast<const Ref<T>*>(from);
    AliveFlag life = original.life();
    void* part = engine::detail::PartInCopy(const_cast<std::remove_const_t<T>*>(original.get()), life);
    *static_cast<Ref<T>*>(to) = Ref<T>(static_cast<T*>(part), std::move(life));
  }
  static const Codec& Get() {
    static constexpr Codec codec{.read = Read, .write = Write, .copy = Copy};
    return codec;
  }
};
