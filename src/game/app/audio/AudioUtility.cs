namespace Brevant.Audio;

/// <summary>Which sounds come with the program, and which stay loaded for good; volumes and decibels.</summary>
public static class AudioUtility
{
    const float Silence = -80;

    /// <summary>Decibels for the volume steps of the options: 0 dB for volume 1, +6 dB for 2.</summary>
    static readonly float[] Decibels = [Silence, -22, -17, -12, -8, -3, 0, 0, 1, 2, 3, 4, 5, 6];

    static readonly HashSet<SoundId.BGM> BuildInBgm = [SoundId.BGM.MyRoom, SoundId.BGM.Home, SoundId.BGM.Title];

    static readonly HashSet<SoundId.SE> BuildIn =
    [
        SoundId.SE.ButtonOk,
        SoundId.SE.ButtonCancel,
        SoundId.SE.ButtonBack,
        SoundId.SE.ButtonBigOk,
        SoundId.SE.MyRoomObjectMove,
        SoundId.SE.MyRoomObjectPlace,
        SoundId.SE.MyRoomObjectStore,
        SoundId.SE.MyRoomWallChange,
        SoundId.SE.MyRoomTileChange,
        SoundId.SE.MyRoomFloorPlus,
        SoundId.SE.MyRoomFloorMinus,
        SoundId.SE.MyRoomObjectSell,
    ];

    public static readonly SoundId.SE[] CommonSe =
    [
        SoundId.SE.ButtonOk,
        SoundId.SE.ButtonCancel,
        SoundId.SE.Touch,
        SoundId.SE.ButtonBack,
        SoundId.SE.JemCountLoop,
        SoundId.SE.JemCountLoopLast,
        SoundId.SE.PurchaseJem,
        SoundId.SE.ButtonTab,
        SoundId.SE.Slider,
        SoundId.SE.ButtonBigOk,
        SoundId.SE.NoticeAppeared,
        SoundId.SE.NoticePopupWindow,
        SoundId.SE.NoticePopupSlide,
        SoundId.SE.MyRoomCameraPhoto,
    ];

    public static bool IsBuildInBgm(SoundId.BGM id) => BuildInBgm.Contains(id);

    public static bool IsBuildIn(SoundId.SE id) => BuildIn.Contains(id);

    public static bool IsButtonSE(SoundId.SE id) => CommonSe.Contains(id);

    /// <summary>With `isUnique` the volume is one of the options' steps (0 to 2), else an exact share.</summary>
    public static float VolumeToDecibel(float volume, bool isUnique)
    {
        if (isUnique)
            return Decibels[(int)MathF.Round((Decibels.Length - 1) * volume * 0.5f)];
        return volume > 0 ? 20 * MathF.Log10(volume) : Silence;
    }

    public static float DecibelToVolume(float decibel) =>
        Math.Clamp(MathF.Pow(10, Math.Clamp(decibel, Silence, 20) / 20), 0, 1);

    /// <summary>Finds a group by the end of its path.</summary>
    public static MixerGroup? GetGroup(Mixer mixer, string path) => mixer.Group(path);

    public static void TransitionTo(Mixer mixer, string prev, string next, float duration) =>
        TransitionTo(mixer, [prev, next], [0, 1], duration);

    /// <summary>Blends to a mix of named snapshots; unknown names are ignored.</summary>
    public static void TransitionTo(Mixer mixer, string[] snapshotNames, float[] weights, float duration)
    {
        var found = snapshotNames
            .Zip(weights)
            .Select(pair => (Snapshot: mixer.Snapshot(pair.First), Weight: pair.Second))
            .Where(pair => pair.Snapshot is not null)
            .ToArray();
        mixer.Blend(
            Array.ConvertAll(found, pair => pair.Snapshot!),
            Array.ConvertAll(found, pair => pair.Weight),
            duration
        );
    }
}
