using System.Numerics;

namespace Engine;

/// <summary>Watches many spheres at once: which a camera sees, and in which band of distances they lie.</summary>
public sealed class VisibilityGroup : IDisposable
{
    static readonly List<VisibilityGroup> All = [];

    readonly List<(bool Seen, int Band)> states = [];

    public VisibilityGroup() => All.Add(this);

    public Camera? Camera { get; set; }
    public Transform? DistanceFrom { get; set; }

    /// <summary>Distances to a sphere's centre at which the next band begins.</summary>
    public IReadOnlyList<float> Bands { get; set; } = [];
    public IList<(Vector3 Center, float Radius)> Spheres { get; } = new List<(Vector3, float)>();

    /// <summary>Comes with the sphere's number, whether it is seen, and its band. Also tells each sphere's first state.</summary>
    public event Action<int, bool, int>? Changed;

    public void Dispose() => All.Remove(this);

    /// <summary>Called in each frame, before the cameras look.</summary>
    internal static void UpdateAll()
    {
        for (var i = All.Count - 1; i >= 0; i--)
            if (i < All.Count)
                All[i].Update();
    }

    internal static void ForgetAll() => All.Clear();

    void Update()
    {
        if (!Camera.Exists())
            return;
        var sight = new Sight(Camera.View * Camera.Projection);
        var from = (DistanceFrom.Exists() ? DistanceFrom : Camera.Transform).Position;
        if (states.Count > Spheres.Count)
            states.RemoveRange(Spheres.Count, states.Count - Spheres.Count);
        for (var i = 0; i < Spheres.Count; i++)
        {
            var (center, radius) = Spheres[i];
            var now = (
                sight.Reaches(new Bounds(center, new Vector3(radius * 2))),
                BandOf(Vector3.Distance(center, from))
            );
            if (i == states.Count)
                states.Add((false, -1));
            if (states[i] == now)
                continue;
            states[i] = now;
            Changed?.Invoke(i, now.Item1, now.Item2);
        }
    }

    int BandOf(float distance)
    {
        var band = 0;
        while (band < Bands.Count && distance >= Bands[band])
            band++;
        return band;
    }
}
