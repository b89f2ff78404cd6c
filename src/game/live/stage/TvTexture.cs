using Brevant.Live;

namespace Brevant.LiveSceneGimmick;

/// <summary>A television on the stage shows what the show's camera films, only nearer.</summary>
public class TvTexture : Component
{
    public const string AssetPath = "LiveSceneGimmick/TvTexture";
    const int TvResolutionWidth = 192,
        TvResolutionHeight = 168;

    /// <summary>Seconds between two pictures: each is drawn beside those of the live itself.</summary>
    const float Interval = .25f;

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
        m_RenderTexture = RenderTexture.Borrow(TvResolutionWidth, TvResolutionHeight);
        m_Screen = screen;
        m_Camera.Target = m_RenderTexture;
        screen.Texture = m_RenderTexture;
        screen.Object.ActiveSelf = true;
    }

    protected override void OnLateFrame()
    {
        m_Camera.Enabled = m_RenderTexture is not null && Clock.Time >= m_NextTime && LiveCameraManager.IsValid();
        if (!m_Camera.Enabled)
            return;
        m_NextTime = Clock.Time + Interval;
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
