namespace Brevant;

/// <summary>Turns the AR camera with the device, and draws the device camera's image behind the scene. Without a device camera a drawn room stands there.</summary>
public class ARCameraView : Component
{
    static readonly Quaternion FromTable = Rotations.FromAngles(new Vector3(90, 0, 0));

    // At first the camera looks at the floor, where the scene will be placed.
    static readonly Quaternion Down = Rotations.FromAngles(new Vector3(20, 0, 0));

    readonly DeviceCamera device = new();
    readonly DrawCommands background = new("CameraImage");
    Camera m_RoomCamera;
    SceneObject m_Room;
    Transform m_Surroundings;

    [NonSerialized]
    Camera camera;

    [NonSerialized]
    Texture? shown;

    /// <summary>The device camera's image; null while a drawn room stands there.</summary>
    public Texture? CameraImage => device.Picture;
    public Camera RoomCamera => m_RoomCamera;

    protected override void OnCreated()
    {
        camera = Object.Get<Camera>()!;
        foreach (var thing in m_Room.GetAllInChildren<Transform>(inactiveToo: true))
            thing.Object.Layer = (int)Layer.Background;
    }

    protected override void OnEnabled()
    {
        device.Start();
        camera.Add(CameraMoment.BeforeSolid, background);
    }

    protected override void OnDisabled()
    {
        camera.Remove(CameraMoment.BeforeSolid, background);
        device.Dispose();
    }

    protected override void OnLateFrame()
    {
        device.Update();
        // The first picture takes a moment, and where the system refuses the camera none ever comes.
        m_Room.ActiveSelf = device.Picture is null;
        m_RoomCamera.Enabled = m_Room.ActiveSelf && camera.Enabled;
        // The device's numbers are right-handed, and count from lying on a table, where it looks down.
        var held = Input.Attitude;
        Transform.LocalRotation = FromTable * new Quaternion(-held.X, -held.Y, held.Z, held.W) * Down;
        m_Surroundings.Rotation = Object.Parent!.Transform.Rotation;
        m_RoomCamera.Transform.LocalRotation = Transform.LocalRotation;
        m_RoomCamera.FieldOfView = camera.FieldOfView;
        if (device.Picture == shown)
            return;
        shown = device.Picture;
        background.Reset();
        if (shown is not null)
            background.Fill(shown, DrawCommands.CameraPicture);
    }
}
