#pragma once

#include "platform/runtime/File.h"
#include "platform/timeline/Timeline.h"

namespace timeline {

/// Turns a bundle into a timeline without holding up the frames. A bundle is a folder or a zip archive with
/// the description NAME.tla, the atlas picture NAME.png and its parts in NAME.xml.
/// Ends with exactly one event, always later than the call: "done"; "damaged" when one of the three files
/// can't be read, so that fetching the bundle again may help; or "error" for anything else.
class TimelineReader : public EventDispatcher {
public:
    static constexpr const char* DONE = "done";
    static constexpr const char* DAMAGED = "damaged";
    static constexpr const char* ERROR = "error";

    /// Takes the picture NAME.atf in place of NAME.png.
    bool compressedTextures = false;

    void read(std::shared_ptr<const std::string> archive);
    void read(const runtime::File& folder);

    /// Null before "done".
    const TimelinePtr& timeline() const { return _timeline; }

private:
    struct Reading;
    void start(std::shared_ptr<Reading> reading);
    void finish(Reading& reading);

    TimelinePtr _timeline;
};

}
