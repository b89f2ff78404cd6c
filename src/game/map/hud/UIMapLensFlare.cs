/*
 * Loads the flare that the ground's data names, and places, turns and fades it by the camera's
 * heading. `Init` applies the ground that is already there, and later ones arrive as events. Until
 * `Show` has made the copy, `m_LensFlareRect` is null and camera movements are ignored. The pinch
 * rate is only stored, and shows at the next camera event.
 */
using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The sun's lens flare. It moves along the upper edge while the camera turns, and fades when the sun is behind the camera.</summary>
public class UIMapLensFlare : Component
{
    /// <summary>
    /// Degrees of roll at the right edge; the left edge has none.
    /// </summary>
    const float Turn = -110;
    static readonly NameId IdleState = "Idle",
        PlayState = "Play";

    [NonSerialized]
    Box? m_LensFlareRect;
    CanvasGroup? m_LensFlareGroup;
    Animator? m_OneShotFlareAnim;
    MapLensFlareDirection m_LensFlareDirection;
    string m_Path = "";
    float m_CameraPinchRate;

    public void Init(IDispatcher dispatcher, MapGroundData? ground)
    {
        dispatcher.Bind(this);
        if (ground is not null)
            Apply(ground);
    }

    [EventHandler(GoogleMapManager.Event.ApplyGround)]
    void ApplyGround(GoogleMapManager.ApplyGroundParam param) => Apply(param.Data);

    void Apply(MapGroundData ground)
    {
        // Set before the early return, since two grounds can share a flare and still differ in
        // direction.
        m_LensFlareDirection = ground.LensFlareDirection;
        if (m_Path == ground.LensFlarePath)
            return;
        m_Path = ground.LensFlarePath;
        m_LensFlareRect?.Object.Destroy();
        m_LensFlareRect = null;
        if (m_Path != "")
            ResourceManager.I.Load<SceneObject>(m_Path).ObserveSuccess(template => Show(template, m_Path));
    }

    void Show(SceneObject template, string path)
    {
        if (IsDestroyed || path != m_Path)
            return;
        var flare = template.Copy(Object);
        m_LensFlareRect = flare.Get<Box>();
        m_LensFlareGroup = flare.Get<CanvasGroup>();
        m_OneShotFlareAnim = flare.GetInChildren<Animator>();
    }

    [EventHandler(MapControllerCameraInput.Event.UpdatePinchRate)]
    void OnUpdatePinchRate(float rate) => m_CameraPinchRate = rate;

    [EventHandler(MapControllerCameraInput.Event.FlareFire)]
    void FlareFire()
    {
        // A flash that is still playing isn't started again.
        if (m_OneShotFlareAnim is { } flash && flash.Current().Is(IdleState))
            flash.Play(PlayState);
    }

    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void OnCameraMoved(Transform camera)
    {
        if (m_LensFlareRect is null)
            return;
        var light = m_LensFlareDirection switch
        {
            MapLensFlareDirection.Forward => Vector3.UnitZ,
            MapLensFlareDirection.Back => -Vector3.UnitZ,
            MapLensFlareDirection.Right => Vector3.UnitX,
            _ => -Vector3.UnitX,
        };
        // 1 when the camera faces the light, -1 when it looks directly away.
        var front = Vector3.Dot(camera.Forward.XZ().Unit(), light);
        // From 0 to 1 across the width. Facing the light gives 0.5: the middle, with a roll of -55
        // degrees.
        var across = 0.5f + Vector3.Dot(camera.Right.XZ().Unit(), light) / 2;
        m_LensFlareRect.Anchored = m_LensFlareRect.Anchored with { X = across * ((Box)Transform).Size.X };
        m_LensFlareRect.LocalAngles = new Vector3(0, 0, Turn * across);
        // The small exponent makes the flare fade quickly once the light is behind: a `front` of
        // -0.1 leaves about 0.37, and -1 leaves nothing. A pinch rate of 1 hides it in any case.
        m_LensFlareGroup!.Alpha = (1 - m_CameraPinchRate) * (front < 0 ? 1 - MathF.Pow(-front, 0.2f) : 1);
    }
}
