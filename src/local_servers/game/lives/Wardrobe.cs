using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What viewers put on the performers of a live. An ornament is paid for once for each performer, who then wears it or not, as the viewer likes, until the live ends.</summary>
static class Wardrobe
{
    public static UsedOrnaments Of(Call call, int live) =>
        call.Find<UsedOrnaments>(live.ToString()) ?? new UsedOrnaments();

    /// <summary>Puts on an ornament that the user holds, or has used on this performer before. Returns the user's points in the live.</summary>
    public static int Use(Call call, LiveForUser live, CommonItem ornament, int performer, ResponseBase answer)
    {
        if (!live.PellomaIds.Contains(performer))
            throw new Refusal(ErrorType.Notification, "いま、ステージにいません。");
        if (Of(call, live.Id).Has(ornament, performer))
            return Fans.PointsInLive(call, live.Id);
        Take(call, ornament);
        return Dress(call, live, ornament, [performer], answer);
    }

    /// <summary>The request doesn't say for whom, so what fits everybody is paid for on all who are there.</summary>
    public static int Buy(Call call, LiveForUser live, ShopItem article, ResponseBase answer)
    {
        var ornament = new CommonItem { Type = article.ItemType, Id = article.ItemId };
        var owner = About(call, ornament).PellomaId;
        return Dress(call, live, ornament, owner == 0 ? live.PellomaIds : [owner], answer);
    }

    /// <summary>Nobody pays for what would never be seen.</summary>
    /// <param name="performers">On whom it is paid for.</param>
    static int Dress(Call call, LiveForUser live, CommonItem ornament, int[] performers, ResponseBase answer)
    {
        if (!performers.Any(performer => call.Server.Lives.IsStillSeen(live.Id, performer)))
            throw new Refusal(
                ErrorType.Notification,
                "もう、ステージから帰りました。つぎのライブで、着せてみましょう。"
            );
        var (name, _, points) = About(call, ornament);
        var used = Of(call, live.Id);
        foreach (var performer in performers)
        {
            used.Add(ornament, performer);
            Medals.Count(call, performer, Medals.Deed.Costume, 1, answer);
        }
        call.Save(used, live.Id.ToString());
        call.Server.Lives.Dress(live.Id, call.User, performers is [var only] ? only : 0, name);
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

    /// <summary>What the user has put on performers in one live.</summary>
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
