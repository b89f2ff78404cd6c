using System.Globalization;
using Brevant;
using Brevant.Net;

namespace LocalServers.Assets.Recipes;

/// <summary>What the game loads for each part of the robot that the tables have: its model, the pattern of its body, the colour of its legs and what it does on them.</summary>
sealed class RobotRecipe : IRecipe
{
    const string MaterialPath = "Map/Player/Materials/{0:D7}",
        MaskPath = "Map/Player/Textures/{0:D7}",
        NearMaskPath = "Map/Player/Textures2x/{0:D7}",
        NearPatternPath = "Map/Player/ScriptableObject/Pattern2x/{0:D7}";

    /// <summary>The width of a tile in points, and that of the one for the garage's close-up.</summary>
    const int MaskSize = 128,
        NearMaskSize = 512;

    /// <summary>By pattern: a tile of 60 units, and the colours of the shell, the trim, the joints, the hands and the mark. On the tile, red paints with the second colour, green with the third, blue with the fourth.</summary>
    static readonly (string Tile, int[] Colors)[] Patterns =
    [
        (Dot(15, 15, 9, Red) + Dot(45, 45, 9, Red), [1, 2, 3, 4, 2]),
        ("""<path d="M0 0h60v15H0zM0 30h60v15H0z" fill="red"/>""", [1, 4, 2, 3, 2]),
        (
            """<path d="M0 0h30v60H0z" fill="#800000"/><path d="M0 0h60v30H0z" fill="#800000"/><path d="M0 0h30v30H0z" fill="red"/>""",
            [2, 3, 1, 4, 1]
        ),
        (Star(15, 15) + Star(45, 45), [4, 2, 1, 3, 2]),
        (Flower(15, 15, Red) + Flower(45, 45, Green), [5, 1, 2, 3, 1]),
        (
            """<path d="M0 0h30v30H0z" fill="red"/><path d="M30 30h30v30H30z" fill="#0F0"/><path d="M30 0h30v30H30z" fill="blue"/>""",
            [1, 2, 5, 4, 3]
        ),
        ("""<path d="M0 36h60v9H0z" fill="red"/>""", [3, 1, 2, 4, 2]),
        ("", [1, 3, 4, 4, 2]),
    ];

    /// <summary>The pattern whose stars also shine in the robot's head.</summary>
    const int Stars = 4;

    const string Red = "red",
        Green = "#0F0",
        Blue = "blue";

    static readonly int LegColor = (int)ColorType.Color4;

    /// <summary>New legs come in the colours of the shop's pictures. In the order of the legs: blue, red, yellow, brown, orange, blue, red, blue, grey.</summary>
    static readonly ColorType[] LegColors =
    [
        ColorType.Color4,
        ColorType.Color3,
        ColorType.Color2,
        ColorType.Color58,
        ColorType.Color27,
        ColorType.Color4,
        ColorType.Color3,
        ColorType.Color4,
        ColorType.Color7,
    ];

    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        var tables = content.Tables.Tables;
        return
        [
            .. tables.Bodies.SelectMany(part => Model(content, RoboBuilder.MODEL_PATH_FORMAT_BODY, part)),
            // The game loads this variant for a robot with its body's own eyes. No body here has any, so the model is the same.
            .. tables.Bodies.SelectMany(part =>
                Model(content, RoboBuilder.MODEL_PATH_FORMAT_BODY, part, RoboBuilder.EYE_DEFAULT_ADD_NAME)
            ),
            .. tables.Legs.SelectMany(part => Model(content, RoboBuilder.MODEL_PATH_FORMAT_LEG, part)),
            .. ((Equipment[])[.. tables.Accessories, .. tables.Eyes, .. tables.Mouths, .. tables.Backpacks]).SelectMany(
                part => Model(content, RoboBuilder.MODEL_PATH_FORMAT_ACCESSORY, part)
            ),
            .. tables.Legs.Select(LegData),
            .. Marks(),
            .. tables.Legs.Select(part => RobotMotions.For(part.ModelId)),
            .. tables.Legs.SelectMany(part => Model(content, RobotMotions.Path, part)),
            .. tables.Patterns.SelectMany(Pattern),
        ];
    }

    /// <summary>The motor's sound for each pair of legs, in their order. `None` stands for feet, whose sound depends on the ground.</summary>
    public static readonly SoundId.SE[] Motors =
    [
        SoundId.SE.None,
        SoundId.SE.None,
        SoundId.SE.None,
        SoundId.SE.None,
        SoundId.SE.MapMoveLegBipedalBird,
        SoundId.SE.MapMoveLegScooter,
        SoundId.SE.MapMoveSteamRail,
    ];

    /// <summary>Legs with a steam engine whistle every few hundred metres.</summary>
    static readonly string Whistle =
        $", \"RegularSE\": {(int)SoundId.SE.MapMoveLegSteamRailWhistle}, \"SoundInterval\": 600, \"FluctuationWidth\": 300";

    /// <summary>What each pair of legs leaves on the ground, in their order. Motors draw lines, feet step one after the other.</summary>
    static readonly string[] Tracks =
    [
        "Prints",
        "Rings",
        "Prints",
        "Prints",
        "Prints",
        "Lines",
        "Lines",
        "Dots",
        "Boots",
    ];

    static IEnumerable<ContentFile> Marks() =>
        [
            Mark("Prints", "Sole", .6, "0.5 0.25"),
            Mark("Boots", "Sole", .75, "0.5 0.25"),
            Mark("Rings", "Ring", .34, "0.6 0"),
            Mark("Dots", "Print", .12, "0.6 0.3"),
            Mark("Lines", "Print", .11, ""),
        ];

    /// <summary>`pace` has the seconds of a step and the second foot's share of it; none for wheels.</summary>
    static ContentFile Mark(string name, string picture, double size, string pace)
    {
        var text = string.Concat(
            new[] { (-.11, 0), (.11, 1) }.Select(foot =>
            {
                var (side, number) = foot;
                var times = pace.Split(' ');
                var rhythm =
                    pace == ""
                        ? "Recipe.Rate=\"38\" Recipe.Maximum=\"150\" Recipe.Lifetime=\"3.2 3.2\""
                        : $"Recipe.Rate=\"0\" Recipe.Seconds=\"{times[0]}\" Recipe.Bursts=\"{(number == 0 ? "0" : times[1])} 1\" Recipe.Maximum=\"20\" Recipe.Lifetime=\"6 6\"";
                return string.Create(
                    System.Globalization.CultureInfo.InvariantCulture,
                    $"""<Particles Material="Map/Player/MoveEffects/{picture}" Transform.LocalPosition="{side} 0.03 0" {rhythm} Recipe.InWorld="true" Recipe.From="Point" Recipe.StartSpeed="0 0" Recipe.StartSize="{size} {size}" Recipe.Shape="Flat" Recipe.SizeOverLife="0 1, 0.85 1, 1 0"/>"""
                );
            })
        );
        text = $"<Transform>{text}</Transform>";
        return ContentFile.Text($"{RoboCustomLowerParameter.EFFECT_PATH}Marks/EffMove_Marks_{name}.xml", text);
    }

    static ContentFile LegData(Equipment part)
    {
        var track = Tracks[(part.EquipmentId - 1) % Tracks.Length];
        var motor = Motors.ElementAtOrDefault(part.EquipmentId - 1);
        static string Steps(SoundId.SE first) => $"[{string.Join(", ", Enumerable.Range((int)first, 4))}]";
        var sounds =
            motor != SoundId.SE.None
                ? $$"""{ "MoveSeType": "Engine", "AlwaysSE": [{{(int)motor}}]{{(motor == SoundId.SE.MapMoveSteamRail ? Whistle : "")}} }"""
                : $$"""
                    {
                      "MoveSeType": "Foot", "AlwaysSE": {{Steps(SoundId.SE.MapMoveLegBipedalWalkingPath1)}},
                      "RoadSE": {{Steps(SoundId.SE.MapMoveLegBipedalWalkingRoad1)}},
                      "GrassSE": {{Steps(SoundId.SE.MapMoveLegBipedalWalkingGrass1)}},
                      "WaterSE": {{Steps(SoundId.SE.MapMoveLegBipedalWalkingWater1)}},
                      "BeachSE": {{Steps(SoundId.SE.MapMoveLegBipedalWalkingBeach1)}}
                    }
                    """;
        return Text(
            RoboBuilder.MODEL_PATH_FORMAT_LEGDATA,
            part,
            ".json",
            $$"""
            {
              "ColorType": "{{(int)LegColors[(part.EquipmentId - 1) % LegColors.Length]}}",
              "Parameter": {
                "EffectInfos": [
                  { "EffectType": "Marks", "EffectNames": ["EffMove_Marks_{{track}}"] },
                  { "EffectType": "Damage", "EffectNames": ["EffMove_Damage_M"] },
                  { "EffectType": "Destroy", "EffectNames": ["EffMove_Destroy_M"] }
                ],
                "MoveSEParam": {{sounds}},
                "PitchParam": { "UseAngle": true, "AnglePitchMax": 0.85, "AnglePitchMin": 1.15, "UseSpeed": {{(
                motor == SoundId.SE.None ? "false" : "true"
            )}} },
                "m_TalkAnimInfo": { "OverrideAnimNum": {{part.ModelId}} }
              }
            }
            """
        );
    }

    /// <summary>A part that nobody has built yet looks like the first of its kind.</summary>
    static IEnumerable<ContentFile> Model(ContentFolder content, string format, Equipment part, string ending = "")
    {
        var path = At(format, part.ModelId) + ending + ".glb";
        return
            (
                content.BuiltIn(At(format, part.ModelId) + ".glb", path)
                ?? content.BuiltIn(At(format, part.ModelId - part.EquipmentId + 1) + ".glb", path)
            )
                is { } model
            ? [model]
            : [];
    }

    static IEnumerable<ContentFile> Pattern(Equipment part)
    {
        var (tile, colors) = Patterns[(part.EquipmentId - 1) % Patterns.Length];
        var numbers = string.Join(
            ", ",
            colors.Select((color, at) => $"\"ColorType{at + 1}\": {color}, \"ColorSelectable{at + 1}\": true")
        );
        return
        [
            Text(
                RoboBuilder.MODEL_PATH_FORMAT_PATTERN,
                part,
                ".json",
                $$"""{ "Pattern": "{{At(MaterialPath, part.ModelId)}}", {{numbers}}, "LegColorType": {{LegColor}}, "IsHeadParallax": {{(
                    part.EquipmentId == Stars ? "true" : "false"
                )}} }"""
            ),
            Text(
                MaterialPath,
                part,
                ".json",
                $$"""{ "Shader": "Robot", "Keywords": ["PATTERNED"], "_ColorMaskTex": "{{At(MaskPath, part.ModelId)}}" }"""
            ),
            Text(NearPatternPath, part, ".json", $$"""{ "MaskTexture": "{{At(NearMaskPath, part.ModelId)}}" }"""),
            Mask(MaskPath, MaskSize),
            Mask(NearMaskPath, NearMaskSize),
        ];

        ContentFile Mask(string path, int size) =>
            Text(
                path,
                part,
                ".svg",
                $"""<svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}" viewBox="0 0 60 60"><path d="M0 0h60v60H0z"/>{tile}</svg>"""
            );
    }

    static ContentFile Text(string format, Equipment part, string ending, string text) =>
        ContentFile.Text(At(format, part.ModelId) + ending, text);

    static string At(string format, int id) => string.Format(CultureInfo.InvariantCulture, format, id);

    static string Dot(int x, int y, int radius, string color) =>
        $"""<circle cx="{x}" cy="{y}" r="{radius}" fill="{color}"/>""";

    static string Flower(int x, int y, string color) =>
        Dot(x - 6, y, 5, color)
        + Dot(x + 6, y, 5, color)
        + Dot(x, y - 6, 5, color)
        + Dot(x, y + 6, 5, color)
        + Dot(x, y, 4, Blue);

    static string Star(int x, int y) =>
        $"""<path transform="translate({x} {y})" d="M0-12 3-4l8 0-6 5 2 8-7-5-7 5 2-8-6-5 8 0z" fill="red"/>""";
}
