/*
 * Turns the number of a hero class into a picture for a screen. The portrait comes from a fixed
 * list, the head icon from a column of the Characters table, and the model from the host's role
 * manager. All three give null for a class they don't know, so callers have to expect it.
 */
#include "Script/Common/HeroPictures.h"

#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"
#include "Script/GameConfig/HeroTables.h"
#include "host/services/HeroRoleManager.h"

Sprite* classPortrait(int heroClass) {
    static constexpr const char* kFrames[] = {"map_ui_character_select_FRAME_CHARACTER_SELECT_SWORDSMAN",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_SWORDSWOMAN",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_WIZARDMAN",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_WIZARDWOMAN",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_ASSASINMAN",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_ASSASINWOMAN",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_KNIGHT",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_KNIGHTWOMAN",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_SORCERERMAN",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_SORCERER",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_KILLER",
                                              "map_ui_character_select_FRAME_CHARACTER_SELECT_KILLERWOMAN"};
    // Classes count from 1 and the list from 0: class 1 takes the first frame, class 12 the last,
    // and 0 or 13 gives null. The order of the list is therefore the numbering of the classes and
    // must not be changed.
    if (heroClass < 1 || heroClass > std::ssize(kFrames)) return nullptr;
    return frameOf("UI/ui_character_select.bin", kFrames[heroClass - 1]);
}

Sprite* classHeadIcon(int heroClass) {
    const Table::Row row = Characters[heroClass];
    // The row is tested before its text is read, so an unknown class ends here without a log entry
    // about a missing frame.
    return row ? frameOf(KICON_BIN, std::string(row.text("HeadPicture"))) : nullptr;
}

Node* showHeroModel(Node& stage, int heroClass, int weaponId) {
    constexpr int kModelTag = 0, kStanding = 1000;
    // The model before goes even if the new one can't be made, so an unknown class leaves the
    // stage without a model.
    stage.removeChildByTag(kModelTag);
    HeroRole* hero = HeroRoleManager::Get()->createRole(PlayerIdMake(10000, 0, 0), "", heroClass, false, false);
    if (!hero) return nullptr;
    hero->SetAnim(kStanding, 0, true);
    if (weaponId != 0) hero->SetEquipItemsData(weaponId);
    hero->getRoot()->setPosition({centreOf(stage).x, 0});
    stage.addChild(hero->getRoot(), 0, kModelTag);
    return hero->getRoot();
}
