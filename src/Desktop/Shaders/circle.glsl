#version 330

// A picture with a round hole, given in pixels of the screen.

noperspective in vec2 uv;
noperspective in vec4 color;

uniform sampler2D texture0;
uniform float _CircleCenterX;
uniform float _CircleCenterY;
uniform float _CircleRadius;

out vec4 result;

void main()
{
    float away = distance(gl_FragCoord.xy, vec2(_CircleCenterX, _CircleCenterY));
    result = texture(texture0, uv) * color * clamp(away - _CircleRadius, 0.0, 1.0);
}
