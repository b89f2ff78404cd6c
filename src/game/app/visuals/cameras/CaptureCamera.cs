using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>Takes a picture with a camera that draws only when it is asked.</summary>
public class CaptureCamera : Component
{
    /// <summary>A little wider than needed, so that nothing is cut at the edges.</summary>
    public const float BiasScale = 1.02f;

    Camera m_Camera;

    public Vector2 GetCaptureSize() =>
        m_Camera.Target is { } target ? new Vector2(target.Width, target.Height) : default;

    public void SetFov(float fov) => m_Camera.FieldOfView = fov;

    public void SetRenderTexture(RenderTexture? rt) => m_Camera.Target = rt;

    /// <summary>Captures this frame. The picture belongs to the caller.</summary>
    public void Capture(Future<Texture> future)
    {
        m_Camera.Enabled = true;
        Run(CaptureAtEnd(future));
    }

    public Texture GenerateTexture() => m_Camera.Target!.Read();

    IEnumerator CaptureAtEnd(Future<Texture> future)
    {
        yield return WaitFor.EndOfFrame;
        future.Success(GenerateTexture());
        m_Camera.Enabled = false;
    }
}
