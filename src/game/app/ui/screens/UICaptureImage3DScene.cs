using System.Collections;
using PostProcess;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Behind menus over the town and the room: the world as it was when they opened, so that it needn't be drawn any more. The scene may show it through other effects meanwhile.</summary>
public class UICaptureImage3DScene : AppStackableUI<UICaptureImage3DScene.Param>
{
    public const string AssetPathMyRoom = "UI/UICaptureImageMyRoom3DScene";
    public const string AssetPathMyRoomLiveMenu = "UI/UICaptureImageMyRoomLiveMenu3DScene";
    public const string AssetPathMap = "UI/UICaptureImageMap3DScene";
    const float DefaultAlphaTime = 0.3f,
        SecondsUntilDrawn = 0.1f;
    const int FramesUntilDrawn = 3;

    static bool s_IsCreated,
        s_IsEnable;

    /// <summary>Cameras that are off while pictures cover what they draw, with the number of these pictures.</summary>
    static readonly Dictionary<Camera, int> s_Resting = [];

    Profile? m_Profile;
    Picture m_CaptureImage;

    [NonSerialized]
    RenderTexture? m_bufferCaptureImageRT;

    /// <summary>Blocks touches while the picture goes.</summary>
    [NonSerialized]
    LockHandle? m_Block;
    bool m_IsGoing,
        m_needPostProcessProfileResume;
    Action? m_actionCaptureImageOFF;
    RunningTask? m_Capture;
    Tween? m_Fade;

    /// <summary>The camera that the picture is from, and those that rest because of this picture.</summary>
    Camera? m_Source;
    Camera[] m_Resting = [];

    /// <summary>Called when the picture has gone, whoever took it from the stack.</summary>
    Action? m_OnGone;

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;

        /// <summary>The picture stays hidden until it is asked for.</summary>
        public bool isCaputureImageHide;
        public Camera? SourceCamera;

        public Param(IDispatcher dispatcher, bool isHide)
        {
            Dispatcher = dispatcher;
            canHideAnimation = canHideCallback = isHide;
        }
    }

    /// <summary>How the picture disappears: it fades out, then leaves the stack once nothing lies over it any more.</summary>
    public sealed record PopParam(Action? OnComplete, bool OnlyLatest, bool BlockUI, float Time, Action? OnPopComplete);

    /// <summary>Asks the scene to show itself with this profile, or with its own again.</summary>
    public enum Event
    {
        PostProcessProfileSet,
        PostProcessProfileResume,
    }

    public enum ReceiveEvent
    {
        SetCaptureImageCamera,
        CaptureImageON,
        CaptureImageOFF,
        PopWithCaptureImageOFF,
    }

    public static bool IsCreated() => s_IsCreated;

    /// <summary>True while the picture is shown or about to be.</summary>
    public static bool IsEnable() => s_IsCreated && s_IsEnable;

    /// <summary>The back key is for the menu above it.</summary>
    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(Param? param)
    {
        s_IsCreated = s_IsEnable = true;
        m_Param.Dispatcher.Bind(this);
        SetAlpha(0);
        if (m_Profile.Exists())
        {
            m_needPostProcessProfileResume = true;
            m_Param.Dispatcher.Dispatch(Event.PostProcessProfileSet, m_Profile);
        }
        else if (m_Param.SourceCamera is { } camera)
            SetCaptureImageCamera(camera);
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        m_Fade?.Kill();
        ResumeProfile();
        DestroyCaptureImage();
        m_Param.Dispatcher.Unbind(this);
        yield break;
    }

    protected override void OnDestroyed()
    {
        WakeCameras();
        s_IsCreated = s_IsEnable = false;
        m_Block?.Dispose();
        m_bufferCaptureImageRT?.Release();
        m_bufferCaptureImageRT = null;
        m_OnGone?.Invoke();
    }

    /// <summary>Takes the picture again, once the camera has drawn.</summary>
    [EventHandler(ReceiveEvent.SetCaptureImageCamera)]
    public void SetCaptureImageCamera(Camera camera)
    {
        m_Capture?.Stop();
        WakeCameras();
        m_Source = camera;
        if (!m_IsGoing)
            m_Capture = Run(Capture(camera));
    }

    IEnumerator Capture(Camera camera)
    {
        yield return WaitFor.RealSeconds(SecondsUntilDrawn);
        // On a slow machine those seconds may be less than a frame.
        for (var i = 0; i < FramesUntilDrawn; i++)
            yield return WaitFor.EndOfFrame;
        if ((camera.GetImageEffectBuffer() ?? camera.GetRenderTarget()) is { } picture)
            SetCaptureImageRT(picture);
        else
        {
            m_CaptureImage.Object.ActiveSelf = false;
            s_IsEnable = false;
        }
    }

    /// <summary>Shows a copy.</summary>
    public void SetCaptureImageRT(RenderTexture render)
    {
        m_bufferCaptureImageRT?.Release();
        m_bufferCaptureImageRT = RenderTexture.Borrow(render.Width, render.Height);
        Drawing.Copy(render, m_bufferCaptureImageRT);
        m_CaptureImage.Texture = m_bufferCaptureImageRT;
        m_CaptureImage.Object.ActiveSelf = true;
        s_IsEnable = true;
        if (!m_Param.isCaputureImageHide)
            CaptureImageON(DefaultAlphaTime);
    }

    [EventHandler(ReceiveEvent.CaptureImageON)]
    public void CaptureImageON(float time) => FadeTo(1, time, RestCameras);

    void RestCameras()
    {
        WakeCameras();
        if (m_Source?.Target is not { } covered)
            return;
        m_Resting = [.. Camera.All.Union(s_Resting.Keys).Where(camera => camera.Target == covered)];
        foreach (var camera in m_Resting)
        {
            s_Resting[camera] = s_Resting.GetValueOrDefault(camera) + 1;
            camera.Enabled = false;
        }
    }

    void WakeCameras()
    {
        foreach (var camera in m_Resting)
            if (--s_Resting[camera] == 0)
            {
                s_Resting.Remove(camera);
                if (camera.Exists())
                    camera.Enabled = true;
            }
        m_Resting = [];
    }

    [EventHandler(ReceiveEvent.CaptureImageOFF)]
    public void CaptureImageOFF(float time)
    {
        ResumeProfile();
        WakeCameras();
        FadeTo(0, time, () =>
        {
            m_CaptureImage.Object.ActiveSelf = false;
            s_IsEnable = false;
            m_actionCaptureImageOFF?.Invoke();
        });
    }

    [EventHandler(ReceiveEvent.PopWithCaptureImageOFF)]
    public void OnReceivePopWithCaptureImageOFF(PopParam param)
    {
        if (param.OnlyLatest && Stacker.Peek() != (IStackableUI)this)
            return;
        m_IsGoing = true;
        if (param.BlockUI)
            m_Block ??= InputManager.I.UIBlocker.HandledLock();
        m_Capture?.Stop();
        m_OnGone = param.OnPopComplete;
        m_actionCaptureImageOFF = () => Run(Go(param.OnComplete));
        CaptureImageOFF(param.Time);
    }

    /// <summary>`Pop` closes whatever is on top when its turn comes. So this waits until no other screen comes or goes, and the picture itself is on top.</summary>
    IEnumerator Go(Action? onComplete)
    {
        yield return WaitFor.While(() => Stacker.IsBusy || Stacker.Peek() != (IStackableUI)this);
        Stacker.Pop();
        onComplete?.Invoke();
    }

    public void DestroyCaptureImage()
    {
        m_Capture?.Stop();
        m_CaptureImage.Object.ActiveSelf = false;
        m_CaptureImage.Texture = null;
        m_bufferCaptureImageRT?.Release();
        m_bufferCaptureImageRT = null;
    }

    void ResumeProfile()
    {
        if (!m_needPostProcessProfileResume)
            return;
        m_needPostProcessProfileResume = false;
        m_Param.Dispatcher.Dispatch(Event.PostProcessProfileResume);
    }

    void FadeTo(float alpha, float time, Action onComplete)
    {
        m_Fade?.Kill();
        m_Fade = Tween
            .Value(1 - alpha, alpha, time, SetAlpha, this)
            .Ease(Easing.Linear)
            .InRealTime()
            .OnComplete(onComplete);
    }

    void SetAlpha(float alpha) => m_CaptureImage.Color = m_CaptureImage.Color.WithAlpha(alpha);
}
