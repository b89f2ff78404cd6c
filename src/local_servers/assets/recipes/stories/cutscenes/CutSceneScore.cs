using System.Text.Json;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>The sequence of a cut-scene as the game reads it: tracks with clips from one second to another.</summary>
sealed class CutSceneScore(float length)
{
    const int FrameRate = 30;

    readonly List<object> tracks = [];

    /// <summary>A behaviour as data: the name of its class, and its fields.</summary>
    public static Dictionary<string, object> Do(string type, params (string Name, object Value)[] fields) =>
        StoryScript.Op(type, fields);

    /// <summary>Refers to an object of the scene: by its owner, its name there, and its index among those of that name.</summary>
    public static object To(string whose, string key = "root", int index = 0) =>
        new
        {
            prefix = whose,
            key,
            index,
        };

    public void Add(object track, IEnumerable<(float From, float Until, Dictionary<string, object> Clip)> clips) =>
        tracks.Add(
            new
            {
                behaviourTemplate = track,
                clips = clips
                    .Where(clip => clip.Until > clip.From)
                    .Select(clip => new
                    {
                        startFrame = Frame(clip.From),
                        endFrame = Frame(clip.Until),
                        behaviourTemplate = clip.Clip,
                    })
                    .ToArray(),
            }
        );

    public void AddKeys(IEnumerable<(float At, Dictionary<string, object> Key)> keys) =>
        tracks.Add(
            new { keys = keys.Select(key => new { frame = Frame(key.At), behaviourTemplate = key.Key }).ToArray() }
        );

    public string Write() =>
        JsonSerializer.Serialize(
            Do(
                "Sequence",
                ("duration", Frame(length)),
                ("frameRate", FrameRate),
                ("behaviourTemplate", Do("PlayableSequenceBehaviour")),
                ("tracks", tracks)
            ),
            StoryRecipe.Readable
        );

    static int Frame(float seconds) => (int)MathF.Round(seconds * FrameRate);
}
