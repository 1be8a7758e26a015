#version 330

// A band of light that crosses a picture.

noperspective in vec2 uv;
noperspective in vec2 uv2; // place in the picture, from 0 to 1
noperspective in vec4 color;

uniform sampler2D texture0;
uniform float _ShineLocation; // 0 is before the left edge, 1 behind the right one
uniform float _ShineWidth = 0.035;
uniform float _Power = 0.5;

out vec4 result;

void main()
{
    result = texture(texture0, uv) * color;
    float slanted = uv2.x + (uv2.y - 0.5) * 0.3;
    float away = abs(slanted - mix(-0.3, 1.3, _ShineLocation)) / max(_ShineWidth, 0.001);
    result.rgb += result.a * _Power * (1.0 - smoothstep(0.5, 1.0, away));
}
