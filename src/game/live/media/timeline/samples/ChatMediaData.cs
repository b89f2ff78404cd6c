/*
 * Carries chat messages in a track's samples: each sample holds a list of entries, and each entry
 * has the sender, the text and the ranking plate to show with it.
 */
namespace Quorix.Pelloma.Media;

/// <summary>New messages of the viewers.</summary>
[LiveData(210)]
public class ChatMediaData : MediaTrackData
{
    [Key(100)]
    public List<ChatData> ChatList;
}

[LiveData(211)]
public class ChatData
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
    /// The keys jump from 103 to 105. SyncLiveChatCommand has IsHost at 104 and otherwise the same
    /// fields under the same keys.
    /// </summary>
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
