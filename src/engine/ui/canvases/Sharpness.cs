using System.Numerics;

namespace Engine;

/// <summary>How many pixels texts in the world need.</summary>
internal static class Sharpness
{
    const float Least = 0.5f,
        Most = 4;

    /// <summary>Enough for where the main camera sees it now. Grows in large steps and never shrinks, so that texts are seldom drawn anew.</summary>
    public static float InWorld(Transform place, float unit, float present)
    {
        if (Camera.Main is not { } camera)
            return Math.Max(present, 1);
        var at = camera.WorldToScreen(place.Position);
        if (at.Z <= 0)
            return present;
        var above = camera.WorldToScreen(place.Position + camera.Transform.Up * place.WorldScale.Y * unit);
        var pixels = Vector3.Distance(at, above) * (camera.Target is null ? Screen.PictureHeight / Screen.Height : 1);
        var wanted = Least;
        while (wanted < Math.Min(pixels, Most))
            wanted *= 2;
        return Math.Max(present, wanted);
    }
}
