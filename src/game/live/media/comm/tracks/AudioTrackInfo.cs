/*
 * Declares the data of sound tracks as keyed fields; their keys start at 100, clear of the 1, 2, 3
 * and 7 that TrackInfo uses for its own.
 */
namespace Quorix.Pelloma.Media;

[LiveData(112)]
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

    /// <summary>
    /// The keys skip 106, so the next number does not simply follow from the field's position.
    /// </summary>
    [Key(107)]
    public bool ForwardErrorCorrection;
}

/// <summary>The mixer channel that a sound goes through.</summary>
[LiveData(122)]
public enum MixerType
{
    Bgm = 0,
    Se = 1,
    VoiceActor = 2,
    VoiceUser = 3,
    VoiceSinger = 4,
}

[LiveData(133)]
public class SoundTrackInfo : TrackInfo
{
    [Key(100)]
    public List<SoundData> SoundList;
}

/// <summary>The crowd's noise.</summary>
[LiveData(314)]
public class GayaTrackInfo : TrackInfo;
