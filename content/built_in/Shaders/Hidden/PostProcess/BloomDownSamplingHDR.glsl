// What is brighter than the screen can show, or nearly.
texture _MainTex = white
float _HighLuminance = 0.8
// how much each colour shines
vector _ColorRatio
blend none
cull none
---
vec4 paint() {
    vec3 c = texture(_MainTex, uv).rgb;
    return vec4(max(c - _HighLuminance, 0.0) * _ColorRatio.rgb, 1.0);
}
