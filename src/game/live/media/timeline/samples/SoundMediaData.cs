/*
 * Lists the sounds of a track's samples, in one form for plain sound tracks and one for sounds
 * that belong to a player. Each entry has its own tick besides the tick of the sample that carries
 * it.
 */
using Quorix.Sync;

namespace Quorix.Pelloma.Media;

[LiveData(226)]
public class SoundMediaData : MediaTrackData
{
    [Key(100)]
    public List<SoundData> SoundList;
}

/// <summary>A sound to play at its tick.</summary>
[LiveData(227)]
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

[LiveData(1000)]
public enum SoundTypes
{
    /// <summary>
    /// Zero, so an entry whose type was never set counts as Se.
    /// </summary>
    Se = 0,
    Jingle = 1,
    Bgm = 2,
}

[LiveData(206)]
public class SyncSoundMediaData : MediaTrackData
{
    [Key(100)]
    public List<SyncSoundData> SoundList;
}

/// <summary>A sound that a player of a realtime game plays for all.</summary>
[LiveData(207)]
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

    /// <summary>
    /// The one field that SoundData lacks; the keys 100 to 104 are the same in both.
    /// </summary>
    [Key(105)]
    public Identifier Owner;
}
