// All colours are premultiplied. A brush is: effect, row of its values, row of its clip, page slot.
layout(origin_upper_left) in vec4 gl_FragCoord; // the sheet is upside down, so this counts from the picture's bottom
in vec2 uv;
in vec4 color;
flat in ivec4 brush;
#ifdef SHADES
flat in vec4 gray, fill, edges, sharpness;
#endif

uniform sampler2D picture;
uniform sampler2D glyphs;
uniform sampler2D pattern;
uniform sampler2D rows;

out vec4 pixel;

float light(vec3 c) { return dot(c, vec3(0.299, 0.587, 0.114)); }

#ifdef EFFECT
vec4 value(int i) { return texelFetch(rows, ivec2(i, brush.y), 0); }


float hash(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }

float noise(vec2 p)
{
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(hash(i), hash(i + vec2(1, 0)), f.x), mix(hash(i + vec2(0, 1)), hash(i + vec2(1, 1)), f.x), f.y);
}

// A metal's colours from shade to gleam.
vec3 gold(float l) { return mix(mix(vec3(0.36, 0.17, 0.08), vec3(0.97, 0.72, 0.2), smoothstep(0.05, 0.6, l)), vec3(1.0, 0.97, 0.75), smoothstep(0.6, 0.95, l)); }

vec3 solid(int effect, vec3 c)
{
    float l = light(c);
    vec2 p = gl_FragCoord.xy;
    if (effect == STONE)
        return vec3(0.62, 0.6, 0.68) * (0.35 + l) * (0.85 + 0.3 * noise(p / 5.0));
    if (effect == WOOD)
        return vec3(0.75, 0.46, 0.27) * (0.35 + l) * (0.85 + 0.3 * noise(vec2(p.x / 3.0, p.y / 24.0)));
    if (effect == SAND)
        return vec3(0.95, 0.8, 0.52) * (0.45 + 0.8 * l) * (0.8 + 0.4 * hash(floor(p / 2.0)));
    return gold(l);
}

// The effects work on the picture's own colour; its opacity stays outside.
vec3 apply(int effect, vec3 c)
{
    vec4 numbers = value(8);       // alpha, distortion, value 1, value 2
    if (effect == FROZEN)
    {
        vec2 p = uv * vec2(textureSize(picture, 0)) / 512.0 * value(6).xy; // the pattern repeats, as large on every page
        vec3 ice = textureGrad(pattern, fract(p), dFdx(p), dFdy(p)).rgb;
        float l = light(c);
        vec3 cold = mix(vec3(0.1, 0.2, 0.5), vec3(0.55, 0.85, 1.0), smoothstep(0.1, 0.6, l)); // ink turns blue
        cold = mix(cold, ice, 0.55 * smoothstep(0.15, 0.4, l)) + 0.35 * smoothstep(0.65, 1.0, l);
        return mix(c, cold + value(2).rgb * 0.5, numbers.z * numbers.w);
    }
    if (effect == GOLD)
        return mix(c, gold(light(c)) + value(1).rgb * 0.15, numbers.y);
    if (effect <= GOLD_FLASH)
        return mix(c, solid(effect, c), clamp(numbers.y, 0.0, 1.0));
    if (effect == SECTORS)
    {
        float beyond = step(value(9).z + 0.5, texture(pattern, uv).r * 255.0 / 16.0);
        return mix(c, mix(vec3(light(c)), vec3(0.86, 0.9, 0.95), 0.7), beyond * 0.85);
    }
    // A stripe of light that crosses the whole of what is drawn while the distortion goes from 0 to 1.
    vec4 frame = value(0);
    vec2 at = (gl_FragCoord.xy - frame.xy) / max(frame.zw - frame.xy, vec2(1.0));
    float along = effect == BLINK ? 1.0 - at.y + at.x * 0.25 : at.x + at.y * 0.25;
    float width = max(value(9).y, 0.02);
    float near = 1.0 - clamp(abs(along - mix(-width, 1.25 + width, numbers.y)) / width, 0.0, 1.0);
    return c + value(2).rgb * value(2).a * near * near;
}

#endif

// A picture's next smaller level is taken a little later than its size asks for, or ink lines look washed out.
const float SHARPER = -0.7;

void main()
{
    vec4 c = vec4(1.0);
#ifdef PICTURE
    c = texture(picture, uv, SHARPER);
#endif
#ifdef GLYPHS
    vec2 letter = texture(glyphs, uv).rg;
    c = brush.w == 0 ? c : vec4(brush.w == 1 ? letter.r : letter.g);
#endif
    c *= color;
#ifdef EFFECT
    if (EFFECT == NOISE && brush.x != 0)
    {
        vec4 spread = value(7);
        vec2 p = uv / max(spread.xy, vec2(0.01)) + spread.zw * 10.0;
        float drift = value(0).x * 0.6;
        c *= smoothstep(0.15, 0.85, 0.6 * noise(p + drift) + 0.4 * noise(p * 2.1 - drift));
    }
    else if (EFFECT != NOISE && brush.x != 0 && c.a > 0.0)
        c.rgb = apply(EFFECT, c.rgb / c.a) * c.a;
#endif
#ifdef SHADES
    if (c.a > 0.0)
        c = vec4(c.rgb * gray.a + light(c.rgb) * gray.rgb + c.a * fill.rgb, c.a) * fill.a;
    vec4 inside = clamp(vec4(gl_FragCoord.xy - edges.xy, edges.zw - gl_FragCoord.xy) * sharpness, 0.0, 1.0);
    c *= inside.x * inside.y * inside.z * inside.w;
#endif
    pixel = c;
}
