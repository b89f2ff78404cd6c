/*
 * Holds the instrument events of older recordings, as plain data that `OldStaticSerializer` reads
 * and writes by class id and field key. The ids and keys are the recorded format: a changed number
 * no longer matches existing recordings, while a renamed field still does.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(20002)]
public class InstrumentAnimatorEventData : EventMediaData
{
    [Key(1000)]
    public string ParamStr;

    [Key(1001)]
    public float Speed;
}

[OldLiveData(20003)]
public class InstrumentUserNameTextMeshEventData : EventMediaData
{
    [Key(1000)]
    public string UserName;
}

[OldLiveData(20004)]
public class InstrumentUserIconEventData : EventMediaData
{
    [Key(1000)]
    public string UserIconURL;
}

[OldLiveData(20005)]
public class InstrumentTextEventData : EventMediaData
{
    [Key(1000)]
    public List<TextEventData> TextList;
}

/// <summary>
/// An element of `InstrumentTextEventData.TextList`. It has no base class whose keys it could
/// collide with, so its own begin at 100 rather than 1000.
/// </summary>
[OldLiveData(20006)]
public class TextEventData
{
    [Key(100)]
    public string ID;

    [Key(101)]
    public string Text;
}

[OldLiveData(20007)]
public class InstrumentSpriteEventData : EventMediaData
{
    [Key(1000)]
    public List<SpriteEventData> SpriteList;
}

[OldLiveData(20008)]
public class SpriteEventData
{
    [Key(100)]
    public uint ID;

    [Key(101)]
    public string BundlePath;
}

[OldLiveData(20009)]
public class InstrumentSequenceEventData : EventMediaData
{
    [Key(1000)]
    public long AppearTick;

    [Key(1001)]
    public int SequenceIndex;
}

[OldLiveData(20011)]
public class InstrumentChildTransformEventData : EventMediaData
{
    [Key(1000)]
    public List<ChildTransformData> TransformList;
}

/// <summary>
/// An element of `TransformList`, but derived from `TransformMediaData`, so its key has to differ
/// from those of that class too.
/// </summary>
[OldLiveData(20010)]
public class ChildTransformData : TransformMediaData
{
    [Key(1000)]
    public string ID;
}

[OldLiveData(20012)]
public class InstrumentWebImageEventData : EventMediaData
{
    [Key(1000)]
    public string URL;
}
