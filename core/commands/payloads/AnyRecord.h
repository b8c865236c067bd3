#pragma once

#include <memory>
#include <typeinfo>

#include "libs/base/Records.h"

namespace payloads {

// A member that can hold a record of any type, or none; usually another member names the type. JSON is kept
// as text until ReadAs turns it into a record. Copies share the record, so it can be replaced but not
// changed.
//
//   customer.target = RKCustomerData::SellerTarget{.item = product};
//   if (auto* target = customer.target.As<RKCustomerData::SellerTarget>()) …
class AnyRecord {
 public:
  AnyRecord() = default;
  template <Record T>
  AnyRecord(T record) : _record(new T(std::move(record))), _type(&typeid(T)), _codec(&CodecOf<T>()) {}

  bool isNull() const { return !_record && _unread.empty(); }
  // Returns the record if it is exactly of this type, or null.
  template <class T>
  const T* As() const {
    return _record && *_type == typeid(T) ? static_cast<const T*>(_record.get()) : nullptr;
  }
  // Reads the text as a T. Does nothing if there is no text. Raises a JsonError if the text doesn't fit.
  template <Record T>
  void ReadAs() {
    if (!_unread.empty()) *this = FromJson<T>(_unread);
  }

  static const Codec codec;

 private:
  static void Read(const Codec&, void* value, JsonReader& in, const JsonStyle&);
  static void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle& style);

  std::string _unread;
  std::shared_ptr<const void> _record;
  const std::type_info* _type = nullptr;
  const Codec* _codec = nullptr;
};

}  // namespace payloads

template <>
struct base::detail::CodecFor<payloads::AnyRecord> {
  static const Codec& Get() { return payloads::AnyRecord::codec; }
};
