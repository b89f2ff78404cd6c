/// <summary>Keeps its object turned as the camera is.</summary>
public class MapBillboard : Component
{
    Transform m_Camera;

    public static MapBillboard Attach(SceneObject src, Transform camera)
    {
        var billboard = src.Add<MapBillboard>();
        billboard.m_Camera = camera;
        return billboard;
    }

    protected override void OnLateFrame() => Transform.Rotation = m_Camera.Rotation;
}
