using Brevant.EventOperations;

namespace Brevant;

/// <summary>Stage cameras are set up by what they see from left to right of a picture of this shape; taller screens see more above and below.</summary>
static class StageCameras
{
    /// <summary>Width by height of the screens for which events are made.</summary>
    const float SensorAspect = 750f / 1334;

    public static void Reset(Camera camera, ConstantData constants)
    {
        camera.Transform.LocalPosition = constants.CameraDefaultPos;
        SetHorizontalView(camera, constants.CameraDefaultFov);
    }

    public static void SetHorizontalView(Camera camera, float degrees) =>
        camera.FieldOfView = float.RadiansToDegrees(
            2 * MathF.Atan(MathF.Tan(float.DegreesToRadians(degrees) / 2) / SensorAspect)
        );
}
