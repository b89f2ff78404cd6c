using System.Collections;
using Brevant;
using Brevant.Net;

/// <summary>A treasure box in the world. When the robot opens it, its contents rise out of it.</summary>
public class MapTreasureBox : Component, IMapRaderObject
{
    /// <summary>The most characters in a line of the box's name.</summary>
    const int LongestRow = 7;

    const float ClosingSeconds = 1,
        VanishingSeconds = 2;

    public enum Event
    {
        MoveFloatOrigin = 0,
        Hide = 1,
        Show = 2,
        OnChangeAppear = 3,
    }

    /// <summary>The look of a thing that rises out of the box.</summary>
    public enum RewardType
    {
        Coin = 0,
        Item = 1,
        Consum = 2,
        Parts = 3,
        Room = 4,
        QuestHint = 5,
        Gold = 6,
    }

    /// <summary>The data of a box. The callbacks may be null.</summary>
    public record Param(
        Treasure Treasure,
        SceneObject Template,
        MapManager Map,
        NamedAreaCommon? Dungeon,
        Action<MapTreasureBox>? OnInArea,
        Action? OnOutArea,
        Action? OnFinish
    );

    [NonSerialized]
    Param m_Param;
    SceneObject? m_ModelRoot,
        m_LocatorRoot;
    Animator? m_Animator,
        m_EffectAnimator;
    Collider? m_Collider;
    MapTerrainRaycastHitController? m_RaycastCtrl;

    [NonSerialized]
    CommonItem[] m_Items = [];
    Transform? m_Look;
    bool m_IsAppeared,
        m_IsEntered,
        m_IsOpened,
        m_IsDestroy,
        m_IsNamed;
    bool m_IsShow = true;

    public string ID => m_Param.Treasure.UniqueId;
    public Treasure Treasure => m_Param.Treasure;

    /// <summary>The dungeon in which the box stands; null on the map.</summary>
    public NamedAreaCommon? DungeonData => m_Param.Dungeon;

    public bool IsOpened => m_IsOpened;

    /// <summary>True while the robot stands at it and can open it.</summary>
    public bool IsOffered => m_IsEntered && !m_IsOpened;

    MapObjectRaderController.IconType IMapRaderObject.RaderType =>
        Treasure.IsQuestTreasure
            ? MapObjectRaderController.IconType.QuestTreasureBox
            : MapObjectRaderController.IconType.TreasureBox;
    Vector3 IMapRaderObject.RaderPosition => Transform.Position;
    Color IMapRaderObject.RaderColor => Color.White;
    bool IMapRaderObject.IsOnRader => Object.Active && m_IsShow && !m_IsOpened && !m_IsDestroy;

    public static MapTreasureBox Create(Param param, SceneObject parent, Vector3 position)
    {
        var made = param.Template.Copy(parent);
        made.Transform.Position = position;
        var box = made.Add<MapTreasureBox>();
        box.Initialize(param);
        return box;
    }

    void Initialize(Param param)
    {
        m_Param = param;
        Object.Name = "TreasureBox " + ID;
        m_ModelRoot = Object.Find("_null");
        m_LocatorRoot = Object.Find("_null/Locator");
        m_Animator = Object.Get<Animator>();
        m_Collider = Object.Get<Collider>();
        if (Object.Find("collider_robot")?.Get<CapsuleCollider>() is { } body)
            body.Enabled = false;
        ColliderEventReceiver.Attach(Object, OnEnterArea, onExit: OnLeaveArea);
        Object.GetOrAdd<AnimEventReceiver>().SetTrigger(OnOpening);
        var effect = Object.Find(EffectName);
        m_EffectAnimator = effect?.Get<Animator>();
        if (param.Dungeon is null)
        {
            Show(false);
            m_RaycastCtrl = MapTerrainRaycastHitController.Attach(
                Object,
                2,
                0,
                onTerrainHit: () => Show(true),
                onNoHit: () => Show(false)
            );
        }
        ShowName();
        m_IsAppeared = Treasure.IsAppear;
        effect?.GetOrAdd<AnimEventReceiver>().SetTrigger(OnEffect);
        m_EffectAnimator?.Play("IN");
        Object.ActiveSelf = m_IsAppeared;
        param.Map.Dispatcher.Dispatch(MapObjectRaderController.ReceiveEvent.Add, this);
    }

    /// <summary>Breaks a long name into two lines, since the name of a quest may be wider than the screen.</summary>
    static string InRows(string name) => name.Length > LongestRow ? name.Insert((name.Length + 1) / 2, "\n") : name;

    string EffectName =>
        Treasure.TreasureAppearanceType switch
        {
            TreasureAppearanceType.Gold => "WhiteTreasureBoxEffect",
            TreasureAppearanceType.Quest => "QuestTreasureBoxEffect",
            _ => "TreasureBoxEffect",
        };

    /// <summary>Shows the box while there is ground below it.</summary>
    void Show(bool isShow)
    {
        if (m_IsShow == isShow)
            return;
        m_IsShow = isShow;
        foreach (var child in Object.Children)
            child.ActiveSelf = isShow;
        m_Animator?.Enabled = isShow;
        if (isShow)
            ShowName();
        else
            HideName();
        m_Param.Map.Dispatcher.Dispatch(isShow ? Event.Show : Event.Hide, Treasure);
    }

    void OnEnterArea(Collider other)
    {
        if (
            m_IsOpened
            || m_IsDestroy
            || other.Object.Name != "EventCollider"
            // Outdoors an empty robot is about to rest.
            || m_Param.Dungeon is null && m_Param.Map.PlayerManager.PlayerStamina.Amount <= 0
        )
            return;
        m_IsEntered = true;
        // The button over the robot's head shows the box's name too.
        HideName();
        m_Param.OnInArea?.Invoke(this);
    }

    void OnLeaveArea(Collider other)
    {
        if (!m_IsEntered || m_IsDestroy || other.Object.Name != "EventCollider")
            return;
        m_IsEntered = false;
        ShowName();
        m_Param.OnOutArea?.Invoke();
    }

    /// <summary>Shows or hides a box that exists only at certain hours. Returns true when it has expired for good.</summary>
    public bool CheckExpire()
    {
        if (!m_IsOpened && Treasure.IsAppear != m_IsAppeared)
            ChangeAppear();
        return Treasure.ExpireAt < TimeManager.I.CurrentTime;
    }

    void ChangeAppear()
    {
        m_IsAppeared = !m_IsAppeared;
        if (m_IsAppeared)
            Object.ActiveSelf = true;
        else
            Run(HideLater());
        m_EffectAnimator?.Play(m_IsAppeared ? "IN" : "OUT");
        m_Param.Map.Dispatcher.Dispatch(Event.OnChangeAppear, this);
        if (m_IsAppeared || !m_IsEntered)
            return;
        m_IsEntered = false;
        m_Param.OnOutArea?.Invoke();
    }

    IEnumerator HideLater()
    {
        yield return WaitFor.RealSeconds(VanishingSeconds);
        Object.ActiveSelf = m_IsAppeared;
    }

    /// <summary>The things that rise out of the box face `look`.</summary>
    public void Open(CommonItem[] items, Transform look)
    {
        m_IsOpened = true;
        m_Items = items;
        m_Look = look;
        m_Collider?.Enabled = false;
        HideName();
        m_Param.OnOutArea?.Invoke();
        // the box may still be hidden if it has only just been created
        Show(true);
        OnEffect("Showed");
        m_Animator?.SetTrigger("Open");
        if (m_EffectAnimator.Exists())
            m_EffectAnimator.Object.Destroy();
    }

    void OnOpening(string name)
    {
        switch (name)
        {
            case "OnOpen":
                SoundManager.I.PlaySe(SoundId.SE.MapTreasureOpen);
                break;
            case "OnReward" when m_LocatorRoot is not null:
                m_LocatorRoot.SetParent(Object, true);
                m_LocatorRoot.Transform.LocalScale = Vector3.One;
                MapTreasureReward.Show(m_Items, m_LocatorRoot, m_Look!);
                break;
            case "OnComplete":
                m_Param.OnFinish?.Invoke();
                break;
        }
    }

    void OnEffect(string name)
    {
        if (m_Animator is not null && name is "ShowStart" or "Showed" or "HideStart")
            m_Animator.Enabled = name == "Showed";
        if (m_ModelRoot is not null && name is "ShowStart" or "Hided")
            m_ModelRoot.ActiveSelf = false;
        if (m_ModelRoot is not null && name == "Showed")
            m_ModelRoot.ActiveSelf = true;
    }

    /// <summary>Removes a box that has expired.</summary>
    public void Remove()
    {
        if (m_EffectAnimator.Exists())
            Vanish(VanishingSeconds, () => m_EffectAnimator.Play("OUT"));
        else
            Close();
    }

    /// <summary>Removes a box that was opened.</summary>
    public void Close() => Vanish(ClosingSeconds, () => m_Animator?.SetTrigger("Destroy"));

    /// <summary>Shows the name over the box. A box that the robot has just fished out needs none.</summary>
    void ShowName()
    {
        if (m_IsNamed || !m_IsShow || m_IsEntered || m_IsOpened || m_IsDestroy || m_Param.OnInArea is null)
            return;
        m_IsNamed = true;
        m_Param.Map.IconManager.CreateBoxIconName(
            new()
            {
                PlaceId = ID,
                Text = InRows(Treasure.Name),
                Parent = Transform,
                Treasure = Treasure,
            }
        );
    }

    /// <summary>Removes the name, but only once: another box with the same id may have its name there by then.</summary>
    void HideName()
    {
        if (m_IsNamed)
            m_Param.Map.IconManager.DestroyBoxIconName(ID);
        m_IsNamed = false;
    }

    protected override void OnDestroyed() => HideName();

    void Vanish(float seconds, Action animate)
    {
        HideName();
        m_IsDestroy = true;
        m_Collider?.Enabled = false;
        animate();
        Object.Destroy(seconds);
    }

    public void MoveFloatOrigin()
    {
        Transform.Position = Treasure.CreatePos(m_Param.Map.GoogleMapManager);
        m_RaycastCtrl?.Reset();
        m_Param.Map.Dispatcher.Dispatch(Event.MoveFloatOrigin, Treasure);
    }

    /// <summary>The distance that other things must keep from the box.</summary>
    public float GetEntityReserveRadius() =>
        m_Collider.Exists() ? (m_Collider.Bounds.Size with { Y = 0 } / 2).Length() : 0;
}
