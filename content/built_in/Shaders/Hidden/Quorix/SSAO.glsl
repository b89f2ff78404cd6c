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
    // a depth between that of a figure and that of the sky behind it is nowhere
    ivec2 size = textureSize(_DepthBuffer, 0);
    float depth = texelFetch(_DepthBuffer, clamp(ivec2(at * vec2(size)), ivec2(0), size - 1), 0).r, near = eyeSize.z, far = eyeSize.w;
    return 2.0 * near * far / (far + near - (depth * 2.0 - 1.0) * (far - near));
}

// Two places on opposite sides: on an even surface their middle lies where this place is, in a corner before it. What is further before it than the places
// lie apart is another thing, which hides nothing.
vec4 paint() {
    float here = away(uv), closed = 0.0, metres = _SSAORadius * 10.0, reach = metres / max(here, 1.0);
    vec2 turn = texture(_NoiseTex, uv * eyeSize.xy / 128.0).rg * 2.0 - 1.0;
    for (int i = 0; i < 6; i++) {
        float angle = float(i) * 0.5236;
        vec2 way = vec2(cos(angle), sin(angle)) * reach * (float(i % 3) + 1.0) / 3.0;
        way = vec2(way.x * turn.x - way.y * turn.y, (way.x * turn.y + way.y * turn.x) * eyeSize.x / eyeSize.y);
        float middle = 2.0 / (1.0 / away(uv + way) + 1.0 / away(uv - way));
        float before = (here - middle - _SSAOBias * eyeSize.w) / metres;
        closed += smoothstep(0.05, 0.6, before * _SSAODeltaBias) * (1.0 - smoothstep(0.6, 1.8, before));
    }
    float fade = 1.0 - smoothstep(_SSAORange.x, _SSAORange.y, here);
    return vec4(clamp(1.0 - closed / 9.0 * _SSAOPower * fade, 0.0, 1.0));
}
---
vec4 paint() {
    vec2 step = vec2(1.5, 0.0) / vec2(textureSize(_MainTex, 0));
    return (texture(_MainTex, uv) * 2.0 + (texture(_MainTex, uv + step) + texture(_MainTex, uv - step)) * 2.0
        + texture(_MainTex, uv + step * 2.3) + texture(_MainTex, uv - step * 2.3)) * 0.125;
}
---
vec4 paint() {
    vec2 step = vec2(0.0, 1.5) / vec2(textureSize(_MainTex, 0));
    return (texture(_MainTex, uv) * 2.0 + (texture(_MainTex, uv + step) + texture(_MainTex, uv - step)) * 2.0
        + texture(_MainTex, uv + step * 2.3) + texture(_MainTex, uv - step * 2.3)) * 0.125;
}
