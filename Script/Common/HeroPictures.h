// Heroes as screens show them.
#pragma once

class Node;
class Sprite;

Sprite* classPortrait(int heroClass);  // the head of the class selection; null for an unknown class
Sprite* classHeadIcon(int heroClass);  // the small head of lists; null for an unknown class

// Stands a model on the middle of the stage's lower edge, in place of the one before. A weapon of 0 is none. Null for
// an unknown class.
Node* showHeroModel(Node& stage, int heroClass, int weaponId);
