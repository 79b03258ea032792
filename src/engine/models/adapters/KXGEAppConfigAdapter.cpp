/*
 * Fills the application configuration through one table that pairs keys with fields. Some names
 * differ: "hashes" goes into md5s, "urls" into extraConfigURLs and "versions" into
 * availableVersions.
 */
#include "engine/models/adapters/KXGEAppConfigAdapter.h"

namespace {

const Fields<KXGEAppConfigVO> CONFIG{
    {"version", &KXGEAppConfigVO::version},
    {"fallbackLanguage", &KXGEAppConfigVO::fallbackLanguage},
    {"supportedLanguages", &KXGEAppConfigVO::supportedLanguages},
    {"urls", &KXGEAppConfigVO::extraConfigURLs},
    {"versions", &KXGEAppConfigVO::availableVersions},
    {"serverURL", &KXGEAppConfigVO::serverURL},
    {"hashes", &KXGEAppConfigVO::md5s},
};

}

void KXGEAppConfigAdapter::initModel(KXGEAppConfigVO& config, const Value& data) const {
    CONFIG.assign(config, data);
}
