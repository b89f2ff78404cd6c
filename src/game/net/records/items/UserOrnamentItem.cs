namespace Brevant.Net;

[Serializable]
public class UserOrnamentItem
{
    [NonSerialized] public OrnamentItem? ornament;
    public int OrnamentItemId;
    public int Amount;
    public DateTime? LastGrantedAt;
    public bool IsNew;
}

[Serializable]
public class UserOrnamentItemSet
{
    [NonSerialized] public OrnamentItemSet? ornamentSet;
    public int OrnamentItemSetId;
    public int Amount;
    public DateTime? LastGrantedAt;
    public bool IsNew;
}
