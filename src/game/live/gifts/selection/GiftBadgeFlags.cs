/*
 * Gathers the ids of seen items and reports them in up to two requests, one for shop articles and
 * one for held items of three types. Add only collects; Send posts what has gathered, and an id
 * leaves its set only when its request succeeds. Clear forgets them unsent.
 */
using Brevant.Net;

namespace Brevant.Live;

/// <summary>New items that the player has seen, and that the server doesn't know of yet.</summary>
public class GiftBadgeFlags
{
    readonly HashSet<int> m_CheckedNewItems = [];
    /// <summary>
    /// Add and Send index this by type without a check, so a type without a set here would throw.
    /// </summary>
    readonly Dictionary<UILiveGiftSelect.UserItemType, HashSet<int>> m_UserItems = new()
    {
        [UILiveGiftSelect.UserItemType.GiftItem] = [],
        [UILiveGiftSelect.UserItemType.Ornament] = [],
        [UILiveGiftSelect.UserItemType.OrnamentSet] = [],
    };

    public void Add(int shopItemId) => m_CheckedNewItems.Add(shopItemId);

    public void Add(UILiveGiftSelect.UserItemPram item) => m_UserItems[item.ItemType].Add(item.Id);

    public void Clear()
    {
        m_CheckedNewItems.Clear();
        foreach (var ids in m_UserItems.Values)
            ids.Clear();
    }

    /// <summary>Sends the changed flags. After a failed request they are sent again the next time.</summary>
    public void Send()
    {
        if (m_CheckedNewItems.Count > 0)
        {
            // A copy, since ids may be added while the request runs: if 1 and 2 are sent and 3 is
            // added meanwhile, success removes 1 and 2 and keeps 3 for the next Send.
            int[] sent = [.. m_CheckedNewItems];
            var api = new LiveUpdateShopBadgeFlagApi { Param = { ShopItemIds = sent } };
            api.OnSuccess += _ => m_CheckedNewItems.ExceptWith(sent);
            NetworkManager.I.Request(api);
        }
        if (m_UserItems.Values.All(ids => ids.Count == 0))
            return;
        var seen = m_UserItems.ToDictionary(pair => pair.Key, pair => pair.Value.ToArray());
        var userApi = new LiveUpdateUserItemBadgeFlagApi
        {
            Param =
            {
                GiftItemIds = seen[UILiveGiftSelect.UserItemType.GiftItem],
                OrnamentItemIds = seen[UILiveGiftSelect.UserItemType.Ornament],
                OrnamentItemSetIds = seen[UILiveGiftSelect.UserItemType.OrnamentSet],
            },
        };
        userApi.OnSuccess += _ =>
        {
            foreach (var (type, ids) in seen)
                m_UserItems[type].ExceptWith(ids);
        };
        NetworkManager.I.Request(userApi);
    }
}
