using Figures;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>Who talks beside the walk, in each mood: 1 with the mouth open, 2 with it closed. The post box has one mood, and eyes that light up in four steps.</summary>
static class WalkFaces
{
    const string Folder = "Textures/Map/MoveTalk/CharaIcon";

    /// <summary>Moods with the shape that the face takes.</summary>
    static readonly (string Name, string Feeling)[] Moods =
    [
        ("normal", ""),
        ("anger", "Angry"),
        ("happy", "Joy"),
        ("proud", "Smile"),
        ("sad", "Sad"),
        ("surprise", "Surprise"),
    ];

    const uint BehindPostBox = 0xFFE1DB;
    const int LightSteps = 4;

    public static IEnumerable<ContentFile> Files(ContentFolder content, StoryPerson[] cast) =>
        [.. Performers(content, cast), .. PostBox()];

    static IEnumerable<ContentFile> PostBox() =>
        from step in Enumerable.Range(0, LightSteps)
        select ContentFile.Made(
            $"{Folder}/{StoryPerson.PostBox}/normal_{step + 1}.png",
            typeof(Photo),
            () => Poster.Face(Townsfolk.PostBox(light: step / (LightSteps - 1f)), BehindPostBox),
            second: typeof(Solid)
        );

    static IEnumerable<ContentFile> Performers(ContentFolder content, StoryPerson[] cast) =>
        from who in cast
        where who.IsPerformer
        let ground = GroundOf(content, who.PellomaId)
        from mood in Moods
        from number in (int[])[1, 2]
        select ContentFile.Made(
            $"{Folder}/{who.Code}/{mood.Name}_{number}.png",
            typeof(Photo),
            () => Poster.Face(Faces.Speaking(who.PellomaId, mood.Feeling, isOpen: number == 1), ground),
            second: typeof(Solid)
        );

    static uint GroundOf(ContentFolder content, int id) =>
        content.Tables.Performers.FirstOrDefault(one => one.PellomaId == id) is { } performer
            ? PictureRecipe.Colour(performer.BgThemeColor)
            : Kit.Sky;
}
