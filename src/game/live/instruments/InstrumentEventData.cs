/*
 * Defines the data of instrument events, without any logic. The events derive from EventMediaData;
 * those for texts, sprites and child transforms carry a list, so that one event can change several
 * targets, and each list item pairs an ID with its content. LiveData numbers differ from class to
 * class, Key numbers within a class.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>Each of these events changes one side of an instrument.</summary>
[LiveData(20002)]
public class InstrumentAnimatorEventData : EventMediaData
{
    [Key(1000)]
    public string ParamStr;

    [Key(1001)]
    public float Speed;
}

[LiveData(20003)]
public class InstrumentUserNameTextMeshEventData : EventMediaData
{
    [Key(1000)]
    public string UserName;
}

[LiveData(20004)]
public class InstrumentUserIconEventData : EventMediaData
{
    [Key(1000)]
    public string UserIconURL;
}

[LiveData(20005)]
public class InstrumentTextEventData : EventMediaData
{
    [Key(1000)]
    public List<TextEventData> TextList;
}

/// <summary>
/// An item of InstrumentTextEventData and no event itself: it lacks the EventMediaData base, and
/// its keys start at 100 instead of 1000.
/// </summary>
[LiveData(20006)]
public class TextEventData
{
    [Key(100)]
    public string ID;

    [Key(101)]
    public string Text;
}

[LiveData(20007)]
public class InstrumentSpriteEventData : EventMediaData
{
    [Key(1000)]
    public List<SpriteEventData> SpriteList;
}

[LiveData(20008)]
public class SpriteEventData
{
    /// <summary>
    /// A number here, while the items for texts and child transforms use a string.
    /// </summary>
    [Key(100)]
    public uint ID;

    [Key(101)]
    public string BundlePath;
}

[LiveData(20009)]
public class InstrumentSequenceEventData : EventMediaData
{
    [Key(1000)]
    public long AppearTick;

    [Key(1001)]
    public int SequenceIndex;
}

[LiveData(20011)]
public class InstrumentChildTransformEventData : EventMediaData
{
    [Key(1000)]
    public List<ChildTransformData> TransformList;
}

/// <summary>
/// The item of the list above; everything but the ID comes from TransformMediaData.
/// </summary>
[LiveData(20010)]
public class ChildTransformData : TransformMediaData
{
    [Key(1000)]
    public string ID;
}

[LiveData(20012)]
public class InstrumentWebImageEventData : EventMediaData
{
    [Key(1000)]
    public string URL;
}

[LiveData(20013)]
public class InstrumentRankingUserEventData : EventMediaData
{
    [Key(1000)]
    public uint Ranking;

    [Key(1001)]
    public string UserID;

    [Key(1002)]
    public string UserName;

    [Key(1003)]
    public string UserIconURL;
}
