namespace Brevant.Net;

[Serializable]
public class UserItem
{
    [NonSerialized] public Item? item;
    public int ItemId;
    public int Amount;
    public bool IsNew;
}
