namespace Brevant.Net;

/// Where the robot stands, and how it came there since the last report.
[Serializable]
public class MovementReportRequest
{
    public double Latitude;
    public double Longitude;
    public double Depth;
    public UserMovement[] UserMovements;
    public PositionData[] PassedPositions;
}

/// How far the robot went on one kind of ground.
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

/// Steps that were walked between two moments.
[Serializable]
public class TimestampedSteps
{
    public long From;
    public long To;
    public int Steps;
}
