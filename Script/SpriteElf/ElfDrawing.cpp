/*
 * Puts an elf's icon, figure and skill texts on the controls that the calling screen hands in. The
 * texts and frame names come from the elf table by id, so an id without a row gives empty texts
 * and no icon.
 */
#include "Script/SpriteElf/ElfDrawing.h"

#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"
#include "Script/SpriteElf/ElfConfig.h"
#include "host/services/GameResourceManager.h"
#include "host/services/SpriteFactory.h"

namespace {
// An empty name, as for an id without a row, is caught here, so no frame is looked up for it.
Sprite* iconOrNone(const std::string& frame) { return frame.empty() ? nullptr : frameOf(KICON_BIN, frame); }
}  // namespace

Sprite* elfIcon(int elfId) { return iconOrNone(GetOneElfIcon(elfId)); }

void showStoredPicture(Picture& picture, const std::string& relativePath) {
    showPictureFile(picture, GameResourceManager::sharedManager()->storedFullPathFromRelativePath(relativePath));
}

void showElfFigure(Node& holder, int elfId) {
    SpriteFactory::sharedFactory()->RemoveElfFromParent(&holder);
    showFigure(holder, elfId);
}

void showElf(const Controls& screen, int elfId) {
    showElfFigure(screen.nodeOf("frameShowFairy"), elfId);
    screen.label("skill_name_text").setString(GetOneElfSkillName(elfId));
    screen.label("skill_description_text").setString(GetOneElfSkillDescription(elfId));
    screen.picture("iconFairySkill").setSprite(iconOrNone(GetOneElfSkillIcon(elfId)));
}
