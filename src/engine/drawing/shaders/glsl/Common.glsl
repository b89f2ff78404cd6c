#version 330 core
// What both stages of every shader find ready.

layout(std140) uniform Eye {
    mat4 eyeView;            // from the world to the picture
    mat4 shadowView;         // from the world to the shadow map, 0 to 1
    vec4 eyeAt;              // w: seconds since the start
    vec4 eyeSize;            // pixels of the picture, nearest and farthest distance
    vec4 sunWay;             // towards the sun; w: how dark its shadow is
    vec4 sunLight;           // w: how far one dot of the shadow map reaches
    vec4 skyLight;
    vec4 horizonLight;
    vec4 groundLight;
    vec4 fogLight;           // w: 1 evenly from near to far, else by itself
    vec4 fogReach;           // near, 1 / (far - near), density
    vec4 lampCount;
    vec4 lampAt[4];          // w: 1 / range, or 0 for a distant one
    vec4 lampLight[4];
    vec4 lampWay[4];         // where a spot points; w: cosine of half its angle, -1 for all round
    vec4 poolAt;             // on the line in whose middle the sun shines; w: 1 / radius
};

// Pictures, textures and vertex colours hold sRGB numbers; light adds up in linear ones.
vec3 toLight(vec3 c) { return c * (c * (c * 0.305306 + 0.682171) + 0.012523); }
vec3 toPicture(vec3 c) {
    vec3 root = sqrt(max(c, 0.0));
    return 1.3 * root - 0.0715 * sqrt(root) - 0.2285 * c;
}
