#include "engine/models/adapters/KXGEAppConfigAdapter.h"

#include "engine/models/adapters/DataError.h"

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
    if (config.supportedLanguages.empty())
        throw DataError("languages", data["supportedLanguages"], "supportedLanguages");
    if (config.extraConfigURLs.empty()) throw DataError("the files' addresses", data["urls"], "urls");
}
