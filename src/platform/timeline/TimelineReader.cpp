/*
 * Loads a bundle on a background thread and hands the outcome back as an event. Both read methods
 * only store in a Reading how its files are opened. start sends that off, run opens, parses and
 * decodes, and finish builds the atlas and the timeline before it dispatches the result.
 */
#include "platform/timeline/TimelineReader.h"

#include "platform/core/Trace.h"
#include "platform/lattice/Bitmap.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/Xml.h"
#include "platform/runtime/Zip.h"

#include <map>

namespace timeline {

/// One bundle on its way. Done on another thread, up to the texture.
struct TimelineReader::Reading {
    std::function<std::map<std::string, std::string>()> open; // the bundle's files by name
    std::string pictureEnding;

    Description description;
    lattice::BitmapPtr picture;
    runtime::XmlPtr parts;
    const char* result = ERROR;
    std::string message;

    void run() {
        try {
            const auto files = open();
            // Set ahead of the work, so that whatever readFiles throws leaves DAMAGED behind,
            // while a failure in open leaves ERROR.
            result = DAMAGED;
            readFiles(files);
            result = DONE;
        } catch (const std::exception& error) {
            // The exception ends here as a message, which finish traces later.
            message = error.what();
        }
    }

    void readFiles(const std::map<std::string, std::string>& files) {
        // The map is sorted, so of several descriptions the first by name is taken.
        const auto text =
            std::ranges::find_if(files, [](const auto& file) { return file.first.ends_with(".tla"); });
        if (text == files.end()) throw Error("it has no description");
        // Cuts off the four characters of the ending: hero.tla leads to hero.xml and,
        // uncompressed, hero.png.
        const std::string name = text->first.substr(0, text->first.size() - 4);
        const auto file = [&](const std::string& ending) -> const std::string& {
            const auto found = files.find(name + ending);
            if (found == files.end()) throw Error(name + ending + " is missing");
            return found->second;
        };
        description = Description::parse(text->second);
        picture = lattice::Bitmap::decode(file(pictureEnding));
        parts = runtime::parseXml(file(".xml"));
    }
};

void TimelineReader::read(std::shared_ptr<const std::string> archive) {
    auto reading = std::make_shared<Reading>();
    // The closure shares ownership of the archive, so the caller may let go of it at once.
    reading->open = [archive = std::move(archive)] {
        std::map<std::string, std::string> files;
        for (runtime::ZipEntry& entry : runtime::readZip(*archive))
            files[entry.name] = std::move(entry.content);
        return files;
    };
    start(std::move(reading));
}

void TimelineReader::read(const runtime::File& folder) {
    auto reading = std::make_shared<Reading>();
    reading->open = [folder] {
        if (!folder.isFolder()) throw Error("there is no such folder");
        std::map<std::string, std::string> files;
        for (const runtime::File& file : folder.list())
            files[file.name()] = file.read().value_or("");
        return files;
    };
    start(std::move(reading));
}

void TimelineReader::start(std::shared_ptr<Reading> reading) {
    reading->pictureEnding = compressedTextures ? ".atf" : ".png";
    // Keeps the reader alive until finish has run, even when nobody else holds it.
    const auto self = shared(this);
    runtime::Application::current().inBackground([reading] { reading->run(); },
                                                 [self, reading] { self->finish(*reading); });
}

void TimelineReader::finish(Reading& reading) {
    // A reader disposed in the meantime drops the result without an event.
    if (disposed()) return;
    if (reading.result == DONE) {
        // An Error here still turns DONE into DAMAGED, and _timeline stays as it was.
        try {
            const auto atlas =
                make<lattice::TextureAtlas>(lattice::Texture::fromBitmap(*reading.picture), reading.parts);
            _timeline = make<Timeline>(std::move(reading.description), atlas);
        } catch (const Error& error) {
            reading.result = DAMAGED;
            reading.message = error.what();
        }
    }
    if (!reading.message.empty()) trace("a timeline animation can't be read: " + reading.message);
    dispatchEvent(reading.result);
}

}
