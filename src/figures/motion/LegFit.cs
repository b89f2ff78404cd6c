namespace Figures;

/// <summary>How legs reach the ground: with a knee, as a stiff rod that slides into the body, as a spring, or as a pole without a foot.</summary>
enum LegKind
{
    Knee,
    Rod,
    Spring,
    Pole,
}

/// <summary>What carries a robot.</summary>
/// <param name="Ball">How far in front of the ankle the toes end: over them a foot rolls.</param>
record Carriage(LegKind Kind, float Ball)
{
    /// <summary>How much higher than others these legs carry the robot.</summary>
    public float Rise { get; init; }

    /// <summary>Radius of the wheels: they turn as fast as the ground passes.</summary>
    public float Wheel { get; init; }

    /// <summary>These legs glide instead of stepping.</summary>
    public bool Rolls { get; init; }
}

/// <summary>Transfers a movement of legs with knees to legs of another kind; the feet stay where they were.</summary>
/// <param name="body">The body for which the movement was made; its knees may be elsewhere.</param>
sealed class LegFit(Body body, Carriage legs, Skeleton skeleton)
{
    /// <summary>Where a pole touches the ground, and how high a score lifts a foot for a step.</summary>
    static readonly Vector3 Tip = new(.124f, .022f, .010f);
    const float Lift = .027f;

    static readonly (string Side, float Sign)[] Sides = [("_l", 1), ("_r", -1)];

    public Clip Fit(Clip clip, float until = float.MaxValue)
    {
        var tracks = new Dictionary<string, Track>();
        Track Of(string joint) => tracks.TryGetValue(joint, out var track) ? track : tracks[joint] = new();
        // all joints have the same moments
        float[] times = [.. clip.Tracks[body.Hips].Places.Keys];
        Vector3[] hips = [.. clip.Tracks[body.Hips].Places.Values];
        var turning = clip.Tracks.ToLookup(pair => pair.Value.Turns.Count > 0);
        var joints = turning[true].Select(pair => (pair.Key, Turns: pair.Value.Turns.Values.ToArray())).ToArray();
        for (var i = 0; i < times.Length && times[i] <= until + 1e-4f; i++)
        {
            var time = times[i];
            var turns = joints.ToDictionary(joint => joint.Key, joint => joint.Turns[i]);
            var places = new Dictionary<string, Vector3> { [body.Hips] = hips[i] };
            if (legs.Kind != LegKind.Knee || legs.Rolls)
                Fit(turns, places, clip.Speed * time);
            foreach (var (joint, turn) in turns)
                Of(joint).Turns[time] = turn;
            foreach (var (joint, place) in places)
                Of(joint).Places[time] = place;
        }
        foreach (var track in tracks.Values)
        {
            Thin(track.Turns, Quaternion.Slerp, (a, b) =>
                2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(a, b)))) * 57.3f < .12f
            );
            Thin(track.Places, Vector3.Lerp, (a, b) => Vector3.Distance(a, b) < 2e-4f);
        }
        foreach (var (joint, track) in turning[false])
            tracks.Add(joint, track);
        return clip with { Tracks = tracks };
    }

    void Fit(Dictionary<string, Quaternion> turns, Dictionary<string, Vector3> places, float way)
    {
        var hipTurn = turns[body.Hips];
        var ankles = Sides.ToDictionary(
            foot => foot.Side,
            foot => Ankle(foot.Side, foot.Sign, turns, places[body.Hips])
        );
        // who stands higher goes further down to sit
        if (places[body.Hips].Y < 0)
            places[body.Hips] *= new Vector3(1, 1 + legs.Rise / .25f, 1);
        if (legs.Kind != LegKind.Spring)
            foreach (var (side, sign) in Sides)
            {
                Vector3 top = Top(side, hipTurn, places[body.Hips]),
                    ankle = ankles[side].Place;
                float flat = new Vector2(top.X - ankle.X, top.Z - ankle.Z).Length(),
                    high = MathF.Sqrt(MathF.Max(0, Line(side, sign).LengthSquared() - flat * flat));
                places[body.Hips] -= Vector3.UnitY * MathF.Max(0, top.Y - ankle.Y - high);
            }
        foreach (var (side, sign) in Sides)
        {
            var (ankle, turn) = ankles[side];
            if (legs.Wheel > 0)
                turns["j_wheel" + side] = Quaternion.CreateFromAxisAngle(Vector3.UnitX, (ankle.Z + way) / legs.Wheel);
            Vector3 hips = skeleton[body.Hips].Place + places[body.Hips],
                top = Top(side, hipTurn, places[body.Hips]),
                line = Line(side, sign);
            if (legs.Kind == LegKind.Knee)
                continue;
            var aim = Angles.Between(line, ankle - top);
            turns[body.Leg + side] = Quaternion.Inverse(hipTurn) * aim;
            turns[body.Shin + side] = Quaternion.Identity;
            turns[body.Foot + side] = legs.Kind == LegKind.Pole ? Quaternion.Identity : Quaternion.Inverse(aim) * turn;
            if (legs.Kind == LegKind.Spring)
            {
                var knee =
                    top + Vector3.Transform(skeleton[body.Shin + side].Place - skeleton[body.Leg + side].Place, aim);
                places[body.Foot + side] = Vector3.Transform(ankle - knee, Quaternion.Inverse(aim));
            }
            else
                places[body.Leg + side] = Vector3.Transform(
                    ankle - Vector3.Transform(line, aim) - hips,
                    Quaternion.Inverse(hipTurn)
                );
        }
    }

    Vector3 Top(string side, Quaternion hipTurn, Vector3 hips) =>
        skeleton[body.Hips].Place
        + hips
        + Vector3.Transform(skeleton[body.Leg + side].Place - skeleton[body.Hips].Place, hipTurn);

    Vector3 Line(string side, float sign) =>
        (legs.Kind == LegKind.Pole ? new(Tip.X * sign, Tip.Y - legs.Rise, Tip.Z) : skeleton[body.Foot + side].Place)
        - skeleton[body.Leg + side].Place;

    (Vector3 Place, Quaternion Turn) Ankle(string side, float sign, Dictionary<string, Quaternion> turns, Vector3 hips)
    {
        var turn = turns[body.Hips];
        var place = Top(side, turn, hips);
        foreach (var (joint, next) in ((string, string)[])[(body.Leg, body.Shin), (body.Shin, body.Foot)])
        {
            turn *= turns[joint + side];
            place += Vector3.Transform(body.Skeleton[next + side].Place - body.Skeleton[joint + side].Place, turn);
        }
        turn *= turns[body.Foot + side];
        if (legs.Rolls)
            place.Y -= Math.Clamp(place.Y - skeleton[body.Foot + side].Place.Y, 0, Lift);
        return legs.Kind == LegKind.Pole ? (Foothold(place, turn, sign), turn) : (place, turn);
    }

    /// <summary>The tip of the pole that stands where a foot would: a foot rolls over its toes or its heel, a tip stays.</summary>
    Vector3 Foothold(Vector3 ankle, Quaternion turn, float sign)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, turn);
        var pivot =
            ahead.Y < -.001f ? body.Ball
            : ahead.Y > .001f ? -body.Ball / 2
            : 0;
        var flat = new Vector3(ahead.X, 0, ahead.Z);
        flat = flat.LengthSquared() < 1e-4f ? Vector3.UnitZ : Vector3.Normalize(flat);
        var foot = skeleton[body.Foot + "_l"].Place;
        var ground = ankle + Vector3.Transform(new(0, -foot.Y, pivot), turn) - flat * pivot;
        return ground + new Vector3((Tip.X - foot.X) * sign, Tip.Y - legs.Rise, Tip.Z);
    }

    /// <summary>Removes keys that interpolation between their neighbours reproduces.</summary>
    static void Thin<T>(SortedDictionary<float, T> keys, Func<T, T, float, T> blend, Func<T, T, bool> same)
    {
        float[] times = [.. keys.Keys];
        for (var from = 0; from < times.Length - 2; )
        {
            var to = from + 2;
            while (to < times.Length && Between(from, to))
                to++;
            for (var i = from + 1; i < to - 1; i++)
                keys.Remove(times[i]);
            from = to - 1;
        }

        bool Between(int from, int to)
        {
            for (var i = from + 1; i < to; i++)
                if (
                    !same(
                        keys[times[i]],
                        blend(keys[times[from]], keys[times[to]], (times[i] - times[from]) / (times[to] - times[from]))
                    )
                )
                    return false;
            return true;
        }
    }
}
