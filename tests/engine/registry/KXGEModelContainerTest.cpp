/*
 * Checks the shared registry of models by key: asking for an absent key throws, a stored null
 * counts as present and is returned, and a later model takes the place of the earlier one.
 */
#include "engine/registry/KXGEModelContainer.h"

#include <gmock/gmock.h>

namespace {

struct Service : Object {
    static constexpr const char* KEY = "ServiceUnderTest";
};
// Has the same key as Service, so the last check finds an entry whose class doesn't match.
struct OtherService : Object {
    static constexpr const char* KEY = Service::KEY;
};

using ::testing::Property;
using ::testing::StrEq;
using ::testing::Throws;

}

TEST(KXGEModelContainer, GivesTheLatestModelOfAKey) {
    auto& container = KXGEModelContainer::instance();
    EXPECT_THAT([] { getModel<Service>(); },
                Throws<Error>(Property(&Error::what, StrEq("ServiceUnderTest model not found"))));
    EXPECT_FALSE(container.existModel(Service::KEY));

    container.setModel(Service::KEY, nullptr);
    EXPECT_TRUE(container.existModel(Service::KEY));
    EXPECT_EQ(getModel<Service>(), nullptr);

    container.setModel(Service::KEY, make<Service>());
    const auto restarted = make<Service>();
    container.setModel(Service::KEY, restarted);
    EXPECT_EQ(getModel<Service>(), restarted);
    EXPECT_THROW(getModel<OtherService>(), Error) << "a model of another class is no answer";
}
