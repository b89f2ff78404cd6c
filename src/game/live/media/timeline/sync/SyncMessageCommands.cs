/*
 * Defines the commands that bring text to the live: chat messages, gifts, system and cue messages,
 * and a notice that can be switched on and off. The chat and gift commands also carry the sender's
 * level and ranking plate, as the entries of ChatMediaData and GiftNoticeMediaData do.
 */
using Brevant.Live.Service;

namespace Quorix.Pelloma.Media;

/// <summary>A viewer's message.</summary>
[LiveData(200004)]
public class SyncLiveChatCommand : SyncCommand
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
    /// A number and not a bool, unlike RankingPlateIsVisibleRank below, so it has to be compared
    /// with a value.
    /// </summary>
    [Key(104)]
    public sbyte IsHost;

    [Key(105)]
    public sbyte RankingPlateType;

    [Key(106)]
    public int RankingPlateID;

    [Key(107)]
    public int RankingPlateRank;

    [Key(108)]
    public string RankingPlatePath;

    [Key(109)]
    public string RankingPlateColor;

    [Key(110)]
    public bool RankingPlateIsVisibleRank;

    [Key(111)]
    public string UserID;
}

/// <summary>A viewer's gift.</summary>
[LiveData(200009)]
public class SyncGiftCommand : SyncCommand
{
    [Key(100)]
    public int ID;

    [Key(101)]
    public string ObjectID;

    [Key(102)]
    public string Name;

    [Key(103)]
    public sbyte GiftType;

    [Key(104)]
    public int SupportPoint;

    [Key(105)]
    public int Level;

    [Key(106)]
    public string Message;

    [Key(107)]
    public string ProfImgURL;

    [Key(108)]
    public string QueueID;

    [Key(109)]
    public string GiftItemName;

    [Key(110)]
    public sbyte CutInType;

    [Key(111)]
    public sbyte RuravazoNoticeType;

    /// <summary>
    /// From here to UserID the fields are those of SyncLiveChatCommand with keys higher by 7, such
    /// as 112 for 105. GiftNoticeData has them at 108 to 114, so the keys can't be copied from one
    /// class to another.
    /// </summary>
    [Key(112)]
    public sbyte RankingPlateType;

    [Key(113)]
    public int RankingPlateID;

    [Key(114)]
    public int RankingPlateRank;

    [Key(115)]
    public string RankingPlatePath;

    [Key(116)]
    public string RankingPlateColor;

    [Key(117)]
    public bool RankingPlateIsVisibleRank;

    [Key(118)]
    public string UserID;
}

[LiveData(200005)]
public class SyncSystemMessageCommand : SyncCommand
{
    [Key(101)]
    public string Message;

    [Key(102)]
    public HalfColor Color;

    [Key(103)]
    public bool IsOverwrite;
}

[LiveData(200006)]
public class SyncCueMessageCommand : SyncCommand
{
    [Key(101)]
    public string Message;
}

/// <summary>
/// Numbers its fields from 100, while the system and cue messages above begin at 101.
/// </summary>
[LiveData(320)]
public class NoticeSyncCommand : SyncCommand
{
    [Key(100)]
    public bool IsActive;

    [Key(101)]
    public string Text;
}
