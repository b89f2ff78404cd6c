// Soft across, then upwards: nine places, weighed like a bell.
texture _MainTex = white
// between two of them, as shares of the picture
vector _PixelSize
blend none
cull none
---
vec4 paint() {
    vec2 step = vec2(_PixelSize.x * 0.25, 0.0);
    return texture(_MainTex, uv) * 0.227
        + (texture(_MainTex, uv + step * 1.385) + texture(_MainTex, uv - step * 1.385)) * 0.3163
        + (texture(_MainTex, uv + step * 3.231) + texture(_MainTex, uv - step * 3.231)) * 0.0702;
}
---
vec4 paint() {
    vec2 step = vec2(0.0, _PixelSize.y * 0.25);
    return texture(_MainTex, uv) * 0.227
        + (texture(_MainTex, uv + step * 1.385) + texture(_MainTex, uv - step * 1.385)) * 0.3163
        + (texture(_MainTex, uv + step * 3.231) + texture(_MainTex, uv - step * 3.231)) * 0.0702;
}
