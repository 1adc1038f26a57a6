// The tip of a material that the player may be short of.
#pragma once

class Button;

// The host's tip of the material. For a companion, its fragment or an item that levels drop, a button leads to the
// where-to-get screen.
void showMaterialTip(const Button& tapped, int id);
