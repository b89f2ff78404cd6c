using SettingType = Brevant.Live.LiveUserCamera.SettingType;

namespace Brevant.Live;

/// <summary>The limits of the viewer's camera, in metres and degrees.</summary>
public record LiveUserCameraSetting
{
    public Vector3 DefaultAimPos = new(0, 1.1f, 0),
        DefaultCamPos = new(0, 1.4f, 5);

    // Limits for the heights of the camera and of the point that it looks at.
    public float MaxHight = 15,
        MinHight = .95f;

    /// <summary>How far the point that it looks at may go.</summary>
    public float AimPointAreaRadius = 2;

    // How far the camera may be from the point that it looks at, and how near.
    public float CamPointAreaRadius = 23,
        NearestRange = .75f;
    public float FOV = 40;
    public float UpperAngleLimit = 45,
        LowerAngleLimit = -10;

    public static LiveUserCameraSetting Of(SettingType type) =>
        type switch
        {
            SettingType.Zombie => new() { CamPointAreaRadius = 10, FOV = 60 },
            SettingType.Visit => new() { CamPointAreaRadius = 10 },
            SettingType.AGift => new() { CamPointAreaRadius = 2, FOV = 45 },
            _ => new(),
        };
}
