/*
 * Reads one animation from its folder if that exists, otherwise from the archive queued under its
 * asset name, and hands over a timeline or null. The reader's events end in report(), except that
 * damage first goes to replaceDamaged(), which may point the request at another folder and read
 * again.
 */
#include "engine/utils/TimelineConverter.h"

#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/AlternativeAssetManager.h"

using timeline::TimelineReader;

void TimelineConverter::init() {
    if (_dao.file.exists()) return convertFolder();
    const auto archive = _assets->getByteArray(_dao.assetName());
    if (!archive) {
        trace("There is no animation " + _dao.assetName());
        return report(nullptr);
    }
    newReader()->read(archive);
}

void TimelineConverter::convertFolder() {
    const auto reader = newReader();
    // One file with ".atf" in its name is enough to have the whole folder read as compressed
    // textures.
    reader->compressedTextures = std::ranges::any_of(_dao.file.list(), [](const runtime::File& file) {
        return file.name().find(".atf") != std::string::npos;
    });
    reader->read(_dao.file);
}

/// The work under way keeps the reader, whose listeners keep this. If anything led back to the reader, both
/// would outlive a work that the program's end cuts short.
std::shared_ptr<TimelineReader> TimelineConverter::newReader() {
    const auto reader = make<TimelineReader>();
    const auto self = shared(this);
    reader->addEventListener(TimelineReader::DONE, this,
                             [self, source = reader.get()] { self->report(source->timeline()); });
    reader->addEventListener(TimelineReader::DAMAGED, this, [self] { self->replaceDamaged(); });
    reader->addEventListener(TimelineReader::ERROR, this, [self] { self->report(nullptr); });
    return reader;
}

void TimelineConverter::replaceDamaged() {
    const auto store = findModel<AlternativeAssetManager>();
    // An archive is not replaced, and a replacement that is damaged too gives null instead of
    // asking the store again.
    if (_isReplaced || !store || !_dao.file.exists()) return report(nullptr);
    _isReplaced = true;
    const auto convert = [self = shared(this)](const std::string& address) {
        if (address.empty()) return self->report(nullptr);
        self->_dao.file = runtime::File(address);
        self->convertFolder();
    };
    store->getAlternativeAssetDir(_dao.file, convert);
}

void TimelineConverter::report(const timeline::TimelinePtr& timeline) {
    // TimelineAnimation starts at this sequence. Frames count from 1, so 24 frames give 1 to 24.
    if (timeline) timeline->addSequence("default", 1, timeline->frames());
    // The queued bytes are dropped on failure as well.
    if (!_dao.file.exists()) _assets->removeByteArray(_dao.assetName());
    _onComplete(_dao, timeline);
}
