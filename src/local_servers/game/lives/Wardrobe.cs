using Brevant.Net;

namespace LocalServers.Game;

/// What viewers put on the performers of a live. Whoever wears it is paid for: till the end of the live it goes on and off as the viewer likes.
static class Wardrobe
{
    public static UsedOrnaments Of(Call call, int live) =>
        call.Find<UsedOrnaments>(live.ToString()) ?? new UsedOrnaments();

    /// Puts on an ornament that the user holds, or has used on this performer before. Returns the user's points in the live.
    public static int Use(Call call, LiveForUser live, CommonItem ornament, int performer, ResponseBase answer)
    {
        if (!live.PellomaIds.Contains(performer))
            throw new Refusal(ErrorType.Notification, "いま、ステージにいません。");
        if (Of(call, live.Id).Has(ornament, performer))
            return Fans.PointsInLive(call, live.Id);
        Take(call, ornament);
        return Dress(call, live, ornament, performer, [performer], answer);
    }

    /// The request doesn't say for whom, so what fits everybody is paid for on all who are there.
    public static int Buy(Call call, LiveForUser live, ShopItem article, ResponseBase answer)
    {
        var ornament = new CommonItem { Type = article.ItemType, Id = article.ItemId };
        var owner = About(call, ornament).PellomaId;
        return owner == 0
            ? Dress(call, live, ornament, live.PellomaId, live.PellomaIds, answer)
            : Dress(call, live, ornament, owner, [owner], answer);
    }

    /// <param name="performers">On whom it is paid for.</param>
    static int Dress(
        Call call,
        LiveForUser live,
        CommonItem ornament,
        int wearer,
        int[] performers,
        ResponseBase answer
    )
    {
        var (name, _, points) = About(call, ornament);
        var used = Of(call, live.Id);
        foreach (var performer in performers)
            used.Add(ornament, performer);
        call.Save(used, live.Id.ToString());
        call.Server.Lives.Dress(live.Id, call.User, wearer, name);
        Medals.Count(call, wearer, Medals.Deed.Costume, 1, answer);
        return LiveRewards.Earn(call, live, points, answer);
    }

    static (string Name, int PellomaId, int Points) About(Call call, CommonItem ornament)
    {
        var tables = call.Master.Tables;
        if (ornament.Type == CommonItemType.OrnamentItem && tables.OrnamentItemList.GetOrnament(ornament.Id) is { } one)
            return (one.Name, one.PellomaId, one.LivePoint);
        if (
            ornament.Type == CommonItemType.OrnamentItemSet
            && tables.OrnamentItemSetList.GetOrnamentSet(ornament.Id) is { } set
        )
            return (set.Name, set.PellomaId, set.LivePoint);
        throw new Refusal(ErrorType.Notification, "この衣装は、見つかりません。");
    }

    static void Take(Call call, CommonItem ornament)
    {
        var id = ornament.Id.ToString();
        if (ornament.Type == CommonItemType.OrnamentItem && call.Find<UserOrnamentItem>(id) is { Amount: > 0 } one)
        {
            one.Amount--;
            call.Change(one);
        }
        else if (
            ornament.Type == CommonItemType.OrnamentItemSet
            && call.Find<UserOrnamentItemSet>(id) is { Amount: > 0 } set
        )
        {
            set.Amount--;
            call.Change(set);
        }
        else
            throw new Refusal(ErrorType.Notification, "この衣装は、もう残っていません。");
    }

    /// What the user has put on performers in one live.
    [Serializable]
    public class UsedOrnaments
    {
        public UsedOrnamentItem[] Items = [];
        public UsedOrnamentItemSet[] Sets = [];

        public bool Has(CommonItem ornament, int performer) =>
            ornament.Type == CommonItemType.OrnamentItemSet
                ? Sets.Any(set => set.OrnamentItemSetId == ornament.Id && set.PellomaId == performer)
                : Items.Any(item => item.OrnamentItemId == ornament.Id && item.PellomaId == performer);

        public void Add(CommonItem ornament, int performer)
        {
            if (ornament.Type == CommonItemType.OrnamentItemSet)
                Sets = [.. Sets, new UsedOrnamentItemSet { OrnamentItemSetId = ornament.Id, PellomaId = performer }];
            else
                Items = [.. Items, new UsedOrnamentItem { OrnamentItemId = ornament.Id, PellomaId = performer }];
        }
    }
}
