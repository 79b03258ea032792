/*
 * Checks the readers and encoders for zip, hashes, dates and XML against fixed results, with as
 * much weight on input that must be refused as on input that must be read. Zip archives are read
 * in the background and answer through callbacks; the other functions return or throw at once.
 */
#include "platform/runtime/Dates.h"
#include "platform/runtime/Hashes.h"
#include "platform/runtime/Xml.h"
#include "platform/runtime/Zip.h"
#include "tests/platform/runtime/Archive.h"
#include "tests/platform/runtime/RuntimeTest.h"

#include <cmath>

using namespace runtime;

using ZipTest = RuntimeTest;

TEST_F(ZipTest, GivesEntriesInTheirOrderOrAnError) {
    const std::string archive = archiveOf({{"b/", ""}, {"b/z", std::string(100'000, 'z')}, {"a", "1"}});
    std::string cut = archive, changed = archive;
    cut.resize(archive.size() / 2);
    // Flips one bit two bytes behind the three-letter name, so the entry no longer matches what
    // was packed.
    changed[changed.find("b/z") + 5] ^= 1;

    // Only the first archive is good. The others have a path that climbs out, an absolute path, a
    // missing half, a changed bit and no bytes at all.
    const std::string archives[] = {
        archive, archiveOf({{"a", "1"}, {"b/../../x", ""}}), archiveOf({{"/x", ""}}), cut, changed, ""};
    for (const std::string& bytes : archives)
        readZipLater(
            bytes,
            [&](const std::vector<ZipEntry>& entries) {
                std::string names;
                for (const auto& [name, content] : entries)
                    names += name + " " + std::to_string(content.size()) + " ";
                heard.push_back(names);
            },
            [&] { heard.push_back("error"); });
    application->step(1);
    // Answers may come in any order; sorted, the good one stands first, as "b" precedes "e".
    std::sort(heard.begin(), heard.end());
    EXPECT_EQ(heard, (Heard{"b/ 0 b/z 100000 a 1 ", "error", "error", "error", "error", "error"}));
}

TEST(Hashes, SignRequests) {
    EXPECT_EQ(md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(hmacSha256("localdevelkeys", "usersnewAnonymousUser"),
              "9146fcc5fbd0a14777347b3ee98e739b24d763a3bd03de519b7051e5e5b365a3");
    EXPECT_EQ(base64("a"), "YQ==");
    EXPECT_EQ(base64("\xff\xfe\xfd"), "//79");
    // 100 bytes give 136 characters, long enough for an encoder that wraps its lines to do so.
    EXPECT_EQ(base64(std::string(100, 'x')).find('\n'), std::string::npos);
}

TEST(Dates, ReadBothZonesAndNone) {
    setenv("TZ", "Europe/Madrid", 1);
    // Without a zone the local one counts: Madrid is two hours ahead in May and one in January, so
    // 18:00 there is 16:00 UTC. A time before 1970 is negative and valid, which is why failure is
    // NaN and not -1.
    const std::pair<const char*, double> cases[] = {
        {"2024-05-01T18:00:00Z", 1714586400000}, {"2024-05-01 18:00:00.25+02:00", 1714579200250},
        {"2024/05/01 18:00", 1714579200000},     {"2024-01-01", 1704063600000},
        {"1969-12-31T23:59:59-00:00", -1000},
    };
    for (const auto& [text, time] : cases)
        EXPECT_EQ(parseDate(text), time) << text;
    for (const char* text :
         {"", "2024", "2024-02-30", "2024-05/01", "2024-05-01T18", "2024-05-01 18:00 x", "24-05-01"})
        EXPECT_TRUE(std::isnan(parseDate(text))) << text;
    setenv("TZ", "UTC", 1);
}

TEST(Xml, TellsTheLineOfAMistake) {
    EXPECT_STREQ(parseXml("<a><b x='1'/></a>")->child("a").child("b").attribute("x").value(), "1");
    try {
        parseXml("<a>\n<b></a>");
        ADD_FAILURE();
    } catch (const Error& error) {
        EXPECT_NE(std::string(error.what()).find("line 2"), std::string::npos) << error.what();
    }
}
