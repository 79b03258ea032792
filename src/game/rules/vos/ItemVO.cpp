/*
 * Reads an item's effect on ships once, at construction; any type_item other than "ship" gives
 * TYPE_UNDEFINED.
 */
#include "game/rules/vos/ItemVO.h"

ItemVO::ItemVO(const KXGEItemTemplatePtr& itemTemplate, int count)
    : KXGEItemVO(itemTemplate, count),
      typeItem(itemTemplate->params["type_item"] == Value("ship") ? TYPE_SHIP : TYPE_UNDEFINED),
      idGem(fromValue<std::string>(itemTemplate->params["id_gem"])),
      damagePerItem(toInteger(itemTemplate->params["damage"])) {}
