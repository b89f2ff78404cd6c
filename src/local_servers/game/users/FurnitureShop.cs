using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What the furniture shop sells to a user, and what of it he hasn't looked at yet.</summary>
static class FurnitureShop
{
    /// <summary>Some articles need a catalogue, most a rank.</summary>
    public static IEnumerable<MyRoomShopItem> Open(Call call)
    {
        var rank = call.User.RankGauge.Level;
        uint[] catalogues = [0, .. call.All<UserMyRoomCatalog>().Select(catalogue => catalogue.MyRoomCatalogId)];
        return call.Master.Tables.MyRoomShopItemList.Where(article =>
            article.RequiredRank <= rank && catalogues.Contains(article.CatalogId)
        );
    }

    /// <summary>Marks what he can have since his last visit. When his room opens he knows all that is there.</summary>
    public static void MarkNew(Call call)
    {
        if (!call.HasDone(DividedTutorialFlag.OpenMyRoom))
            return;
        int[] open = [.. Open(call).Select(article => article.GroupId).Distinct()];
        var known = call.Find<KnownFurniture>()?.Groups ?? [];
        int[] opened = [.. open.Except(known)];
        if (opened.Length == 0)
            return;
        call.Save(new KnownFurniture { Groups = [.. known, .. opened] });
        if (known.Length > 0)
            foreach (var group in opened)
                call.Change(new UserMyRoomShopItemGroup { MyRoomShopItemGroupId = (uint)group, IsNewBadge = true });
    }

    [Serializable]
    class KnownFurniture
    {
        public int[] Groups = [];
    }
}
