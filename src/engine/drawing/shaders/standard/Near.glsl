// How deep things lie in the sun's light, softly. What lies deeper than its surroundings is in a corner.
texture _MainTex = white
blend none
cull none
---
float deep(float x, float y) { return texture(_MainTex, uv + vec2(x, y) / 64.0).r; }
float row(float x, float y) { return (deep(-x, y) + deep(x, -y)) * 0.33 + (deep(x * -3.0, -y) + deep(x * 3.0, y)) * 0.17; }
vec4 paint() { return vec4((row(0.75, 0.65) + row(0.75, -0.65)) * 0.33 + (row(0.65, 2.1) + row(0.65, -2.1)) * 0.17 - 0.5); }
