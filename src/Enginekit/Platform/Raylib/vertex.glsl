#version 330
// Everything is resolved on the processor; a corner only passes its values on.
layout(location = 0) in vec4 position;
layout(location = 1) in vec2 uvIn;
layout(location = 2) in vec4 colorIn;
layout(location = 3) in vec4 brushIn;

out vec2 uv;
out vec4 color;
flat out ivec4 brush;

void main()
{
    uv = uvIn;
    color = colorIn;
    brush = ivec4(brushIn + 0.5);
    gl_Position = position;
}
