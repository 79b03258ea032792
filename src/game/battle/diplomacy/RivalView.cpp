/*
 * Spreads the rival's good and bad gems over six fixed places of the scene and keeps them shown or
 * hidden as the model says. init fills _labels and _places in the same order, so one index serves
 * both, and the lookups by gem name rest on that.
 */
#include "game/battle/diplomacy/RivalView.h"

namespace {

constexpr Gem3D::Place PLACES[] = {
    {"white", "white_red", "white_gem"}, {"yellow", "yellow_red", "yellow_gem"},
    {"red", "red_red", "red_gem"},       {"purple", "purple_green", "purple_gem"},
    {"blue", "blue_green", "blue_gem"},  {"orange", "orange_green", "orange_gem"},
};
constexpr std::size_t PLACES_OF_SIDE = std::size(PLACES) / 2;

}

void RivalView::init() {
    Object::init();
    // Each side is cut or padded to three, so bad gems start at index 3 whatever the number of
    // good ones. Two good gems leave "" at index 2.
    for (const auto& gems : {_model->goodGems(), _model->badGems()})
        for (std::size_t i = 0; i < PLACES_OF_SIDE; ++i)
            _labels.push_back(i < gems.size() ? gems[i] : "");

    // All are copied before the first place is dressed: places exchange their materials.
    std::vector<std::pair<prism::MaterialPtr, prism::MaterialPtr>> looks;
    const auto copy = [this](const std::string& material) { return _scene->material(material)->clone(); };
    // If "red" is the first good gem, place 0, drawn as white, gets copies of red_gem and
    // red_green.
    for (std::size_t i = 0; i < _labels.size(); ++i)
        looks.push_back(_labels[i].empty()
                            ? std::pair<prism::MaterialPtr, prism::MaterialPtr>()
                            : std::pair(copy(_labels[i] + "_gem"),
                                        copy(_labels[i] + (i < PLACES_OF_SIDE ? "_green" : "_red"))));
    for (std::size_t i = 0; i < _labels.size(); ++i) {
        const auto place = make<Gem3D>(_scene, PLACES[i]);
        if (_labels[i].empty())
            place->leaveEmpty();
        else
            place->dress(looks[i].first, looks[i].second, i < PLACES_OF_SIDE);
        _places.push_back(place);
    }
}

void RivalView::updateUI() {
    for (std::size_t i = 0; i < _places.size(); ++i)
        if (!_labels[i].empty()) _places[i]->setShown(_model->isEnabled(_labels[i]));
}

int RivalView::placeOf(const std::string& gem) const {
    const auto found = std::ranges::find(_labels, gem);
    // Unused places hold "", so an empty name would find one of them without this check.
    return gem.empty() || found == _labels.end() ? -1 : int(found - _labels.begin());
}

prism::NodePtr RivalView::gemNode(const std::string& gem) const {
    const int place = placeOf(gem);
    return place < 0 ? nullptr : _places[std::size_t(place)]->gem();
}
