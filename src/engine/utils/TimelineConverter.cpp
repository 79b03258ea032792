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
}

void TimelineConverter::convertFolder() {
    TimelineReader& reader = newReader();
    reader.compressedTextures = std::ranges::any_of(_dao.file.list(), [](const runtime::File& file) {
        return file.name().find(".atf") != std::string::npos;
    });
    reader.read(_dao.file);
}

TimelineReader& TimelineConverter::newReader() {
    _reader = make<TimelineReader>();
    const auto self = shared(this); // the listeners keep it until one has been called
    _reader->addEventListener(TimelineReader::DONE, this,
                              [self] { self->report(self->_reader->timeline()); });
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
    const auto self = shared(this);
    if (_reader) std::exchange(_reader, nullptr)->removeEventListeners();
    _onComplete(_dao, timeline);
}
