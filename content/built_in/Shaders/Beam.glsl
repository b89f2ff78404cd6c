// Light that can be seen in the air: bright where it begins, soft at its sides.
color _GlobalColor = #FFFFFF
// another colour than its own
keyword _GLOBAL_COLOR
blend add
cull back
---
vec4 paint() {
#ifdef _GLOBAL_COLOR
    vec3 own = toPicture(_GlobalColor.rgb);
#else
    vec3 own = color.rgb;
#endif
    float facing = max(dot(normalize(normal), normalize(eyeAt.xyz - world)), 0.0);
    return vec4(own, 0.3 * facing * facing * color.a);
}
