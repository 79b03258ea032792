/*
 * Feeds mpg123 from a file in memory through two callbacks and keeps one decoded part, from which
 * samplesFrom() answers until a frame outside it is asked for.
 */
#include "platform/runtime/Mp3Decoder.h"

#include <mpg123.h>

namespace runtime {

Mp3Decoder::Mp3Decoder(std::string_view content)
    : _file{content}, _decoder(mpg123_new(nullptr, nullptr), mpg123_delete) {
    const auto read = [](void* source, void* output, std::size_t size) {
        File& file = *static_cast<File*>(source);
        // At the end this copies nothing, which tells the library that the file is over. The clamp
        // in seek keeps next within the content, beyond which copy() would throw.
        const std::size_t count = file.content.copy(static_cast<char*>(output), size, file.next);
        file.next += count;
        return static_cast<mpg123_ssize_t>(count);
    };
    const auto seek = [](void* source, off_t offset, int origin) {
        File& file = *static_cast<File*>(source);
        const std::size_t from = origin == SEEK_SET   ? 0
                                 : origin == SEEK_CUR ? file.next
                                                      : file.content.size();
        const off_t size = static_cast<off_t>(file.content.size());
        const off_t place = std::clamp<off_t>(static_cast<off_t>(from) + offset, 0, size);
        file.next = static_cast<std::size_t>(place);
        return place;
    };
    mpg123_handle* decoder = _decoder.get();
    mpg123_param(decoder, MPG123_ADD_FLAGS, MPG123_FORCE_STEREO | MPG123_QUIET, 0);
    mpg123_param(decoder, MPG123_FORCE_RATE, Sound::SAMPLE_RATE, 0);
    mpg123_replace_reader_handle(decoder, read, seek, nullptr);
    mpg123_open_handle(decoder, &_file);
    mpg123_scan(decoder); // not every file tells its length
    const off_t length = mpg123_length(decoder);
    if (length <= 0) throw Error("This is no MP3 sound");
    _length = static_cast<std::size_t>(length);
}

std::span<const std::int16_t> Mp3Decoder::samplesFrom(std::size_t frame) {
    if (frame < _begin || frame >= _end) {
        // Reading on in order needs no seek: after frames 0 to 1151, frame 1152 equals _end and
        // the library already stands there.
        if (frame != _end) mpg123_seek(_decoder.get(), static_cast<off_t>(frame), SEEK_SET);
        _part.fill(0);
        std::size_t bytes = 0;
        // The first read may only announce the format, without samples.
        while (mpg123_read(_decoder.get(), _part.data(), sizeof _part, &bytes) == MPG123_NEW_FORMAT) {
        }
        _begin = frame;
        // The last part is cut: of 3000 frames, the one from 2304 holds 696. The frame must not
        // lie beyond the length, or the count below would wrap around.
        _end = std::min(frame + _part.size() / 2, _length);
    }
    return std::span(_part).subspan((frame - _begin) * 2, (_end - frame) * 2);
}

}
