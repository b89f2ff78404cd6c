using Brevant.Live;

namespace Brevant.LiveSceneGimmick;

/// <summary>A television on the stage shows what the show's camera films, only nearer.</summary>
public class TvTexture : Component
{
    public const string AssetPath = "LiveSceneGimmick/TvTexture";
    const int TvResolutionWidth = 585,
        TvResolutionHeight = 512;

    /// <summary>From the third quality on the picture is so many times smaller, and changes a few times a second only: it is drawn beside those of the live itself.</summary>
    const int Coarser = 3,
        Rate = 4,
        CoarseQuality = 2;

    Vector3 m_OffsetEuler;
    Camera m_Camera;

    /// <summary>Scale of the show's own lens angle.</summary>
    float m_FovScale = .4f;

    [NonSerialized]
    RenderTexture? m_RenderTexture;
    Picture? m_Screen;
    float m_NextTime;

    public void Setup(Picture screen)
    {
        var smaller = IsCoarse ? Coarser : 1;
        m_RenderTexture = RenderTexture.Borrow(TvResolutionWidth / smaller, TvResolutionHeight / smaller);
        m_Screen = screen;
        m_Camera.Target = m_RenderTexture;
        screen.Texture = m_RenderTexture;
        screen.Object.ActiveSelf = true;
    }

    static bool IsCoarse => Rendering.Settings.GetQualityIndex() >= CoarseQuality;

    protected override void OnLateFrame()
    {
        m_Camera.Enabled = m_RenderTexture is not null && Clock.Time >= m_NextTime && LiveCameraManager.IsValid();
        if (!m_Camera.Enabled)
            return;
        if (IsCoarse)
            m_NextTime = Clock.Time + 1f / Rate;
        var show = LiveCameraManager.I.SyncCamera;
        m_Camera.Transform.Place(
            show.Transform.Position,
            show.Transform.Rotation * Rotations.FromAngles(m_OffsetEuler)
        );
        m_Camera.FieldOfView = show.FieldOfView * m_FovScale;
    }

    protected override void OnDestroyed()
    {
        m_Camera.Target = null;
        if (m_Screen.Exists())
            m_Screen.Texture = null;
        m_RenderTexture?.Release();
    }
}
