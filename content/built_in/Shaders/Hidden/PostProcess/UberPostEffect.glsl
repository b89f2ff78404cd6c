// All effects that need no pass of their own. Colours are those of the picture, not light.
texture _MainTex = white
texture _BloomTex = black
float _BloomPower = 0
texture _LutCCTex = white
float _LutCCApplyRate = 1
texture _Color_Shift_SpectralTex = white
float _Color_Shift_Intensity = 0
texture _SSBS_ShadowTexture = white
vector _SSBS_ShadowColor
texture _SSAOTexture = white
vector _SSAOColor
// intensity, smoothness, roundness, whether it is round on every screen
vector _Vignette_Settings
vector _Vignette_Color
vector _ConstantMulColor
vector _ConstantAddColor
vector _QuadLeftTopColor
vector _QuadRightTopColor
vector _QuadLeftDownColor
vector _QuadRightDownColor
// of the upper and the lower colours
vector _QuadSizeHeight
keyword SCREEN_SPACE_BAKED_SHADOW
keyword COLOR_SHIFT
keyword BLOOM
keyword LUTCC
keyword VIGNETTE
keyword VIGNETTE_BLEND
keyword CONSTANT_COLOR
keyword QUAD_COLOR
keyword SSAO
blend none
cull none
---
#ifdef LUTCC
// 16 squares side by side: red across, green upwards, blue from one to the next
vec3 fromTable(vec3 c) {
    vec3 at = clamp(c, 0.0, 1.0) * 15.0;
    float low = floor(at.b), high = min(low + 1.0, 15.0);
    vec2 inside = vec2(at.r + 0.5, at.g + 0.5) / 16.0;
    vec3 a = texture(_LutCCTex, vec2((inside.x + low) / 16.0, inside.y)).rgb;
    vec3 b = texture(_LutCCTex, vec2((inside.x + high) / 16.0, inside.y)).rgb;
    return mix(a, b, at.b - low);
}
#endif

#if defined(VIGNETTE) || defined(VIGNETTE_BLEND)
float open() {
    vec2 away = abs(uv - 0.5) * _Vignette_Settings.x;
    away.x *= mix(1.0, eyeSize.x / eyeSize.y, _Vignette_Settings.w);
    away = pow(clamp(away, 0.0, 1.0), vec2(_Vignette_Settings.z));
    return pow(clamp(1.0 - dot(away, away), 0.0, 1.0), _Vignette_Settings.y);
}
#endif

#ifdef COLOR_SHIFT
// Three places on the way to the middle, each with its part of the spectrum.
vec3 shifted() {
    vec2 out_ = (uv - 0.5) * dot(uv - 0.5, uv - 0.5) * 4.0 * _Color_Shift_Intensity;
    vec3 sum = vec3(0.0), weight = vec3(0.0);
    for (int i = 0; i < 3; i++) {
        vec3 part = texture(_Color_Shift_SpectralTex, vec2((float(i) + 0.5) / 3.0, 0.5)).rgb;
        sum += texture(_MainTex, uv - out_ * float(i)).rgb * part;
        weight += part;
    }
    return sum / max(weight, 0.001);
}
#endif

vec4 paint() {
#ifdef COLOR_SHIFT
    vec3 c = shifted();
#else
    vec3 c = texture(_MainTex, uv).rgb;
#endif
#ifdef SCREEN_SPACE_BAKED_SHADOW
    c *= mix(_SSBS_ShadowColor.rgb, vec3(1.0), texture(_SSBS_ShadowTexture, uv).r);
#endif
#ifdef SSAO
    c = mix(_SSAOColor.rgb, c, texture(_SSAOTexture, uv).r);
#endif
#ifdef BLOOM
    c += texture(_BloomTex, uv).rgb * _BloomPower;
#endif
#ifdef LUTCC
    c = mix(c, fromTable(c), _LutCCApplyRate);
#endif
#ifdef VIGNETTE
    c *= mix(_Vignette_Color.rgb, vec3(1.0), open());
#endif
#ifdef VIGNETTE_BLEND
    c = mix(c, _Vignette_Color.rgb, (1.0 - open()) * _Vignette_Color.a);
#endif
#ifdef CONSTANT_COLOR
    c = c * _ConstantMulColor.rgb + _ConstantAddColor.rgb;
#endif
#ifdef QUAD_COLOR
    vec4 upper = mix(_QuadLeftTopColor, _QuadRightTopColor, uv.x) * clamp(1.0 - (1.0 - uv.y) / max(_QuadSizeHeight.x, 0.0001), 0.0, 1.0);
    vec4 lower = mix(_QuadLeftDownColor, _QuadRightDownColor, uv.x) * clamp(1.0 - uv.y / max(_QuadSizeHeight.y, 0.0001), 0.0, 1.0);
    c = c * (1.0 - upper.a) + upper.rgb;
    c = c * (1.0 - lower.a) + lower.rgb;
#endif
    return vec4(c, 1.0);
}
