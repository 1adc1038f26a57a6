// Builds and sends the hero's skill requests. The replies come back as calls of the logic's entry points.
#pragma once

class Layer;

class SkillUIManager {
public:
    static SkillUIManager* getInstance();
    void sendSetSlotAttributeMessage(int slot, int skillId);   // one slot's new content, 0 empty; no reply is read
    void sendAddUserSkillReqMessage(int skillId, int level);   // answered through handleMsgAddUserSkillRsp
    void sendUserSkillDiffReqMessage(int skillId, int level);  // answered through PushDiffInfoToLua
    void sendGetUserSkillReqMessage(bool own);                 // always true; the host may push the skills again
};

void SetLayerOneTouch(Layer* layer);  // the layer takes one touch at a time
