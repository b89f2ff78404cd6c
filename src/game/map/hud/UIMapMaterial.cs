/*
 * Runs a panel as a state machine that OnFrame steps once a frame: Idle, Fire, Open, Run, Close,
 * then Idle again or Fire if finds are waiting. CollectItem queues finds and wakes the panel, and
 * CountNext takes them off one by one during Run. Notify queues the server's amounts, which
 * OnFrame applies only in Idle. Both paths write to the same list of materials, so this order
 * keeps a count in progress from being overwritten.
 */
using Brevant;
using Brevant.Net;

/// <summary>Slides in from the right when the robot finds materials, and counts them up. It keeps amounts of its own, and takes over those of the server only while the panel is closed.</summary>
public class UIMapMaterial : Component, IUserItemListener
{
    public const string AssetPath = "UI/UIMapMaterial";

    const float MovePos = 1000,
        MoveDuration = 0.75f,
        PlaySequenceScale = 1.25f,
        PlaySequenceDuration = 0.25f;

    public enum State
    {
        Idle = 0,

        /// <summary>The panel, still outside of the screen, gets the picture of the next item.</summary>
        Fire = 1,
        Open = 2,
        Run = 3,
        Close = 4,
    }

    public class Param
    {
        public List<UserItem> MaterialList = [];
    }

    public class MaterialInfo
    {
        public int ItemId;
        public int Amount;
        public int Capacity;
    }

    Transform m_SliderRoot;
    Transform m_ItemRoot;
    ImageBundleHelper m_MaterialImageHelper;
    Text m_AmountLabel;

    /// <summary>
    /// Finds not yet counted. The head stays queued through Fire and Open, because ShowKind only
    /// peeks at it and CountNext removes it.
    /// </summary>
    readonly Queue<ItemSet> m_FireItemQueue = new(10);
    readonly Queue<UserItem> m_SyncDataQueue = new(10);
    readonly List<MaterialInfo> m_MaterialInfoList = [];
    State m_State;
    /// <summary>
    /// 0 is fully outside, 1 is at rest; Slide keeps it within that range.
    /// </summary>
    float m_SliderRate;

    /// <summary>
    /// The find counted last, which decides whether the next one fits the open panel. Null from the
    /// end of Close until the first count.
    /// </summary>
    [NonSerialized]
    ItemSet? m_CurrentItem;

    [NonSerialized]
    Tween? m_Sequence;

    public void Initialize(Param param)
    {
        // An item without its master entry gets int.MaxValue as capacity, so the cap in CountNext
        // doesn't limit it.
        foreach (var held in param.MaterialList)
            m_MaterialInfoList.Add(
                new()
                {
                    ItemId = held.ItemId,
                    Amount = held.Amount,
                    Capacity = held.item?.Capacity ?? int.MaxValue,
                }
            );
        Slide(0);
    }

    /// <summary>Hides the panel without stopping its count, so that it has gone when the player comes back.</summary>
    public void Show(bool isShown) => m_SliderRoot.Object.ActiveSelf = isShown;

    protected override void OnEnabled()
    {
        if (UserManager.IsValid())
            UserManager.I.RegisterListUserItemListener(this);
    }

    protected override void OnDisabled()
    {
        if (UserManager.IsValid())
            UserManager.I.UnRegisterListUserItemListener(this);
    }

    public void InitializeNotify(UserItem? item) { }

    /// <summary>
    /// Only queues the amount. Applied at once, it would make the number jump ahead of finds that
    /// are still to be counted.
    /// </summary>
    public void Notify(UserItem? item)
    {
        if (item is not null)
            m_SyncDataQueue.Enqueue(item);
    }

    public void AddAmount(int amount) { }

    public void CollectItem(ItemSet item)
    {
        // Has to come before the find is shown or counted, since ShowKind and CountNext skip an
        // item that Find doesn't know.
        AddKind(item.ItemId);
        m_FireItemQueue.Enqueue(item);
        // A closing panel that still shows this kind turns round from where it is, without Fire,
        // as its picture is already right. Another kind waits in the queue until Close ends.
        if (m_State == State.Idle)
            m_State = State.Fire;
        else if (m_State == State.Close && m_CurrentItem?.ItemId == item.ItemId)
            m_State = State.Open;
    }

    protected override void OnFrame()
    {
        // Amounts are applied in order of arrival, so the last one for an item wins. Those of
        // items not in the list are dropped; AddKind reads the amount afresh when such an item is
        // found.
        if (m_State == State.Idle)
            while (m_SyncDataQueue.TryDequeue(out var told))
                if (Find((uint)told.ItemId) is { } known)
                    known.Amount = told.Amount;
        switch (m_State)
        {
            case State.Fire:
                ShowKind(m_FireItemQueue.Peek().ItemId);
                m_State = State.Open;
                break;
            case State.Open:
                Slide(m_SliderRate + Clock.Delta / MoveDuration);
                // The exact comparison works because Clamp returns 1 itself once the rate reaches
                // or passes it.
                if (m_SliderRate == 1)
                    m_State = State.Run;
                break;
            // Waits until the animation of the previous count has ended, so finds are counted one
            // at a time.
            case State.Run when m_Sequence is not { IsPlaying: true }:
                CountNext();
                break;
            case State.Close:
                Slide(m_SliderRate - Clock.Delta / MoveDuration);
                if (m_SliderRate > 0)
                    break;
                // Forgotten so that the next opening accepts a first find of whatever kind.
                m_CurrentItem = null;
                m_State = m_FireItemQueue.Count > 0 ? State.Fire : State.Idle;
                break;
        }
    }

    MaterialInfo? Find(uint id) => m_MaterialInfoList.Find(material => material.ItemId == id);

    /// <summary>Adds an item to the list that isn't there yet, because it is no material (such as coins) or the player never had one.</summary>
    void AddKind(uint id)
    {
        if (Find(id) is null && MasterDataManager.I.FindItem((int)id) is { } master)
            m_MaterialInfoList.Add(
                new()
                {
                    ItemId = master.Id,
                    Amount = UserManager.IsValid() ? UserManager.I.GetItemAmount(master.Id) : 0,
                    Capacity = master.Capacity,
                }
            );
    }

    void ShowKind(uint id)
    {
        if (Find(id) is not { } material)
            return;
        m_MaterialImageHelper.Load($"ItemIcon/{id}", "IconSmall");
        m_AmountLabel.Value = material.Amount.ToString();
    }

    /// <summary>Counts up the next item, or closes the panel first when that is of another kind.</summary>
    void CountNext()
    {
        // Closes when nothing is left or the kind changes. With items 5, 5, 7 queued, both 5s are
        // counted in one opening, then the panel closes and comes back for 7.
        if (!m_FireItemQueue.TryPeek(out var next) || m_CurrentItem is not null && m_CurrentItem.ItemId != next.ItemId)
        {
            m_State = State.Close;
            return;
        }
        m_CurrentItem = m_FireItemQueue.Dequeue();
        // The find is already off the queue, so an unknown item is skipped and the next frame goes
        // on with the one after it.
        if (Find(next.ItemId) is not { } material)
            return;
        // Stops at the capacity: 95 held plus 10 found with room for 99 gives 99.
        material.Amount = (int)Math.Min(material.Capacity, material.Amount + next.Amount);
        PlayAnimation(material.Amount);
    }

    void PlayAnimation(int amount) =>
        m_Sequence = new TweenChain(this)
            .Wait(PlaySequenceDuration)
            .Call(() => m_AmountLabel.Value = amount.ToString())
            .Append(m_ItemRoot.ScaleTo(new Vector3(PlaySequenceScale), PlaySequenceDuration))
            .Append(m_ItemRoot.ScaleTo(Vector3.One, PlaySequenceDuration));

    void Slide(float rate)
    {
        m_SliderRate = Math.Clamp(rate, 0, 1);
        // Squaring makes the panel slow down towards its place: at rate 0.5 it is 1000 * 0.25 =
        // 250 away, with three quarters of the path done.
        var away = 1 - m_SliderRate;
        m_SliderRoot.LocalPosition = new Vector3(MovePos * away * away, 0, 0);
    }
}
