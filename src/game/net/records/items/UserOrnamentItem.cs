namespace Brevant.Net;

[Serializable]
public class UserOrnamentItem
{
    [NonSerialized]
    public OrnamentItem? ornament;
    public int OrnamentItemId;
    public int Amount;
    public DateTime? LastGrantedAt;
    public bool IsNew;

    public void ApplyUserOrnament(UserOrnamentItem other)
    {
        OrnamentItemId = other.OrnamentItemId;
        Amount = other.Amount;
    }

    public void ApplyOrnament(OrnamentItem[] masters) => ornament = masters.GetOrnament(OrnamentItemId);

    /// <summary>Of several masters with one id the last counts.</summary>
    public static void ApplyOrnament(List<UserOrnamentItem> ornaments, OrnamentItem[] masters)
    {
        foreach (var held in ornaments)
            held.ornament = masters.LastOrDefault(master => master.OrnamentItemId == held.OrnamentItemId)
                ?? held.ornament;
    }
}

[Serializable]
public class UserOrnamentItemSet
{
    [NonSerialized]
    public OrnamentItemSet? ornamentSet;
    public int OrnamentItemSetId;
    public int Amount;
    public DateTime? LastGrantedAt;
    public bool IsNew;

    public void ApplyUserOrnamentSet(UserOrnamentItemSet other)
    {
        OrnamentItemSetId = other.OrnamentItemSetId;
        Amount = other.Amount;
    }

    public void ApplyOrnamentSet(OrnamentItemSet[] masters) => ornamentSet = masters.GetOrnamentSet(OrnamentItemSetId);

    /// <summary>Of several masters with one id the last counts.</summary>
    public static void ApplyOrnamentSet(List<UserOrnamentItemSet> sets, OrnamentItemSet[] masters)
    {
        foreach (var held in sets)
            held.ornamentSet = masters.LastOrDefault(master => master.OrnamentItemSetId == held.OrnamentItemSetId)
                ?? held.ornamentSet;
    }
}

public static class UserOrnamentExtension
{
    public static UserOrnamentItem? GetUserOrnament(this List<UserOrnamentItem>? ornaments, int ornamentId) =>
        ornaments?.Find(ornament => ornament.OrnamentItemId == ornamentId);
}

public static class UserOrnamentSetExtension
{
    public static UserOrnamentItemSet? GetUserOrnamentSet(this List<UserOrnamentItemSet>? sets, int ornamentSetId) =>
        sets?.Find(set => set.OrnamentItemSetId == ornamentSetId);
}
