using System.Text.Json;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

using static CutSceneScore;
using Behaviour = Dictionary<string, object>;

/// <summary>
/// The score of a cut-scene whose name ends with "_TL", as one of the engine's timelines.
/// These know nothing of performers' faces and mouths, so only トコ, enemies and things play there.
/// </summary>
static class CutSceneTimeline
{
    public const string NameEnd = "_TL";

    /// <summary>Hears the keys; `CutSceneTemplate` puts it into the scene.</summary>
    const string Director = "Director";

    /// <summary>For the classes of a sequence, those of a timeline's track and clip, and the clip's field with the one from which it comes.</summary>
    static readonly Dictionary<string, (string Track, string Clip, string To, string From)> Kinds = new()
    {
        ["PlayableAnimationClipBehaviour"] = ("AnimationTrack", "MotionClip", "Motion", "animationClip"),
        ["ActivationClipBehaviour"] = ("ActivationTrack", "ActivationClip", "", ""),
        ["TextLabelClipBehaviour"] = ("TextLabelTrack", "TextLabelClip", "m_Text", "m_Text"),
        ["AudioDataClipBehaviour"] = ("AudioDataTrack", "AudioDataClip", "m_audioData", "m_audioData"),
        ["BgmClipBehaviour"] = ("BgmTrack", "BgmClip", "m_BgmId", "m_BgmId"),
        ["SceneClipBehaviour"] = ("SceneTrack", "SceneClip", "m_ScenePath", "scenePath"),
    };

    public static string Write(CutSceneScore score)
    {
        var tracks = score.Tracks.Where(track => track.Clips.Length > 0).Select(Track);
        var signals = Track(
            "SignalTrack",
            new Binding(Director, "root", 0),
            score
                .Keys.Where(key => key.What.ContainsKey("keyName"))
                .Select(key => Clip(key.At, 0, Do("SignalClip", ("Signal", key.What["keyName"]))))
        );
        var sounds = Track(
            "AudioDataTrack",
            null,
            score
                .Keys.Where(key => key.What.ContainsKey("m_SoundId"))
                .Select(key => Clip(key.At, 0, Do("AudioDataClip", ("m_audioData", SoundOf(key.What["m_SoundId"])))))
        );
        return JsonSerializer.Serialize(
            Do("Timeline", ("Duration", score.Length), ("Tracks", tracks.Append(signals).Append(sounds).ToArray())),
            StoryRecipe.Readable
        );
    }

    static string SoundOf(object id) => string.Format(Brevant.Audio.SoundResourceHolder.SeAssetPathFormat, id);

    static Behaviour Track((Behaviour? Track, CutSceneScore.Clip[] Clips) from)
    {
        var name = (string)from.Clips[0].What["$type"];
        if (!Kinds.TryGetValue(name, out var kind) || from.Clips[0].What.ContainsKey("isActive"))
            throw new InvalidDataException($"a cut-scene whose name ends with {NameEnd} can't play a {name}");
        return Track(
            kind.Track,
            from.Track?.Values.OfType<Binding>().Cast<Binding?>().FirstOrDefault(),
            from.Clips.Select(clip =>
                Clip(
                    clip.From,
                    clip.Until - clip.From,
                    kind.To == "" ? Do(kind.Clip) : Do(kind.Clip, (kind.To, clip.What[kind.From]))
                )
            )
        );
    }

    static Behaviour Track(string type, Binding? whose, IEnumerable<object> clips) =>
        Do(type, ("Name", whose is { } it ? $"Bind,{it.prefix},{it.key},{it.index}" : ""), ("Clips", clips.ToArray()));

    static object Clip(float start, float length, Behaviour asset) =>
        new
        {
            Start = start,
            Length = length,
            Asset = asset,
        };
}
