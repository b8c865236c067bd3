/*
 * New records go to the end of a queue, and the oldest leave at its front once the size limit is
 * exceeded. Both these and oversized records pass through the virtual Drop, with which
 * CustomMemoryLogHandler collects them in a ring of chunks. Listeners are told last, when the
 * queue is up to date.
 */
#include "libs/logging/MemoryLogHandler.h"

#include <optional>
#include <utility>

namespace logging {

namespace {

template <class Records>
std::string TextOf(const Records& records) {
  std::string text;
  // ToText already ends the line, so an empty line follows each record.
  for (const LogRecord& record : records) text += record.ToText() + "\n";
  return text;
}

}  // namespace

void MemoryLogHandler::Log(std::string_view tag, LogLevel logLevel, std::string_view message) {
  Add(LogRecord(tag, logLevel, message));
}

void MemoryLogHandler::Add(LogRecord record) {
  std::optional<LogRecord> told;
  // The copy must be made before the record is moved away, and is spared if nobody listens.
  if (!OnLogReceived.empty()) told = record;
  if (record.Size > _maxSize) {
    Drop(std::move(record));  // keeping it would push out all other records
  } else {
    _currentSize += record.Size;
    _logRecords.push_back(std::move(record));
  }
  // With a limit of 100 and 90 in use, a record of 30 gives 120; dropping a first record of 40
  // leaves 80, and the loop ends.
  while (!_logRecords.empty() && _currentSize > _maxSize) {
    _currentSize -= _logRecords.front().Size;
    Drop(std::move(_logRecords.front()));
    _logRecords.pop_front();
  }
  if (!told) return;
  if (auto make = std::exchange(told->makeMessage, nullptr)) told->Message = make();
  OnLogReceived.Raise(*told);
}

std::string MemoryLogHandler::GetFullLogTxt() const { return TextOf(_logRecords); }

void LogChunk::Log(LogRecord record) {
  _currentSize += record.Size;
  logRecords.push_back(std::move(record));
  isPending = true;
  isFull = _currentSize > MemoryLogHandler::defaultSize;
}

void LogChunk::Reset(int32_t newId) {
  *this = LogChunk();
  id = newId;
}

std::string LogChunk::GetFullLogTxt() const { return TextOf(logRecords); }

void CustomMemoryLogHandler::SetChunkCount(int32_t count) {
  if (count < 1) return;
  _chunks.assign(size_t(count), LogChunk());
  _activeChunk = 0;
}

void CustomMemoryLogHandler::Drop(LogRecord record) {
  if (_chunks.empty()) return;
  LogChunk& chunk = _chunks[_activeChunk];
  // A full active chunk means that the ring has come round. With three chunks, the ids 0 to 2 fill
  // up in turn, then the chunk with id 0 is emptied and continues as id 3.
  if (chunk.isFull || chunk.id < 0) chunk.Reset(_nextChunkId++);
  chunk.Log(std::move(record));
  if (chunk.isFull) _activeChunk = (_activeChunk + 1) % _chunks.size();
}

}  // namespace logging
