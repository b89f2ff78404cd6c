/*
 * Carries sounds in two parallel forms, SoundData and SyncSoundData, which share keys 100 to 104;
 * the second adds an owner identifier.
 */
namespace Quorix.Pelloma.Media.Old;

using Quorix.Sync;

[OldLiveData(226)]
public class SoundMediaData : MediaTrackData
{
    [Key(100)]
    public List<SoundData> SoundList;
}

[OldLiveData(227)]
public class SoundData
{
    [Key(100)]
    public long Tick;

    [Key(101)]
    public SoundTypes SoundType;

    [Key(102)]
    public int ID;

    [Key(103)]
    public float Length;

    [Key(104)]
    public bool IsLoop;
}

/// <summary>
/// Numbered differently from MixerType, where Bgm is 0 and Se is 1, so a numeric cast from there
/// would turn Bgm into Se.
/// </summary>
[OldLiveData(1000)]
public enum SoundTypes
{
    Se = 0,
    Jingle = 1,
    Bgm = 2,
}

[OldLiveData(206)]
public class SyncSoundMediaData : MediaTrackData
{
    [Key(100)]
    public List<SyncSoundData> SoundList;
}

[OldLiveData(207)]
public class SyncSoundData
{
    [Key(100)]
    public long Tick;

    [Key(101)]
    public SoundTypes SoundType;

    [Key(102)]
    public int ID;

    [Key(103)]
    public float Length;

    [Key(104)]
    public bool IsLoop;

    [Key(105)]
    public Identifier Owner;
}
