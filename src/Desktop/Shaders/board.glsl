#version 330

// The ground of the board: cells in two shades, and around them the frame.

noperspective in vec2 uv;   // in cells
noperspective in vec2 uv2;  // in the texture of the frame, from the lower left; below 0 on a cell
noperspective in vec4 color;

uniform sampler2D texture0;
uniform float _Alpha = 1.0;

out vec4 result;

vec3 cell()
{
    vec2 place = floor(uv);
    float up = uv.y - place.y;
    bool light = mod(place.x + place.y, 2.0) < 0.5;
    return light ? mix(vec3(0.886, 0.925, 0.992), vec3(0.933, 0.957, 1.0), up)
                 : mix(vec3(0.808, 0.871, 0.976), vec3(0.859, 0.906, 0.988), up);
}

void main()
{
    vec4 ground = uv2.x < 0.0 ? vec4(cell(), 1.0) : texture(texture0, vec2(uv2.x, 1.0 - uv2.y));
    result = ground * color * _Alpha;
}
