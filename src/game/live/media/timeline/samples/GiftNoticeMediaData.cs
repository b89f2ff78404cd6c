/*
 * Carries gift notices in a track's samples: each sample holds a list of entries with the sender,
 * the gift, a message and the ranking plate.
 */
namespace Quorix.Pelloma.Media;

/// <summary>New gifts of the viewers.</summary>
[LiveData(212)]
public class GiftNoticeMediaData : MediaTrackData
{
    [Key(100)]
    public List<GiftNoticeData> GiftNoticeList;
}

[LiveData(213)]
public class GiftNoticeData
{
    [Key(100)]
    public int ID;

    [Key(101)]
    public string Name;

    /// <summary>
    /// The keys differ from those of SyncGiftCommand, where 101 is ObjectID and Name is 102, so
    /// fields must be matched by name and not by key.
    /// </summary>
    [Key(102)]
    public string GiftID;

    [Key(103)]
    public int Level;

    [Key(104)]
    public string Message;

    [Key(105)]
    public string ProfImgURL;

    [Key(107)]
    public sbyte UserNoticeType;

    [Key(108)]
    public sbyte RankingPlateType;

    [Key(109)]
    public int RankingPlateID;

    [Key(110)]
    public int RankingPlateRank;

    [Key(111)]
    public string RankingPlatePath;

    [Key(112)]
    public string RankingPlateColor;

    [Key(113)]
    public bool RankingPlateIsVisibleRank;

    [Key(114)]
    public string UserID;
}
