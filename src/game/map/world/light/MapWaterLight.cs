/*
 * Each frame it writes a light direction to one global shader value, that of the map or that of
 * the dungeon, as `m_Target` says. Setup hangs a locator under the camera, which the two camera
 * modes need. Without it TraceCamera falls back to the object's own direction, and LookAtCameraY
 * writes nothing.
 */
namespace Brevant;

/// <summary>Tells the water where the light comes from.</summary>
public class MapWaterLight : Component
{
    const string MapLightName = "_MapWaterLight";
    const string DungonLightName = "_DungeonWaterLight";

    Mode m_TraceMode;
    Target m_Target;
    Transform? m_TraceCameraLocator;

    public enum Mode
    {
        Fixed = 0,

        /// <summary>The light turns with the camera.</summary>
        TraceCamera = 1,

        /// <summary>The light stands before the camera.</summary>
        LookAtCameraY = 2,
    }

    public enum Target
    {
        Map = 0,
        Dungeon = 1,
    }

    public void Setup(Camera camera)
    {
        if (m_TraceCameraLocator.Exists())
            m_TraceCameraLocator.Object.Destroy();
        m_TraceCameraLocator = new SceneObject("WaterLightLocator", camera.Object).Transform;
        m_TraceCameraLocator.LocalRotation = Transform.LocalRotation;
    }

    protected override void OnFrame()
    {
        switch (m_TraceMode)
        {
            case Mode.TraceCamera when m_TraceCameraLocator.Exists():
                // It is set as a local rotation under the camera, so the camera's own turn is
                // added to it.
                m_TraceCameraLocator.LocalRotation = Transform.LocalRotation;
                Publish(m_TraceCameraLocator.Forward);
                break;
            case Mode.LookAtCameraY when m_TraceCameraLocator.Exists():
                var way = m_TraceCameraLocator.Object.Parent!.Transform.Position - Transform.Position;
                // With the heights left out the light turns only sideways and keeps its slope.
                var turn = Rotations.FromTo(Transform.Forward with { Y = 0 }, way with { Y = 0 });
                Transform.Rotation = turn * Transform.Rotation;
                Publish(Transform.Forward);
                break;
            case Mode.Fixed or Mode.TraceCamera:
                Publish(Transform.Forward);
                break;
        }
    }

    void Publish(Vector3 way) =>
        Drawing.Global.Set(m_Target == Target.Map ? MapLightName : DungonLightName, new Vector4(way, 0));

    /// <summary>
    /// The locator hangs under the camera, not under this object, and would outlive it.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (m_TraceCameraLocator.Exists())
            m_TraceCameraLocator.Object.Destroy();
    }
}
