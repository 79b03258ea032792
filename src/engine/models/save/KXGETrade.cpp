/*
 * Ties the keys of a stored trade to its members, for reading and writing alike.
 */
#include "engine/models/save/KXGETrade.h"

const Fields<KXGETrade> KXGETrade::FIELDS{
    {"kind", &KXGETrade::kind}, {"targets", &KXGETrade::targets}, {"value", &KXGETrade::value},
    {"item", &KXGETrade::item}, {"isPaid", &KXGETrade::isPaid},   {"date", &KXGETrade::date},
};
