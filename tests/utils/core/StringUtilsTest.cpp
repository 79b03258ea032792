/*
 * Checks how paths are split, how geometry is written as text and read back, and how nulls in
 * parsed JSON are replaced.
 */
#include "utils/core/StringUtils.h"

#include "platform/core/Json.h"
#include "utils/core/DictionaryUtils.h"

#include <gtest/gtest.h>

TEST(StringUtils, TakesPathsApart) {
    struct Case {
        const char *path, *name, *extension, *withoutExtension;
    };
    // The name starts after the last slash of either kind, but the extension starts after the last
    // dot of the whole path, so a.b/c has the extension b/c.
    for (const Case& c : std::initializer_list<Case>{
             {"a/b/c.png", "c.png", "png", "a/b/c"},
             {"a\\b\\c.png", "c.png", "png", "a\\b\\c"},
             {"dir/", "", "", "dir/"},
             {"archive.tar.gz", "archive.tar.gz", "gz", "archive.tar"},
             {"README", "README", "", "README"},
             {"a.b/c", "c", "b/c", "a"},
         }) {
        EXPECT_EQ(StringUtils::getFileNameFromPath(c.path), c.name);
        EXPECT_EQ(StringUtils::stringExtension(c.path), c.extension);
        EXPECT_EQ(StringUtils::stringByDeletingPathExtension(c.path), c.withoutExtension);
    }
    EXPECT_EQ(StringUtils::stringExtension("bundle.config", true), "");
    EXPECT_EQ(StringUtils::replaceExtension("a.png", "png", "jpg"), "a.jpg");
    // The extension is replaced only where it equals the second argument.
    EXPECT_EQ(StringUtils::replaceExtension("a.xml", "png", "jpg"), "a.xml");
}

TEST(StringUtils, WritesAndReadsGeometry) {
    // A hyphen goes only where a letter follows to be capitalised; the one before 2 stays.
    EXPECT_EQ(StringUtils::camelCase("select-hero-2"), "selectHero-2");
    EXPECT_EQ(StringUtils::StringFromArray({1, 2}), "1,2");
    EXPECT_EQ(StringUtils::StringFromRectangle({1, 2, 3, 4.5}), "{{1,2},{3,4.5}}");
    EXPECT_EQ(StringUtils::arrayFromString("{{1,2},{3,4}}"), (std::vector<std::string>{"1", "2", "3", "4"}));
}

TEST(DictionaryUtils, TurnsNullsIntoEmptyTables) {
    const Value object = parseJson(R"({"a": null, "b": [1, {"c": null}]})");
    // The null inside the array's object is replaced too.
    EXPECT_EQ(writeJson(DictionaryUtils::dictionaryFromObject(object)), R"({"a":{},"b":[1,{"c":{}}]})");
}
