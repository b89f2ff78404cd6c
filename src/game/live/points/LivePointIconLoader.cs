/*
 * Picks, by the type of a reward or item, where its sprite comes from and returns it as a future.
 * LoadLivePointReward hands item rewards to LoadCommonItem and gives the other pictured kinds to
 * LoadAtlas, under a name made from the performer's id or the reward's text. A null result is a
 * success too, so callers have to check for it before they replace a picture.
 */
using System.Globalization;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant.Live;

/// <summary>Pictures of what a live's points bring. Kinds without one complete with none.</summary>
public static class LivePointIconLoader
{
    /// <summary>
    /// The private icon's id is padded to three digits, so 7 asks for "livelist_icon_private_007".
    /// A bingo text that is no number asks for card 0.
    /// </summary>
    public static IFuture<Sprite?> LoadLivePointReward(LiveGaugeReward reward, int pellomaId) =>
        reward.Type switch
        {
            LiveGaugeRewardType.LimitedYell or LiveGaugeRewardType.Item => reward.RewardItem is null
                ? None
                : LoadCommonItem(reward.RewardItem),
            LiveGaugeRewardType.PrivateLiveFinalized => LoadAtlas(
                AtlasType.LivePrivateChat,
                $"livelist_icon_private_{pellomaId:D3}"
            ),
            LiveGaugeRewardType.BingoCardFinalized => LoadAtlas(
                AtlasType.LiveBingo,
                $"ui_bingo_card_{ParseParam(reward)}"
            ),
            LiveGaugeRewardType.SpecialBossForTimeLimitedNamedArea => LoadSpecialBossIcon(),
            _ => None,
        };

    /// <summary>
    /// Coins have the same types as other items, so they are told apart first: their picture lies
    /// in the common atlas, not at the item's own path.
    /// </summary>
    public static IFuture<Sprite?> LoadCommonItem(CommonItem item) =>
        item.Type switch
        {
            CommonItemType.Gold
            or CommonItemType.Item
            or CommonItemType.GiftItem
            or CommonItemType.GiftPiece
            or CommonItemType.LimitedGiftItem => item.IsCoin()
                ? LoadAtlas(AtlasType.CommonUI, "Item_Coin_Gold")
                : ResourceManager.I.Load<Sprite>(item.GetItemIconExternalPath(), "Icon").ToFuture().Concat(Found),
            CommonItemType.MyRoomObject or CommonItemType.MyRoomDecoration => ResourceManager
                .I.LoadSingle<Sprite>(item.GetItemIconExternalPath())
                .Concat(Found),
            _ => None,
        };

    public static IFuture<Sprite?> LoadSpecialBossIcon() => LoadAtlas(AtlasType.LiveRewardList, "livelist_icon_boss");

    /// <summary>What a reward's text says as a number, 0 when it is none.</summary>
    public static int ParseParam(LiveGaugeReward reward) =>
        int.TryParse(reward.Param, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    static IFuture<Sprite?> None => FutureHelper.Success<Sprite?>(null);

    /// <summary>
    /// Returns the sprite unchanged; it only gives these loads the nullable result type of the
    /// other branches.
    /// </summary>
    static Sprite? Found(Sprite sprite) => sprite;

    static IFuture<Sprite?> LoadAtlas(AtlasType type, string name) =>
        ResourceManager
            .I.LoadAtlas(type)
            .Concat(atlas =>
            {
                var sprite = atlas.Find(name);
                // A missing name is logged but doesn't fail the future: the caller's success
                // handler still runs, with null.
                if (sprite is null)
                    AppLog.Live.Warning("atlas {0} has no {1}", type, name);
                return sprite;
            });
}
