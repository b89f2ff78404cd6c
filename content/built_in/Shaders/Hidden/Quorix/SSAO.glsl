// How open each place is, from the depth alone: 1 in the open, less in corners. Then two soft passes.
texture _MainTex = white
texture _DepthBuffer = white
texture _NoiseTex = white
float _SSAOPower = 1
float _SSAORadius = 0.01
float _SSAOBias = 0
float _SSAODeltaBias = 1
// it fades out between these distances
vector _SSAORange
blend none
cull none
---
float away(vec2 at) {
    float near = eyeSize.z, far = eyeSize.w;
    return 2.0 * near * far / (far + near - (texture(_DepthBuffer, at).r * 2.0 - 1.0) * (far - near));
}

// Two places on opposite sides: on an even surface their middle lies where this place is, in a corner before it.
vec4 paint() {
    float here = away(uv), closed = 0.0, reach = _SSAORadius * 10.0 / max(here, 1.0);
    vec2 turn = texture(_NoiseTex, uv * eyeSize.xy / 128.0).rg * 2.0 - 1.0;
    for (int i = 0; i < 6; i++) {
        float angle = float(i) * 0.5236;
        vec2 way = vec2(cos(angle), sin(angle)) * reach * (float(i % 3) + 1.0) / 3.0;
        way = vec2(way.x * turn.x - way.y * turn.y, (way.x * turn.y + way.y * turn.x) * eyeSize.x / eyeSize.y);
        float middle = 2.0 / (1.0 / away(uv + way) + 1.0 / away(uv - way));
        float before = here - middle - _SSAOBias * eyeSize.w;
        closed += smoothstep(0.005, 0.06, before * _SSAODeltaBias) * (1.0 - smoothstep(0.5, 1.5, before));
    }
    float fade = 1.0 - smoothstep(_SSAORange.x, _SSAORange.y, here);
    return vec4(clamp(1.0 - closed / 6.0 * _SSAOPower * fade, 0.0, 1.0));
}
---
vec4 paint() {
    float step = 1.5 / float(textureSize(_MainTex, 0).x);
    return (texture(_MainTex, uv) * 2.0 + texture(_MainTex, uv + vec2(step, 0.0)) + texture(_MainTex, uv - vec2(step, 0.0))) * 0.25;
}
---
vec4 paint() {
    float step = 1.5 / float(textureSize(_MainTex, 0).y);
    return (texture(_MainTex, uv) * 2.0 + texture(_MainTex, uv + vec2(0.0, step)) + texture(_MainTex, uv - vec2(0.0, step))) * 0.25;
}
