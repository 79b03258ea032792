#pragma once

#include "platform/runtime/Sound.h"

#include <array>
#include <span>

struct mpg123_handle_struct;

namespace runtime {

/// Decodes an MP3 file part by part, from any sample on, so that a loop has no gap.
class Mp3Decoder {
public:
    /// The content must outlive the decoder. Throws an Error when it is no MP3 file.
    explicit Mp3Decoder(std::string_view content);
    Mp3Decoder(const Mp3Decoder&) = delete;

    std::size_t length() const { return _length; } // in frames: one sample for each ear
    /// The samples from this frame on, as many as are decoded at once. What is damaged is silent.
    std::span<const std::int16_t> samplesFrom(std::size_t frame);

private:
    struct File {
        std::string_view content;
        std::size_t next = 0;
    };

    File _file;
    std::unique_ptr<mpg123_handle_struct, void (*)(mpg123_handle_struct*)> _decoder;
    std::size_t _length = 0;
    std::array<std::int16_t, 2 * 1152> _part{}; // as much as the format keeps together
    std::size_t _begin = 0, _end = 0;           // the frames of the part
};

}
