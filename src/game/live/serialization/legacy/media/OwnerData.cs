/*
 * Defines owner messages: OwnerData supplies a command number at key 0, and the tap cheer, chat
 * and gift subclasses add their fields from key 100.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(216)]
public class OwnerData
{
    /// <summary>
    /// A plain int, so the type itself does not limit which commands can appear.
    /// </summary>
    [Key(0)]
    public int Command;
}

[OldLiveData(217)]
public class TapCheerCountOwnerData : OwnerData
{
    [Key(100)]
    public int Count;
}

[OldLiveData(218)]
public class ChatMessageOwnerData : OwnerData
{
    [Key(100)]
    public int ID;

    [Key(101)]
    public string Name;

    [Key(102)]
    public string Message;

    [Key(103)]
    public int Level;

    /// <summary>
    /// An sbyte rather than a bool, so code must compare it with a number.
    /// </summary>
    [Key(104)]
    public sbyte IsHost;
}

[OldLiveData(219)]
public class GiftNoticeOwnerData : OwnerData
{
    [Key(100)]
    public int ID;

    [Key(101)]
    public string Name;

    [Key(102)]
    public string GiftID;

    [Key(103)]
    public int Level;

    [Key(104)]
    public string Message;

    [Key(105)]
    public string ProfImgURL;

    [Key(106)]
    public string QueueID;

    [Key(107)]
    public string GiftItemName;

    [Key(108)]
    public sbyte ObjectSize;

    [Key(109)]
    public int LocIndex;

    [Key(110)]
    public int SupportPoint;

    /// <summary>
    /// An sbyte, like the two fields after it, so codes above 127 do not fit.
    /// </summary>
    [Key(111)]
    public sbyte UserNoticeType;

    [Key(112)]
    public sbyte RuravazoNoticeType;

    [Key(113)]
    public sbyte SceneType;
}
