/*
 * Stores texts by language and key, and finds the one to show. The supported languages have to be
 * set before language() is first asked, because its answer is kept, and before any preferred ones.
 * A lookup goes through find, which tries the chosen language and then the fallback; with
 * arguments the text passes through fill and parse, where bracketed terms get their values from
 * valueOfTerm.
 */
#include "localization/Locale.h"

#include "localization/LocaleID.h"
#include "platform/runtime/Device.h"

namespace {

std::shared_ptr<Locale> current;

void checkLanguages(const std::vector<std::string>& languages) {
    // An unknown language is only traced, and the caller goes on with it.
    for (const std::string& language : languages)
        if (!contains(LocaleID::SUPPORTED_LOCALES, language)) trace("Unknown language: " + language);
}

void checkTermName(const std::string& id, const std::string& kind) {
    // std::isalnum is undefined for negative values, which a plain char can have for bytes beyond
    // ASCII.
    const auto belongs = [](unsigned char letter) { return std::isalnum(letter) || letter == '_'; };
    // The check below would refuse brackets too; this one comes first to give them a message of
    // their own.
    if (id.find_first_of("[]") != std::string::npos)
        throw Error("Set " + kind + "s ID cannot contain the function opening/closing characters: [, ]");
    if (id.empty() || !std::ranges::all_of(id, belongs))
        throw Error("Bad ID for " + kind +
                    ". Must be a word containing only letters, numbers and underscore (NOT WHITESPACE)");
}

}

Locale& Locale::instance() {
    if (!current) current = make<Locale>();
    return *current;
}

void Locale::restart() {
    // A reference from instance() must not be kept across this, since the next call makes a new
    // object without texts, languages or terms.
    current = nullptr;
}

void Locale::init() {
    _loader = make<LocalCacheLoader>();
    _loader->forceRemote = true;
    _loader->saveToCache = false; // the files lie on this device already
}

const std::string& Locale::language() {
    if (!_language.empty()) return _language;
    // A device set to "de-AT" counts as "de". With neither supported languages nor a fallback the
    // result stays empty, and the next call tries again.
    const std::string ofDevice = runtime::Device::current().language.substr(0, 2);
    if (contains(_supportedLanguages, ofDevice))
        _language = ofDevice;
    else if (!_fallbackLanguage.empty() || !_supportedLanguages.empty())
        _language = (_fallbackLanguage.empty() ? _supportedLanguages[0] : _fallbackLanguage).substr(0, 2);
    return _language;
}

void Locale::setApplicationSupportedLanguages(const std::vector<std::string>& languages,
                                              const std::string& fallbackLanguage) {
    checkLanguages(languages);
    if (!fallbackLanguage.empty() && !contains(languages, fallbackLanguage))
        trace("The fallback language is not among the supported ones: " + fallbackLanguage);
    // Both lists start out the same, so this also discards an order set earlier by
    // setPreferredLanguages.
    _preferredLanguages = _supportedLanguages =
        runtime::sortedByPreference(languages, runtime::Device::current().language);
    _fallbackLanguage = fallbackLanguage;
}

void Locale::setPreferredLanguages(std::vector<std::string> languages) {
    if (_supportedLanguages.empty())
        throw Error("setApplicationSupportedLanguages() must be called prior to this method!");
    checkLanguages(languages);
    for (const std::string& language : languages)
        if (!contains(_supportedLanguages, language))
            throw Error("every preferred language must be contained in the application supported languages!");
    // The rest follow in their former order: with "en", "de" and "fr" supported, preferring "fr"
    // gives "fr", "en", "de".
    for (const std::string& language : _supportedLanguages)
        if (!contains(languages, language)) languages.push_back(language);
    _preferredLanguages = std::move(languages);
}

std::vector<std::string> Locale::getSystemPreferredLanguages() {
    return {runtime::Device::current().language};
}

std::string Locale::find(std::string_view key, const List& arguments) {
    constexpr auto NOTHING = "null"; // how data tools write a text that is missing

    const auto textIn = [&](const std::string& localeID) -> std::optional<std::string> {
        const auto bundle = _bundles.find(localeID);
        if (bundle == _bundles.end() || !bundle->second.has(key)) return {};
        const std::string& text = bundle->second[key];
        return arguments.empty() ? text : fill(text, arguments);
    };
    std::optional<std::string> text = textIn(language());
    // An empty text or "null" counts as missing only without arguments. With them, whatever the
    // filled text holds is taken as found, though a result of "null" still ends as a blank.
    const bool isMissing = !text || (arguments.empty() && (text->empty() || *text == NOTHING));
    // The fallback is looked up under its full name as it was set, not cut to two letters.
    if (isMissing && _bundles.contains(_fallbackLanguage)) {
        trace("No text for " + std::string(key) + " in " + language());
        text = textIn(_fallbackLanguage);
    }
    return text && *text != NOTHING ? *text : " ";
}

std::string Locale::fill(std::string_view text, const List& arguments) const {
    // A text with "&1" skips formatList and leaves its marks to parse: "&1 of &2" goes straight
    // there, "%s of %d" is filled first. Both end in parse, so terms work in either.
    const bool hasPlainMarks = text.find("&1") == std::string_view::npos;
    return parse(hasPlainMarks ? formatList(text, arguments) : std::string(text), arguments);
}

std::string Locale::parse(std::string_view text, const List& parameters) const {
    return parseTextList(text, parameters,
                         [this](const std::vector<std::string>& parts) { return valueOfTerm(parts); });
}

Value Locale::valueOfTerm(const std::vector<std::string>& parts) const {
    // The first part is the name and the rest are arguments, so there must be at least one part.
    // If a name is both constant and function, [NAME] gives the constant and [NAME,1,2] calls the
    // function with "1" and "2". An unknown name gives an empty value.
    if (parts.size() == 1 && _constants.has(parts[0])) return _constants[parts[0]];
    if (!_functions.has(parts[0])) return {};
    return _functions[parts[0]]({parts.begin() + 1, parts.end()});
}

void Locale::addText(const std::string& localeID, const std::string& key, std::string text) {
    // The first text of a language creates its bundle. Later lookups need the same ID: a text
    // stored under "de_DE" isn't found for "de".
    _bundles[localeID].set(key, std::move(text));
}

void Locale::loadJSONTextFileBundle(const std::vector<TextFile>& files, Callback<> complete,
                                    LocalCacheLoader::Progress progress) {
    // The loader is given only the addresses, so the list is copied into the callback to tell
    // which language each result belongs to.
    const auto addTexts = [this, files, complete](const auto& results, const auto& errors) {
        for (const auto& [url, localeID] : files)
            results[url].forEach(
                [&](const std::string& key, const Value& text) { addText(localeID, key, toText(text)); });
        for (const auto& [url, error] : errors)
            trace("No texts from " + url + ": " + error);
        complete();
    };
    _loader->loadConfigFileBundle(mapped(files, [](const TextFile& file) { return LCLURL{file.url}; }),
                                  addTexts, std::move(progress));
}

void Locale::setConstant(const std::string& id, double value) {
    checkTermName(id, "constant");
    _constants.set(id, value);
}

void Locale::setFunction(const std::string& id, TermFunction function) {
    checkTermName(id, "function");
    // An empty function would otherwise throw only when a text that uses it is parsed.
    if (!function) throw Error("Set function callbacks cannot be null");
    _functions.set(id, std::move(function));
}
