// A world's picture on its way to the screen, sharpened a little where the screen has more pixels.
texture _MainTex = white
blend none
cull none
---
vec4 paint() {
    vec2 step = 0.6 / vec2(textureSize(_MainTex, 0));
    vec3 here = texture(_MainTex, uv).rgb;
    vec3 around = texture(_MainTex, uv + vec2(step.x, 0.0)).rgb + texture(_MainTex, uv - vec2(step.x, 0.0)).rgb
        + texture(_MainTex, uv + vec2(0.0, step.y)).rgb + texture(_MainTex, uv - vec2(0.0, step.y)).rgb;
    return vec4(clamp(here + (here - around * 0.25) * 0.6, 0.0, 1.0), 1.0);
}
