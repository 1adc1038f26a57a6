// Small values that everything in the host uses. Points count from the lower left, y grows upwards.
#pragma once

using Handle = int;  // of a timer or an observer; 0 means none and is never given out

struct Point {
    float x = 0, y = 0;
    friend bool operator==(Point, Point) = default;
};
struct Size {
    float width = 0, height = 0;
    friend bool operator==(Size, Size) = default;
};
struct Color3 {
    int r = 255, g = 255, b = 255;  // each 0 to 255
    friend bool operator==(Color3, Color3) = default;
};
struct Color4 {
    int r = 0, g = 0, b = 0, a = 255;  // a is the opacity, 255 opaque
};
