/*
 * Turns the rewards of a `DropAppear` event into objects that stand in a ring around the robot and
 * are then picked up. Each object is loaded on its own and counts as arrived when its pick-up
 * completes or its load fails; the last arrival starts the toasts. The last toast in turn carries
 * the callback that dispatches `RankUp` or `NoRankUp`. `Init` has to run first, since it sets the
 * fields that this chain uses and binds the handler.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Toast = UIMapObjectToast.ItemType;

/// <summary>Shows the rewards of a battle or a dungeon around the robot, and moves them into it.</summary>
public partial class MapPlayerDropController : Component
{
    public enum Event
    {
        /// <summary>With a `UIMapObjectToast.Param`.</summary>
        CreateToast = 0,

        /// <summary>With a `MapStateMainRankUpParam`. Each drop ends with this event or the next one.</summary>
        RankUp = 1,
        NoRankUp = 2,
    }

    /// <summary>
    /// A coin reward is shown as this many objects, whatever its amount.
    /// </summary>
    const int CoinObjectNum = 5;

    /// <summary>Seconds.</summary>
    const float ItemDelay = 0.45f;

    /// <summary>Radius of the ring of items around the robot, in world units, and its random offsets in degrees.</summary>
    const float ItemRadius = 5,
        Jitter = 10;
    const float ItemPickupSpeed = 1.5f;
    const float GiftAdjustScale = 0.4f;
    const string GiftPath = "Live/Track/Objects/{0}",
        ItemPath = "Map/Effect/Inhaled";

    /// <summary>An item on the ground.</summary>
    class DropInfo(CommonItem item, Toast toast, string path)
    {
        public readonly CommonItem Item = item;
        public readonly Toast Toast = toast;
        public readonly string Path = path;
        /// <summary>
        /// Stays 1 except for gifts, whose size comes from `GiftScale`.
        /// </summary>
        public float Scale = 1;
        public Vector3 Position;

        /// <summary>True for the first object of an item, which has the toast and the sound. Several coins are one item.</summary>
        public bool IsHead = true;
    }

    /// <summary>
    /// Filled by `DropAppear` and read again by `Tell` after the flights, so it has to stay
    /// unchanged in between.
    /// </summary>
    readonly List<DropInfo> m_DropInfoList = [];
    IDispatcher m_Dispatcher;
    MapCharacter m_Chara;

    [NonSerialized]
    Camera m_Camera;
    MapResourceEffect m_Effects;
    IMapUIStacker? m_Stacker;

    /// <summary>True if something else comes next, so that the player can't walk on meanwhile.</summary>
    public bool IsFollowed { get; private set; }

    /// <summary>
    /// Binds last, when the fields that the handler needs are set.
    /// </summary>
    public void Init(MapPlayerParam map, MapCharacter character)
    {
        m_Dispatcher = map.Dispatcher;
        m_Camera = map.Camera;
        m_Effects = map.Effects;
        m_Stacker = map.Stacker;
        m_Chara = character;
        m_Dispatcher.Bind(this);
    }

    /// <summary>
    /// Without both records the result is all zeros, which `Tell` takes as no experience and no
    /// rank-up. With 900 experience at level 4 before and 1500 at level 5 after, it is 600, 4 and
    /// 5, so `IsRankUp` is true.
    /// </summary>
    public static LevelInfo CreateLevelInfo(LevelUp? level) =>
        level is { Before: { } before, After: { } after }
            ? new LevelInfo(after.Exp - before.Exp, before.Level, after.Level)
            : default;

    [EventHandler(MapStateMainDrop.Event.DropAppear)]
    void DropAppear(DropAppearParam param)
    {
        IsFollowed = param.IsFollowed;
        m_DropInfoList.Clear();
        // An item that `Describe` doesn't know is left out here, and so gets neither an object nor
        // a toast.
        foreach (var item in param.DropParam.DropItem ?? [])
            if (Describe(item) is { } info)
                m_DropInfoList.AddRange(info.Item.IsCoin() ? Coins(info) : [info]);
        PlaceRound();
        // Counts objects, not items: one gift and one coin reward make six flights but two toasts.
        // It is fixed before the first flight starts, so an early arrival can't end the count too
        // soon.
        var flying = m_DropInfoList.Count;
        // Without objects no arrival would ever call `Tell`, yet experience and the closing event
        // still have to go out.
        if (flying == 0)
            Tell(param);
        foreach (var info in m_DropInfoList)
            Fly(info, () =>
            {
                if (--flying == 0)
                    Tell(param);
            });
    }

    /// <summary>The look of an item on the ground; null for one without a model.</summary>
    static DropInfo? Describe(CommonItem item) =>
        item.IsGiftItemType()
            ? new DropInfo(item, Toast.Gift, string.Format(GiftPath, item.Id)) { Scale = GiftScale(item) }
        : item.IsCoin() ? new DropInfo(item, Toast.Coin, ItemPath + "Coin")
        : item.IsRedspark() ? new DropInfo(item, Toast.Redspark, ItemPath + "RedSpark")
        : item.IsGreenspark() ? new DropInfo(item, Toast.Greenspark, ItemPath + "GreenSpark")
        : item.IsBluespark() ? new DropInfo(item, Toast.Bluespark, ItemPath + "BlueSpark")
        : item.IsMemoryPiece() ? new DropInfo(item, Toast.MemoryPiece, ItemPath + "MemoryPiece")
        : null;

    static float GiftScale(CommonItem item)
    {
        // A gift without master data counts as small. The table starts at index 0, hence the size
        // less one.
        var size = GiftPieceUtility.ClampSizeIndexStoL(item.GetGiftItem()?.ObjectSize ?? GiftItemObjectSize.Small);
        return GiftPieceUtility.ALE_SCALE_SIZE[(int)size - 1] * GiftAdjustScale;
    }

    /// <summary>
    /// The first coin is the given object itself, which keeps `IsHead`; the others only add to the
    /// look.
    /// </summary>
    static IEnumerable<DropInfo> Coins(DropInfo first) =>
        Enumerable
            .Range(0, CoinObjectNum)
            .Select(i => i == 0 ? first : new DropInfo(first.Item, first.Toast, first.Path) { IsHead = false });

    void PlaceRound()
    {
        var angle = Dice.Range(0, MathF.Tau);
        foreach (var info in m_DropInfoList)
        {
            // The offset isn't added to `angle`, so errors don't pile up. Six objects stand 60
            // degrees apart, and with 10 degrees of play on each side neighbours keep at least 40.
            var (sine, cosine) = MathF.SinCos(angle + float.DegreesToRadians(Dice.Range(-Jitter, Jitter)));
            info.Position = GoogleMapManager.GetObjectPosFromTerrain(
                m_Chara.Transform.Position + new Vector3(sine, 0, cosine) * ItemRadius
            );
            angle += MathF.Tau / m_DropInfoList.Count;
        }
    }

    /// <summary>`onArrival` is called even if the item can't be shown.</summary>
    void Fly(DropInfo info, Action onArrival) =>
        ResourceManager
            .I.Load<SceneObject>(info.Path)
            .AddOwner(this)
            .ToFuture()
            .Observe(
                (template, error) =>
                {
                    // The component may be gone when the load ends. Then the arrival isn't
                    // reported either, and this drop sends no closing event.
                    if (!this.Exists())
                        return;
                    if (error is not null)
                    {
                        // A failed load counts as an arrival; otherwise the count would never
                        // reach 0 and the toasts of all items would be held back. The item keeps
                        // its toast, as it stays in the list.
                        onArrival();
                        return;
                    }
                    var item = template.Copy(Object);
                    // Physics and animation are switched off, so that they don't move the object
                    // against the pick-up.
                    if (item.Get<Body>() is { } body)
                        body.IsKinematic = true;
                    if (item.Get<Animator>() is { } animator)
                        animator.Enabled = false;
                    item.Transform.LocalScale = new Vector3(info.Scale);
                    // The lift off the ground shrinks with the object: at a scale of 0.4 it is 0.4
                    // of the calculated height.
                    item.Transform.Position =
                        info.Position + Vector3.UnitY * MapMathUtil.CalcAdjustObjectHeight(item) * info.Scale;
                    MapObjectPickUp.Create(
                        new()
                        {
                            Prefab = m_Effects.ItemInhaled01,
                            Effect = m_Effects.ItemGet,
                            Item = item,
                            Parent = Transform,
                            Position = item.Transform.Position,
                            Delay = ItemDelay,
                            Speed = ItemPickupSpeed,
                            Source = m_Chara.BodyOffset!,
                            IsPlayEffectAndSe = info.IsHead,
                            OnComplete = onArrival,
                        }
                    );
                }
            );

    /// <summary>Shows a toast for each item. The last one ends the drop.</summary>
    void Tell(DropAppearParam param)
    {
        // Exactly one of the three branches below passes on or calls `End`: the experience toast
        // if no item follows, else the last item's toast, or the direct call when there is no
        // toast at all.
        var level = CreateLevelInfo(param.DropParam.Level);
        var things = m_DropInfoList.FindAll(info => info.IsHead);
        if (level.Exp > 0)
            CreateObjectToast("", level.Exp, Toast.Exp, things.Count == 0 ? End : null);
        // Compares references, so that two equal rewards don't both end the drop.
        foreach (var info in things)
            CreateObjectToast(info.Item.Name, info.Item.Amount, info.Toast, info == things[^1] ? End : null);
        if (things.Count == 0 && level.Exp <= 0)
            End();

        // Runs once per drop. `RankUp` takes the ranks from `level`, while missing rewards and
        // parameters become empty arrays.
        void End()
        {
            if (!level.IsRankUp)
            {
                m_Dispatcher.Dispatch(Event.NoRankUp);
                return;
            }
            m_Dispatcher.Dispatch(
                Event.RankUp,
                new MapStateMainRankUpParam
                {
                    Reward = param.DropParam.RankUpItem ?? [],
                    RankUpParameter = param.DropParam.RankUpParameter ?? [],
                    BeforeRank = level.Before,
                    AfterRank = level.After,
                    Stacker = m_Stacker!,
                    ExistsClearedQuest = param.ExistsClearedQuest,
                }
            );
        }
    }

    /// <summary>
    /// Only sends the event; `onComplete` is left to the toast's receiver, and the end of a drop
    /// depends on that call. Null means that nothing waits for this toast.
    /// </summary>
    public void CreateObjectToast(string name, int amount, Toast type, Action? onComplete) =>
        m_Dispatcher.Dispatch(
            Event.CreateToast,
            new UIMapObjectToast.Param
            {
                Name = name,
                Amount = amount,
                Type = type,
                Source = m_Chara.BodyOffset!,
                Camera = m_Camera,
                OnComplete = onComplete,
            }
        );
}
