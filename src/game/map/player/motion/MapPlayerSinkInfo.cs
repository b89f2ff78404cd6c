using Brevant;
using Brevant.Net;
using Map.Controller;

/// <summary>The robot's distance from the shore in metres, and how deep it has sunk there.</summary>
public class MapPlayerSinkInfo(CharacterMoveInput input, float startSinkRate)
{
    SecureFloat m_CanWalkWaterRadius,
        m_MoveWaterDistance,
        m_SinkRate;

    /// <summary>Where the robot left the land; null while it is ashore.</summary>
    public LatLng? LastEnterWaterLatLng { get; private set; }
    public Vector3 LastEnterWaterPos { get; private set; }

    /// <summary>The robot begins to sink after this share of the distance that its legs can walk on water.</summary>
    public float StartSinkRate => startSinkRate;
    public float SinkRate => m_SinkRate.Value;
    public float CanWalkWaterRadius => m_CanWalkWaterRadius.Value;
    public float MoveWaterDistance => m_MoveWaterDistance.Value;

    public void UpdateCanWalkWaterRadius(float radius) => m_CanWalkWaterRadius.Value = radius;

    public void UpdateMoveWaterDistance(float distance)
    {
        m_MoveWaterDistance.Value = distance;
        var span = (input.LegEquipment?.DistanceForWater ?? 0) - CanWalkWaterRadius;
        m_SinkRate.Value = span > 0 ? Math.Clamp((distance - CanWalkWaterRadius) / span, 0, 1) : 0;
    }

    /// <summary>The distance from the shore in metres that belongs to a depth of `SendLocationData.Depth`.</summary>
    internal float DistanceAt(float depth) =>
        depth > SendLocationData.LeastDepthOnWater
            ? float.Lerp(CanWalkWaterRadius, input.LegEquipment?.DistanceForWater ?? 0, depth)
            : CanWalkWaterRadius;

    public void SetLastEnterPos(LatLng latLng)
    {
        LastEnterWaterLatLng = latLng;
        LastEnterWaterPos = input.Coord.FromLatLngToVector3(latLng, true);
    }

    public void ResetLastEnterPos()
    {
        LastEnterWaterLatLng = null;
        m_SinkRate.Value = m_MoveWaterDistance.Value = 0;
    }

    /// <summary>True when the robot would sink here with these legs.</summary>
    public bool IsSink(Equipment leg) => MoveWaterDistance > StartSinkRate * leg.DistanceForWater;
}
