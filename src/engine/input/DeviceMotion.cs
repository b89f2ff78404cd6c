using System.Numerics;

namespace Engine;

/// <summary>How the device is held: in a frame whose z points up and whose y points to where the player looked at the start.</summary>
internal sealed class DeviceMotion
{
    /// <summary>Radians by which the device turns when the mouse moves by the height of the screen.</summary>
    const float MouseTurn = 1.5f;
    const float HighestPitch = 1.4f;

    /// <summary>How much of the error in "down", which adds up while turns are summed, the sensor corrects each second.</summary>
    const float Correction = 2;

    /// <summary>Upright, the screen towards the player.</summary>
    static readonly Quaternion Upright = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);

    Vector2 mouse,
        mouseBefore;
    Vector3 measuredTurn,
        measuredAcceleration;
    bool isMeasured;

    public Quaternion Attitude { get; private set; } = Upright;
    public Vector3 TurnRate { get; private set; }

    /// <summary>Radians clockwise, seen from above, from where the player looked at the start.</summary>
    public float Yaw
    {
        get
        {
            var forward = Vector3.Transform(-Vector3.UnitZ, Attitude);
            return MathF.Atan2(forward.X, forward.Y);
        }
    }

    /// <summary>Turns the device by a movement of the mouse, given in heights of the screen.</summary>
    public void Tilt(Vector2 way)
    {
        mouse += way * MouseTurn;
        mouse.Y = Math.Clamp(mouse.Y, -HighestPitch, HighestPitch);
        isMeasured = false;
    }

    /// <summary>Takes values of a real sensor: radians a second, or metres a second squared.</summary>
    public void Measure(Vector3? turnRate, Vector3? acceleration)
    {
        measuredTurn = turnRate ?? measuredTurn;
        measuredAcceleration = acceleration ?? measuredAcceleration;
        isMeasured = true;
    }

    public void EndFrame(float seconds)
    {
        if (isMeasured)
            FollowSensor(seconds);
        else
            FollowMouse(seconds);
    }

    public void Clear()
    {
        mouse = mouseBefore = Vector2.Zero;
        measuredTurn = measuredAcceleration = TurnRate = Vector3.Zero;
        isMeasured = false;
        Attitude = Upright;
    }

    void FollowMouse(float seconds)
    {
        var turned = mouse - mouseBefore;
        mouseBefore = mouse;
        Attitude =
            Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -mouse.X)
            * Upright
            * Quaternion.CreateFromAxisAngle(Vector3.UnitX, mouse.Y);
        TurnRate = seconds > 0 ? new Vector3(turned.Y, -turned.X, 0) / seconds : Vector3.Zero;
    }

    void FollowSensor(float seconds)
    {
        TurnRate = measuredTurn;
        var angle = measuredTurn.Length() * seconds;
        if (angle > 0)
            Attitude *= Quaternion.CreateFromAxisAngle(Vector3.Normalize(measuredTurn), angle);
        if (measuredAcceleration.LengthSquared() > 1)
            LevelOut(Vector3.Normalize(measuredAcceleration), MathF.Min(1, Correction * seconds));
        Attitude = Quaternion.Normalize(Attitude);
    }

    /// <summary>Corrects the drift of summed turns: a device at rest measures an acceleration upwards, which is turned a little towards the real up.</summary>
    void LevelOut(Vector3 measuredUp, float share)
    {
        var axis = Vector3.Cross(Vector3.Transform(measuredUp, Attitude), Vector3.UnitZ);
        var length = axis.Length();
        if (length > 1e-4f)
            Attitude =
                Quaternion.CreateFromAxisAngle(axis / length, MathF.Asin(MathF.Min(1, length)) * share) * Attitude;
    }
}
