using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>The player's part in fishing: he aims, throws and pulls; float, cursor and screen follow.</summary>
public class MapFishingController : Component
{
    public enum Event
    {
        /// <summary>With a `MapCameraManager.CameraAutoUpdateParam`.</summary>
        UpdateCamera = 0,
    }

    /// <summary>Where the cursor starts, in world units: this far in front of the robot, or `ShortOfFish` before the nearest fish if there is one. On land it moves on towards the fish by `ShoreStep`.</summary>
    const float CURSOR_START_POS_OFFSET = 5,
        ShortOfFish = 3.5f,
        ShoreStep = 0.5f;
    const float TurnSpeed = 5;
    const float FloatSeconds = 1,
        FloatHeight = 4;

    /// <summary>Speeds in the settings are per this many seconds.</summary>
    const float Step = 1 / 30f;
    const string FLOAT_ANIM_PROD_NAME = "fishing_prod",
        FLOAT_ANIM_BITE_NAME = "fishing_bite",
        FLOAT_ANIM_THROW_NAME = "fishing_throw";

    [NonSerialized]
    MapManager m_Map;

    [NonSerialized]
    MapFishingManager.TmpFishingCursorSetting m_Setting;

    [NonSerialized]
    SceneObject? m_CursorRef,
        m_FloatRoot;
    Animator? m_FloatAnim;
    FishingLine? m_Line;
    Tween? m_Flight;
    bool m_IsCursorMove,
        m_IsTurning;
    float m_RaderRadius,
        m_TmpAutoCameraSpeed;

    /// <summary>The middle of the area in which the cursor moves.</summary>
    Vector3 m_CursorCenterPos;

    public UIMapFishing? UIFishing { get; private set; }
    public MapFishingCursor? Cursor { get; private set; }

    /// <summary>While a page explains fishing, nothing moves.</summary>
    public bool IsShowTutorial { private get; set; }

    IDispatcher Dispatcher => m_Map.Dispatcher;
    MapCharacter Robot => m_Map.PlayerManager.Chara!;

    public static MapFishingController Attach(
        SceneObject owner,
        MapManager map,
        MapFishingManager.TmpFishingCursorSetting setting
    )
    {
        var made = owner.Add<MapFishingController>();
        made.m_Map = map;
        made.m_Setting = setting;
        made.m_CursorRef = BuiltIn.Load<SceneObject>("Prefabs/MapFishingCursor");
        made.m_TmpAutoCameraSpeed = MapConstant.Get("FishingAutoCameraSpeed", 1);
        made.Dispatcher.Bind(made);
        return made;
    }

    protected override void OnDestroyed() => CloseFishing();

    public void CreateUI(UserConsumableItem rod, Transform? rodTip, Action<MapFishingCursor> onComplete) =>
        m_Map
            .UIManager.Create<UIMapFishing>(UIMapFishing.AssetPath)
            .ObserveSuccess(screen =>
            {
                UIFishing = screen;
                screen.Init(Dispatcher, rod);
                CreateFloat(rodTip);
                CreateCursor();
                onComplete(Cursor!);
                if (IsShowTutorial)
                    screen.SetInteractive(false);
            });

    void CreateFloat(Transform? rodTip)
    {
        m_FloatRoot = m_Map.Resource.Fishing.FishingFloat?.Copy(Object) ?? new SceneObject("FloatRoot", Object);
        m_FloatAnim = m_FloatRoot.GetInChildren<Animator>(true);
        m_Line = m_FloatRoot.Get<FishingLine>();
        m_Line?.Tie(rodTip, (m_FloatAnim?.Object ?? m_FloatRoot).Transform);
        m_FloatRoot.ActiveSelf = false;
    }

    void CreateCursor()
    {
        Cursor = m_CursorRef!.Copy(Object).Get<MapFishingCursor>()!;
        m_CursorCenterPos = m_Map.PlayerManager.PlayerPos;
        Cursor.Init(StartPlace(), m_Map.Resource.Fishing.FishingFloatAlpha, Dispatcher, m_Setting);
        // The fish may have swum away while the player chose his rod.
        SetCursorOnRaderLine();
        SetPlayerAngle();
        m_IsTurning = true;
    }

    Vector3 StartPlace()
    {
        var way = (
            m_Map.EntityManager.GetNearestFish(m_CursorCenterPos) is { } fish
                ? fish.Position - m_CursorCenterPos
                : Robot.RotateRoot!.Forward * (CURSOR_START_POS_OFFSET + ShortOfFish)
        ) with
        {
            Y = 0,
        };
        var reach = MathF.Max(CURSOR_START_POS_OFFSET, way.Length() - ShortOfFish);
        // A fish may swim close to its shore, and nobody can throw onto land.
        while (reach < way.Length() && !GoogleMapManager.IsTopTargetField(FieldType.Water, At(reach)))
            reach += ShoreStep;
        return At(reach);

        Vector3 At(float distance) => m_CursorCenterPos + way.Unit() * distance;
    }

    /// <summary>Turns the camera to look over the robot's shoulder at the cursor.</summary>
    void TurnCamera()
    {
        if (Cursor is null)
            return;
        var way = Cursor.Transform.Position - m_CursorCenterPos;
        var yaw = Rotations.Yaw(way);
        var left = MathF.IEEERemainder(yaw - m_Map.MainCamera.Transform.Angles.Y, 360);
        Turn(left * MathF.Min(1, TurnSpeed * Clock.Delta));
        m_IsTurning = MathF.Abs(left) > 1;
    }

    void Turn(float degrees) =>
        Dispatcher.Dispatch(
            Event.UpdateCamera,
            new MapCameraManager.CameraAutoUpdateParam { AngleY = degrees, Dispatcher = Dispatcher }
        );

    public void SetRaderRadius(float radius)
    {
        m_RaderRadius = radius;
        SetCursorOnRaderLine();
    }

    // How the player aims.

    [EventHandler(UIMapFishing.Event.CursorDown)]
    void OnCursorDown()
    {
        m_IsCursorMove = true;
        m_IsTurning = false;
    }

    [EventHandler(UIMapFishing.Event.CursorUp)]
    void OnCursorUp() => m_IsCursorMove = false;

    [EventHandler(MapFishingCursor.Event.CheckWater)]
    void CheckHitWater(bool isWater) => UIFishing?.ActivateButtonBlocker(!isWater);

    protected override void OnFrame()
    {
        // What was caught may have had the camera, and its way back isn't this turn.
        if (m_IsTurning && !m_Map.CameraManager.IsAway)
            TurnCamera();
        if (
            IsShowTutorial
            || !m_IsCursorMove
            || Cursor is null
            || UIFishing is not { Pull: var pull }
            || pull == default
        )
            return;
        var speed =
            m_Setting.FishingCursorSpeed
            * MathF.Min(1, pull.Length() / m_Setting.FishingCursorInputMaxDistance)
            * Clock.Delta
            / Step;
        var direction = Vector2.Normalize(pull);
        var heading = Quaternion.CreateFromAxisAngle(
            Vector3.UnitY,
            float.DegreesToRadians(m_Map.MainCamera.Transform.Angles.Y)
        );
        Cursor.InputMove(Vector3.Transform(new Vector3(direction.X, 0, direction.Y), heading) * speed);
        SetCursorOnRaderLine();
        Turn(m_TmpAutoCameraSpeed * direction.X * Clock.Delta / Step);
        SetPlayerAngle();
    }

    void SetCursorOnRaderLine()
    {
        if (Cursor is null)
            return;
        var way = (Cursor.Transform.Position - m_CursorCenterPos) with { Y = 0 };
        if (way.Length() > m_RaderRadius)
            Cursor.SetPos(m_CursorCenterPos + way.Unit() * m_RaderRadius);
    }

    void SetPlayerAngle() =>
        Robot.LookAtImmediate(Cursor!.Transform.Position with { Y = Robot.RotateRoot!.Position.Y });

    // How the robot throws and pulls.

    public void ThrowRod()
    {
        UIFishing?.ChangeFishingMode(UIMapFishing.FishingMode.Stay);
        Cursor?.ShowActionRing();
    }

    /// <summary>Throws the float to the cursor. Called when the robot's motion lets go of the line.</summary>
    public void LetGo()
    {
        if (m_FloatRoot is null || Cursor is null)
            return;
        m_FloatRoot.ActiveSelf = true;
        m_FloatRoot.Transform.Angles = default;
        m_Line?.IsTaut = false;
        Play(FLOAT_ANIM_THROW_NAME);
        var (from, to) = (Robot.Transform.Position + Vector3.UnitY * FloatHeight / 2, Cursor.Transform.Position);
        m_Flight = Tween
            .Value(
                0,
                1,
                FloatSeconds,
                share =>
                    m_FloatRoot.Transform.Position =
                        Vector3.Lerp(from, to, share) + Vector3.UnitY * (4 * FloatHeight * share * (1 - share)),
                this
            )
            .Ease(Easing.Linear)
            .OnComplete(() => Dispatcher.Dispatch(MapFishingManager.ReceiveEvent.WaterLanding));
    }

    public void ThrowEnd() => UIFishing?.ShowRodButton();

    public void FishPeck() => Play(FLOAT_ANIM_PROD_NAME);

    public void FishHit()
    {
        m_Line?.IsTaut = true;
        Play(FLOAT_ANIM_BITE_NAME);
    }

    void Play(string state)
    {
        if (m_FloatAnim.Exists())
            m_FloatAnim.Play(state, 0);
    }

    /// <summary>Ends the cast. With `isFight` the line stays in the water while the fish pulls.</summary>
    public void PullInRod(bool isFight)
    {
        UIFishing?.ChangeFishingMode(UIMapFishing.FishingMode.Ready);
        Cursor?.HideActionRing();
        ShowCursor(false);
        if (isFight)
            UIFishing?.ShowFight();
        else
            HideFloat();
    }

    public void HideFloat()
    {
        m_Flight?.Kill();
        m_FloatRoot?.ActiveSelf = false;
    }

    /// <summary>Makes the screen ready for the next throw.</summary>
    public void PullInEnd()
    {
        UIFishing?.ShowRodButton();
        UIFishing?.ShowCursor();
        UIFishing?.ShowBackButton();
        ShowCursor(true);
    }

    void ShowCursor(bool isShow)
    {
        Cursor?.Object.ActiveSelf = isShow;
    }

    public void CloseFishing()
    {
        m_Flight?.Kill();
        Cursor?.Object.Destroy();
        UIFishing?.Object.Destroy();
        m_FloatRoot?.Destroy();
        Cursor = null;
        UIFishing = null;
        m_FloatRoot = null;
        m_FloatAnim = null;
        m_Line = null;
        m_IsCursorMove = false;
    }
}
