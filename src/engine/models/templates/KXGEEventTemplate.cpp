#include "engine/models/templates/KXGEEventTemplate.h"

#include "platform/runtime/Dates.h"

namespace {

/// Without a zone it is the server's wall clock. Read as if that stood in Greenwich, it is the same number on
/// every device, whatever its clocks do in the meantime.
double date(const Value& value) {
    const double wallClock = runtime::parseDate(value.text() + "Z");
    return std::isnan(wallClock) ? runtime::parseDate(value.text()) : wallClock;
}

}

const Fields<KXGEEventTemplate> KXGEEventTemplate::FIELDS{
    {"key", &KXGEEventTemplate::id},
    {"name", &KXGEEventTemplate::name},
    {"description", &KXGEEventTemplate::description},
    {"ranking", &KXGEEventTemplate::ranking},
    {"init_date", &KXGEEventTemplate::initDate, date},
    {"end_date", &KXGEEventTemplate::endDate, date},
    {"assets_version", &KXGEEventTemplate::assetsVersion},
};

const char* KXGEEventTemplate::state(double now) const {
    if (now < initDate) return STATE_NOT_STARTED;
    return now >= initDate && now < endDate ? STATE_STARTED : STATE_ENDED;
}
