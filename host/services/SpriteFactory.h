// Figures of companions and elves, and the node that they share with all screens.
#pragma once

#include "host/engine/Basics.h"

class Node;
struct PlayerId;

class SpriteFactory {
public:
    static SpriteFactory* sharedFactory();
    Node* GetMainMenuLayerNode() const;  // the main-menu layer: one parent for all screens
    // The stand-in's figure is a picture named "figure" that reads "figure 2001".
    void ShowElfOnLayerAtPoint(Node* node, int figureId, Point at) const;
    void RemoveElfFromParent(Node* node) const;  // takes the drawn figures off the node
    void ResetValue() const;                     // forgets the figures drawn for a closing screen
    void AttachElfToOneHero(int elfId, const PlayerId& player,
                            int grade) const;  // the elf follows that player's figure
    void RemoveElfFromHero(const PlayerId& player) const;

    void ShowElfPanelWithBackPackLayer() const;  // training panel beside the bag, through GlobalCreateElfStengthenLayer
    void SendElfAwakeMessage(int type) const;    // training 0 to 4; answered through HandleAwakeSuccessMessage
    void SendAwakeConfigMessage() const;         // keeps the result; answered through HandleSaveAwakeResultMessage
};
