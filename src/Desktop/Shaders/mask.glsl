#version 330

// A picture with a hole in the shape of another one.

noperspective in vec2 uv;
noperspective in vec2 uv2; // place in the world
noperspective in vec4 color;

uniform sampler2D texture0;
uniform sampler2D _MainTex;
uniform float _MaskCenterX;
uniform float _MaskCenterY;
uniform float _MaskSizeX = 1.0;
uniform float _MaskSizeY = 1.0;
uniform float _MaskPivotX = 0.5;
uniform float _MaskPivotY = 0.5;
uniform float _MaskScaleX = 1.0; // below 0 it is mirrored
uniform float _MaskScaleY = 1.0;
uniform float _MaskSliceX;       // world units at each edge that keep their size
uniform float _MaskSliceY;
uniform float _MaskOpacity = 1.0;
uniform float _MaskAdditive;     // 1 shows the picture in the shape only
uniform float _FlipXY;

out vec4 result;

// The outer thirds of the shape fill the edges, the middle one is stretched.
float sliced(float share, float size, float edge)
{
    float part = min(edge / size, 0.5);
    if (part <= 0.0) return share;
    if (share < part) return share / part / 3.0;
    if (share > 1.0 - part) return 1.0 - (1.0 - share) / part / 3.0;
    return (1.0 + (share - part) / max(1.0 - 2.0 * part, 0.0001)) / 3.0;
}

void main()
{
    vec2 size = vec2(_MaskSizeX * _MaskScaleX, _MaskSizeY * _MaskScaleY);
    vec2 share = (uv2 - vec2(_MaskCenterX, _MaskCenterY)) / size + vec2(_MaskPivotX, _MaskPivotY);
    float hole = 0.0;
    if (size.x != 0.0 && size.y != 0.0 && all(greaterThanEqual(share, vec2(0.0))) && all(lessThanEqual(share, vec2(1.0))))
    {
        vec2 place = vec2(sliced(share.x, abs(size.x), _MaskSliceX), sliced(share.y, abs(size.y), _MaskSliceY));
        if (_FlipXY > 0.5) place = place.yx;
        hole = textureLod(_MainTex, vec2(place.x, 1.0 - place.y), 0.0).a * _MaskOpacity;
    }
    result = texture(texture0, uv) * color * mix(1.0 - hole, hole, _MaskAdditive);
}
