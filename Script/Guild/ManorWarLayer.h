// The map of the territory war: the four cities, and the search for an opponent. It is opened by its tag.
#pragma once

class Layer;

Layer* manorWarMapLayer();  // null while it is closed
