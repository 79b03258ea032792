/*
 * Ties the data's keys to the fields of a powered hero.
 */
#include "engine/models/templates/KXGEPoweredHeroTemplate.h"

const Fields<KXGEPoweredHeroTemplate> KXGEPoweredHeroTemplate::FIELDS{
    {"hero", &KXGEPoweredHeroTemplate::hero},
    {"powered", &KXGEPoweredHeroTemplate::powered},
};
