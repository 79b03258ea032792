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
    newReader().read(archive);
    _reader = nullptr;
}

void TimelineConverter::convertFolder() {
    TimelineReader& reader = newReader();
    reader.compressedTextures = std::ranges::any_of(_dao.file.list(), [](const runtime::File& file) {
        return file.name().find(".atf") != std::string::npos;
    });
    reader.read(_dao.file);
    _reader = nullptr;
}

TimelineReader& TimelineConverter::newReader() {
    _reader = make<TimelineReader>();
    // The work under way keeps the reader, and its listeners keep this. Nothing may lead back to the reader:
    // both would outlive a work that the program's end cuts short.
    const auto self = shared(this);
    _reader->addEventListener(TimelineReader::DONE, this,
                              [self, reader = _reader.get()] { self->report(reader->timeline()); });
    _reader->addEventListener(TimelineReader::DAMAGED, this, [self] { self->replaceDamaged(); });
    _reader->addEventListener(TimelineReader::ERROR, this, [self] { self->report(nullptr); });
    return *_reader;
}

void TimelineConverter::replaceDamaged() {
    const auto store = findModel<AlternativeAssetManager>();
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
    if (timeline) timeline->addSequence("default", 1, timeline->frames());
    if (!_dao.file.exists()) _assets->removeByteArray(_dao.assetName());
    _onComplete(_dao, timeline);
}
