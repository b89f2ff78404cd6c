/*
 * Describes what a user owns for the room but keeps in storage, and the entries used to sell it.
 * Type decides whether name and saleability are read from the furniture record or the decoration
 * record.
 */
namespace Brevant.Net;

[Serializable]
public class UserMyRoomStorage : MyRoomArticle, IMyRoomSortElement
{
    public string UserMyRoomStorageId;
    public MyRoomItemType Type;
    public int Amount;
    public uint MyRoomItemId;
    public bool IsNewBadge;

    const int DecorationArea = 65535;

    public override bool IsObject => Type == MyRoomItemType.Object;
    protected override uint MasterId => MyRoomItemId;

    public int Area => AreaOr(DecorationArea);
    /// <summary>
    /// The record matching Type must exist: the exclamation marks only silence the compiler, and a
    /// null record throws here.
    /// </summary>
    public string Name => IsObject ? Object!.Name : Decoration!.Name;
    public bool IsSell => IsObject ? Object!.CanSell : Decoration!.CanSell;

    public int AmountValue => Amount;
    public int AreaValue => Area;
    public int IDValue => (int)MyRoomItemId;

    /// <summary>
    /// Changes only this object; nothing is sent to the server.
    /// </summary>
    public void DisableNewBadge() => IsNewBadge = false;
}

public enum MyRoomItemType
{
    Object = 1,
    Decoration = 2,
}

[Serializable]
public class SellMyRoomItem
{
    public MyRoomItemType Type;
    public uint Id;
    public int Amount;
}

[Serializable]
public class UserMyRoomObjectStorage
{
    public string UserMyRoomStorageId;
    public int Amount;
    public uint MyRoomObjectId;
}
