void main() {
    vec3 point = a_point, up = a_normal;
#ifdef TILES
    uv = a_uv * _MainTex_ST.xy + _MainTex_ST.zw;
#else
    uv = a_uv;
#endif
    color = a_color;
    extra = a_extra;
    PASS_INSTANCE_VALUES
#ifdef BENDS
    bend(point, up);
#endif
    vec4 row0 = i_row0, row1 = i_row1, row2 = i_row2;
#ifdef SKINNED
    place(point, row0, row1, row2);
#endif
    world = vec3(dot(row0, vec4(point, 1.0)), dot(row1, vec4(point, 1.0)), dot(row2, vec4(point, 1.0)));
    // right for uneven sizes and mirrored ones too
    normal = vec3(dot(cross(row1.xyz, row2.xyz), up), dot(cross(row2.xyz, row0.xyz), up), dot(cross(row0.xyz, row1.xyz), up));
    if (dot(row0.xyz, cross(row1.xyz, row2.xyz)) < 0.0) normal = -normal;
#ifdef SHADED
    shade = (shadowView * vec4(world + normalize(normal) * (0.006 + sunLight.w), 1.0)).xyz;
#endif
    tone = vec4(toLight(color.rgb), color.a);
    gl_Position = eyeView * vec4(world, 1.0);
#ifdef FINISHES
    finish();
#endif
}
