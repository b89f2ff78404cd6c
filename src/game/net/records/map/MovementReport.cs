namespace Brevant.Net;

/// <summary>Where the robot stands, and how it came there since the last report.</summary>
[Serializable]
public class MovementReportRequest
{
    public double Latitude;
    public double Longitude;
    public double Depth;
    public UserMovement[] UserMovements;
    public PositionData[] PassedPositions;
}

/// <summary>How far the robot went on one kind of ground.</summary>
[Serializable]
public class UserMovement
{
    public FieldType FieldType;
    public double DistanceMoved;
    public double DistanceMovedRaw;

    public static UserMovement GetUserMovement(FieldType fieldType, double distanceMoved, double distanceMovedRaw) =>
        new()
        {
            FieldType = fieldType,
            DistanceMoved = distanceMoved,
            DistanceMovedRaw = distanceMovedRaw,
        };
}

public enum FieldType
{
    None = 0,
    Road = 1,
    Path = 2,
    Grass = 3,
    Railroad = 4,
    Water = 5,
    Beach = 6,
    WaterEdge = 7,
}

[Serializable]
public class PositionData
{
    public double Latitude;
    public double Longitude;

    public PositionData() { }

    public PositionData(LatLng place) => (Latitude, Longitude) = (place.Lat, place.Lng);
}

[Serializable]
public class TimestampedLocation
{
    public long Timestamp;
    public double Latitude;
    public double Longitude;
}

/// <summary>Steps that were walked between two moments.</summary>
[Serializable]
public class TimestampedSteps
{
    public long From;
    public long To;
    public int Steps;
}
