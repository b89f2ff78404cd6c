/*
 * Describes a page of the book with its missions and their rewards, and derives the icon of the
 * gift item it is about.
 */
namespace Brevant.Net;

/// <summary>A page of the yell book.</summary>
[Serializable]
public class GiftItemBook
{
    public int GiftItemBookId;
    public int Number;
    public string Name;
    public int GiftItemId;
    public GiftItemObjectSize ObjectSize;
    public string Description;
    public GiftItemBookMission[] Missions;
    public GiftItemLocalInfo LocalInfo;
    /// <summary>
    /// Has three states, so compare it with true or false; null is neither.
    /// </summary>
    public bool? IsTimeLimited;
    public int TransmitMemorialPieceAmount;
    public int TransmitGoldAmount;
    public DateTime StartAt;
    public DateTime EndAt;

    /// <summary>
    /// Both icon methods go by GiftItemId, not by the id of the page.
    /// </summary>
    public string GetIconPath() => CommonItem.GetItemIconExternalPath(CommonItemType.GiftItem, GiftItemId, 0);

    public string GetIconName() =>
        CommonItem.GetItemIconName(CommonItemType.GiftItem, GiftItemId, CommonItem.IconSizeType.Small);
}

[Serializable]
public class GiftItemBookMission
{
    public GiftItemBookMissionType MissionType;
    public string Name;
    public CommonItem RewardItem;
}

[Serializable]
public class GiftItemLocalInfo
{
    public AreaType AreaType;
}
