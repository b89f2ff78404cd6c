/// <summary>Keeps its object turned as the camera is.</summary>
public class MapBillboard : Component
{
    protected Transform m_Camera;

    public static MapBillboard Attach(SceneObject src, Transform camera) => Attach<MapBillboard>(src, camera);

    /// <summary>
    /// Lets a subclass attach its own type with the same camera set-up.
    /// </summary>
    protected static T Attach<T>(SceneObject src, Transform camera)
        where T : MapBillboard, new()
    {
        var billboard = src.Add<T>();
        billboard.m_Camera = camera;
        return billboard;
    }

    /// <summary>
    /// Copies the camera's whole rotation, late in the frame, so the object stays parallel to the
    /// screen.
    /// </summary>
    protected override void OnLateFrame() => Transform.Rotation = m_Camera.Rotation;
}
