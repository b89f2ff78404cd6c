using Quorix;

namespace Brevant;

/// <summary>Takes photos of what the AR camera on its object shows. Each one replaces the last.</summary>
public class ARCapture : Component, ICameraEffect
{
    /// <summary>Draws the watermark over the photo.</summary>
    Camera? m_WaterMarkCamera;

    [NonSerialized]
    ARCameraView m_ARCameraView;

    [NonSerialized]
    Texture? m_Texture;
    Future<Texture>? m_Furute;

    protected override void OnCreated() => m_ARCameraView = Object.Get<ARCameraView>()!;

    protected override void OnDestroyed() => m_Texture?.Free();

    /// <summary>Captures the next frame of the camera.</summary>
    public IFuture<Texture> Capture()
    {
        Enabled = true;
        return m_Furute = new Future<Texture>();
    }

    /// <summary>Captures the room without the scene, at once.</summary>
    public IFuture<Texture> CaptureCameraImage()
    {
        var future = new Future<Texture>();
        var target = RenderTexture.Borrow(Screen.WindowWidth, Screen.WindowHeight, depth: true);
        if (m_ARCameraView.CameraImage is { } image)
            Drawing.Fill(image, target);
        else
            DrawInto(m_ARCameraView.RoomCamera, target);
        Take(target);
        target.Release();
        future.Success(m_Texture!);
        return future;
    }

    void ICameraEffect.Draw(RenderTexture from, RenderTexture to)
    {
        if (m_Furute is not { } future)
            return;
        m_Furute = null;
        var photo = RenderTexture.Borrow(from.Width, from.Height, depth: true);
        Drawing.Copy(from, photo);
        if (m_WaterMarkCamera.Exists())
        {
            m_WaterMarkCamera.Object.ActiveSelf = true;
            DrawInto(m_WaterMarkCamera, photo);
            m_WaterMarkCamera.Object.ActiveSelf = false;
        }
        Take(photo);
        photo.Release();
        // A callback may destroy this camera, which mustn't happen while it draws.
        MainThread.Post(() =>
        {
            Enabled = false;
            future.Success(m_Texture!);
        });
    }

    static void DrawInto(Camera camera, RenderTexture target)
    {
        var before = camera.Target;
        camera.Target = target;
        camera.Draw();
        camera.Target = before;
    }

    void Take(RenderTexture photo)
    {
        m_Texture?.Free();
        m_Texture = photo.Read();
    }
}
