/*
 * Runs the life of timed items on the robot: use, wear, expiry and break. A used item goes to
 * RoboUsedItemController, which holds the list; on LoadEnd the effect is shown and the Garage puts
 * the part on. OnFrame collects items without time left in m_ExpiredItems and, one at a time and
 * only on the walk, starts BreakItem, which puts the player's own part back and announces the
 * loss. Init must run first, since the other steps need the manager and the controller.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>Puts items that work for a time on the robot, and takes them off when their time is over and nothing else goes on.</summary>
public class MapRoboUsedItemManager : Component
{
    public enum Event
    {
        CloseDetail = 0,
    }

    const string BreakEffPath = "Map/Player/MoveEffects/Destroy/EffMove_Destroy_M";

    /// <summary>Seconds.</summary>
    const float BreakStep = 0.5f,
        BreakEffectLife = 1,
        UseEffectLife = 2;

    MapPlayerManager m_Mgr;
    IMapUIStacker? m_Stacker;
    RoboUsedItemController m_RoboUsedItemCtrl;

    [NonSerialized]
    SceneObject? m_BreakEffRef;

    /// <summary>Items whose time is over: they are taken off when there is time for it.</summary>
    readonly List<RoboUsedItem> m_ExpiredItems = [];
    /// <summary>
    /// True while BreakItem runs, so that OnFrame doesn't begin a second one during its waits.
    /// </summary>
    bool m_IsBreaking;

    IDispatcher Dispatcher => m_Mgr.Dispatcher;

    public IRoboUsedItem[] GetUsedItems() => [.. m_RoboUsedItemCtrl.UsedItems];

    public RoboUsedItem? GetUsedItem(EquipmentType type) =>
        m_RoboUsedItemCtrl.UsedItems.FirstOrDefault(item => item.GetEquipmentType() == type);

    public void Init(MapPlayerManager manager, IMapUIStacker? stacker)
    {
        m_Mgr = manager;
        m_Stacker = stacker;
        Dispatcher.Bind(this);
        m_RoboUsedItemCtrl = new RoboUsedItemController(this, Dispatcher);
        ResourceManager
            .I.Load<SceneObject>(BreakEffPath)
            .AddOwner(this)
            .ToFuture()
            .ObserveSuccess(effect => m_BreakEffRef = effect);
        m_RoboUsedItemCtrl.CreateCheck();
    }

    [EventHandler(MapStateMain.Event.UseBoostItem)]
    void OnUseBoostItem(UserConsumableItem used)
    {
        if (MasterDataManager.I.FindConsumableItem(used.ConsumableItemId) is { } item)
            m_RoboUsedItemCtrl.OnUseBoostItem((ItemEffectType)item.ItemEffectType);
    }

    [EventHandler(RoboUsedItem.Event.LoadEnd)]
    void OnLoadEnd(RoboUsedItem item)
    {
        // An inactive player gets neither effect nor sound, but the part is put on all the same.
        if (m_Mgr.IsPlayerActive)
        {
            m_Mgr.EffectController!.CreateBodyEffect(item.GetItemEffectType(), item.UseEffRef)?.Destroy(UseEffectLife);
            SoundManager.I.PlaySe(item.GetEquipSE());
        }
        // Wear gets SetModel as its callback, and an item that already has a model isn't put on
        // again.
        if (item.IsEquiped && item.Model is null)
            m_Mgr.Garage.Wear(item.GetEquipmentType(), item.GetModelID(), item.SetModel);
    }

    /// <summary>Called when the player puts another part in the place of an item, or the item back on.</summary>
    public void OnChangeParts(EquipmentType type, SceneObject? model, int modelId)
    {
        if (GetUsedItem(type) is not { } item)
            return;
        // For an item with model 12, a change to 7 clears IsEquiped and the model, and a change
        // back to 12 sets both again.
        item.IsEquiped = modelId == item.GetModelID();
        item.SetModel(item.IsEquiped ? model : null);
    }

    protected override void OnFrame()
    {
        // An item is announced as expired once for as long as it stays in the list. The test is
        // for exactly zero, so GetRemain must stop there and not go below.
        foreach (var item in m_RoboUsedItemCtrl.UsedItems)
            if (item.GetRemain() == TimeSpan.Zero && !m_ExpiredItems.Contains(item))
            {
                m_ExpiredItems.Add(item);
                Dispatcher.Dispatch(RoboUsedItem.Event.Expire, item);
            }
        // The player may have used another item of the same kind meanwhile, which makes the first last longer.
        m_ExpiredItems.RemoveAll(static item => item.GetRemain() > TimeSpan.Zero);
        if (m_ExpiredItems.Count > 0 && !m_IsBreaking && m_Mgr.IsOnWalk)
            Run(BreakItem(m_ExpiredItems[0]));
    }

    IEnumerator BreakItem(RoboUsedItem item)
    {
        m_IsBreaking = true;
        // Held until the iterator ends, so the lock lasts through both waits.
        using var _ = InputManager.I.UIBlocker.HandledLock();
        m_Mgr.StopMove();
        SoundManager.I.PlaySe(SoundId.SE.MapBreakLeg);
        var place = m_Mgr.Robot!.GetPartsInfo(item.GetEquipmentType())!;
        if (m_BreakEffRef?.Copy(place.Locator) is { } puff)
        {
            puff.Transform.Position = item.Model is { } model ? MiddleOf(model) : place.Locator.Position;
            puff.Destroy(BreakEffectLife);
        }
        yield return WaitFor.Seconds(BreakStep);
        // If the player wears another part there, that one stays on and the second wait is
        // skipped: the break takes 0.5 seconds instead of 1.
        if (place.ModelId == item.GetModelID())
        {
            m_Mgr.Garage.Wear(
                item.GetEquipmentType(),
                UserManager.I.GetCurrentEquipmentModelId(item.GetEquipmentType()),
                null
            );
            yield return WaitFor.Seconds(BreakStep);
        }
        m_Mgr.EffectController!.DeleteBodyEffect(item.GetItemEffectType());
        // The item must leave both lists: if it stayed among the used items, OnFrame would find it
        // at zero and break it again.
        m_ExpiredItems.Remove(item);
        m_RoboUsedItemCtrl.Remove(item);
        m_IsBreaking = false;
        Dispatcher.Dispatch(
            UIMapMain.ReceiveEvent.BreakBoostItem,
            new UIMapMain.UIRoboUsedItemParam(
                new UIMapPopup.Param { Msg = item.GetBreakText(), IconAssetPath = item.GetIconAssetPath() },
                item
            )
        );
    }

    /// <summary>
    /// The mean of the renderers' centres, without regard to their size: heights 1 and 3 give 2. A
    /// model without renderers gives its own position, which also avoids a division by zero.
    /// </summary>
    static Vector3 MiddleOf(SceneObject model)
    {
        var parts = model.GetAllInChildren<Renderer>();
        return parts.Count == 0
            ? model.Transform.Position
            : parts.Aggregate(Vector3.Zero, static (sum, part) => sum + part.Bounds.Center) / parts.Count;
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus()
    {
        foreach (var item in m_RoboUsedItemCtrl.UsedItems)
            item.OnFocus();
    }

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnEndUnFocus()
    {
        foreach (var item in m_RoboUsedItemCtrl.UsedItems)
            item.OnEndUnFocus();
    }

    /// <summary>
    /// Without a stacker the click does nothing.
    /// </summary>
    [EventHandler(UIUsedItem.Event.OnClick)]
    void OnClickItem(IRoboUsedItem item) =>
        m_Stacker?.Push<UIUsedItemDetail>(
            UIUsedItemDetail.AssetPath,
            new UIUsedItemDetail.Param
            {
                UsedItem = item,
                canHideAnimation = false,
                OnClose = () =>
                {
                    m_Stacker.Pop();
                    Dispatcher.Dispatch(Event.CloseDetail);
                },
            }
        );
}
