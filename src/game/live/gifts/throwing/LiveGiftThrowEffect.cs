using Quorix;

namespace Brevant;

/// <summary>Shows a gift in AR, in front of the viewer's room. It flies to the performers in an arc.</summary>
public class LiveGiftThrowEffect : GiftThrowEffectBase
{
    const string CameraPath = "Prefabs/ThrowGiftCamera";

    /// <summary>The gift waits so many metres before the camera; its throw goes so many times as far, and as high.</summary>
    const float ModelDist = 4,
        ThrowDistance = 4,
        ThrowHight = 2;

    /// <summary>Seconds.</summary>
    const float LandingTime = 1;

    /// <summary>The gift waits at this share of the screen's height, over the words.</summary>
    const float HightRate = .5f;
    const float ModelSize = .9f;

    /// <summary>Points of the screen that a flick covers at least, and the seconds that fingers may rest on it for one, also in several goes.</summary>
    const float FrickDistance = 50,
        FrickThresholdTime = .5f;

    Picture m_GiftRenderImage;

    [NonSerialized]
    Camera? m_ThrowGiftCamera;

    [NonSerialized]
    RenderTexture? m_texture;

    float m_FrickTimer;
    bool m_IsTouch;

    protected override void OnFrame()
    {
        var input = InputManager.I.CurrentInfo;
        if (!CanThrow || m_FrickTimer <= 0)
        {
            m_IsTouch = false;
            m_FrickTimer = FrickThresholdTime;
        }
        if (input.IsMouseDown)
            m_IsTouch = CanThrow;
        else if (m_IsTouch && input.IsMousePress)
            m_FrickTimer -= Clock.Delta;
        else if (m_IsTouch)
        {
            m_IsTouch = false;
            var way = input.InputPosition - input.PressStartPosition;
            if (way.Y > 0 && way.Length() >= FrickDistance)
                Throw();
        }
    }

    protected override void OnDestroyed()
    {
        if (m_ThrowGiftCamera.Exists())
            m_ThrowGiftCamera.Object.Destroy();
        m_texture?.Release();
    }

    protected override IFuture<Transform> LoadStage()
    {
        if (!m_ThrowGiftCamera.Exists())
        {
            m_ThrowGiftCamera = ResourcesUtility.Instantiate(CameraPath).Get<Camera>()!;
            m_texture = RenderTexture.Borrow(m_ThrowGiftCamera.PixelWidth, m_ThrowGiftCamera.PixelHeight);
            m_ThrowGiftCamera.Target = m_texture;
            m_GiftRenderImage.Texture = m_texture;
        }
        Show(true);
        return FutureHelper.Success(m_ThrowGiftCamera.Transform);
    }

    protected override void OnShown(SceneObject gift, float size)
    {
        ThrowGiftUtil.Fit(gift, ModelSize * size, 0);
        gift.Transform.LocalPosition += m_ThrowGiftCamera!.Transform.PointToLocal(
            m_ThrowGiftCamera.ViewportToWorld(new Vector3(.5f, HightRate, ModelDist))
        );
        gift.Add<PreviewGiftRotater>();
    }

    protected override void OnThrowing(SceneObject? gift)
    {
        TellThrow();
        Fly(gift!.Transform);
    }

    void Fly(Transform gift)
    {
        var start = gift.LocalPosition;
        var end = start + Vector3.UnitZ * ThrowDistance * ModelDist;
        var top = (start + end) / 2 + Vector3.UnitY * ThrowHight * ModelDist;
        Tween
            .Value(
                0,
                1,
                LandingTime,
                share => gift.LocalPosition = MathUtility.BezierCurve(start, end, top, share),
                gift
            )
            .Ease(Easing.Linear)
            .OnKill(Finish);
    }

    protected override void OnCancelled() => Finish();

    protected override void OnFinished() => Show(false);

    void Show(bool isShown) => m_GiftRenderImage.Object.ActiveSelf = m_ThrowGiftCamera!.Object.ActiveSelf = isShown;
}
