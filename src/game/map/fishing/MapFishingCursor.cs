/*
 * Places the aiming mark on the terrain and reports whether it lies over water; after a fish has
 * touched the float, it runs the timed chain of nibbles, bite and miss. Init comes first, as the
 * other methods need its dispatcher and settings. SetPos handles each move, while
 * ActionReactionRing starts the chain, whose steps send events and open and close IsInsideArea.
 * HideActionRing ends the chain early and brings the aiming mark back.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Marks where the float goes. Once the float is there, this tells when a fish nibbles, bites, and is gone.</summary>
public class MapFishingCursor : Component
{
    public enum Event
    {
        /// <summary>With true over water.</summary>
        CheckWater = 0,
        MissFish = 1,
        FishHit = 2,
        FishPeck = 3,
    }

    const float RAYCAST_OFFSET = 0.3f;
    const string REACTION_ANIM_HIT_NAME = "Hit",
        REACTION_ANIM_PICK_NAME = "Pick";

    SpriteRenderer m_Cursor;
    SceneObject m_CursorRoot;
    SceneObject m_ActionRoot;
    Animator m_ReactionAnim;
    Color m_WaterColor,
        m_LandColor;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    [NonSerialized]
    MapFishingManager.TmpFishingCursorSetting m_TmpCursorSetting;

    [NonSerialized]
    SceneObject? m_FloatAlphaObj;
    TweenChain? m_RingActionSequence;
    /// <summary>
    /// The state last reported, so that CheckWater is sent only on a change.
    /// </summary>
    bool m_IsHitWater;

    /// <summary>True while a fish bites: it is caught if the player pulls now.</summary>
    public bool IsInsideArea { get; private set; }

    public void Init(
        Vector3 position,
        SceneObject? floatMarker,
        IDispatcher dispatcher,
        MapFishingManager.TmpFishingCursorSetting setting
    )
    {
        // SetPos below may already send CheckWater, so the dispatcher has to be set before it.
        m_Dispatcher = dispatcher;
        m_TmpCursorSetting = setting;
        m_FloatAlphaObj = floatMarker?.Copy(Object);
        SetPos(position);
        ShowAim(true);
        // Set to the opposite of the truth, so that the check sees a change and sets colour and
        // listeners even if the cursor starts on land.
        m_IsHitWater = !IsOnWater;
        CheckHitWatar();
    }

    /// <summary>
    /// Aiming mark and action ring exclude each other; the float marker goes with the aiming mark.
    /// </summary>
    void ShowAim(bool isShow)
    {
        m_CursorRoot.ActiveSelf = isShow;
        m_ActionRoot.ActiveSelf = !isShow;
        m_FloatAlphaObj?.ActiveSelf = isShow;
    }

    public void SetPos(Vector3 position)
    {
        Transform.Position = GoogleMapManager.GetObjectPosFromTerrain(position, RAYCAST_OFFSET);
        CheckHitWatar();
    }

    public void InputMove(Vector3 way) => SetPos(Transform.Position + way);

    bool IsOnWater => GoogleMapManager.IsTopTargetField(FieldType.Water, Transform.Position);

    void CheckHitWatar()
    {
        if (IsOnWater == m_IsHitWater)
            return;
        m_IsHitWater = !m_IsHitWater;
        m_Cursor.Color = m_IsHitWater ? m_WaterColor : m_LandColor;
        m_Dispatcher.Dispatch(Event.CheckWater, m_IsHitWater);
    }

    /// <summary>Hides the mark for aiming once the float is in the water.</summary>
    public void ShowActionRing() => ShowAim(false);

    /// <summary>Stops the float's animation of a nibbling or biting fish.</summary>
    public void HideActionRing()
    {
        m_RingActionSequence?.Kill();
        m_RingActionSequence = null;
        IsInsideArea = false;
        ShowAim(true);
    }

    /// <summary>Lets the fish nibble some times, then bite for `hitTime` seconds.</summary>
    public void ActionReactionRing(float hitTime)
    {
        // A second chain beside the first would send its own bites and misses.
        m_RingActionSequence?.Kill();
        m_RingActionSequence = new TweenChain(this);
        var setting = m_TmpCursorSetting;
        // The upper bound is kept above the lower one: with both settings at 2, the range is 2 to
        // 3 rather than empty.
        var nibbles = Dice.Range(
            setting.FishingActionCountMin,
            Math.Max(setting.FishingActionCountMin + 1, setting.FishingActionCountMax)
        );
        for (; nibbles > 0; nibbles--)
            m_RingActionSequence.Wait(Pause()).Call(Peck);
        // With two nibbles the order is pause, peck, pause, peck, pause, hit, `hitTime`, miss.
        // Each pause is drawn anew.
        m_RingActionSequence.Wait(Pause()).Call(Hit).Wait(hitTime).Call(Miss);

        float Pause() => Dice.Range(setting.FishingActionIntervalMin, setting.FishingActionIntervalMax);
    }

    void Peck()
    {
        m_ReactionAnim.Play(REACTION_ANIM_PICK_NAME, 0);
        m_Dispatcher.Dispatch(Event.FishPeck);
    }

    void Hit()
    {
        // Set before the event goes out, so that its handlers already see the bite as open. Miss
        // closes it in the same order.
        IsInsideArea = true;
        m_ReactionAnim.Play(REACTION_ANIM_HIT_NAME, 0);
        m_Dispatcher.Dispatch(Event.FishHit);
    }

    void Miss()
    {
        IsInsideArea = false;
        m_Dispatcher.Dispatch(Event.MissFish);
    }

    /// <summary>
    /// Keeps the chain from calling into a destroyed cursor.
    /// </summary>
    protected override void OnDestroyed() => m_RingActionSequence?.Kill();
}
