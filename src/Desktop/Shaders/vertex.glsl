#version 330

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 vertexUv;
layout(location = 2) in vec2 vertexUv2;
layout(location = 3) in vec4 vertexColor;
layout(location = 4) in vec4 vertexSecond;
layout(location = 5) in vec4 vertexStyle;

noperspective out vec2 uv;
noperspective out vec2 uv2;
noperspective out vec4 color;
flat out vec4 second;
flat out vec4 style; // slot, kind, amount, boost

uniform float flip;

void main()
{
    uv = vertexUv;
    uv2 = vertexUv2;
    color = vertexColor;
    second = vertexSecond;
    style = vertexStyle;
    // A software driver cuts a picture at the screen's edge by how its sides run, and tears it where one is upright but for the last
    // digits, as after two turns that cancel out. So places are rounded, to a hundredth of a pixel.
    vec2 place = round(position * 65536.0) / 65536.0;
    gl_Position = vec4(place.x, place.y * flip, 0.0, 1.0);
}
