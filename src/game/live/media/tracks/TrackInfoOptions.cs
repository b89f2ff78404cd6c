using Quorix.Pelloma.Media;

namespace Quorix.Pelloma;

/// <summary>How often a track's information is sent again, and whether the track goes when that stops.</summary>
public static class TrackInfoOptions
{
    const float Often = 1,
        Usual = 3;

    /// <summary>The others stay until they are removed.</summary>
    static readonly HashSet<Type> Staying =
    [
        typeof(VoiceChatTrackInfo),
        typeof(TransitionTrackInfo),
        typeof(SoundTrackInfo),
        typeof(SceneTrackInfo),
        typeof(MovieTrackInfo),
        typeof(LiveTrackInformationBanner),
        typeof(LiveTrackInfo),
        typeof(GayaTrackInfo),
        typeof(DelayRefreshTrackInfo),
        typeof(ChatTrackInfo),
        typeof(CallOfferTrackInfo),
        typeof(AvatarTrackInfo),
        typeof(AudioTrackInfo),
    ];

    public static bool IsAutoRemove(Type infoType) => !Staying.Contains(infoType);

    /// <summary>Seconds.</summary>
    public static float GetSyncInterval(Type infoType) =>
        infoType == typeof(SoundTrackInfo) || infoType.IsSubclassOf(typeof(GameServiceTrackInfo)) ? Often : Usual;
}
