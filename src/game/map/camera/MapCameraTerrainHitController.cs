using Brevant;
using Map.Command;

/// <summary>Lifts the camera over hills that would cut into its view, and lets it down behind them.</summary>
public class MapCameraTerrainHitController : Component
{
    /// <summary>Changes of the camera's height take 1 / `m_Speed` seconds.</summary>
    const float m_Speed = 4;

    /// <summary>Free room between the ground and the camera.</summary>
    const float m_UpHeight = 1.5f;

    /// <summary>Degrees that the camera tilts down for each unit that it rises.</summary>
    const float m_AngleOffset = 15;
    const float SteepestAngle = 50;

    Camera m_MainCamera;
    MapCommandTerrainHitControllerPosY? m_Lift;
    MapCommandTerrainHitControllerAngleX? m_Tilt;
    float m_Timer;
    float m_TargetHeight;

    /// <summary>Where the camera was before the folding map opened.</summary>
    Vector3 m_PrevPos,
        m_PrevAngle;

    public void Initialize(Camera camera) => m_MainCamera = camera;

    public void OnUpdate(List<MapCommand> list)
    {
        CheckHitTerrain();
        var now = Transform.LocalPosition.Y;
        if (m_Timer >= 1)
        {
            if (now != m_TargetHeight)
                list.Add((m_Lift ??= new(Transform)).With(m_TargetHeight));
            return;
        }
        m_Timer += Clock.Delta * m_Speed;
        var height = float.Lerp(now, m_TargetHeight, MathF.Min(m_Timer, 1));
        list.Add((m_Lift ??= new(Transform)).With(height));
        var angle = Transform.LocalAngles.X + (height - now) * m_AngleOffset;
        list.Add((m_Tilt ??= new(Transform)).With(Math.Clamp(angle, 0, SteepestAngle)));
    }

    public void CheckHitTerrain()
    {
        var camera = m_MainCamera.Transform.Position;
        var missing = GoogleMapManager.GetObjectPosFromTerrain(camera, m_UpHeight).Y - camera.Y;
        var height = Transform.LocalPosition.Y;
        if (missing == 0 || missing < 0 && height == 0)
            return;
        m_TargetHeight = MathF.Max(missing + height, 0);
        m_Timer = 0;
    }

    public void SetMiniMap(List<MapCommand> list)
    {
        m_PrevPos = Transform.LocalPosition;
        m_PrevAngle = Transform.LocalAngles;
        list.Add(new MapCommandTerrainHitControllerPos(Transform));
        list.Add(new MapCommandTerrainHitControllerAngle(Transform));
    }

    public void EndMiniMap()
    {
        Transform.LocalPosition = m_PrevPos;
        Transform.LocalAngles = m_PrevAngle;
    }

    public void OnPreChangeMain()
    {
        m_TargetHeight = 0;
        Transform.LocalPosition = default;
        Transform.LocalAngles = new Vector3(0, Transform.LocalAngles.Y, 0);
    }
}
