// Places are resolved on the processor. What is the same for all pixels of a triangle is worked out here, once.
layout(location = 0) in vec4 position;
layout(location = 1) in vec2 uvIn;
layout(location = 2) in vec4 colorIn;
layout(location = 3) in vec4 brushIn;

out vec2 uv;
out vec4 color;
flat out ivec4 brush;

#ifdef SHADES
uniform sampler2D rows;

flat out vec4 gray; // the colour that the pixel's brightness is added in; how much stays of its own colour
flat out vec4 fill; // the colour that is added whatever the pixel; how much stays of its opacity
flat out vec4 edges, sharpness; // of the clip

vec4 value(int i) { return texelFetch(rows, ivec2(i, brush.y), 0); }

// The effects that only mix colours. False for the others, which each pixel works out for itself.
bool shade(int effect)
{
    vec4 numbers = value(8); // alpha, distortion, value 1, value 2
    float amount = value(9).x;
    if (effect >= FROZEN && effect <= WHITE)
        fill.a = 1.0 - numbers.x;
    if (effect <= GRAY_AND_FILL)
    {
        vec2 amounts = value(10).xy * vec2(effect != FILL, effect != GRAY);
        gray = vec4(value(4).rgb * amounts.x, 1.0 - amounts.x) * (1.0 - amounts.y);
        fill.rgb = value(5).rgb * amounts.y;
    }
    else if (effect == TINT)
    {
        vec4 tint = value(1) * value(3);
        color *= vec4(tint.rgb * tint.a, tint.a);
    }
    else if (effect == GRAYSCALE || effect == DARKSCALE)
        gray = vec4((effect == GRAYSCALE ? vec3(1.0) : vec3(0.46, 0.4, 0.58)) * amount, 1.0 - amount);
    else if (effect == MIXED_GOLD)
        gray = vec4(value(1).rgb * numbers.y * 0.6, 0.4);
    else if (effect == WHITE || effect == WHITE_FLASH)
    {
        fill.rgb = vec3(effect == WHITE ? 1.0 : clamp(numbers.y, 0.0, 1.0));
        gray.a = 1.0 - fill.r;
    }
    else
        return false;
    return true;
}
#endif

void main()
{
    uv = uvIn;
    color = colorIn;
    brush = ivec4(brushIn + 0.5);
    gl_Position = position * vec4(1.0, -1.0, 1.0, 1.0); // the top row first
#ifdef SHADES
    gray = fill = vec4(0.0, 0.0, 0.0, 1.0);
    if (brush.x != 0 && shade(brush.x))
        brush.x = 0;
    edges = brush.z == 0 ? vec4(-1.0, -1.0, 1e5, 1e5) : texelFetch(rows, ivec2(14, brush.z), 0);
    sharpness = brush.z == 0 ? vec4(1.0) : 1.0 / max(texelFetch(rows, ivec2(15, brush.z), 0), vec4(0.001));
#endif
}
