// Parts of the robot: as a figure, but each vertex may say which of the player's colours takes the place of its own. The shell can bear a pattern in the other colours.
instance color _Color1 = #FFFFFF00
instance color _Color2 = #FFFFFF00
instance color _Color3 = #FFFFFF00
instance color _Color4 = #FFFFFF00
// of legs and of the mark
instance color _MulColor = #FFFFFF00
// of a whole part whose look is still a secret
color _TextureColor = #FFFFFF00
// 0.1 shines as its maker meant it to
instance float _MatCapPower = 0.1
// a tile that goes round the body; red, green and blue stand for the second, third and fourth colour
texture _ColorMaskTex = black
float _Transparency = 1
keyword PATTERNED
// the pattern glows below the surface, and moves against it as one walks round
keyword BREVANT_PARALLAX_LIGHT
// it shines like glass, whatever the paint
keyword BREVANT_SPECULAR
fades BREVANT_TRANSPARENCY _Transparency
--- vertex
out vec3 rest;
void bend(inout vec3 point, inout vec3 normal) { rest = point; }
---
in vec3 rest;

vec3 painted(vec4 paint, vec3 own) { return paint.a > 0.0 ? paint.rgb : own; }

vec4 paint() {
    int entry = int(extra.x + 0.5);
    vec4 mine = entry == 1 ? _Color1 : entry == 2 ? _Color2 : entry == 3 ? _Color3 : entry == 4 ? _Color4 : entry > 4 ? _MulColor : vec4(0.0);
    vec3 base = painted(mine, tone.rgb);
#ifdef PATTERNED
    if (entry == 1) {
        vec2 round = vec2(atan(rest.x, rest.z) * 1.2732, rest.y * 6.6);
        vec4 mask = textureLod(_ColorMaskTex, fract(round), 0.0);
        base = mix(mix(mix(base, _Color2.rgb, mask.r), _Color3.rgb, mask.g), _Color4.rgb, mask.b);
    }
#endif
    float glow = uv.y;
#ifdef BREVANT_PARALLAX_LIGHT
    if (entry == 1) {
        vec3 view = normalize(eyeAt.xyz - world), side = normalize(vec3(normal.z, 0.001, -normal.x));
        vec2 round = vec2(atan(rest.x, rest.z) * 1.2732, rest.y * 6.6) - 0.3 * vec2(dot(view, side), view.y);
        float light = textureLod(_ColorMaskTex, fract(round), 0.0).r;
        base = mix(base, _Color2.rgb, light);
        glow = max(glow, 0.6 * light);
    }
#endif
    base = painted(_TextureColor, base);
    float gloss = uv.x * _MatCapPower * 10.0;
#ifdef BREVANT_SPECULAR
    gloss = 0.8;
#endif
    return seen(lit(base, gloss, glow, tone.a), 1.0);
}
