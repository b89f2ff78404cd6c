using Quorix.Sequences;
using Quorix.SimpleEvent;

namespace Brevant.Audio;

/// <summary>Events and shared data of a song's sequence: stage, audience, lights and mixer follow them. The player of the song sets the data.</summary>
public static class SingSequenceUtil
{
    public enum Event
    {
        ChangeMixerVolume = 0,
        ChangeMixerScene = 1,
        ChangeActorSetting = 2,
        UpdateLyric = 3,
        UpdateTitle = 4,
    }

    public enum ActorSetting
    {
        Sing = 0,
        Talk = 1,
    }

    public record ChangeMixerVolumeParam(float Volume);

    public record ChangeMixerSceneParam(int Scene);

    public record ChangeActorSettingParam(ActorSetting Mode);

    /// <summary>Null lyrics clear the lines.</summary>
    public record UpdateLyricParam(bool IsActorOnly, string[]? Lyrics);

    public record UpdateTitleParam(string? Title);

    /// <summary>Lyric lines that are sent at once.</summary>
    public const int PrefetchingCount = 3;
    public const string SequenceAssetPathFormat = "Live/Stage/Sequence/{0:D6}",
        KeyDispatcher = "Dispatcher",
        KeyColorData = "ColorData",
        KeyBPM = "BPM",
        KeyMixerSceneNo = "MixerSceneNo";

    public static string ToAssetPath(int id) => string.Format(SequenceAssetPathFormat, id);

    public static void SetDispatcher(Director director, IDispatcher dispatcher) =>
        Set(director, KeyDispatcher, dispatcher);

    public static void SetColorData(Director director, LiveColorData colors) => Set(director, KeyColorData, colors);

    /// <summary>Sets the mixer's scene for times at which no clip names another.</summary>
    public static void SetMixerSceneNo(Director director, int scene) => Set(director, KeyMixerSceneNo, scene);

    public static IDispatcher? GetDispatcher(object? userData) => Get<IDispatcher>(userData, KeyDispatcher);

    public static LiveColorData? GetColorData(object? userData) => Get<LiveColorData>(userData, KeyColorData);

    public static bool HasMixerSceneNo(object? userData) => Has(userData, KeyMixerSceneNo);

    public static int GetMixerSceneNo(object? userData) => Get<int>(userData, KeyMixerSceneNo);

    /// <summary>Does nothing when the director's user data is of another kind.</summary>
    public static void Set<T>(Director? director, string key, T value)
        where T : notnull
    {
        if (
            director is not null
            && (director.UserData ??= new Dictionary<string, object>()) is Dictionary<string, object> map
        )
            map[key] = value;
    }

    public static T? Get<T>(object? userData, string key) =>
        userData is Dictionary<string, object> map && map.TryGetValue(key, out var value) ? (T)value : default;

    public static bool Has(object? userData, string key) =>
        userData is Dictionary<string, object> map && map.ContainsKey(key);

    public static void SetBPM(object? userData, float bpm)
    {
        if (userData is Dictionary<string, object> map)
            map[KeyBPM] = bpm;
    }

    public static bool TryGetBPM(object? userData, out float bpm)
    {
        bpm = Get<float>(userData, KeyBPM);
        return Has(userData, KeyBPM);
    }
}
