layout(location = 0) in vec3 a_point;
layout(location = 1) in vec3 a_normal;
layout(location = 2) in vec4 a_color;
layout(location = 3) in vec2 a_uv;
layout(location = 4) in vec4 a_extra;
layout(location = 7) in vec4 i_row0;
layout(location = 8) in vec4 i_row1;
layout(location = 9) in vec4 i_row2;

out vec3 world, normal, shade;
out vec2 uv;
out vec4 color, tone, extra;

#ifdef SKINNED
layout(location = 5) in vec4 a_joints;
layout(location = 6) in vec4 a_weights;
uniform samplerBuffer jointRows;
uniform sampler2D shapeMoves;
uniform int firstJoint, shapeCount;
uniform ivec2 shapeSize;         // how wide the texture is, and how many of its rows one shape takes
uniform ivec4 shapeRows[2];
uniform vec4 shapeAmounts[2];

void place(inout vec3 point, out vec4 row0, out vec4 row1, out vec4 row2) {
    for (int i = 0; i < shapeCount; i++) {
        ivec2 at = ivec2(gl_VertexID % shapeSize.x, shapeRows[i / 4][i % 4] + gl_VertexID / shapeSize.x);
        point += shapeAmounts[i / 4][i % 4] * texelFetch(shapeMoves, at, 0).xyz;
    }
    row0 = row1 = row2 = vec4(0.0);
    for (int i = 0; i < 4; i++) {
        int at = (firstJoint + int(a_joints[i])) * 3;
        row0 += a_weights[i] * texelFetch(jointRows, at);
        row1 += a_weights[i] * texelFetch(jointRows, at + 1);
        row2 += a_weights[i] * texelFetch(jointRows, at + 2);
    }
}
#endif
