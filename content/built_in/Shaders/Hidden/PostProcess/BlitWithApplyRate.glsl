// Between the sharp picture and the soft one: everywhere alike, or by the depth.
texture _MainTex = white
texture _SrcTex = white
texture _RateTex = white
texture _DepthBuffer = white
float _ApplyRate = 1
// shares of the camera's reach: from, to, between
vector _RangeParam
blend none
cull none
---
vec4 paint() { return mix(texture(_SrcTex, uv), texture(_MainTex, uv), _ApplyRate); }
---
vec4 paint() {
    float near = eyeSize.z, far = eyeSize.w;
    float depth = texture(_DepthBuffer, uv).r * 2.0 - 1.0;
    float away = (2.0 * near * far / (far + near - depth * (far - near)) - near) / (far - near);
    float place = clamp((away - _RangeParam.x) / max(_RangeParam.z, 0.0001), 0.0, 1.0);
    float rate = texture(_RateTex, vec2(place, 0.5) * _RateTex_ST.xy + _RateTex_ST.zw).r;
    return mix(texture(_SrcTex, uv), texture(_MainTex, uv), _ApplyRate * rate);
}
