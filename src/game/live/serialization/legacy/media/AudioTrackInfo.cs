/*
 * Describes audio, sound list and music tracks, which add their own keys from 100 up to the 0 to 8
 * of TrackInfo.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(112)]
public class AudioTrackInfo : TrackInfo
{
    [Key(101)]
    public int SamplingRate;

    [Key(102)]
    public byte Channel;

    [Key(103)]
    public bool UseTimer;

    [Key(104)]
    public MixerType Mixer;

    [Key(105)]
    public int FrameSize;

    [Key(106)]
    public bool CanNoize;

    [Key(107)]
    public bool ForwardErrorCorrection;
}

[OldLiveData(122)]
public enum MixerType
{
    Bgm = 0,
    Se = 1,
    VoiceActor = 2,
    VoiceUser = 3,
    VoiceSinger = 4,
}

[OldLiveData(133)]
public class SoundTrackInfo : TrackInfo
{
    [Key(100)]
    public List<SoundData> SoundList;
}

[OldLiveData(314)]
public class GayaTrackInfo : TrackInfo;

/// <summary>
/// Shares key 100 with SoundTrackInfo, but its elements are SyncSoundData, which also carry an
/// Owner.
/// </summary>
[OldLiveData(117)]
public class SoundTrackInfoOld : TrackInfo
{
    [Key(100)]
    public List<SyncSoundData> SoundList;
}

/// <summary>
/// Adds no fields, so only the type number 121 sets it apart from AudioTrackInfo.
/// </summary>
[OldLiveData(121)]
public class MusicTrackInfo : AudioTrackInfo;
