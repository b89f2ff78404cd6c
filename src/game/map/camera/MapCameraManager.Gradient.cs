using System.Collections;
using Brevant;
using PostProcess;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

// Colours the upper and lower edge of the picture by the camera's direction: the sunset glows only in the west.
public partial class MapCameraManager
{
    const float FocusFadeSeconds = 0.5f,
        ShootingTopRate = 0.2f;

    /// <summary>In a close-up, all is sharp up to `SharpDepth` world units behind the subject, and fully blurred from `SoftFrom` times its distance.</summary>
    const float SharpDepth = 1.4f,
        SoftFrom = 3;

    /// <summary>The gradient of the dungeon or shop in which the robot is; null in the town.</summary>
    ScreenGradientData? m_Indoors;

    /// <summary>A stack, of which the last gradient colours the picture. The first one is the ground's, and is never removed.</summary>
    readonly List<ScreenGradientData?> m_ScreenGradientDataList = [null];

    bool IsIndoors => m_Indoors is not null;

    [NonSerialized]
    ScreenGradientData? m_CustomZoomScreenGradient;
    Color m_FocusQuadTopColorScale = Color.White,
        m_FocusQuadButtomColorScale = Color.White;

    [EventHandler(GoogleMapManager.Event.ApplyGround)]
    void OnApplyGroundData(GoogleMapManager.ApplyGroundParam param)
    {
        m_ScreenGradientDataList[0] = param.Data.ScreenGradient;
        UpdateScreenGradient();
        m_DistantViewCamera.Background = param.Data.HorizonColor;
    }

    /// <summary>Lets windows and lamps glow while the picture is drawn as night. In dungeons and shops, which may be drawn as day, the glow would turn everything white.</summary>
    void ShineAtNight() => m_BaseProfile?.Bloom.isEnable = Drawing.Daytime == Daytime.Night;

    /// <summary>Blurs the town behind menus and news.</summary>
    [EventHandler(MapState.BaseEvent.PauseCamera)]
    [EventHandler(MapQuestManager.Event.QuestCamera)]
    void SetPostEffectProfile(bool isPaused)
    {
        if (isPaused)
            m_BaseProfile!.SetLayer(m_PauseProfile);
        else
            m_BaseProfile!.ResetLayer(m_PauseProfile);
    }

    /// <summary>Blurs what lies behind a subject at this distance, until the layer is removed.</summary>
    void SoftenBehind(float distance)
    {
        m_CloseUpProfile.Blur.MinDepth = distance + SharpDepth;
        m_CloseUpProfile.Blur.MaxDepth = distance * SoftFrom;
        m_BaseProfile!.SetLayer(m_CloseUpProfile);
    }

    /// <summary>Without colours of its own, a room at least has no sunset.</summary>
    void EnterGradient(ScreenGradientData? gradient) => PushGradient(m_Indoors = gradient ?? new());

    void LeaveGradient()
    {
        PopGradient(m_Indoors);
        m_Indoors = null;
    }

    void PushGradient(ScreenGradientData? gradient)
    {
        if (gradient is not null)
            m_ScreenGradientDataList.Add(gradient);
    }

    void PopGradient(ScreenGradientData? gradient)
    {
        var place = gradient is null ? -1 : m_ScreenGradientDataList.IndexOf(gradient, 1);
        if (place > 0)
            m_ScreenGradientDataList.RemoveAt(place);
    }

    void UpdateScreenGradient()
    {
        var camera = IsMiniMapOpen ? m_MiniMapCamera : m_MainCamera;
        if (
            m_ScreenGradientDataList[^1] is not { } gradient
            || camera.Object.Get<PostEffectController>()?.Profile is not { } profile
        )
            return;
        var quad = profile.QuadColor;
        if (gradient == m_MiniMapGradient)
            UpdateScreenGradientForMiniMap(quad, gradient, m_FocusQuadTopColorScale, m_FocusQuadButtomColorScale);
        else
            UpdateScreenGradient(camera, quad, gradient, m_FocusQuadTopColorScale, m_FocusQuadButtomColorScale);
        // A gradient that paints nothing is switched off, to save time.
        quad.isEnable =
            IsSeen(quad.LeftTop) || IsSeen(quad.RightTop) || IsSeen(quad.LeftDown) || IsSeen(quad.RightDown);
    }

    static bool IsSeen(Color color) => color.R + color.G + color.B + color.A > 0;

    static void Apply(QuadColor quad, ScreenGradientData gradient, Color topScale, Color bottomScale)
    {
        quad.TopMode = gradient.TopMode;
        quad.BottomMode = gradient.BottomMode;
        quad.TopHeight = gradient.TopHeight;
        quad.BottomHeight = gradient.BottomHeight;
        quad.LeftTop *= topScale;
        quad.RightTop *= topScale;
        quad.LeftDown *= bottomScale;
        quad.RightDown *= bottomScale;
    }

    /// <summary>The folding map always lies the same way.</summary>
    static void UpdateScreenGradientForMiniMap(
        QuadColor quad,
        ScreenGradientData gradient,
        Color topScale,
        Color bottomScale
    )
    {
        (quad.LeftTop, quad.RightTop) = (gradient.Forward.TopLeft, gradient.Forward.TopRight);
        (quad.LeftDown, quad.RightDown) = (gradient.Left.BottomLeft, gradient.Left.BottomRight);
        Apply(quad, gradient, topScale, bottomScale);
    }

    public static void UpdateScreenGradient(
        Camera camera,
        QuadColor quad,
        ScreenGradientData gradient,
        Color topScale,
        Color bottomScale
    )
    {
        var forward = camera.Transform.Forward.XZ().Unit();
        var right = camera.Transform.Right.XZ().Unit();
        quad.LeftTop = quad.LeftDown = quad.RightTop = quad.RightDown = default;
        Add(Vector3.UnitZ, gradient.Forward);
        Add(Vector3.UnitX, gradient.Right);
        Add(-Vector3.UnitX, gradient.Left);
        Add(-Vector3.UnitZ, gradient.Back);
        Apply(quad, gradient, topScale, bottomScale);

        void Add(Vector3 direction, ScreenGradientData.ColorData colors)
        {
            CalculateScreenGradientColor(
                ref quad.LeftTop,
                ref quad.LeftDown,
                forward,
                -right,
                direction,
                colors.TopLeft,
                colors.BottomLeft
            );
            CalculateScreenGradientColor(
                ref quad.RightTop,
                ref quad.RightDown,
                forward,
                right,
                direction,
                colors.TopRight,
                colors.BottomRight
            );
        }
    }

    /// <summary>Weights the gradient's colours by the camera's direction: those behind it have no weight.</summary>
    static void CalculateScreenGradientColor(
        ref Color top,
        ref Color bottom,
        Vector3 forward,
        Vector3 side,
        Vector3 direction,
        Color topPart,
        Color bottomPart
    )
    {
        var weight = Vector3.Dot(forward, direction);
        if (weight < 0)
            return;
        var aside = Vector3.Dot(side, direction);
        if (aside < 0)
            weight = 1 + aside;
        top += topPart * weight;
        bottom += bottomPart * weight;
    }

    /// <summary>While the player aims at an enemy, weakens the gradient at the upper edge and hides the one at the lower edge.</summary>
    void FadeForFocus(bool isFocused) =>
        Run(
            isFocused
                ? _FadeQuadColor(
                    FocusFadeSeconds,
                    Color.White * (m_ScreenGradientDataList[^1]?.ShootingTopGradientRate ?? ShootingTopRate),
                    Color.Clear
                )
                : _FadeQuadColor(FocusFadeSeconds, Color.White, Color.White)
        );

    IEnumerator _FadeQuadColor(float seconds, Color top, Color bottom)
    {
        var (oldTop, oldBottom) = (m_FocusQuadTopColorScale, m_FocusQuadButtomColorScale);
        for (float time = 0; time <= seconds; time += Clock.Delta)
        {
            m_FocusQuadTopColorScale = Color.Lerp(oldTop, top, time / seconds);
            m_FocusQuadButtomColorScale = Color.Lerp(oldBottom, bottom, time / seconds);
            yield return null;
        }
        m_FocusQuadTopColorScale = top;
        m_FocusQuadButtomColorScale = bottom;
    }
}
