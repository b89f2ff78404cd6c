// The paper of the folding map: towns, woods and hills in soft colours, streets and parks where they are known.
texture _MainTex = white
// red: streets, green: lanes, blue: parks
texture _Streets = black
color _Street = #FFFFFF
color _Park = #B4E2A4
// with these three the game paints the main texture: where few people live, where many do, and in the woods
color _Paper = #FBF1D9
color _Houses = #FFE9CF
color _Woods = #A9DD9C
test nothing
write color
queue 2900
---
vec4 paint() {
    // its outer dots lie on the tile's border, as those of the neighbour do
    float dots = float(textureSize(_MainTex, 0).x);
    vec3 paper = texture(_MainTex, (uv * (dots - 1.0) + 0.5) / dots).rgb;
    vec3 lines = texture(_Streets, uv).rgb;
    paper = mix(paper, toPicture(_Park.rgb), lines.b);
    return vec4(mix(paper, toPicture(_Street.rgb), max(lines.r, lines.g * 0.6)), 1.0);
}
