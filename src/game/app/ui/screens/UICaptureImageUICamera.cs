using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A picture of the screen as it was, in place of the screen: what lies behind a dialog.</summary>
public class UICaptureImageUICamera : AppStackableUI<UICaptureImageUICamera.Param>
{
    public class Param : UIStacker.DefaultParam
    {
        public Param() => canHideAnimation = canHideCallback = false;
    }

    public const string AssetPath = "UI/UICaptureImageUICamera";

    Picture m_CaptureImage;

    [NonSerialized]
    RenderTexture? m_BufferCaptureImageRT;

    /// <summary>The back key is for the dialog above it.</summary>
    protected override void OnBackKey() { }

    /// <summary>Shows a copy of it at once.</summary>
    public void SetCaptureImageRT(RenderTexture render)
    {
        DestroyCaptureImage();
        m_BufferCaptureImageRT = RenderTexture.Borrow(render.Width, render.Height);
        var copy = new DrawCommands("Capture");
        copy.Copy(render, m_BufferCaptureImageRT);
        copy.Run();
        m_CaptureImage.Texture = m_BufferCaptureImageRT;
        m_CaptureImage.Object.ActiveSelf = true;
    }

    public void DestroyCaptureImage()
    {
        m_CaptureImage.Object.ActiveSelf = false;
        m_CaptureImage.Texture = null;
        m_BufferCaptureImageRT?.Release();
        m_BufferCaptureImageRT = null;
    }

    protected override IEnumerator OnClose()
    {
        DestroyCaptureImage();
        yield break;
    }

    protected override void OnDestroyed() => m_BufferCaptureImageRT?.Release();
}
