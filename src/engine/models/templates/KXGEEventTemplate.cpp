#include "engine/models/templates/KXGEEventTemplate.h"

#include "platform/runtime/Clock.h"
#include "platform/runtime/Dates.h"

namespace {

double date(const Value& value) {
    return runtime::parseDate(value.text());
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

const char* KXGEEventTemplate::state() const {
    const double now = runtime::Clock::now();
    if (now < initDate) return STATE_NOT_STARTED;
    return now >= initDate && now < endDate ? STATE_STARTED : STATE_ENDED;
}
