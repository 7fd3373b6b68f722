// Stands before both shaders, after the names of the branches that are wanted: PICTURE, GLYPHS, SHADES, and the number of one EFFECT.
// Numbers of the effects, as the engine counts them.
const int GRAY = 1, FILL = 2, GRAY_AND_FILL = 3, TINT = 4;
const int FROZEN = 5, GRAYSCALE = 6, DARKSCALE = 7, GOLD = 8, MIXED_GOLD = 9, WHITE = 10;
const int STONE = 11, WOOD = 12, SAND = 13, WHITE_FLASH = 14, GOLD_FLASH = 15;
const int BLINK = 16, BLINK_ACROSS = 17, SECTORS = 18, NOISE = 19;
