#pragma once

#include "utils/load/LocalCacheLoader.h"

#include <map>

/// Every text that the player reads, by key. The language is chosen when it is first asked for, and then
/// stays.
class Locale : public Object {
public:
    static Locale& instance();
    /// As in a new run of the program.
    static void restart();

    /// Two letters: the device's language, else the fallback, else the first supported one.
    const std::string& language();
    /// True where letters need the device's font and more room than ours.
    bool isOdd() { return contains(oddLanguages, language()); }
    std::vector<std::string> oddLanguages{"ja", "ko", "zh"};

    void setApplicationSupportedLanguages(const std::vector<std::string>& languages,
                                          const std::string& fallbackLanguage = {});
    /// Those that match the device come first.
    const std::vector<std::string>& getApplicationSupportedLanguages() const { return _supportedLanguages; }
    const std::string& getFallbackLanguage() const { return _fallbackLanguage; }
    /// Puts these first. Throws for a language that isn't supported.
    void setPreferredLanguages(std::vector<std::string> languages);
    const std::vector<std::string>& getApplicationPreferredLanguages() const { return _preferredLanguages; }
    static std::vector<std::string> getSystemPreferredLanguages();

    /// The text as it is stored or, with arguments, filled in: "&1", "&2" … or else "%s" and "%d". A missing
    /// one is looked up in the fallback language, and a blank stands for one that no language has.
    template <class... Arguments>
    std::string getText(std::string_view key, const Arguments&... arguments) {
        return find(key, {Value(arguments)...});
    }
    /// Fills "&1", "&2" …, then works out bracketed terms with the constants and functions below.
    template <class... Parameters>
    std::string parseText(std::string_view text, const Parameters&... parameters) const {
        return parse(text, {Value(parameters)...});
    }
    void addText(const std::string& localeID, const std::string& key, std::string text);

    struct TextFile {
        std::string url;
        std::string localeID;
    };
    /// Adds what the files hold. It completes whether or not they could be read.
    void loadJSONTextFileBundle(const std::vector<TextFile>& files, Callback<> complete,
                                LocalCacheLoader::Progress progress = {});
    void disposeAllBundles() { _bundles.clear(); }

    // Words that terms may use: [NAME], and [NAME,1,2] for functions. Throw for a name that no term can hold.
    using TermFunction = std::function<Value(const std::vector<std::string>& arguments)>;
    void setConstant(const std::string& id, double value);
    void unsetConstant(const std::string& id) { _constants.remove(id); }
    void setFunction(const std::string& id, TermFunction function);
    void unsetFunction(const std::string& id) { _functions.remove(id); }
    void disposeAllMath() {
        _constants.clear();
        _functions.clear();
    }

protected:
    void init() override;

private:
    using Bundle = Dictionary<std::string>;

    std::string find(std::string_view key, const List& arguments);
    std::string fill(std::string_view text, const List& arguments) const;
    std::string parse(std::string_view text, const List& parameters) const;
    Value valueOfTerm(const std::vector<std::string>& parts) const;

    std::map<std::string, Bundle, std::less<>> _bundles;
    Dictionary<double> _constants;
    Dictionary<TermFunction> _functions;
    std::vector<std::string> _supportedLanguages, _preferredLanguages;
    std::string _fallbackLanguage, _language;
    std::shared_ptr<LocalCacheLoader> _loader;
};

/// translate("recuperate_health_days", 2, 5)
template <class... Arguments>
std::string translate(std::string_view key, const Arguments&... arguments) {
    return Locale::instance().getText(key, arguments...);
}
