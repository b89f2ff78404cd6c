// Only the shadows that fall on it are seen: the floor itself is in the camera's picture.
blend alpha
queue 2600
---
vec4 paint() { return vec4(toPicture(vec3(0.02, 0.015, 0.06)), (1.0 - openToSun()) * 0.35); }
