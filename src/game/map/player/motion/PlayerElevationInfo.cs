/// <summary>The height at which the robot stands, in metres.</summary>
public class PlayerElevationInfo
{
    public SecureInt CurrentElevation { get; private set; }

    public void OnUpdateCurrentElevation(int elevation) => CurrentElevation = new SecureInt(elevation);
}
