/*
 * Gathers the tracks and keys of a cut-scene in seconds and writes them as JSON in frames. Do and
 * To make behaviours and bindings as plain data, Add and AddKeys append them in the order of the
 * calls, and Write turns all that has been added by then into one sequence. Tracks and Keys show
 * the same lists, still in seconds, to code that writes them in another form.
 */
using System.Text.Json;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

using Behaviour = Dictionary<string, object>;

/// <summary>What a cut-scene plays: tracks with clips from one second to another, and keys at one.</summary>
sealed class CutSceneScore(float length)
{
    /// <summary>
    /// Used both to convert times and as the rate written into the sequence, so the two can't
    /// disagree.
    /// </summary>
    const int FrameRate = 30;

    /// <summary>Refers to an object of the scene: by its owner, its name there, and its index among those of that name.</summary>
    public readonly record struct Binding(string prefix, string key, int index);

    public readonly record struct Clip(float From, float Until, Behaviour What);

    /// <summary>
    /// A null track is allowed and means that only the clips have behaviours.
    /// </summary>
    readonly List<(Behaviour? Track, Clip[] Clips)> tracks = [];
    readonly List<(float At, Behaviour What)> keys = [];

    public float Length => length;
    public IReadOnlyList<(Behaviour? Track, Clip[] Clips)> Tracks => tracks;
    public IReadOnlyList<(float At, Behaviour What)> Keys => keys;

    /// <summary>A behaviour as data: the name of its class, and its fields.</summary>
    public static Behaviour Do(string type, params (string Name, object Value)[] fields) =>
        StoryScript.Op(type, fields);

    /// <summary>
    /// Returned as an object so that it fits as the value of a behaviour's field.
    /// </summary>
    public static object To(string whose, string key = "root", int index = 0) => new Binding(whose, key, index);

    /// <summary>
    /// Drops clips that end when or before they begin, so callers needn't check for them, but keeps
    /// a track that is left empty. The clips are enumerated here, once, and not again in Write.
    /// </summary>
    public void Add(Behaviour? track, IEnumerable<(float From, float Until, Behaviour What)> clips) =>
        tracks.Add(
            (
                track,
                [
                    .. clips
                        .Where(clip => clip.Until > clip.From)
                        .Select(clip => new Clip(clip.From, clip.Until, clip.What)),
                ]
            )
        );

    /// <summary>
    /// Keys are neither sorted nor checked for duplicates.
    /// </summary>
    public void AddKeys(IEnumerable<(float At, Behaviour What)> added) => keys.AddRange(added);

    /// <summary>The sequence as the game reads it.</summary>
    public string Write() =>
        JsonSerializer.Serialize(
            Do(
                "Sequence",
                ("duration", Frame(length)),
                ("frameRate", FrameRate),
                ("behaviourTemplate", Do("PlayableSequenceBehaviour")),
                (
                    "tracks",
                    tracks
                        .Select(track =>
                            (object)
                                new
                                {
                                    // The cast to object lets tracks with clips share an array
                                    // with the last element, which has only `keys`.
                                    behaviourTemplate = track.Track,
                                    clips = track
                                        .Clips.Select(clip => new
                                        {
                                            startFrame = Frame(clip.From),
                                            endFrame = Frame(clip.Until),
                                            behaviourTemplate = clip.What,
                                        })
                                        .ToArray(),
                                }
                        )
                        .Append(
                            new
                            {
                                keys = keys.Select(key => new { frame = Frame(key.At), behaviourTemplate = key.What })
                                    .ToArray(),
                            }
                        )
                        .ToArray()
                )
            ),
            StoryRecipe.Readable
        );

    /// <summary>
    /// Both ends of a clip are rounded alike, so clips that meet in seconds also meet in frames.
    /// Halves go to the even number: .25 seconds are 7.5 frames and become 8, .75 are 22.5 and
    /// become 22.
    /// </summary>
    static int Frame(float seconds) => (int)MathF.Round(seconds * FrameRate);
}
