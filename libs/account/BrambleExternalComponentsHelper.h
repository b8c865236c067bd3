#pragma once

#include <memory>

#include "libs/base/Text.h"

namespace account {

class IBrambleManager;

// An extension of the account client. It is started when the player is logged in.
class IBrambleExernalComponent {
 public:
  virtual ~IBrambleExernalComponent() = default;
  virtual void Init(IBrambleManager& manager) = 0;
  virtual void UnInit() = 0;
};

// Translates the names and prices of what the backend sells.
class IBrambleLocalizationManager : public IBrambleExernalComponent {
 public:
  virtual std::string Make(std::string_view dictionaryName, std::string_view key,
                           std::span<const TextArg> args) = 0;
  virtual bool Has(std::string_view key) = 0;
  virtual bool Has(std::string_view dictionaryName, std::string_view key) = 0;
};

// Keeps the extensions of the account client, one of each kind. After Init, none can be added until UnInit.
class BrambleExternalComponentsHelper {
 public:
  // Adds an extension. It replaces an older extension whose class is T, a base class of T, or derived from T.
  template <std::derived_from<IBrambleExernalComponent> T>
  static void Add(std::shared_ptr<T> component) {
    Add({std::move(component), &Is<T>});
  }
  template <class T>
  static std::shared_ptr<T> Get() {
    return std::dynamic_pointer_cast<T>(Find(&Is<T>));
  }
  template <class T>
  static void RemoveAndUnInit() {
    Remove(Find(&Is<T>));
  }

  static void Init(IBrambleManager& manager);
  static void UnInit();
  static void RemoveAndUnInit();

 private:
  using ComponentPtr = std::shared_ptr<IBrambleExernalComponent>;
  using Kind = bool (*)(IBrambleExernalComponent&);
  struct Entry {
    ComponentPtr component;
    Kind isOfItsKind;
  };
  struct Registry;

  template <class T>
  static bool Is(IBrambleExernalComponent& component) {
    return dynamic_cast<T*>(&component) != nullptr;
  }
  static void Add(Entry entry);
  static ComponentPtr Find(Kind isOfKind);
  static void Remove(const ComponentPtr& component);
};

}  // namespace account
