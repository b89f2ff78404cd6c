/*
 * Holds a performer's body placement and muscle values at half precision, and unpacks the muscles
 * to floats. One overload of GetMuscles copies a single sample, and the two others blend two
 * samples by a rate, from 0 for the earlier to 1 for the later.
 */
namespace Quorix.Pelloma.Media;

/// <summary>A performer's pose.</summary>
[LiveData(202)]
public class PoseMediaData : MediaTrackData
{
    [Key(100)]
    public HalfVector3 BodyPosition;

    [Key(101)]
    public HalfQuaternion BodyRotation;

    /// <summary>The bits of a `Half` for each muscle.</summary>
    [Key(102)]
    public ushort[] Muscles;

    /// <summary>Copies the muscle values into `output`. Values that the recording doesn't have stay unchanged.</summary>
    public static void GetMuscles(PoseMediaData data, float[] output)
    {
        for (var i = 0; i < Math.Min(data.Muscles.Length, output.Length); i++)
            output[i] = HalfBits.ToFloat(data.Muscles[i]);
    }

    public static void GetMuscles(PoseMediaData prev, PoseMediaData next, float rate, float[] output)
    {
        // The shortest array sets the count, so samples of different lengths can be blended. The
        // rate isn't clamped here: 1.5 goes beyond the later sample.
        for (var i = 0; i < Math.Min(Math.Min(prev.Muscles.Length, next.Muscles.Length), output.Length); i++)
            output[i] = float.Lerp(HalfBits.ToFloat(prev.Muscles[i]), HalfBits.ToFloat(next.Muscles[i]), rate);
    }

    public static void GetMuscles(float[] prev, ushort[] next, float rate, float[] output)
    {
        // Keeps the result between the two poses. With 0.2 before, 0.6 next and a rate of 0.25 the
        // output is 0.3.
        rate = Math.Clamp(rate, 0, 1);
        for (var i = 0; i < Math.Min(Math.Min(prev.Length, next.Length), output.Length); i++)
            output[i] = float.Lerp(prev[i], HalfBits.ToFloat(next[i]), rate);
    }
}

[LiveData(208)]
public class AnimatorMediaData : MediaTrackData
{
    [Key(101)]
    public string StateName;
}
