#include "backend/ShowGame.h"

#include "backend/SaveGame.h"
#include "backend/rules/Versus.h"

namespace backend {
namespace {

// The client counts milliseconds, the other parts of a save game hold dates.
void setTimes(Json& value, Time now, bool isClientData) {
    if (value.is_structured())
        for (auto& [name, part] : value.items())
            setTimes(part, now, isClientData || name == "clientData");
    if (!value.is_string() || !value.get_ref<const std::string&>().starts_with('@')) return;
    const Time time = now + static_cast<Time>(std::stod(value.get<std::string>().substr(1)) * 3600);
    value = isClientData ? Json(time * 1000) : Json(isoTime(time));
}

}

void createShowGame(World& world, std::int64_t account) {
    SaveGame game = SaveGame::create(world, account);
    Json shown = world.settings.showGame;
    setTimes(shown, world.now(), false);
    Json played = Json::object();
    for (const auto& [ranking, progress] : member(shown, "events").items()) {
        const std::string thisWeeks = EventWeek::at(world.now()).ranking(ranking);
        recordPoints(world, game, thisWeeks, whole(progress, "rankingPoints"));
        played[thisWeeks] = progress;
    }
    shown["events"] = played;
    for (const auto& [name, part] : shown.items())
        if (name == "clientData")
            game.setClientData(part);
        else
            game.part(name.c_str()) = part;
    game.store();
}

}
