#version 330

// Pictures and texts. TEXTURES is the number of pictures in use, set when the shader is compiled:
// software rasterisers read every texture of such a choice, so there is a variant for few of them. PLAIN is set for
// pictures without text, grey and light: they are most of a frame, and without a graphics card this halves their time.

noperspective in vec2 uv;
noperspective in vec4 color;
flat in vec4 second;
flat in vec4 style; // slot, kind, amount, boost

uniform sampler2D texture0;
uniform sampler2D texture1;
uniform sampler2D texture2;
uniform sampler2D texture3;
uniform sampler2D texture4;
uniform sampler2D texture5;
uniform sampler2D texture6;
uniform sampler2D texture7;
uniform sampler2D letters;

out vec4 result;

vec4 texel()
{
#if TEXTURES > 1
    if (style.x > 0.5)
    {
        if (style.x < 1.5) return texture(texture1, uv);
#if TEXTURES > 2
        if (style.x < 2.5) return texture(texture2, uv);
        if (style.x < 3.5) return texture(texture3, uv);
#if TEXTURES > 4
        if (style.x < 4.5) return texture(texture4, uv);
        if (style.x < 5.5) return texture(texture5, uv);
        if (style.x < 6.5) return texture(texture6, uv);
        return texture(texture7, uv);
#endif
#endif
    }
#endif
    return texture(texture0, uv);
}

vec4 letter(float field)
{
    // The field falls by the same amount a pixel all around, so its slope gives the width of a soft edge.
    float soft = max(length(vec2(dFdx(field), dFdy(field))), 0.001);
    float bold = style.w / 510.0;
    float face = clamp((field - 0.5 + bold) / soft + 0.5, 0.0, 1.0);
    float all = clamp((field - 0.5 + bold + style.z / 510.0) / soft + 0.5, 0.0, 1.0);
    return mix(second * all, color, face);
}

void main()
{
    vec4 t = texel();
#ifdef PLAIN
    result = t * color;
#else
    if (style.y > 0.5)
    {
        result = letter(texture(letters, uv).r);
        return;
    }
    result = t * color + vec4(second.rgb * t.a, 0.0);
    float grey = dot(result.rgb, vec3(0.3, 0.59, 0.11));
    result.rgb = mix(result.rgb, vec3(grey), style.z / 255.0) * (1.0 + style.w / 85.0);
#endif
}
