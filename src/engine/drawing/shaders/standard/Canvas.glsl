// What canvases show. All colours come with the vertices.
texture _MainTex = white
color _Color = #FFFFFF
texture _Mask = white
// the mask's picture over the world, and how its slices stretch: see MaskValues
vector _MaskAcross
vector _MaskUp
vector _MaskSlicesX
vector _MaskSlicesY
vector _MaskUv
// the same of the mask about it
texture _Outer = white
vector _OuterAcross
vector _OuterUp
vector _OuterSlicesX
vector _OuterSlicesY
vector _OuterUv
keyword GLYPHS
keyword MASKED
queue 3000
blend premultiplied
cull none
---
#ifdef MASKED
float sliced(float at, vec4 slices) {
    if (at < slices.x) return at / slices.x * slices.z;
    if (at <= slices.y) return slices.z + (at - slices.x) / (slices.y - slices.x) * (slices.w - slices.z);
    return slices.w + (at - slices.y) / (1.0 - slices.y) * (1.0 - slices.w);
}

float inside(sampler2D shape, vec4 across, vec4 up, vec4 slicesX, vec4 slicesY, vec4 place) {
    vec2 at = vec2(dot(across, vec4(world, 1.0)), dot(up, vec4(world, 1.0)));
    if (at.x < 0.0 || at.y < 0.0 || at.x > 1.0 || at.y > 1.0) return 0.0;
    return texture(shape, place.xy + place.zw * vec2(sliced(at.x, slicesX), sliced(at.y, slicesY))).a;
}

float masked() {
    return inside(_Mask, _MaskAcross, _MaskUp, _MaskSlicesX, _MaskSlicesY, _MaskUv)
        * inside(_Outer, _OuterAcross, _OuterUp, _OuterSlicesX, _OuterSlicesY, _OuterUv);
}
#endif

vec4 paint() {
    vec4 tint = color * vec4(toPicture(_Color.rgb), _Color.a);
#ifdef MASKED
    tint.a *= masked();
#endif
    tint.rgb *= tint.a;
#ifdef GLYPHS
    return tint * texture(_MainTex, uv).r;
#else
    return tint * mainPicture(uv);
#endif
}
