// Figures of companions and elves, and the node that they share with all screens.
#pragma once

#include "host/engine/Basics.h"

class Node;

class SpriteFactory {
public:
    static SpriteFactory* sharedFactory();
    Node* GetMainMenuLayerNode() const;  // the main-menu layer: one parent for all screens
    // The stand-in's figure is a picture named "figure" that reads "figure 2001".
    void ShowElfOnLayerAtPoint(Node* node, int figureId, Point at) const;
    void RemoveElfFromParent(Node* node) const;  // takes the drawn figures off the node
    void ResetValue() const;                     // forgets the figures drawn for a closing screen
    void ShowElfPanelWithBackPackLayer() const;  // training panel beside the bag
};
