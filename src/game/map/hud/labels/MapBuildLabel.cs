namespace Brevant;

/// <summary>The name of a building, a park or another place. Near the robot it lies on the ground, unless a house stands there; farther away it rises and faces the player.</summary>
public class MapBuildLabel : MapLabelCommon
{
    /// <summary>Distances from the camera at which the name lies flat, stands upright, and disappears.</summary>
    public float DistanceNear = 30,
        DistanceMiddle = 100,
        DistanceFar = 150;

    /// <summary>Heights above the ground at these distances.</summary>
    public float HeightOffsetNear = 0.1f,
        HeightOffsetMiddle = 6,
        HeightOffsetFar = 11;

    // Scales at these distances, relative to the template's.
    public float ScaleNear = 1,
        ScaleMiddle = 1.5f,
        ScaleFar = 2.25f;

    /// <summary>The name stays below this share of its distance from the camera, so that the upper buttons don't cover it.</summary>
    const float UpperEdge = 0.33f;

    Vector3 m_Ground;
    Vector3 m_Size;
    bool m_IsHouse;

    protected override void OnCreated() => m_Size = Transform.LocalScale;

    public override void Setup(MapIconManager.CreateLabelParam param, LatLng place, bool isServer)
    {
        base.Setup(param, place, isServer);
        m_IsHouse = param is MapIconManager.CreateStructureLabelParam { IsHouse: true };
    }

    public override void MoveTo(Vector3 position, float lift)
    {
        base.MoveTo(position, lift);
        m_Ground = Transform.Position;
    }

    public override void UpdateTargetCamera(Transform camera)
    {
        var way = camera.Position - m_Ground;
        var distance = new Vector2(way.X, way.Z).Length();
        Show(distance < DistanceFar && !(m_IsHouse && distance < DistanceNear));
        if (!IsShown)
            return;
        float rise = Share(distance, DistanceNear, DistanceMiddle),
            far = Share(distance, DistanceMiddle, DistanceFar);
        float lift = float.Lerp(float.Lerp(HeightOffsetNear, HeightOffsetMiddle, rise), HeightOffsetFar, far),
            scale = float.Lerp(float.Lerp(ScaleNear, ScaleMiddle, rise), ScaleFar, far);
        var top = camera.PointToLocal(m_Ground + Vector3.UnitY * (lift + scale));
        lift = MathF.Max(HeightOffsetNear, lift - MathF.Max(0, top.Y - top.Z * UpperEdge));
        Transform.Position = m_Ground + Vector3.UnitY * lift;
        Transform.LocalScale = m_Size * scale;
        Transform.Angles = new((1 - rise) * 90, camera.Angles.Y, 0);
    }

    static float Share(float value, float from, float to) => Math.Clamp((value - from) / (to - from), 0, 1);
}
