// Figures of companions and elves, and the node that they share with all screens.
#pragma once

class Node;

class SpriteFactory {
public:
    static SpriteFactory* sharedFactory();
    Node* GetMainMenuLayerNode() const;          // the main-menu layer: one parent for all screens
    void ShowElfPanelWithBackPackLayer() const;  // training panel beside the bag
};
