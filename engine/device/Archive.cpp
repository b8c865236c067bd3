/*
 * Unpacks zip archives into a folder, and zlib or gzip data into a string. Unzip checks the names
 * and sizes of all entries before it writes the first file, then copies each entry to disk in
 * parts through a FileReplacement. What is wrong with the archive or the packed data ends in a
 * FormatError.
 */
#include "engine/device/Archive.h"

#include <zip.h>
#include <zlib.h>

#include <memory>
#include <vector>

#include "engine/device/FileReplacement.h"
#include "engine/device/FileRoot.h"
#include "engine/device/SafeName.h"
#include "libs/base/Errors.h"

namespace engine {
namespace {

constexpr uint64_t LargestContent = 1u << 30;
constexpr zip_int64_t MaxFiles = 50'000;
constexpr size_t PartSize = 256 * 1024;

using Zip = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using ZipFile = std::unique_ptr<zip_file_t, decltype(&zip_fclose)>;

[[noreturn]] void Refuse(const std::string& archive, const std::string& reason) {
  throw FormatError("Cannot unpack " + archive + ": " + reason);
}

// Returns all names in the archive's order. Raises a FormatError if a name leads out of the target folder, or
// if there are too many files or too much data.
std::vector<std::string> ValidatedNames(const std::string& archive, zip_t* zip) {
  std::vector<std::string> names;
  uint64_t size = 0;
  if (zip_get_num_entries(zip, 0) > MaxFiles) Refuse(archive, "it has too many files");
  for (zip_uint64_t i = 0; i < zip_uint64_t(zip_get_num_entries(zip, 0)); ++i) {
    zip_stat_t entry;
    if (zip_stat_index(zip, i, 0, &entry) != 0) Refuse(archive, zip_strerror(zip));
    if (!SafeName(entry.name) || SafeName(entry.name)->empty())
      Refuse(archive, "a name in it leads out of the folder");
    // Testing entry.size by itself first keeps the sum from overflowing: both numbers are at most
    // 2^30 when they are added.
    if (entry.size > LargestContent || (size += entry.size) > LargestContent)
      Refuse(archive, "it is too large");
    // Every entry adds a name, even one that Unzip skips later, so a position in this list is also
    // the entry's index in the archive.
    names.push_back(entry.name);
  }
  return names;
}

void UnpackFile(const std::string& archive, zip_t* zip, zip_uint64_t index, const std::string& path) {
  zip_stat_t entry;
  zip_stat_index(zip, index, 0, &entry);
  ZipFile packed(zip_fopen_index(zip, index, 0), zip_fclose);
  if (!packed) Refuse(archive, zip_strerror(zip));
  FileReplacement file(path);
  std::string part(PartSize, '\0');
  zip_int64_t size;
  // `left` starts at the size that ValidatedNames has checked, so data that expands beyond it is
  // refused before the excess is written. The exception leaves `file` unfinished, and its
  // destructor deletes the temporary file.
  for (uint64_t left = entry.size; (size = zip_fread(packed.get(), part.data(), part.size())) > 0;
       left -= uint64_t(size)) {
    if (uint64_t(size) > left) Refuse(archive, "a file in it is larger than the archive says");
    file.Write({part.data(), size_t(size)});
  }
  if (size < 0) Refuse(archive, zip_file_strerror(packed.get()));
  file.Finish(false);
}

}  // namespace

std::vector<std::string> Unzip(const std::string& archive, const std::string& folder) {
  int code = 0;
  Zip zip(zip_open(archive.c_str(), ZIP_RDONLY, &code), zip_discard);
  if (!zip) Refuse(archive, "it is no zip file (" + std::to_string(code) + ")");
  std::vector<std::string> names = ValidatedNames(archive, zip.get());
  FileRoot root(folder);
  std::vector<std::string> files;
  for (size_t i = 0; i < names.size(); ++i) {
    // FileReplacement writes "a.txt" by way of "a.txt~", so an entry with that ending would
    // collide with a temporary file.
    if (names[i].ends_with(FileReplacement::Unfinished)) continue;
    if (names[i].ends_with('/')) {
      root.CreateFolder(names[i]);
      continue;
    }
    files.push_back(root.PathOf(names[i]));
    UnpackFile(archive, zip.get(), i, files.back());
  }
  return files;
}

std::string Inflate(std::string_view packed) {
  z_stream stream{};
  constexpr int eitherKind = 32;
  // Adding 32 to the window bits makes zlib detect from the header which of the two formats it
  // gets.
  inflateInit2(&stream, MAX_WBITS + eitherKind);
  std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&stream, inflateEnd);
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
  stream.avail_in = uInt(packed.size());

  std::string content;
  int code = Z_OK;
  while (code == Z_OK) {
    if (content.size() > LargestContent) throw FormatError("The packed data is too large");
    size_t done = content.size();
    // Adds room for a part, then cuts off what inflate left unused. 300,000 bytes can take two
    // rounds: 262,144, then 524,288 - 224,288 = 300,000. `next_out` is set anew each time, because
    // resize may move the buffer.
    content.resize(done + PartSize);
    stream.next_out = reinterpret_cast<Bytef*>(content.data() + done);
    stream.avail_out = PartSize;
    code = inflate(&stream, Z_NO_FLUSH);
    content.resize(content.size() - stream.avail_out);
  }
  // Data that stops too early, or is empty, ends the loop with Z_BUF_ERROR, since inflate can make
  // no progress.
  if (code != Z_STREAM_END) throw FormatError("The packed data is damaged");
  return content;
}

}  // namespace engine
