/*
 * Builds what is seen of each item in up to three loads: a carrier at the locator, a model on the
 * carrier, and an icon on the model if the item has no model of its own. Each load starts in the
 * success callback of the one before, so a failed load ends the chain for that item only. Coins
 * are complete with their carrier.
 */
using Brevant;
using Brevant.Net;
using static MapTreasureBox;

/// <summary>Shows the things that rise out of an opened treasure box, each at a place of its own.</summary>
static class MapTreasureReward
{
    /// <summary>
    /// The name of the RewardType member is appended, so renaming Coin or Item changes the path
    /// that is loaded.
    /// </summary>
    const string CarrierPath = "Map/TreasureBox/MapTreasureBox_",
        PlainModelPath = "ItemObjects";

    /// <summary>The things face `look`. The place of a thing that can't be loaded stays empty.</summary>
    public static void Show(CommonItem[] items, SceneObject locators, Transform look)
    {
        // Zip ends with the shorter side: of five items at three locators, the last two aren't
        // shown.
        foreach (var (item, locator) in items.Zip(locators.Children.ToArray()))
            Show(item, locator, look);
        SoundManager.I.PlaySe(SoundId.SE.TakeOutItem);
    }

    static void Show(CommonItem item, SceneObject locator, Transform look)
    {
        var type = TypeOf(item);
        Load<SceneObject>(CarrierPath + (type == RewardType.Coin ? RewardType.Coin : RewardType.Item), null, template =>
        {
            // The box may have been destroyed while the carrier was loading.
            if (locator.IsDestroyed)
                return;
            var carrier = template.Copy(locator);
            // Sets the world rotation, so that the carrier doesn't take over the turn of its
            // locator.
            carrier.Transform.Rotation = Quaternion.Identity;
            if (type != RewardType.Coin && carrier.Find("Material/Item/Offset") is { } place)
                PutOn(place, item, type, look);
        });
    }

    /// <summary>Puts the thing on its carrier: its own model, or a plain one with its icon.</summary>
    static void PutOn(SceneObject place, CommonItem item, RewardType type, Transform look)
    {
        // Other types, such as Gold or Parts, get the plain model, whose sprite ShowIcon replaces.
        var hasModel = type is RewardType.Item or RewardType.QuestHint;
        Load<SceneObject>(
            hasModel ? CommonItem.GetItemObjectExternalPath(item.Type, item.Id) : PlainModelPath,
            "Model",
            template =>
            {
                if (place.IsDestroyed)
                    return;
                var model = template.Copy(place);
                model.Transform.Rotation = look.Rotation;
                if (!hasModel)
                    ShowIcon(model, item, type);
            }
        );
    }

    static void ShowIcon(SceneObject model, CommonItem item, RewardType type) =>
        Load<Sprite>(IconPath(item, type), IconName(item, type), icon =>
        {
            if (model.GetInChildren<SpriteRenderer>() is { } picture)
                picture.Sprite = icon;
        });

    static void Load<T>(string path, string? name, Action<T> onLoad)
        where T : class
    {
        var load = name is null ? ResourceManager.I.Load<T>(path) : ResourceManager.I.Load<T>(path, name);
        // Errors are ignored because a missing asset should only leave its place empty; onLoad
        // then isn't called.
        load.IgnoreError();
        load.ObserveSuccess(onLoad);
    }

    static string IconPath(CommonItem item, RewardType type) =>
        type == RewardType.Gold ? CommonItem.GetTreasureGoldIconExternalPath() : item.GetItemIconExternalPath();

    /// <summary>The name of the icon in its bundle; null for the bundle's main asset.</summary>
    static string? IconName(CommonItem item, RewardType type) =>
        type switch
        {
            RewardType.Consum => CommonItem.GetIconSizeName(CommonItem.IconSizeType.Small),
            RewardType.Parts => CommonItem.GetItemIconName(item.Type, item.Id, CommonItem.IconSizeType.Normal),
            _ => null,
        };

    /// <summary>
    /// Coins are recognised before the type is looked at. The range from Leg to Color depends on
    /// the numeric order of CommonItemType, so a member put between them counts as Parts. GiftPiece
    /// shares the small icon of Consum, and an unlisted type appears as a coin.
    /// </summary>
    static RewardType TypeOf(CommonItem item) =>
        item.IsCoin()
            ? RewardType.Coin
            : item.Type switch
            {
                CommonItemType.Gold => RewardType.Gold,
                CommonItemType.Item => RewardType.Item,
                CommonItemType.MyRoomObject or CommonItemType.MyRoomDecoration => RewardType.Room,
                >= CommonItemType.Leg and <= CommonItemType.Color => RewardType.Parts,
                CommonItemType.ConsumableItem => RewardType.Consum,
                CommonItemType.QuestHint => RewardType.QuestHint,
                CommonItemType.GiftPiece => RewardType.Consum,
                _ => RewardType.Coin,
            };
}
