#pragma once

#include <memory>
#include <typeinfo>

#include "libs/base/Records.h"

namespace payloads {

// A member that may hold any record, or none: another member says which. It comes from JSON as text, and is a
// record once somebody has said ReadAs. Copies share the record, so it can be replaced but not changed.
//
//   customer.target = RKCustomerData::SellerTarget{.item = product};
//   if (auto* target = customer.target.As<RKCustomerData::SellerTarget>()) …
class AnyRecord {
 public:
  AnyRecord() = default;
  template <Record T>
  AnyRecord(T record) : _record(new T(std::move(record))), _type(&typeid(T)), _codec(&CodecOf<T>()) {}

  bool isNull() const { return !_record && _unread.empty(); }
  // The record when it is exactly of this type, or null.
  template <class T>
  const T* As() const {
    return _record && *_type == typeid(T) ? static_cast<const T*>(_record.get()) : nullptr;
  }
  // Reads the text as a T. None stays none, and a record stays as it is. Text of another form raises a
  // JsonError.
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
