/*
 * Shows the camera's picture on a page over the game and saves a PNG when the shutter is pressed.
 * Open copies the page and stores the answer, OnFirstFrame starts the camera, and OnLateFrame
 * keeps the view up to date. Shutter, cancel and back key all end in Close, which destroys the
 * page and answers.
 */
namespace Brevant.DesktopPhone;

/// <summary>The device's own page for taking a photograph: it shows what the camera sees, and a shutter.</summary>
public sealed class CameraPage : DevicePage
{
    readonly DeviceCamera camera = new();
    Picture m_View;
    Vector2 m_Room;
    Action<string?> answer;

    /// <summary>Answers with the photograph's file, or with null when the player took none.</summary>
    internal static void Open(Action<string?> answer)
    {
        var page = BuiltIn.Load<SceneObject>("Device/Camera")!.Copy().Get<CameraPage>()!;
        page.Object.KeepAcrossScenes();
        page.answer = answer;
    }

    protected override void OnFirstFrame()
    {
        // Kept because OnLateFrame overwrites the box's size with the fitted one; measuring later
        // would shrink the room.
        m_Room = m_View.Box.Size;
        camera.Start();
    }

    protected override void OnLateFrame()
    {
        camera.Update();
        m_View.Object.ActiveSelf = camera.Picture is not null;
        if (camera.Picture is not { } picture || picture == m_View.Texture)
            return;
        m_View.Texture = picture;
        var size = new Vector2(picture.Width, picture.Height);
        // The smaller ratio fits the whole picture without distortion: 1920 x 1080 in a room of
        // 600 x 600 gives 0.3125, so 600 x 337.5.
        m_View.Box.Size = size * Math.Min(m_Room.X / size.X, m_Room.Y / size.Y);
    }

    void OnClickShutter()
    {
        // Before the first picture a press does nothing, and the page stays open.
        if (camera.Picture is not { } picture)
            return;
        // The name is fixed, so a new photograph replaces the last one.
        var file = Path.Combine(Device.CacheFolder, "camera.png");
        File.WriteAllBytes(file, picture.ToPng());
        Close(file);
    }

    void OnClickCancel() => Close(null);

    protected override void OnBackKey() => OnClickCancel();

    void Close(string? file)
    {
        Object.Destroy();
        answer(file);
    }

    protected override void OnDestroyed()
    {
        // The base class gives touches and the back key back to the game.
        base.OnDestroyed();
        camera.Dispose();
    }
}
