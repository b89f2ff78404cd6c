using Brevant.Live;

namespace Brevant.LiveSceneGimmick;

/// <summary>A television on the stage shows what the show's camera films, only nearer.</summary>
public class TvTexture : Component
{
    public const string AssetPath = "LiveSceneGimmick/TvTexture";
    const int TvResolutionWidth = 192,
        TvResolutionHeight = 168;

    /// <summary>Each picture is drawn beside those of the live itself, at most beside one of so many.</summary>
    const int Share = 3;

    /// <summary>Pictures a second at each quality, the best first.</summary>
    static readonly int[] s_Rates = [20, 10, 4, 4];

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
        m_NextTime = Clock.Time + Math.Max(1f / s_Rates[Rendering.Settings.GetQualityIndex()], Share * Clock.Delta);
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
