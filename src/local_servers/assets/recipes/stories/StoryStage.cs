using System.Text.Json;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>The stage's numbers: where people stand, how large they are, and how the camera comes near. Metres; people look to where the camera stands.</summary>
static class StoryStage
{
    const string DataPath = "Tutorial/Data/";
    const string Ink = "Talk";
    const float CameraAway = 4.5f,
        CameraHeight = 0.9f;

    /// <summary>How much is seen from left to right.</summary>
    const float Wide = 1.72f,
        Near = 0.84f,
        Nearest = 0.74f;

    /// <summary>How high the camera stands when it comes near a post box, so that his foot is behind the words.</summary>
    const float PostBoxShot = .6f;

    /// <summary>Whoever stands at the left looks a little to the right.</summary>
    const float Side = 0.43f,
        FarSide = 0.55f,
        Turn = 28;

    /// <summary>Whoever stands between two others stands behind them: no face hides another.</summary>
    const float Behind = .5f;

    /// <summary>Where people stand, in the order of the game's places: at each side for two, for three, and beyond the picture.</summary>
    static readonly (float Side, float Depth, float Turn)[] Places =
    [
        (Side, 0, 180 + Turn),
        (FarSide, 0, 180 + Turn),
        (1.4f, 0, 180 + Turn),
        (-Side, 0, 180 - Turn),
        (-FarSide, 0, 180 - Turn),
        (-1.4f, 0, 180 - Turn),
        (0, Behind, 180),
    ];

    public static IEnumerable<ContentFile> Files(StoryPerson[] cast) =>
        [
            Data(
                "ConstantData",
                new
                {
                    CameraDefaultPos = new[] { 0, CameraHeight, -CameraAway },
                    CameraDefaultFov = Angle(Wide),
                    CharaCameraFocusPosList = cast.Select(who => new
                    {
                        Chara = who.Code,
                        PosList = new[]
                        {
                            Shot("Up1", .06f, who.Code == StoryPerson.PostBox ? PostBoxShot : FaceOf(who) - .15f, Near),
                            Shot("Up2", 0, FaceOf(who) - .12f, Nearest),
                            // Who asks stands at the left, beside the answers.
                            Shot("Up3", -.46f, CameraHeight, Wide),
                        },
                    }),
                }
            ),
            Data(
                "CharaPreData",
                new
                {
                    PrePosData = Places
                        .Concat(Places)
                        .Select(place => new
                        {
                            Pos = new[] { place.Side, 0, place.Depth },
                            Rot = new[] { 0, place.Turn, 0 },
                        }),
                    PreScale = cast.Select(who => new { Chara = who.Code, Scale = Enumerable.Repeat(SizeOf(who), 3) }),
                    CharaName = cast.Select(who => new { Chara = who.Code, who.Name }),
                }
            ),
            Data("AttachmentPreData", new { PrePosDataList = new[] { new { Pos = new[] { 0, .9f, .3f } } } }),
            Data(
                "TalkData",
                new
                {
                    TextMeshMaterial = Inks(cast),
                    MoveTextMeshMaterial = Inks(cast),
                    TalkNamePlate = new[] { new { Type = "", SpriteName = "name_plate" } },
                }
            ),
        ];

    /// <summary>Everybody's words have a dark colour of their own.</summary>
    static IEnumerable<object> Inks(StoryPerson[] cast) =>
        cast.Select(who => new { Type = who.Code, MaterialName = InkOf(who) })
            .Prepend(new { Type = "", MaterialName = Ink });

    static string InkOf(StoryPerson who) => $"{Ink}{char.ToUpperInvariant(who.Code[0])}{who.Code[1..]}";

    static ContentFile Data(string name, object data) =>
        ContentFile.Text($"{DataPath}{name}.json", JsonSerializer.Serialize(data));

    static object Shot(string type, float side, float height, float width) =>
        new
        {
            Type = type,
            Pos = new[] { side, height, 0 },
            Fov = Angle(width),
        };

    static float Angle(float width) => 2 * MathF.Atan(width / 2 / CameraAway) * 180 / MathF.PI;

    static float SizeOf(StoryPerson who) =>
        who switch
        {
            { Code: StoryPerson.Robot } => .86f,
            { Name: "フミ" } => .94f,
            _ => 1,
        };

    static float FaceOf(StoryPerson who) =>
        SizeOf(who)
        * who.Code switch
        {
            StoryPerson.Robot => .92f,
            StoryPerson.PostBox => .95f,
            _ => 1.17f,
        };
}
