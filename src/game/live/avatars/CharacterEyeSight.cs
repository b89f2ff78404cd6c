namespace Brevant;

/// <summary>Turns the eyes towards a camera, as far as eyes turn.</summary>
public class CharacterEyeSight : Component
{
    const float kLimitRotX = 4,
        kLimitRotY = 10,
        kLerpSpeed = .3f;

    public Transform? cameraTransform;
    public bool isActiveAR;

    public void LookAt()
    {
        if (!cameraTransform.Exists() || cameraTransform.Position == Transform.Position)
            return;
        var target = Rotations.Look(cameraTransform.Position - Transform.Position, Vector3.UnitY);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, target, kLerpSpeed);
        var angles = Transform.LocalAngles;
        Transform.LocalAngles = new Vector3(Limit(angles.X, kLimitRotX), Limit(angles.Y, kLimitRotY), 0);
    }

    /// <summary>Angles from 0 to 360; those above 180 turn the other way.</summary>
    public static float Limit(float angle, float limit) =>
        angle >= 180 ? MathF.Max(angle, 360 - limit) : MathF.Min(angle, limit);
}
